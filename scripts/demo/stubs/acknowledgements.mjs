/** Answers that only say that something is done, that there is nothing, or how many there are: none. */
const BODIES = [
  [
    {},
    `autorizza-dispositiva-oldgen bonifico-sepa-elimina-bozza bonifico-sepa-elimina-inviato budget-inserimento
    cartacontomodificaemail-post-richiesta-autorizza cartacontomodificaemail-post-richiesta-init
    cartaricaricabile-post-richiesta cartaricaricabile-post-richiesta-autorizza
    cartaricaricabile-post-richiesta-initautorizza carteamex-cambioRapporto carteecommerce-post-richiesta
    carteecommerce-post-richiesta-annullamento carteecommerce-post-richiesta-autorizzazione
    carteecommerce-post-richiesta-init-autorizzazione init le-mie-applicazioni-salva
    movimenti-dettagli norvel-richiesta-annullamento post-init riscontro salva-categoria sso-put-auth-info
    vix-post-richiesta-annullamento vix-post-richiesta-annullamento-cancellazione
    vix-post-richiesta-autorizzazione vix-post-richiesta-autorizzazione-cancellazione
    vix-post-richiesta-init-autorizzazione vix-post-richiesta-init-autorizzazione-cancellazione
    vix-transaction-post-richiesta-annullamento vix-transaction-post-richiesta-autorizzazione
    vix-transaction-post-richiesta-init-autorizzazione zovuz-stampa`,
  ],
  [
    [],
    `documentale-comunicazioni f24-get-bozze
    giroconto-bozze messaggi-accettazione messaggi-accettazione-conferma messaggi-bloccanti norvel-richiesta-autorizzazione titoli-in-scadenza`,
  ],
  [
    0,
    `cartaconto-ricarica-post-richieste cartacontomodificaemail-post-richieste documentale-nuovi messaggi-nuovi
    norvel.validate ordine-richieste vix-post-richiesta vix-post-richiesta-cancellazione
    vix-transaction-post-richiesta zovuz-inviolink`,
  ],
];

export default {
  ...Object.fromEntries(BODIES.flatMap(([body, names]) => names.split(/\s+/).map((name) => [name, body]))),
  // No cardless withdrawal is under way.
  'prelievocardless-verificaprelievi': { returnCode: 220101 },
};
