import { cardAccount, customer, mainAccount } from '../life/customer.mjs';
import topUps from './top-ups.mjs';

const { id: codiceRapporto, iban } = mainAccount.rapporto;

const order = (disposizione) => ({
  disposizione,
  ripetibile: true,
  operazioneOneClick: true,
  annullabile: false,
});

/** Details of the orders behind the customer's movements, except transfers. */
export default {
  'movimenti-dettagli-ricarica': order({
    ...topUps['ricarica-cellulare-inviati'][0],
    commissioniOperazione: 0,
    dataOraRisposta: '@-11bT18:04',
    idOperazione: '07731000041',
  }),
  'movimenti-dettagli-f24': order({
    id: 71,
    codiceRapporto,
    tipoDisposizione: 'F24SEMPLIFICATO',
    tipologia: 'SEMPLIFICATO',
    contribuente: {
      codiceFiscale: customer.taxCode,
      datiAnagrafici: { nome: customer.name, cognome: customer.surname },
    },
    dataOperazione: '@-26bT00:00',
    saldoFinale: 132,
    iud: '0773100071',
    revocabile: false,
    campiF24SP: { annoRiferimento: 2026, progressivoInserimento: 71, dataInvio: '@-26bT00:00' },
    campiF24DelegheRB: null,
  }),
  'movimenti-dettagli-carta': order({
    id: 72,
    contoAddebito: codiceRapporto,
    contoAddebitoIban: iban,
    motivazionePagamento: 'RICA',
    importo: 100,
    nomeBeneficiario: cardAccount.rapporto.intestazione,
    ibanBeneficiario: cardAccount.rapporto.iban,
    causale: cardAccount.rapporto.alias,
    datiEsecuzioneBonifico: {
      cro: '07731000072',
      importoCommissioni: 0,
      importoTotale: 100,
      timestampInserimento: '@-46bT00:00',
      dataRegolamento: '@-46bT00:00',
      revocabile: false,
    },
  }),
};
