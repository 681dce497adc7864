import { HttpInterceptorFn, HttpResponse } from '@angular/common/http';
import { Component, inject, signal } from '@angular/core';
import { of } from 'rxjs';
import { BonificiPeriodiciFunzioniServices } from '@/features/payments/bonificiperiodici/bonifici-periodici-funzioni-services';
import { standingOrderTiles } from '@/features/payments/bonificiperiodici/standing-order-tiles';
import { Navigation } from '@/core/navigation/navigation';
import { BaseTransactionsCtrl } from '@/unused/transactions/base-transactions-ctrl';
import { IconTiles } from '@/kit/elements/icon-tiles/icon-tiles';

/** Latest request sent to the mocked bank. */
const sent = signal<object | null>(null);

/** Responses for the dialogs of this page, by a part of the URL. */
const ANSWERS: Readonly<Record<string, unknown>> = {
  '/contatti/parametri': {
    parametri: { CHIAVE_INSERIMENTO: 'KIT', CHIAVE_MODIFICA: 'KIT', CHIAVE_REVOCA: 'KIT' },
  },
  '/contatti': 12,
  '/operazionioneclick': [],
  '/calendario/appuntamenti': { id: 46 },
  '/operazioneAutenticata': { stato: 'OK' },
  '/autorizza/': { stato: 'OK' },
  '/autenticazione/dispo': { codiceCredenziale: 'OTP', otpLunghezzaTokenCode: 6 },
};

export const kitBank: HttpInterceptorFn = ({ method, urlWithParams, body }) => {
  const address = urlWithParams.replace(/^.*\{codiceUtente\}/, '');
  if (method !== 'GET') sent.set({ method, address, body });
  const part = Object.keys(ANSWERS).find((name) => address.includes(name));
  return of(new HttpResponse({ status: 200, body: part ? ANSWERS[part] : {} }));
};

const standingOrder = {
  id: 81,
  ordinante: { contoAddebito: 7 },
  beneficiario: { anagrafica: 'Scuola di musica', codiceIban: 'IT60X0542811101000000123456' },
  disposizione: {
    codiceDisposizione: 'RP81',
    statoDisposizione: 'ATTIVO',
    tipoDisposizione: 'R',
    importoBase: 120,
    dataPrimaRata: '2027-01-31T00:00+0100',
    periodo: 'ME',
  },
};
const actions = { sospendibile: true, riattivabile: true, revocabile: true };
const atOnce = {
  'DEFAULT.BONIFICORIPETITIVO.SOSPENDISUBITO': true,
  'DEFAULT.BONIFICORIPETITIVO.SOSPENDI.DATA_INIZIALE': 30,
  'DEFAULT.BONIFICORIPETITIVO.ATTIVASUBITO': true,
  'DEFAULT.BONIFICORIPETITIVO.REVOCASUBITO': true,
};

/** Actions that only some results offer, with a mocked bank that approves everything. */
@Component({
  selector: 'kit-orders',
  imports: [BaseTransactionsCtrl, IconTiles],
  providers: [{ provide: Navigation, useValue: { has: () => true, openAnew: async () => true } }],
  template: `
    <h2>Bonifico periodico: subito</h2>
    <icon-tiles id="at-once" [tiles]="atOnce" />
    <h2>Bonifico periodico: dal giorno scelto</h2>
    <icon-tiles id="on-days" [tiles]="onDays" />
    <h2>Dopo l'operazione</h2>
    <base-transactions-ctrl
      id="transfer"
      ripeti
      operazione="BONIFICOSEPA"
      [object]="transfer"
      [contatto]="contact"
    />
    <base-transactions-ctrl id="standing-order" operazione="BONIFICORIPETITIVO" [object]="standingOrder" />
    <pre id="sent">{{ text() }}</pre>
  `,
  styles: 'pre { white-space: pre-wrap; overflow-wrap: anywhere; }',
})
export class KitOrders {
  private readonly changes = inject(BonificiPeriodiciFunzioniServices);

  protected readonly standingOrder = standingOrder;
  protected readonly transfer = {
    importo: 250,
    nomeBeneficiario: 'Lucia Moretti',
    ibanBeneficiario: 'IT60X0542811101000000123456',
  };
  protected readonly contact = { id: 5, alias: 'Lucia', iban: [] };
  protected readonly atOnce = this.tiles(atOnce);
  protected readonly onDays = this.tiles({});

  private tiles(parametri: Readonly<Record<string, unknown>>) {
    return standingOrderTiles(
      actions,
      (name) => name !== 'modifica' && this.changes.azione(name, standingOrder, parametri),
      () => undefined,
    );
  }

  protected text(): string {
    return sent() ? JSON.stringify(sent(), null, 1) : '';
  }
}
