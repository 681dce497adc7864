import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { APP_CONSTS } from '../app-consts';
import { KDM_CONSTS } from '../http/kdm-consts';

export interface AuditingDetails {
  readonly codiceIstituto?: string;
  readonly codiceUtente?: string;
  readonly esito?: 'OK' | 'KO';
  readonly result?: unknown;
  /** Milliseconds. */
  readonly durata?: number;
  readonly informazioniNonStrutturate?: string;
}

/** Reports to the bank how the steps of a login or an enrolment went. */
@Injectable({ providedIn: 'root' })
export class AuditingServices {
  private readonly env = inject(APP_CONSTS).ENV;
  private readonly http = inject(HttpClient);

  /** Callers don't wait for the report, and its failure is only logged. */
  logAuditing(codiceEvento: string, details: AuditingDetails = {}): void {
    const user = `${details.codiceIstituto || '000'}/${encodeURIComponent(details.codiceUtente || '0000000000')}`;
    const event = {
      codiceApplicazione: this.env.DEFAULT_CONTEXT_VALUES?.['idApplicazioneChiamante'] || 'MB',
      codiceEvento,
      durata: details.durata ?? 0,
      esito: details.esito ?? 'OK',
      infoEvento: [codiceEvento],
      infoApplicative: [details.result ?? null],
      informazioniNonStrutturate: details.informazioniNonStrutturate ?? null,
      timestampEvento: new Date().toISOString(),
    };
    const headers = { 'Content-Type': 'application/json', 'cache-control': 'no-cache' };
    firstValueFrom(
      this.http.post(`${KDM_CONSTS.API_BASE_URL}/public/log/${user}/auditing`, event, { headers }),
    ).catch(() => console.error(`The event ${codiceEvento} could not be reported`));
  }
}
