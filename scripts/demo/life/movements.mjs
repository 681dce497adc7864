/*
 * Produces the account statements of the demo from compact text. When the module is first
 * imported, each line of a statement is parsed, joined with the codes of its kind and the number
 * of its category, and stored by account id. `movementsOf` hands out these stored lists, whose
 * entries carry an extra `life` object for other scripts; `asAnswered` strips it and has to be
 * applied before an entry goes into a response. The filter groups come from the same table of
 * kinds, so a new kind appears in them without further changes.
 */
import { category } from './categories.mjs';
import { accounts, cardAccount, mainAccount } from './customer.mjs';

/** Kinds of movements: transaction code, originating service, filter group, and text in the statement. */
const KINDS = {
  carta: ['43', '16', 'BCMT', 'Pagamento con carta presso'],
  prelievo: ['52', '16', 'BCPR', 'Prelievo con carta presso'],
  rimborso: ['44', '16', 'BCMT', 'Storno di un pagamento con carta presso'],
  sdd: ['50', '45', 'MAND', 'Addebito diretto a favore di'],
  stipendio: ['27', '10', 'EMOLU', 'Emolumenti da'],
  accredito: ['48', '10', 'BONI', 'Bonifico da'],
  bonifico: ['26', '28', 'BONI', 'Bonifico a'],
  giroconto: ['M5', '28', 'BONI', 'Giroconto a'],
  fiscale: ['M6', '28', 'BONI', 'Bonifico per agevolazione fiscale a'],
  rilevante: ['J8', '28', 'BONI', 'Bonifico di importo rilevante a'],
  estero: ['NB', '18', 'BONI', 'Bonifico estero a'],
  ricarica: ['2Z', '98', 'RICE', 'Ricarica cellulare'],
  ricaricaCarta: ['CP', '28', 'CP', 'Ricarica carta:'],
  f24: ['QO', '80', 'F24', 'Delega F24 a favore di'],
  spese: ['66', '16', 'COMM', 'Spese di conto:'],
  mutuo: ['15', '21', 'MFIN', 'Rata del mutuo'],
};

/** Function codes of the orders behind movements, for kinds whose transaction code doesn't identify the function. */
const ORDERED = {
  bonifico: 'BONIFICOSEPA',
  giroconto: 'BONIFICOGIRO',
  ricaricaCarta: 'CARTACONTODISPOCATEGORIE',
};

/** Movements by account: days ago, amount, kind, category, other party, tags after "#" and the reason after ":". */
const STATEMENTS = {
  [mainAccount.rapporto.id]: `
 0     -4.30 carta      ristoranti    Bar Tramontina
 0    -38.72 carta      alimentari    Supermercato Brindello
 1    -52.00 carta      carburante    Carburanti Velga
 2    -14.90 sdd        abbonamenti   Vidora Streaming
 3  +2146.80 stipendio  stipendio     Studio Lumera Progetti
 4    -45.00 bonifico   famiglia      Giulia Contarello #regali : Regalo per Ada
 4    -27.50 carta      ristoranti    Pizzeria Luna Storta
 6    -61.35 carta      alimentari    Supermercato Brindello
 7    -89.90 carta      shopping      Calzature Passolento
 8   -400.00 giroconto  trasferimenti Casa : Spese di casa
 9    -19.90 carta      tempo_libero  Libreria del Faro Vecchio #regali
11    -15.00 ricarica   abbonamenti   Zefira Telefonia
12    -78.64 sdd        utenze        Lumora Energia
13    -43.18 carta      alimentari    Supermercato Brindello
14    -80.00 prelievo   banca         Sportello Kastrel Valdirena
16    -12.40 carta      salute        Farmacia Tre Fontanelle
17   -236.00 bonifico   manutenzione  Idraulica Benassuti #casa : Fattura 118, caldaia
18    -33.60 carta      viaggi        Treni Velari
20    -57.92 carta      alimentari    Supermercato Brindello
21    -24.00 carta      tempo_libero  Cinema Aurelis
22    +60.00 accredito  rimborsi      Tommaso Vidalin : Cena di sabato
24    -49.00 sdd        sport         Movara Palestre
26   -132.00 f24        banca         Comune di Valdirena
27    -36.47 carta      alimentari    Mercato Contadino Tresina
28    -21.80 carta      ristoranti    Trattoria del Gelso Nano
30     -2.50 spese      banca         Canone mensile
31    -58.00 carta      carburante    Carburanti Velga
32    -14.90 sdd        abbonamenti   Vidora Streaming
33  +2146.80 stipendio  stipendio     Studio Lumera Progetti
35    -54.73 carta      alimentari    Supermercato Brindello
37   -120.00 bonifico   famiglia      Scuola di Musica Armonici : Corso di pianoforte di Ada
38   -400.00 giroconto  trasferimenti Casa : Spese di casa
40    -68.20 carta      manutenzione  Ferramenta Bullottini #casa
42    -81.15 sdd        utenze        Lumora Energia
44    -39.85 carta      alimentari    Supermercato Brindello
46   -100.00 ricaricaCarta trasferimenti Carta viaggi
48    +35.90 rimborso   rimborsi      Calzature Passolento
51    -47.30 carta      alimentari    Mercato Contadino Tresina
54    -49.00 sdd        sport         Movara Palestre
58    -29.90 sdd        abbonamenti   Zefira Telefonia`,
  106000031187: `
 2   -612.40 mutuo      casa          Kastrel
 8   +400.00 accredito  trasferimenti FERRANDINI LIVIA : Spese di casa
 8   +400.00 accredito  trasferimenti SORDELLI MATTEO : Spese di casa
15    -64.30 sdd        utenze        Acque Tresina
22    -38.50 sdd        utenze        Gas Valdirena
32   -612.40 mutuo      casa          Kastrel
38   +400.00 accredito  trasferimenti FERRANDINI LIVIA : Spese di casa
38   +400.00 accredito  trasferimenti SORDELLI MATTEO : Spese di casa
50   -148.75 carta      casa          Arredi Molinella`,
  106000034402: `
 5     -9.90 spese      banca         Interessi e spese
19   -350.58 carta      shopping      Informatica Quadrello
41    -24.40 sdd        abbonamenti   Nuvolario Archivi`,
  106000052914: `
29   +250.00 accredito  rimborsi      Hollow Pine Studio : Invoice 27`,
  // For this card the bank lists only top-ups.
  106000071145: `
 5    +50.00 ricaricaCarta trasferimenti SORDELLI MATTEO : Cena al Molo Alto
13   +120.00 ricaricaCarta trasferimenti Sportello Kastrel Valdirena
25    +30.00 ricaricaCarta famiglia      Giulia Contarello : Museo con Ada
46   +100.00 ricaricaCarta trasferimenti FERRANDINI LIVIA
55    +80.00 ricaricaCarta trasferimenti SORDELLI MATTEO : Treni per Rocca Bassa`,
};

/**
 * Joins the last five digits of the account id and the position of the row: the sixth row of
 * account 106000029863 gets 07732986306. A row inserted above others therefore changes their
 * references. Accounts with the same last five digits would share references.
 */
const reference = (id, index) => `0773${String(id).slice(-5)}${String(index + 1).padStart(2, '0')}`;

function movement(line, accountId, index) {
  // The party is matched lazily, so that it ends before the first tag or the spaced colon. From
  // `Idraulica Benassuti #casa : Fattura 118, caldaia` come the party, the tags ` #casa` and the
  // reason after the colon. Without tags the group is an empty string, which can still be split
  // below, but a missing reason is undefined. A line of another form gives null, and the
  // destructuring throws.
  const [, days, amount, kind, icon, party, tags, reason] =
    /^\s*(\d+)\s+(\S+)\s+(\S+)\s+(\S+)\s+(.+?)((?: #\S+)*)(?: : (.+))?$/.exec(line);
  // The skipped third entry is the filter group, which only `groups` needs. A kind that isn't in
  // the table throws here.
  const [tipo, servizioProvenienza, , text] = KINDS[kind];
  // Reference that leads to the order behind a movement. Only transfers ordered by the customer have one.
  const cro = ['bonifico', 'giroconto'].includes(kind) ? reference(accountId, index) : undefined;
  const totale = Number(amount);
  const isOfToday = days === '0';
  // Dates stay relative to the day of use: 17 days ago is written `@-17b`, and today has its own
  // form. Nothing here turns them into real dates.
  const day = isOfToday ? '@+0d' : `@-${days}b`;
  // The row of 17 days ago on the main account, with -236.00, gets sign D, type 26 and function
  // BONIFICOSEPA. Its description joins kind and party, the reason and `CRO 07732986317`, leaving
  // out whatever is absent. Incoming money has no function code, even for a kind in `ORDERED`,
  // such as a card top-up received; the `|| null` also turns false and undefined into null.
  return {
    dataContabile: day,
    dataValuta: day,
    descrizione: party,
    descrizioneAggiuntiva: [`${text} ${party}`, reason, cro && `CRO ${cro}`].filter(Boolean).join(' - '),
    totale,
    segno: totale < 0 ? 'D' : 'A',
    flagMovimentoGiorno: isOfToday ? 'S' : 'N',
    tipo,
    causale: tipo,
    servizioProvenienza,
    tipologiaMovimento: (totale < 0 && ORDERED[kind]) || null,
    idCategoriaPfm: category(icon).value,
    tags: tags
      .split(' #')
      .map((tag) => tag.trim())
      .filter(Boolean),
    nativeId: `${accountId}-${index + 1}`,
    // Not part of the response: `asAnswered` removes it.
    life: { days: Number(days), party, reason, cro, icon },
  };
}

/**
 * Every account, and the card, needs an entry in `STATEMENTS`, or `trim` throws during import.
 * Nothing sorts the rows, so the text itself has to list the newest first. The map's keys are the
 * numeric ids, whereas the properties of `STATEMENTS` are strings: looking up a string in the map
 * would find nothing. All callers get the same arrays and objects, so a change made by one shows
 * up for the others.
 */
const statements = new Map(
  [...accounts, cardAccount].map(({ rapporto: { id } }) => [
    id,
    STATEMENTS[id]
      .trim()
      .split('\n')
      .map((line, index) => movement(line, id, index)),
  ]),
);

/** The movements of the last sixty days, newest first. */
export const movementsOf = ({ rapporto }) => statements.get(rapporto.id);

/**
 * Returns a new object and leaves the stored movement with its `life`, which other callers may
 * still read. The copy is shallow: its `tags` array is the stored one.
 */
export const asAnswered = ({ life: _, ...rest }) => rest;

/** Groups for filtering a list of movements, each one separately for incoming and outgoing money. */
export const groups = [...new Set(Object.values(KINDS).map(([, , group]) => group))].flatMap((group) =>
  ['A', 'D'].map((sign) => ({
    codiceGruppo: `${group}${sign}`,
    causali: Object.values(KINDS).flatMap(([code, , of]) => (of === group ? [code] : [])),
  })),
);
