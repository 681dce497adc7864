/**
 * Menu entries with their function codes. "tabs" shows an entry's children as tabs of one screen, with the first one
 * open. With "page" the menu doesn't show the children: the page that the entry opens links to them.
 */
const TREE = `
saldo_e_movimenti ESTRATTOCONTOITALIA
bonifici
  bonifico_e_giroconto tabs
    bonifico_ordinario BONIFICOSEPA
    bonifico_agevolazione_fiscale BONIFICOFISCALE
    bonifico_giroconto BONIFICOGIRO
  bonifico_periodico BONIFICORIPETITIVO
  bonifico_estero BONIFICOESTERO
  bonifico_rilevante BONIFICOBIR
pagamenti
  e_billing_diretto EBILLING
  e_billing_ricerca EBILLING
  e_billing_preferiti EBILLING
  bollettino_postale tabs
    bollettino_postale_bianco BOLLETTINOPOSTALESSB
    bollettino_postale_premarcato BOLLETTINOPOSTALESSB
  bollettino_bancario_dispo BOLLETTINOBANCARIO
  mav PAGMAV
  rav PAGRAV
  riba PAGEFFETTI
  f24_semplificato F24SEMPLIFICATO
  bollo_aci PAGACI
  ricarica_cellulare RICARICACELLULARE
  prelievocardless PRELIEVOCARDLESS
  mandati_sdd_elenco MANDATISDDDISPO
  mandati_sdd MANDATISDDDISPO
  elenco_pagamenti ELENCOPAGAMENTI
persona_a_persona
  jiffy_account JIFFYACCOUNT
  jiffy_attivazione_app JIFFYP2BACCOUNT
  zovuz_edit ZOVUZ
  zovuz_view ZOVUZ
  pagamenti_p2pvix_elenco P2PELENCO
  pagamenti_p2pvix_account P2PACCOUNT
carte
  elenco_movimenti_cartasi CARTECREDITO
  cartaricaricabilemovimenti CARTARICARICABILE
  cartaricaricabiledispo CARTARICARICABILEDISPO
  carta_conto
    informativacartaconto CARTACONTO
    ricaricacartaconto CARTACONTODISPO
    ricarica_cartaconto CARTACONTODISPOCATEGORIE
    inquiry_cartaconto ESTRATTOCONTOCATEGORIE
    estrattocontocartaconto CARTACONTO
    autorizzazionicartaconto CARTACONTO
    statoservizicartaconto CARTACONTO
    modificaemailcartaconto CARTACONTO
  carta_norvel
    norveldispo NORVELRICARICA
    norvelmovimenti NORVELRICARICA
  carteecommerceNG CARTEECOMMERCE
  carteecommerce CARTEECOMMERCE
  carte_amex CARTEAMEX
  ssovenditaprodotti.nuovo SSOVENDITAPRODOTTI
risparmio_e_investimenti
  patrimonio POSIZIONEGLOBALEDB
  gestioni_patrimoniali POSIZIONEGLOBALEDB
  situazione_titoli TRADING
  titoli_scadenza TITOLISCADENZA
  trading
    trading_quotazioni QUOTAZIONI
    trading_strumenti TRADING
    trading_watchlist TRADING
    trading_portfolio TRADING
    trading_dossier TRADING
    trading_ordini TRADING
    trading_news TRADING
  time_deposit TIMEDEPOSITINFO
  timedepositacquisto TIMEDEPOSITIACQUISTO
  time_deposit_cat TIMEDEPOSITINFOCAT
  timedepositacquisto_cat TIMEDEPOSITIACQUISTOCAT
  libretti_risparmio DEPOSITIRISPARMIO
  questionario_mifid QUESTIONARIOMIFID
finanziamenti_e_polizze
  mutui_accesi FINANZIAMENTIINFO
  assicurazioni POLIZZEBANCAASS
  instant_insurance_sottoscrivi_polizza INSTANTINSURANCE
  instant_insurance_elenco_polizze INSTANTINSURANCE
i_miei_prodotti
le_mie_spese
  situazione
  situazione.movimenti
  budget
servizi
  documenti
  assegni.assegni_italia ASSEGNIITALIASITUAZIONE
  assegni.assegni_estero ASSEGNIESTEROSITUAZIONE
  firmadocumenti FIRMADOCUMENTI
  webcollaboration RACCOMANDAZIONI
  ssovenditaprodotti.vetrina SSOVENDITAPRODOTTI
  ssovenditaprodotti.elenco SSOVENDITAPRODOTTI
  ssovenditaprodotti.rinnovodocumenti.elenco SSOVENDITAPRODOTTI
  gestione_consensi_psd2 GESTIONECONSENSIPSD2
  news_e_social
  trovaci
  contattaci
impostazioni page
  impostazioni_lingua
  impostazioni_pagina_iniziale
  impostazioni_privacy_e_trasparenza
  impostazioni_accettazione_cookie
  impostazione_credenziali_biometriche
`;

/** Text key, looked up in capitals. A further dot would start a nested group of texts. */
const label = (name) => `menu.${name.replaceAll('.', '_')}`;

const SUBMENUS = { tabs: 'tabMenu', page: undefined };

const entries = TREE.trim()
  .split('\n')
  .map((line) => {
    const [, indent, name, word] = /^( *)(\S+) ?(\S*)$/.exec(line);
    const kind = word in SUBMENUS ? word : undefined;
    return {
      level: indent.length / 2,
      kind,
      item: { id: `menu.${name}`, label: label(name), funzioni: word && !kind ? [word] : [], submenu: [] },
    };
  });

const path = [];
for (const entry of entries) {
  const parent = path[entry.level - 1];
  if (parent) {
    parent.item.submenu.push(entry.item);
    parent.item.tipoSubmenu = parent.kind ? SUBMENUS[parent.kind] : 'nestedMenu';
    parent.item.def = parent.kind === 'tabs' ? parent.item.submenu[0].id : undefined;
  }
  path[entry.level] = entry;
}

const menu = entries.filter(({ level }) => level === 0).map(({ item }) => item);

/** Menu entries available without a login. */
export const publicMenu = ['menu.trovaci', 'menu.contattaci', 'menu.news_e_social', 'menu.impostazioni'].map(
  (id) => entries.find(({ item }) => item.id === id).item,
);

export default { menu };
