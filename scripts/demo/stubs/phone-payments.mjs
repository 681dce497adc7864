import { contact } from '../life/contacts.mjs';
import { accounts, customer, mainAccount } from '../life/customer.mjs';

const HB = 'kastrel.hb.ws.p2pvix';

const rapporti = accounts
  .filter(({ rapporto }) => !rapporto.isEstero)
  .map(({ rapporto: { id, iban, alias, intestazione } }) => ({
    idRapporto: id,
    codiceIban: iban,
    alias,
    intestazione,
  }));
const selectedIdRapporto = mainAccount.rapporto.id;

const me = { phone: customer.phone, name: 'LiviaF' };
const others = Object.fromEntries(
  [
    ['Matteo Sordelli', 'Teo'],
    ['Giulia Contarello', 'Giulia C.'],
  ].map(([alias, name]) => [alias, { phone: contact(alias).telefono[0].numero, name }]),
);

/** A negative amount was sent by the customer, a positive one received. */
const transfer = ([days, amount, other, state = 'EXECUTED'], index) => {
  const [from, to] = amount < 0 ? [me, others[other]] : [others[other], me];
  return {
    [`${HB}.transaction.p2PTransactionData`]: {
      p2PTransId: `P2P${7900 - index * 17}`,
      timestamp: `@-${days}dT19:3${index}`,
      state,
      amount,
      currency: 'EUR',
      senderAlias: from.phone,
      senderNickname: from.name,
      recipientAlias: to.phone,
      recipientNickname: to.name,
      rapporto: { codiceIban: mainAccount.rapporto.iban },
    },
  };
};

export default {
  'vix-parametri': {
    [`${HB}.account.p2PAccountParametri`]: {
      stato: 'Modifica',
      intestatario: mainAccount.rapporto.intestazione,
      cellulare: customer.phone,
      codiceFiscale: customer.taxCode,
      displayName: me.name,
      cellulareReadOnly: 'false',
      rapportiReadOnly: 'false',
      rapporti,
      selectedIdRapporto,
      minLengthDisplayname: 4,
      maxLengthDisplayname: 20,
    },
  },
  'vix-transaction-parametri': {
    [`${HB}.transaction.p2PTransactionParametri`]: {
      rapporti,
      selectedIdRapporto,
      rapportiReadOnly: 'false',
      massimale: 250,
      minLengthMessaggio: 3,
      maxLengthMessaggio: 80,
    },
  },
  'vix-transaction-elenco': [
    [5, -12, 'Matteo Sordelli'],
    [12, 24.5, 'Giulia Contarello'],
    [33, -40, 'Giulia Contarello', 'CRED_RBACK'],
  ].map(transfer),
};
