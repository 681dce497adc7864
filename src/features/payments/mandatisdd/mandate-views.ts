import { DetailView } from '@/domain/movement-detail/detail-views';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import type { DetailRow } from '@/kit/elements/rows/detail-rows';
import type { Mandate } from './mandate';

const KEY = 'mandatisdd.dettagli';
const row = detailRowFactory(KEY);
const heading = (label: string) => row(label, null, 'text', { heading: true });
/** Row that shows "-" if the mandate has no value. */
const field = (label: string, value: DetailRow['value'], format?: DetailRow['format']) =>
  row(label, value, format, { dash: true });
const choice = (label: string, value: string) => row(label, `${KEY}.${value}`, 'key');

export const mandateView: DetailView<Mandate> = {
  bar: ({ revocabile }) => ({ ripeti: false, oneClick: false, revoca: revocabile }),
  rows: (mandate) => [
    heading('ordinante'),
    field('rapportoDiAddebito', mandate.nomeConto ?? mandate.contoAddebito, 'account'),
    field('intestazioneRapporto', mandate.nominativoDebitore),
    heading('datiSchema'),
    field('schema', mandate.schema),
    field('numeroMandato', mandate.codiceMandato),
    field('dataInserimentoMandato', mandate.dataInserimento, 'day'),
    field('dataVariazioneMandato', mandate.dataVariazione, 'day'),
    heading('datiMandato'),
    row('stato', mandate.stato && `mandatisdd.stati.${mandate.stato}`, 'key'),
    choice('tipo', mandate.tipoRelazione === 'R' ? 'ripetitivo' : 'singolo'),
    choice('adesioneSeda', mandate.causale === 'SE' ? 'si' : 'no'),
    field('depositarioMandato', mandate.richiestaMandato),
    field('dataFirma', mandate.dataFirma, 'day'),
    field('oraFirma', mandate.dataFirma, 'time'),
    field('dataUltimoMovimento', mandate.dataUltimaVariazione, 'day'),
    field('dataCancelazione', mandate.dataCancelazione || mandate.dataCancellazione, 'day'),
    field('intestatarioIban', mandate.nominativoIban),
    field('iban', mandate.ibanDebitore, 'iban'),
    field('bic', mandate.bicDebitore),
    heading('datiAnagraficiDebitore'),
    field('identificativo', mandate.codiceIdentificativoDebitore),
    field('nominativoDebitore', mandate.nominativoDebitore),
    field('indirizzoDebitore', mandate.indirizzoDebitore),
    field('codiceFiscaleSottoscritto', mandate.codiceFiscale),
    field('codiceContrattoSottoscritto', mandate.codiceContratto),
    heading('datiAnagraficiCreditore'),
    field('nominativoCreditore', mandate.nominativoCreditore),
    field('indirizzoCreditore', mandate.indirizzoCreditore),
    heading('datiDebitoreEffettivo'),
    field('nominativoDebitoreEffettivo', mandate.nomeDebitoreFinale),
    field('identificativoDebitoreEffettivo', mandate.codiceIdentificativoDebitoreFinale),
    heading('datiCreditoreEffettivo'),
    field('nominativoCreditoreEffettivo', mandate.nomeCreditoreFinale),
    field('identificativoCreditoreEffettivo', mandate.codiceIdentificativoCreditoreFinale),
  ],
};
