import { computed, inject, signal } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { LoadingService } from '../../kastrel-core/async/loading-service';
import { BaseApi } from '../../kastrel-core/http/base-api';
import { CacheService } from '../../kastrel-core/http/cache-service';
import { Endpoint } from '../../kastrel-core/http/endpoint';
import { rejectBody } from '../../kastrel-core/http/failure';
import { DetailRow } from '../../kastrel-kit/elements/rows/detail-rows';
import { NotifyService } from '../../kastrel-kit/overlays/notify-service';
import { WizardService } from '../../kastrel-kit/wizard/wizard-service';
import { OperationApproval } from '../approval/operation-approval';
import { ScreenSteps } from '../order/screen-steps';
import { LegacyAuthServices, rejectUnlessLost } from './legacy-auth-services';

/** What is particular to one kind of request. */
export interface RequestKind<Summary> {
  readonly wizardName: string;
  /** What is asked for, as a text key. */
  readonly label: string;
  /** Function code. */
  readonly functionName: string;
  /** Below the older services; it may hold the id of an account or card. */
  readonly path: () => string;
  /** Type of the record that the request is made from and read back as. */
  readonly type: string;
  readonly form: FormGroup;
  readonly toRequest: () => object;
  /** What the confirmation brings along. */
  readonly confirmation?: () => object;
  readonly rows: (summary: Summary) => readonly DetailRow[];
  /** No money moves: a text key for when nobody knows whether it was done. */
  readonly whenUnknown?: string;
}

/**
 * An order on the older services: it is made, read back, approved and then confirmed, which carries it out. One that
 * is given up stays open there and does no harm. Made while the screen is created; `<request-page>` shows it.
 */
export class LegacyRequest<Summary> {
  private readonly auth = inject(LegacyAuthServices);
  private readonly cache = inject(CacheService);
  private readonly endpoint = inject(Endpoint);
  private readonly loading = inject(LoadingService);
  private readonly notify = inject(NotifyService);
  private readonly rest = inject(BaseApi);
  private readonly wizard = inject(WizardService);
  private readonly steps: ScreenSteps;

  private readonly summary = signal<Summary | undefined>(undefined);
  readonly rows = computed(() => {
    const summary = this.summary();
    return summary && this.kind.rows(summary);
  });
  readonly approval: OperationApproval<never> = new OperationApproval<never>({
    done: async () => {
      await this.steps.show('success');
      await this.steps.tellWhoHasLeft('TRANSACTION.DONE', this.kind.label);
    },
    refused: () => this.steps.tellWhoHasLeft('TRANSACTION.FAIL', this.approval.refusal()),
  });

  constructor(readonly kind: RequestKind<Summary>) {
    this.steps = new ScreenSteps(kind.wizardName);
  }

  /** Makes the request and has it prepared; only then the summary shows. The popup of a failed call says why. */
  async validateRequest(): Promise<void> {
    await this.loading
      .during(async () => {
        const { type, toRequest, functionName, whenUnknown } = this.kind;
        const request = `/${encodeURIComponent(await this.create({ [type]: toRequest() }))}`;
        const answer = await this.rest
          .doGet<Readonly<Record<string, Summary>> | null>(this.address(request))
          .catch(rejectBody);
        await this.post(`${request}/initAutorizzazione`);
        await this.approval.start({
          ...this.auth.operation(),
          functionName,
          whenUnknown,
          confirm: () => this.confirm(request),
        });
        this.summary.set(answer?.[type] ?? ({} as Summary));
        await this.steps.show('summary');
      })
      .catch(() => undefined);
  }

  back(): void {
    this.wizard.prevStep(this.kind.wizardName, 'new');
  }

  /** The number of the new request; 0 is one like any other. */
  private async create(body: object): Promise<string | number> {
    const id = await this.post('', body);
    if (typeof id === 'string' || typeof id === 'number') return id;
    void this.notify.showAlertErrore();
    throw new TypeError('The answer names no request');
  }

  private async confirm(request: string) {
    await this.rest
      .doPost(this.address(`${request}/autorizzazione`), this.kind.confirmation?.() ?? {})
      .catch(rejectUnlessLost);
    this.cache.resetCacheDispositive();
    return { stato: 'OK' };
  }

  private post(path: string, body?: object): Promise<unknown> {
    return this.rest.doPost(this.address(path), body).catch(rejectBody);
  }

  private address(path: string): string {
    return `${this.endpoint.getCurrentEndpoint().tradingUrl}${this.kind.path()}/richieste${path}`;
  }
}
