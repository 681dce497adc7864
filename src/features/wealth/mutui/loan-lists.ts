import {
  alertCircleOutline,
  businessOutline,
  calendarOutline,
  hourglassOutline,
  shieldCheckmarkOutline,
} from 'ionicons/icons';
import { formatDate } from '@/core/formats/dates';
import { percent } from '@/core/formats/tradnumber';
import { translate } from '@/core/utility/utility';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import type { IconTile } from '@/kit/elements/icon-tiles/icon-tiles';
import type { StateTone } from '@/kit/list/list-entry';
import type { ListModalParameters } from '@/kit/list/list-modal';
import { showList } from '@/kit/list/show-list';
import type { ModalService } from '@/kit/overlays/modal-service';
import type { MutuiServices } from './mutui-services';
import type { Contributo, DettaglioContributo, DettaglioGaranzia, Garanzia, LoanKey, Rata } from './mutuo';

const row = detailRowFactory('mfDetail');
const TONES: Readonly<Record<string, StateTone>> = { PAGATA: 'active', RESIDUA: 'waiting', MORA: 'wrong' };

/** `state` is the state of all instalments in the list. Without it, each instalment has its own. */
const instalments = (
  title: string,
  read: () => Promise<readonly Rata[]>,
  state?: string,
): ListModalParameters<Rata> => ({
  title,
  emptyText: 'mutui.nessunaRata',
  read,
  entry: ({ data, numeroRata, importo, stato }, language) => {
    const code = state ?? stato;
    return {
      title: `${language.instant('mfDetail.nRate')} ${numeroRata ?? ''}`,
      day: data,
      amount: importo,
      state: code
        ? { text: translate(language, `mutui.stato.${code}`, code), tone: TONES[code] ?? 'off' }
        : null,
    };
  },
  rows: ({ data, debitoResiduo, capitale, interessi, oneriRata }) => [
    row('dataRata', data, 'day'),
    row('debitoResiduo', debitoResiduo, 'amount', { secret: true }),
    row('capitale', capitale, 'amount'),
    row('interessi', interessi, 'amount'),
    row('oneriRata', oneriRata, 'amount'),
  ],
});

const guarantees = (
  services: MutuiServices,
  loan: LoanKey,
): ListModalParameters<Garanzia, DettaglioGaranzia> => ({
  title: 'mutui.Garanzie',
  emptyText: 'mutui.nessunaGaranzia',
  read: () => services.getGaranzie(loan),
  entry: ({ impiego, descrizioneTipo, importo, divisa }) => ({
    title: impiego ?? '',
    kind: descrizioneTipo,
    amount: importo,
    currency: divisa,
  }),
  readDetail: (guarantee) => services.getDettaglioGaranzie(loan, guarantee),
  rows: (guarantee, { inizioValidita, fineValidita, solidarieta, percentuale }, { currentLang }) => {
    const { codice, impiego, stato, descrizione, divisa: currency, importo, esposizione } = guarantee;
    return [
      row('codice', codice),
      row('impiego', impiego),
      row('stato', stato),
      row('descrizione', descrizione),
      row('divisa', currency),
      row('Importo', importo, 'amount', { currency }),
      row('esposizione', esposizione, 'amount', { currency }),
      row('inizioValidita', inizioValidita, 'day'),
      row('fineValidita', fineValidita, 'day'),
      row('solidarieta', solidarieta),
      row('percentuale', percent(percentuale, currentLang(), 2)),
    ];
  },
});

const contributions = (
  services: MutuiServices,
  loan: LoanKey,
): ListModalParameters<Contributo, DettaglioContributo> => ({
  title: 'mutui.Contributi',
  emptyText: 'mutui.noElementiContributi',
  read: () => services.getContributi(loan),
  entry: ({ numero, descrizioneStato, dataPagamento, importoContributo, divisa }) => ({
    title: `${numero ?? ''}`,
    kind: descrizioneStato,
    day: dataPagamento,
    amount: importoContributo,
    currency: divisa,
  }),
  readDetail: (contribution) => services.getDettaglioContributi(loan, contribution),
  rows: (_, { codiceEnte, descrizioneEnte, importoTotale, rate }, language) => [
    row('codiceEA', codiceEnte),
    row('enteAgevolatore', descrizioneEnte),
    row('importoTotale', importoTotale, 'amount'),
    row('rate', null, 'text', { heading: true }),
    ...(rate ?? []).map(({ numeroRata, tipo, dataScadenza, importo }) => ({
      label: [numeroRata, tipo, formatDate(dataScadenza, language.currentLang(), 'dd/MM/yyyy')]
        .filter(Boolean)
        .join(' · '),
      value: importo,
      format: 'amount' as const,
    })),
  ],
});

/** Tiles that open a loan's repayment plan and its other lists. */
export function loanTiles(services: MutuiServices, modals: ModalService, loan: LoanKey): readonly IconTile[] {
  const tile = <T, Detail>(
    icon: string,
    list: ListModalParameters<T, Detail>,
    label = list.title,
  ): IconTile => ({ label, icon, run: () => showList(modals, list) });
  const plan = instalments('pianoAmmortamento.titolo', () => services.getPianoAmmortamento(loan));
  return [
    // The full title of the list is too long for a tile.
    tile(calendarOutline, plan, 'pianoAmmortamento.piano'),
    tile(
      hourglassOutline,
      instalments('mutui.RateResidue', () => services.getRateResidue(loan), 'RESIDUA'),
      'finanziamneti.RateResidue',
    ),
    tile(
      alertCircleOutline,
      instalments('mutui.RateInMora', () => services.getRateInMora(loan), 'MORA'),
      'finanziamneti.RateInMora',
    ),
    tile(shieldCheckmarkOutline, guarantees(services, loan), 'finanziamneti.Garanzie'),
    tile(businessOutline, contributions(services, loan), 'finanziamneti.Contributi'),
  ];
}
