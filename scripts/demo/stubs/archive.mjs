import { accounts, mainAccount } from '../life/customer.mjs';

const [home] = accounts;

const paper = (id, dataRiferimento, { rapporto }, letto, descrizione, more) => ({
  id,
  dataRiferimento,
  codiceCategoria: '01',
  letto,
  numeroRapporto: rapporto.numeroConto,
  codiceRapporto: rapporto.id,
  descrizione,
  ...more,
});
const ofCards = { codiceCategoria: '16' };

export default {
  'documentale-parametri': {
    flagAbilitazioneComunicazioni: true,
    flagAbilitazioneDocumenti: true,
    tabVisibili: ['DGT', 'ANA'],
    comunicazioniInfoNumeroultimecomunicazioni: 5,
    comunicazioniInfoTipoEstrazioni: ['NDG', 'RAPPORTO'],
    comunicazioniInfoDataIniziale: '@-90d',
    comunicazioniInfoDataFinale: '@+0d',
    firmaBioDataIniziale: '@-730d',
    firmaBioDataFinale: '@+0d',
  },
  'documentale-comunicazioni': [
    paper('COM/417052', '@-2b', mainAccount, false, 'Estratto conto trimestrale'),
    paper('COM/417051', '@-5b', home, false, 'Estratto conto trimestrale'),
    paper('COM/417046', '@-12b', mainAccount, true, 'Rendiconto della carta di debito', ofCards),
    paper('COM/417038', '@-33b', mainAccount, true, 'Documento di sintesi'),
    paper('COM/417031', '@-48b', home, true, 'Proposta di modifica unilaterale del contratto'),
    paper('COM/417024', '@-71b', mainAccount, true, 'Riepilogo delle spese'),
    paper('COM/417015', '@-104b', mainAccount, true, 'Estratto conto trimestrale'),
  ],
  'documentale-documenti': [
    paper('DGT/417009', '@-211b', mainAccount, true, 'Contratto dei servizi online', { tipologia: 'DGT' }),
    paper('ANA/417003', '@-214b', mainAccount, null, 'Informativa sulla privacy', { tipologia: 'ANA' }),
  ],
};
