import documents from './documents.mjs';

const base64 = (text) => Buffer.from(text).toString('base64');

/** A drawing for the message about the branch. */
const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="640" height="320" viewBox="0 0 640 320"><rect width="640" height="320" fill="#d7e8ea"/><circle cx="530" cy="78" r="38" fill="#e8a33d"/><path d="M0 250q160-50 320-10t320-20v100H0z" fill="#9cc4b2"/><path d="M150 130 320 60l170 70z" fill="#0b4f5c"/><path d="M170 140h300v120H170z" fill="#fff"/><path d="M200 150h30v100h-30zm70 0h30v100h-30zm70 0h30v100h-30zm70 0h30v100h-30z" fill="#7fa3a9"/><path d="M150 255h340v20H150z" fill="#0b4f5c"/></svg>`;

const message = (idMessaggio, dataInserimento, letto, titolo, body, more) => ({
  idMessaggio,
  titolo,
  dataInserimento,
  letto,
  body: body.map((paragraph) => `<p>${paragraph}</p>`).join(''),
  immagine: null,
  urlLink: null,
  allegato: null,
  ...more,
});

export default {
  'portale-vendite-registra': { url: 'https://www.kastrel.example/prodotti', token: 'demo' },
  'messaggi-parametri': [
    message(
      4108,
      '@-1dT08:30',
      false,
      'La filiale di via Gorani cambia orario',
      [
        'Dal mese prossimo la filiale resta aperta il <b>giovedì fino alle 18.30</b>.',
        'Per parlare con un consulente conviene prendere appuntamento.',
      ],
      {
        immagine: { contentType: 'image/svg+xml', data: base64(picture) },
        urlLink: 'https://www.kastrel.example/filiali',
      },
    ),
    message(
      4102,
      '@-4dT10:05',
      false,
      'È pronto il documento di sintesi',
      ['Trovi in allegato il documento di sintesi del tuo conto. Le condizioni non cambiano.'],
      {
        allegato: {
          name: 'documento-di-sintesi.pdf',
          data: base64(documents['documento.pdf']),
          contentType: 'application/pdf',
        },
        nomeAllegato: 'Documento di sintesi',
      },
    ),
    message(4090, '@-9dT16:40', false, 'Attenzione ai falsi SMS', [
      'In questi giorni circolano messaggi che sembrano arrivare dalla banca e chiedono di aprire un link.',
      'Non ti chiediamo mai password o codici per telefono, SMS o e-mail.',
    ]),
    message(4071, '@-16dT09:00', true, 'Manutenzione nella notte di sabato', [
      'Tra l’1 e le 5 l’app e l’internet banking potrebbero non rispondere. Le carte funzionano come sempre.',
    ]),
    message(4055, '@-23dT11:20', true, 'Il tuo estratto conto è online', [
      'L’estratto conto dell’ultimo trimestre è tra i tuoi documenti.',
    ]),
    message(4031, '@-37dT09:15', false, 'Aggiorna i tuoi recapiti', [
      'Controlla che il numero di cellulare e l’indirizzo e-mail siano ancora quelli giusti.',
    ]),
    message(4012, '@-52dT14:00', true, 'Nuovi prelievi senza carta', [
      'Ora puoi prelevare anche solo con il telefono, agli sportelli abilitati.',
    ]),
    message(3987, '@-75dT08:45', true, 'Benvenuta nella nuova app', [
      'Abbiamo rifatto l’app da capo. Nel menu trovi tutto quello che facevi prima, e qualcosa in più.',
    ]),
  ],
};
