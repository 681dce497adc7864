import { DetailView } from '../kastrel-domain-model/movement-detail/detail-views';

interface Transfer {
  readonly nomeBeneficiario?: string | null;
  readonly ibanBeneficiario?: string | null;
  readonly importo?: number | null;
  readonly datiEsecuzioneBonifico?: {
    readonly denominazioneBanca?: string | null;
    readonly denominazioneSportello?: string | null;
    readonly importoCommissioni?: number | null;
    readonly importoTotale?: number | null;
    readonly timestampInserimento?: string | null;
    readonly dataRegolamento?: string | null;
    readonly cro?: string | null;
    readonly riferimentoOperazione?: string | null;
    readonly revocabile?: boolean | null;
  } | null;
}

function transferView(name: string, bar?: DetailView<Transfer>['bar']): DetailView<Transfer> {
  const key = `saldomovimenti.dettagliMovimento.${name}`;
  return {
    bar,
    rows: ({ nomeBeneficiario, ibanBeneficiario, importo, datiEsecuzioneBonifico: dati }) => [
      { label: `${key}.nomeEcognomeBeneficiario`, value: nomeBeneficiario },
      { label: `${key}.ibanDelBeneficiario`, value: ibanBeneficiario, format: 'iban' },
      { label: `${key}.denominazioneDellaBanca`, value: dati?.denominazioneBanca },
      { label: `${key}.filialeDellaBanca`, value: dati?.denominazioneSportello },
      { label: `${key}.importoBonifico`, value: importo, format: 'amount' },
      { label: `${key}.importoCommissioni`, value: dati?.importoCommissioni, format: 'amount' },
      { label: `${key}.importoTotaleBonifico`, value: dati?.importoTotale, format: 'amount' },
      { label: `${key}.dataOrdine`, value: dati?.timestampInserimento, format: 'day' },
      { label: `${key}.dataRegolamentoBonifico`, value: dati?.dataRegolamento, format: 'day' },
      { label: `${key}.croOperazione`, value: dati?.cro },
      { label: `${key}.identificativoPerRevoca`, value: dati?.riferimentoOperazione },
    ],
  };
}

const byExecution: DetailView<Transfer>['bar'] = ({ datiEsecuzioneBonifico }) => ({
  revocaAbilitata: datiEsecuzioneBonifico?.revocabile,
});
export const ordinario = transferView('ordinario');
export const fiscale = transferView('fiscale', byExecution);
export const giroconto = transferView('giroconto', byExecution);
export const bir = transferView('bir', byExecution);
