import { dossiers } from '../life/holdings.mjs';
import { savingsBook } from '../life/wealth.mjs';

/** The older services wrap each record in an object, under the name of its type, and send amounts as text. */
const wrapped = (type, record) => ({ [`kastrel.hb.ws.${type}`]: record });
const amount = (value) => value.toFixed(2);
const total = (list) => list.reduce((sum, { value }) => sum + Math.round(value * 100), 0) / 100;

/** Due payments: days ahead, security, net amount per unit, reason code and, for a coupon, its rate. */
const DUE = [
  [34, 'Obbligazioni Kastrel 2029', 0.0140875, 'XH', 1.61],
  [148, 'Kastrel', 0.2294, 'XQ'],
  [155, 'Trenovia Ferrovie', 0.1554, 'XQ'],
  [181, 'Lumora Energia', 0.1332, 'XQ'],
  [216, 'Obbligazioni Kastrel 2029', 0.0140875, 'XH', 1.61],
  [358, 'Lumora Energia', 0.0666, 'XQ'],
];

const QUESTIONS = `
Quanti anni hai?
  Meno di 35
* Da 35 a 54
  Da 55 a 74
  75 o più
Qual è il tuo titolo di studio?
  Licenza media
  Diploma
* Laurea
Quali strumenti finanziari conosci?
  Nessuno
  Conti di deposito e titoli di Stato
* Anche azioni e fondi
  Anche derivati
Per quanto tempo vuoi investire?
  Meno di due anni
* Da due a cinque anni
  Più di cinque anni
Che cosa faresti se il tuo investimento perdesse il 10%?
  Venderei tutto
* Aspetterei
  Ne comprerei ancora`;

const line = (tipoElemento, testo, numeroDomanda = 0, numeroRisposta = 0, seSelezionato = '') => ({
  tipoElemento,
  numeroDomanda,
  numeroRisposta,
  testo,
  seSelezionato,
});

function questionnaire() {
  const rows = [
    line('A', 'Il tuo profilo di investitore'),
    line('B', 'Le risposte ci dicono quali investimenti sono adatti a te. '),
    line('B', 'Per cambiarle passa in filiale.'),
  ];
  let [question, answer] = [0, 0];
  for (const text of QUESTIONS.trim().split('\n')) {
    const [, mark, words] = /^([* ] )?(.*)$/.exec(text);
    if (mark) {
      rows.push(line('R', words, question, ++answer, mark === '* ' ? 'S' : ''));
    } else {
      answer = 0;
      rows.push(line('D', words, ++question));
    }
  }
  // The server always ends the questionnaire with empty rows.
  return [...rows, line('', ''), line('', '')];
}

export default {
  'dossier-rapporti': dossiers.map(({ id, code, holder, predefinito }) =>
    wrapped('rapporti.rapporto', {
      idRapporto: id,
      codiceTitoli: code,
      codiceTitoliCompleto: code.replaceAll('-', '/'),
      intestazione: holder,
      predefinito,
    }),
  ),
  ...Object.fromEntries(
    dossiers.map(({ id, holdings }) => [
      `situazionetitoli-${id}`,
      wrapped('situazionetitoli.situazioneTitoli', {
        controvaloreTotaleEuro: amount(total(holdings)),
        mostraCambio: 'true',
        mostraMinusPlus: 'true',
        mostraPrezzoMedio: 'S',
        saldiTitoli: holdings.map(({ desc, codiceIsin, quantity, price, paid, value, gain }) => ({
          descrizioneTitolo: desc,
          codiceIsin,
          controvaloreEuro: amount(value),
          minusPlus: amount(100 * (price / paid - 1)),
          minusPlusControvaloreEuro: amount(gain),
          divisoEmissione: 'EUR',
          quantita: amount(quantity),
          prezzoFiscale: String(paid),
          prezzo: String(price),
          mostraDataOraPrezzo: 'true',
          dataOraPrezzo: '@-1bT17:35',
          mostraCambio: 'false',
        })),
      }),
    ]),
  ),
  ...Object.fromEntries(
    dossiers.map(({ id, holdings }) => [
      `titoli-in-scadenza-${id}`,
      DUE.flatMap(([days, name, net, causale, rate]) => {
        const held = holdings.find(({ desc }) => desc === name);
        return held
          ? wrapped('titoliscadenza.titoloScadenza', {
              dataEvento: `@+${days}bT00:00`,
              descrizioneTitolo: name,
              importoNetto: amount(held.quantity * net),
              quantita: String(held.quantity),
              codiceIsin: held.codiceIsin,
              tassoLordo: rate && amount(rate),
              diviso: 'EUR',
              causale,
            })
          : [];
      }),
    ]),
  ),
  questionariomifid: wrapped('questionariomifid.questionarioMifid', {
    tipoCompilazione: 'P',
    nomeQuestionario: 'QMIFID2',
    righeQuestQM: questionnaire(),
  }),
  'depositi-risparmio-rapporti': wrapped('rapporti.rapporto', {
    idRapporto: savingsBook.id,
    codiceIban: savingsBook.iban,
    intestazione: savingsBook.holder,
  }),
  'depositi-risparmio-movimenti': wrapped('depositirisparmio.depositiRisparmio', {
    importoDisponibile: amount(savingsBook.balance),
    importoContabile: amount(savingsBook.balance),
    movimentiDR: savingsBook.movements.map(([days, sum, descrizione, provenienza], index) => ({
      dataContabile: `@-${days}bT00:00`,
      dataValuta: `@-${days}bT00:00`,
      descrizione,
      [sum < 0 ? 'dare' : 'avere']: amount(Math.abs(sum)),
      provenienza,
      numeroOperazione: 4175100 + index,
    })),
  }),
};
