/*
 * Takes a function code and the data of an order, and opens the matching form already filled in.
 * `OPERATION_KEYS` gives the code whose screen is used and the new names of the fields; the
 * routing table turns that code into a screen. Codes without an available screen only leave a
 * warning in the console.
 */
import { Injectable, inject } from '@angular/core';
import { mappingCodiceFunzioneRouting } from '@/orders/functions/function-table';
import { Navigation } from '@/core/navigation/navigation';

const TRANSFER = { note: 'causale', importo: 'importo', data: 'dataEsecuzione' };
const POSTAL_BULLETIN = { note: 'causale', importo: 'importo', data: 'dataPagamento' };
const BILL = { data: 'dataScadenza', importo: 'importo' };
const BANK_BULLETIN = { importo: 'importo', data: 'dataEsecuzione' };

interface OperationKey {
  /** Function code whose screen opens instead. */
  readonly altKey?: string;
  /** The form's field for each field of the data. Other data is left out. */
  readonly mapping?: Readonly<Record<string, string>>;
}

const OPERATION_KEYS: Readonly<Record<string, OperationKey>> = {
  F24SEMPLIFICATO: {},
  F24: { altKey: 'F24SEMPLIFICATO' },
  F24INFO: { altKey: 'F24SEMPLIFICATO' },
  F24ACCISE: { altKey: 'F24SEMPLIFICATO' },
  BONIFICOSEPA: { mapping: TRANSFER },
  BONIFICOESTERO: { mapping: TRANSFER },
  BONIFICOFISCALE: { altKey: 'BONIFICOSEPA', mapping: TRANSFER },
  BONIFICOGIRO: { altKey: 'BONIFICOSEPA', mapping: TRANSFER },
  BONIFICOPERIODICO: { altKey: 'BONIFICOSEPA', mapping: TRANSFER },
  BONIFICORIPETITIVO: { altKey: 'BONIFICOSEPA', mapping: TRANSFER },
  PAGRAVSP: { altKey: 'PAGRAV', mapping: BILL },
  PAGRAV: { mapping: BILL },
  RAV: { altKey: 'PAGRAV', mapping: BILL },
  PAGMAVSP: { altKey: 'PAGMAV', mapping: BILL },
  PAGMAV: { mapping: BILL },
  MAV: { altKey: 'PAGMAV', mapping: BILL },
  BOLLETTINOPOSTALESSB: { mapping: POSTAL_BULLETIN },
  BOLLETTINOPOSTALE: { mapping: POSTAL_BULLETIN },
  BOLLETTINOBANCARIOSP: { mapping: BANK_BULLETIN },
  BOLLETTINOBANCARIO: { mapping: BANK_BULLETIN },
  RICARICACELLULARE: {},
  PAGACI: {},
};

/** Opens the screen of an order and prefills its form. */
@Injectable({ providedIn: 'root' })
export class OperationHelper {
  private readonly navigation = inject(Navigation);

  execOperation(code: string, data: Readonly<Record<string, unknown>> = {}): void {
    // Without `altKey` the code stands for itself: `MAV` becomes `PAGMAV`, while `PAGMAV` stays.
    const { altKey: codiceFunzione = code, mapping = {} } = OPERATION_KEYS[code] ?? {};
    // A code that isn't listed above never reaches the routing table, even if that has a screen
    // for it.
    const state = OPERATION_KEYS[code] && mappingCodiceFunzioneRouting(codiceFunzione);
    if (!state || !this.navigation.has(state)) {
      console.warn('funzione non mappata', code);
      return;
    }
    // Renames the mapped fields and drops the others. For `MAV`, `{ data: '2027-01-05', note:
    // 'Affitto' }` becomes `{ dataScadenza: '2027-01-05' }`. A code without a mapping gives an
    // empty payload.
    const payload = Object.fromEntries(
      Object.entries(data).flatMap(([name, value]) => (mapping[name] ? [[mapping[name], value]] : [])),
    );
    // The form receives the replaced code, not the one that was asked for.
    void this.navigation.navigateTo(state, { parseSearchResults: { codiceFunzione, payload } });
  }
}
