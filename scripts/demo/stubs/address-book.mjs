import { contacts } from '../life/contacts.mjs';

const PROVINCES = `AG Agrigento, AL Alessandria, AN Ancona, AO Aosta, AR Arezzo, AP Ascoli Piceno, AT Asti, AV Avellino,
BA Bari, BT Barletta-Andria-Trani, BL Belluno, BN Benevento, BG Bergamo, BI Biella, BO Bologna, BZ Bolzano, BS Brescia,
BR Brindisi, CA Cagliari, CL Caltanissetta, CB Campobasso, CE Caserta, CT Catania, CZ Catanzaro, CH Chieti, CO Como,
CS Cosenza, CR Cremona, KR Crotone, CN Cuneo, EN Enna, FM Fermo, FE Ferrara, FI Firenze, FG Foggia, FC Forlì-Cesena,
FR Frosinone, GE Genova, GO Gorizia, GR Grosseto, IM Imperia, IS Isernia, AQ L’Aquila, SP La Spezia, LT Latina, LE Lecce,
LC Lecco, LI Livorno, LO Lodi, LU Lucca, MC Macerata, MN Mantova, MS Massa-Carrara, MT Matera, ME Messina, MI Milano,
MO Modena, MB Monza e Brianza, NA Napoli, NO Novara, NU Nuoro, OR Oristano, PD Padova, PA Palermo, PR Parma, PV Pavia,
PG Perugia, PU Pesaro e Urbino, PE Pescara, PC Piacenza, PI Pisa, PT Pistoia, PN Pordenone, PZ Potenza, PO Prato,
RG Ragusa, RA Ravenna, RC Reggio Calabria, RE Reggio Emilia, RI Rieti, RN Rimini, RM Roma, RO Rovigo, SA Salerno,
SS Sassari, SV Savona, SI Siena, SR Siracusa, SO Sondrio, SU Sud Sardegna, TA Taranto, TE Teramo, TR Terni, TO Torino,
TP Trapani, TN Trento, TV Treviso, TS Trieste, UD Udine, VA Varese, VE Venezia, VB Verbano-Cusio-Ossola, VC Vercelli,
VR Verona, VV Vibo Valentia, VI Vicenza, VT Viterbo`;

export default {
  'address-book-get-contatti': contacts,
  'address-book-get-contatto-1': contacts[0],
  'address-book-get-contatto-2': contacts[1],
  'address-book-salva-contatto': contacts[2],
  // Under this number the server holds a new or changed contact until the change is authorised.
  'address-book-controllo': 731025,
  'rubrica-parametri': {
    parametri: {
      CHIAVE_INSERIMENTO: 'ANAGRAFICHE_INSERISCI',
      CHIAVE_MODIFICA: 'ANAGRAFICHE_MODIFICA',
      CHIAVE_REVOCA: 'ANAGRAFICHE_ELIMINA',
      CHIAVE_DISPENSA: 'ANAGRAFICHE_DISPENSA',
      CHIAVE_NO_DISPENSA: 'ANAGRAFICHE_DISPENSA_ANNULLO',
      RUBRICHE_CLIENTE_DISPENSA: 'S',
    },
    province: PROVINCES.split(/,\s+/).map((province) => ({
      sigla: province.slice(0, 2),
      descrizione: province.slice(3),
    })),
  },
};
