/** Responses without data: an empty object, an empty list or the number 0. */
const BODIES = [
  [
    {},
    `autorizza-dispositiva-oldgen bonifico-sepa-elimina-bozza bonifico-sepa-elimina-inviato budget-inserimento
    init le-mie-applicazioni-salva
    movimenti-dettagli post-init riscontro salva-categoria sso-put-auth-info`,
  ],
  [
    [],
    `f24-get-bozze
    giroconto-bozze messaggi-accettazione messaggi-accettazione-conferma messaggi-bloccanti`,
  ],
  [0, `documentale-nuovi messaggi-nuovi`],
];

export default {
  ...Object.fromEntries(BODIES.flatMap(([body, names]) => names.split(/\s+/).map((name) => [name, body]))),
  // This code means that no cardless withdrawal is pending.
  'prelievocardless-verificaprelievi': { returnCode: 220101 },
};
