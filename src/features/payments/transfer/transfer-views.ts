import { DetailView } from '@/domain/movement-detail/detail-views';
import type { Bonifico } from './bonifico';

function transferView(name: string, bar?: DetailView<Bonifico>['bar']): DetailView<Bonifico> {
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

const byExecution: DetailView<Bonifico>['bar'] = ({ datiEsecuzioneBonifico }) => ({
  revoca: datiEsecuzioneBonifico?.revocabile,
});
export const ordinario = transferView('ordinario');
export const fiscale = transferView('fiscale', byExecution);
export const giroconto = transferView('giroconto', byExecution);
export const bir = transferView('bir', byExecution);
