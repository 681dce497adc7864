/*
 * Turns a table of text into the address book of the demo, in the form of response objects, once
 * when the module is first imported. Each row becomes a person or a company, and its short account
 * notes become full IBANs with the bank's BIC. The IBAN function is loaded with a top-level await,
 * so importing modules wait until the list is complete. Other scripts either take the whole list
 * or look up one entry by its exact alias.
 */
import { load } from '../load.mjs';

const { italianIban } = await load('demo/italian-iban');

const KASTREL = '07731';
const MORVALE = '07762';
const BICS = { [KASTREL]: 'KSTXIT2VXXX', [MORVALE]: 'MRVXIT2AXXX' };
export const BANKS = { [KASTREL]: 'KASTREL', [MORVALE]: 'MORVALE' };

/** Contacts: name, business (companies only), e-mail, accounts (bank, number, label). `K` and `M` are the two banks. */
const BOOK = `
Giulia Contarello          |                       | giulia.contarello@example.com   | K 20417 Stipendio, M 51180 Risparmi
Idraulica Benassuti        | Impianti e riparazioni | officina@benassuti.example      | M 30822
Tommaso Vidalin            |                       | t.vidalin@example.org           | K 41963
Matteo Sordelli            |                       | matteo.sordelli@example.com     | K 28190
Scuola di Musica Armonici  | Corsi di musica       | segreteria@armonici.example     | M 60034
Ada Ferrandini             |                       | ada.ferrandini@example.org      | M 11725
Condominio Via dei Tigli   | Spese condominiali    | amministrazione@tigli.example   | K 70014
Bruno Passarella           |                       |                                 | K 33871
Carla Meneghesso           |                       | carla.meneghesso@example.com    | M 24456
Dott.ssa Irene Soldavini   | Studio dentistico     | studio@soldavini.example        | M 81207
Elia Torresendi            |                       | elia.torresendi@example.org     | K 19348, M 19349
Falegnameria Ostorero      | Arredi su misura      | info@ostorero.example           | K 52266
Franca Zanotelli           |                       |                                 | M 43310
Gruppo Sportivo Valdirena  | Corsi di nuoto        | nuoto@valdirena.example         | K 90125
Helga Prunner              |                       | helga.prunner@example.com       | K 36054
Ivo Bressanin              |                       | ivo.bressanin@example.org       | M 27781
Lucia Ferrandini           |                       | lucia.ferrandini@example.com    | K 15502
Marco Dallavecchia         |                       | marco.dallavecchia@example.com  |
Nadia Quaresmini           |                       | nadia.quaresmini@example.org    | M 66820
Omar Lazzaretto            |                       |                                 | K 48893
Petra Innerbach            |                       | petra.innerbach@example.com     | K 57719, M 57720
Rita Scantamburro          |                       | rita.scantamburro@example.org   | M 38146
Sergio Volpato Ferri       |                       | sergio.volpato@example.com      | K 22987
Vivaio Tre Salici          | Piante e giardini     | ordini@tresalici.example        | M 74450
`;

/**
 * The outer line breaks must go first, or they would become empty rows. The position of a row sets
 * its id and phone number: the third one gets id 3 and, after the prefix, 4417000 + 2 * 613 =
 * 4418226. A row inserted in the middle therefore changes both for those after it.
 */
export const contacts = BOOK.trim()
  .split('\n')
  .map((line, index) => {
    // Every row needs all three bars, even with empty cells: without the last one `ibans` is
    // undefined and its `split` throws. An empty cell becomes an empty string, which gives no
    // e-mail or no accounts.
    const [alias, company, email, ibans] = line.split('|').map((part) => part.trim());
    // The first word is the first name and all others form the surname. For a company both are
    // dropped below.
    const [name, ...surname] = alias.split(' ');
    return {
      id: index + 1,
      tipoContatto: company ? 'A' : 'P',
      alias,
      azienda: company || null,
      cf: null,
      piva: null,
      nome: company ? null : name,
      cognome: company ? null : surname.join(' '),
      sesso: null,
      dataNascita: null,
      luogoNascita: null,
      provinciaNascita: null,
      indirizzo: { indirizzo: null, cap: null, comune: null, provincia: null, paese: null },
      // No operator assigns numbers with this prefix.
      telefono: company
        ? []
        : [{ seq: 1, numero: `300${4417000 + index * 613}`, isDefault: true, etichetta: null }],
      email: email ? [{ seq: 1, indirizzo: email, isDefault: true, etichetta: null }] : [],
      iban: ibans
        .split(', ')
        .filter(Boolean)
        .map((account, at) => {
          // `K 20417 Stipendio` gives bank 07731, number 20417 and that label, while `M 30822`
          // gives 07762 and a null label. Any letter but K counts as the second bank. A label
          // can't contain a comma followed by a space, which separates accounts.
          const [letter, number, ...label] = account.split(' ');
          const bank = letter === 'K' ? KASTREL : MORVALE;
          return {
            seq: at + 1,
            iban: italianIban(bank, '02100', number),
            ibanAlias: label.join(' ') || null,
            bic: BICS[bank],
            isDefault: at === 0,
            etichetta: null,
          };
        }),
      dispensaCredenziale: false,
    };
  });

/**
 * Compares the whole alias, including case. A missing one throws here, where the message can name
 * it, rather than later at a property of undefined.
 */
export function contact(alias) {
  const found = contacts.find((one) => one.alias === alias);
  if (!found) throw new Error(`${alias} is not in the address book`);
  return found;
}
