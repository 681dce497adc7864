import { Injectable, Injector, Type, inject, runInInjectionContext } from '@angular/core';
import type { AbstractControl } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { LoadingService } from '@/core/async/loading-service';
import { RootContext } from '@/core/root-context';
import { ModalService } from '@/kit/overlays/modal-service';
import { EsitoAutorizzazione } from './authorisation';
import { Operation, isLogin } from './operation';
import { OperationApproval } from './operation-approval';

/** Text keys. */
export interface ApprovalTexts {
  /** What is approved. */
  readonly title: string;
  /** The same in a sentence. */
  readonly subtitle?: string;
  /** What it means for the customer. */
  readonly note?: string;
  /** On the button, in place of "Autorizza". */
  readonly confirm?: string;
  /** In place of "Operazione effettuata". */
  readonly done?: string;
  /** Nothing is said when it is done: the screen goes on by itself. */
  readonly silent?: boolean;
}

/** What the customer says on the same page: nothing is approved while the form is wrong. */
export interface ApprovalFields {
  readonly view: Type<unknown>;
  /** Of the view. */
  readonly inputs: Readonly<Record<string, unknown>>;
  readonly form: AbstractControl;
}

/** Has an operation approved over the screen that wants it. */
@Injectable({ providedIn: 'root' })
export class ApprovalModal {
  private readonly injector = inject(Injector);
  private readonly loading = inject(LoadingService);
  private readonly modals = inject(ModalService);
  private readonly root = inject(RootContext);
  private readonly translate = inject(TranslateService);

  /**
   * Resolves once the customer is through: with what the server answered, or with nothing when the operation was
   * not carried out. Rejects when the credential for it cannot be read, which the popup of that call has told.
   */
  async approve<O>(
    operation: Operation<O>,
    texts: ApprovalTexts,
    fields?: ApprovalFields,
  ): Promise<EsitoAutorizzazione<O> | undefined> {
    const approval = runInInjectionContext(this.injector, () => new OperationApproval<O>());
    let shown!: () => void;
    const isShown = new Promise<void>((resolve) => (shown = resolve));
    let closed: Promise<unknown> | undefined;
    await this.root.whileApproving(async () => {
      await this.loading.during(() => approval.start(operation));
      const view = () => import('./approval-view').then((m) => m.ApprovalView);
      closed = this.modals.show(view, { ...texts, approval, fields, shown });
      await Promise.race([isShown, closed]);
    });
    await closed;
    approval.leave();
    // Only a login is given up with its window.
    if (!isLogin(operation)) {
      await approval.settled();
      // A `silent` success needs no popup: the next screen shows it.
      if (approval.isLeft && !(texts.silent && approval.outcome())) {
        const title: string = this.translate.instant(texts.title, { asWritten: true });
        void approval.tell([title, operation.name].filter(Boolean).join('\n'), texts.done);
      } else if (approval.doubt()) {
        this.root.emit('app:order-ended', { functionName: operation.functionName, isKnown: false });
      }
    }
    return approval.outcome();
  }
}
