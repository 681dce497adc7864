import { Injectable, inject } from '@angular/core';
import { toDay } from '@/core/formats/dates';
import { BaseApi, Query } from '@/core/http/base-api';
import { CacheService } from '@/core/http/cache-service';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { withField, withList } from '@/core/http/with-field';
import type { OrderParameters } from '@/orders/order/order';
import type {
  Contributo,
  DettaglioContributo,
  DettaglioGaranzia,
  Garanzia,
  LoanKey,
  Mutuo,
  Rata,
} from './mutuo';

const PATH = `${KDM_CONSTS.ABI_USER_URL_PREFIX}/finanziamenti`;

/** The loans of the customer's accounts. */
@Injectable({ providedIn: 'root' })
export class MutuiServices {
  private readonly cache = inject(CacheService);
  private readonly rest = inject(BaseApi);

  getParametri(): Promise<OrderParameters> {
    return this.cache.getParameters('MutuiServices_getParametri', () =>
      withField(this.rest.doGet<OrderParameters>(`${PATH}/parametri`), 'rapporti'),
    );
  }

  /** Progressive numbers of the account's loans. Never cached. */
  getProgressivoRapporto(codiceRapporto: number): Promise<readonly LoanKey['progressivoRapporto'][] | null> {
    return this.rest.doGet(`${PATH}/elencoprogressivi/${codiceRapporto}`);
  }

  getDettaglio({ codiceRapporto, progressivoRapporto }: LoanKey): Promise<Mutuo> {
    return this.read('getDettaglio', `${codiceRapporto}`, { progressivoRapporto });
  }

  getPianoAmmortamento(loan: LoanKey): Promise<readonly Rata[]> {
    return this.readList('getPianoAmmortamento', 'ammortamento', 'rate', loan);
  }

  getRateResidue(loan: LoanKey): Promise<readonly Rata[]> {
    return this.readList('getRateResidue', 'residue', 'rate', loan);
  }

  getRateInMora(loan: LoanKey): Promise<readonly Rata[]> {
    return this.readList('getRateInMora', 'mora', 'rate', loan);
  }

  getGaranzie(loan: LoanKey): Promise<readonly Garanzia[]> {
    return this.readList('getGaranzie', 'garanzie', 'garanzie', loan);
  }

  getContributi(loan: LoanKey): Promise<readonly Contributo[]> {
    return this.readList('getContributi', 'contributi', 'contributi', loan);
  }

  getDettaglioGaranzie(
    { codiceRapporto }: LoanKey,
    { progressivo, pratica }: Garanzia,
  ): Promise<DettaglioGaranzia> {
    const resource = `garanzie/${codiceRapporto}/${encodeURIComponent(progressivo)}`;
    return this.read('getDettaglioGaranzie', resource, { pratica });
  }

  getDettaglioContributi(
    { codiceRapporto }: LoanKey,
    { dataScadenza }: Contributo,
  ): Promise<DettaglioContributo> {
    return this.read('getDettaglioContributi', `contributi/${codiceRapporto}/${toDay(dataScadenza)}`);
  }

  private async readList<T>(
    method: string,
    list: string,
    field: string,
    { codiceRapporto, progressivoRapporto }: LoanKey,
  ): Promise<readonly T[]> {
    const resource = `${list}/${codiceRapporto}`;
    const query = { progressivoRapporto };
    const answer = await this.read<Record<string, readonly T[]>>(method, resource, query, field);
    return answer[field]!;
  }

  private read<T>(method: string, resource: string, query?: Query, field?: string): Promise<Readonly<T>> {
    const read = () => {
      const request = this.rest.doGet<T>(`${PATH}/${resource}`, query);
      return field ? withList(request, field) : request;
    };
    return this.cache.getCached(`MutuiServices_${method}`, read, query, resource);
  }
}
