import type { DetailRow } from '@/kit/elements/rows/detail-rows';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import { sharingRows } from '@/orders/order/order-rows';
import type { Mandate } from './mandate';

const KEY = 'mandatisdd.riepilogo';
const row = detailRowFactory(KEY);

/** Rows of the summary, and of the outcome, where `sentAt` is set. */
export function mandateRows(
  mandate: Mandate,
  account: string | undefined,
  sentAt?: Date,
): readonly (readonly DetailRow[])[] {
  return [
    [
      row('codiceCreditore', mandate.codiceIdentificativoCreditore),
      row('numeroMandato', mandate.codiceMandato),
      row('contoDiAddebito', account, 'account'),
      row('schemaMandato', mandate.schema),
      row('tipoMandato', mandate.tipoRelazione && `mandatisdd.tipi.${mandate.tipoRelazione}`, 'key'),
      row('dataFirma', mandate.dataFirma, 'day'),
    ],
    [
      row('mandatoInseritoIl', sentAt?.toISOString(), 'dateTime'),
      row('nominativoDebitore', mandate.nominativoDebitore),
      row('indirizzoDebitore', mandate.indirizzoDebitore),
      row('ibanDebitore', mandate.ibanDebitore, 'iban'),
      row('bic', mandate.bicDebitore),
      row('codiceFiscale', mandate.codiceFiscale),
      row('codiceContratto', mandate.codiceContratto),
      row('codiceDebitore', mandate.codiceIdentificativoDebitore),
      row('nominativoCreditore', mandate.nominativoCreditore),
      row('indirizzoCreditore', mandate.indirizzoCreditore),
      row('nominativoDebitoreEffettivo', mandate.nomeDebitoreFinale),
      row('identificativoDebitoreEffettivo', mandate.codiceIdentificativoDebitoreFinale),
      row('nominativoCreditoreEffettivo', mandate.nomeCreditoreFinale),
      row('identificativoCreditoreEffettivo', mandate.codiceIdentificativoCreditoreFinale),
      ...sharingRows(mandate, KEY),
      { label: 'generic.tipologiaPagamento', value: 'mandatisdd.nuovoMandatoSDD', format: 'key' },
    ],
  ];
}
