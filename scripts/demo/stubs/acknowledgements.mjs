/** Answers that only say that something is done, that there is nothing, or how many there are: none. */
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
  // No cardless withdrawal is under way.
  'prelievocardless-verificaprelievi': { returnCode: 220101 },
};
