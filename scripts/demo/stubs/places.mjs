/** Kilometres east and north of the searched position, from which the demo computes coordinates. */
const BRANCHES = [
  [0.6, 0.4, 'Filiale di via Gorani', 'Via Gorani 14', 'FILIALE'],
  [-1.1, 0.9, 'Filiale di piazza Levante', 'Piazza Levante 3', 'FILIALE'],
  [1.8, -1.2, 'Filiale di corso Ardea', 'Corso Ardea 88', 'FILIALE'],
  [-2.4, -0.8, 'Filiale di viale dei Tigli', 'Viale dei Tigli 21', 'FILIALE'],
  [0.3, -2.1, 'Filiale di via del Mulino', 'Via del Mulino 5', 'FILIALE'],
  [1.2, 1.5, 'Centro imprese Morvale', 'Via dell’Arsenale 40', 'IMPRESE'],
  [-0.7, -1.6, 'Centro imprese Sud', 'Via Fornaci 9', 'IMPRESE'],
];

const MACHINES = [
  [1.4, 1.1, 'Sportello via Gorani', 'Via Gorani 14', 'FILIALE_CON_ATM'],
  [-2.1, 3.2, 'Sportello stazione', 'Piazzale della Stazione 1', 'ATM'],
  [3.9, -2.6, 'Sportello mercato', 'Piazza del Mercato 7', 'EVOLUTO'],
  [-3.4, -1.2, 'Filiale di viale dei Tigli', 'Viale dei Tigli 21', 'SOLO_FILIALE'],
  [5.2, 4.1, 'Sportello ospedale', 'Via Salice 30', 'ATM'],
  [-6.3, 5.4, 'Sportello università', 'Via delle Scienze 2', 'ATM'],
  [0.8, -6.5, 'Sportello centro commerciale', 'Strada Provinciale 12', 'EVOLUTO'],
  [-14.2, 8.1, 'Sportello aeroporto', 'Area partenze', 'ATM'],
  [21.5, -17.3, 'Filiale di Borgo Orsa', 'Via Roma 6', 'FILIALE_CON_ATM'],
  [-61, 44, 'Filiale di Pietrasole', 'Piazza Grande 1', 'FILIALE_CON_ATM'],
];

const phone = '000 7731 100';

export default {
  filiali: BRANCHES.map(([east, north, locationDescription, address, brand], index) => ({
    brand,
    east,
    north,
    locationDescription,
    address,
    postalCode: '20100',
    location: 'Milano',
    atmService: index % 4 !== 3,
    atmDeposit: index % 2 === 0,
    selfbanking: index < 3,
    email: `filiale${index + 1}@morvale.example`,
    phone,
    fax: '',
    'Hour_Mon-Fri': '8.30-13.20 14.35-16.00',
    Hour_Sat: index === 0 ? '9.00-12.30' : 'Chiuso',
  })),
  sportelli: MACHINES.map(([east, north, title, description, type]) => ({
    east,
    north,
    title,
    description,
    nomeIstituto: 'Kastrel',
    type,
  })),
  luoghi: [
    ['Milano', 45.4642, 9.19],
    ['Torino', 45.0703, 7.6869],
    ['Bologna', 44.4949, 11.3426],
    ['Roma', 41.9028, 12.4964],
    ['Napoli', 40.8518, 14.2681],
  ].map(([name, lat, lon]) => ({ name, lat: String(lat), lon: String(lon) })),
};
