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
    // Anything else is a failed call or a declined question that nobody waited for. An event without an error is
    // the browser's remark on a layout, which has put itself right by then.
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

/** Tells the user about exceptions that nothing has caught, those of promises included. */
export function provideExceptionHandler(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideBrowserGlobalErrorListeners(),
    { provide: AngularErrorHandler, useClass: ExceptionHandler },
  ]);
}
