import {
  ErrorHandler as AngularErrorHandler,
  EnvironmentProviders,
  Injectable,
  Injector,
  inject,
  makeEnvironmentProviders,
  provideBrowserGlobalErrorListeners,
} from '@angular/core';
import { ErrorHandler } from './error-handler';

@Injectable()
class ExceptionHandler implements AngularErrorHandler {
  private readonly injector = inject(Injector);

  handleError(exception: unknown): void {
    // An exception that isn't an `Error` is a rejected promise that nobody handled: a failed call, or a prompt that the
    // customer declined. An `ErrorEvent` as the cause is a browser's notice, such as about a `ResizeObserver`.
    if (!(exception instanceof Error) || exception.cause instanceof ErrorEvent) {
      return;
    }
    console.error(exception);
    const isFromViewUpdate = /^NG010\d/.test(exception.message);
    if (!isFromViewUpdate) {
      this.injector
        .get(ErrorHandler)
        .showException(exception)
        .catch((error: unknown) => console.error(error));
    }
  }
}

/** Shows uncaught exceptions to the customer, including those in promises. */
export function provideExceptionHandler(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideBrowserGlobalErrorListeners(),
    { provide: AngularErrorHandler, useClass: ExceptionHandler },
  ]);
}
