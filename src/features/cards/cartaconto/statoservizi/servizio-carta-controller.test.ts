import { openScreen } from '@/orders/order/screen-testing';
import { ServizioCartaController } from './servizio-carta-controller';
import type { SwitchState } from './service-switches';

const TYPE = 'kastrel.hb.ws.cartacontostatoservizi.cartaContoStatoServizi';
const stepInfo = { items: { type: 'TEL', name: 'cellulare' }, accettazione: 'true' };

it.each<[SwitchState, object]>([
  ['logged.cartaconto.statoservizi.attivasmsalert', { cellulare: '3001234567' }],
  [
    'logged.cartaconto.statoservizi.disattivasmsalert',
    { attivazione: 'false', servizio: 'SMSALERT', idRichiesta: 9, stepInfo },
  ],
  ['logged.cartaconto.statoservizi.attivaestrattoconto', { accettazione: true }],
])('%s confirms the request with the fields that the bank expects', async (state, told) => {
  const { page, write } = await openScreen(ServizioCartaController, {
    state,
    given: { idCarta: 4 },
    reads: {
      '/richieste/9': () => ({ [`${TYPE}Richiesta`]: { stepInfo } }),
      '/parametri/ESTRATTOCONTO': () => ({
        'kastrel.hb.ws.cartacontostatoservizi.cartaContoServizioParametri': { stepInfo },
      }),
    },
  });
  const { form, accettazione, request } = page.component as unknown as {
    form: ServizioCartaController['form'];
    accettazione: ServizioCartaController['accettazione'];
    request: ServizioCartaController['request'];
  };
  await vi.waitFor(() => expect(form.controls['cellulare']).toBeTruthy());
  form.setValue({ cellulare: '3001234567' });
  await request.validateRequest();
  accettazione.setValue(true);
  await request.approval.approve({ type: 'nothing needed' });
  expect(write.mock.lastCall!.slice(0, 2)).toEqual([
    expect.stringMatching(/\/carte\/4\/richieste\/9\/autorizzazione$/),
    { [`${TYPE}Autorizzazione`]: told },
  ]);
});
