import { openScreen } from '@/orders/order/screen-testing';
import { JiffyRapportiCtrl } from './jiffy-rapporti-ctrl';

it.each([
  ['stays, even if it is not listed', undefined, ['IT9 true', 'IT1 false', 'IT2 false']],
  ['is replaced by the one that the customer chooses', 'IT2', ['IT1 false', 'IT2 true']],
])('when another account is linked, the account to debit %s', async (_, chosen, sent) => {
  const service = (iban: string, defaultInvio = false) => ({ iban, defaultInvio });
  const { page, write } = await openScreen(JiffyRapportiCtrl, {
    parameters: {
      rapporti: [1, 2].map((id) => ({ rapporto: { id, iban: `IT${id}`, numeroConto: `${id}` } })),
    },
    reads: {
      '/verificastatoutente': () => ({ idSessioneChiamante: 7, attivazioneP2P: true }),
      '/listaservizioperativi/7': () => ({ serviziOperativi: [service('IT9', true), service('IT1')] }),
      '/profili': () => ({ datiUtente: { datiPersonali: {} } }),
    },
  });
  const { form, membership, request } = page.component as unknown as {
    form: JiffyRapportiCtrl['form'];
    membership: JiffyRapportiCtrl['membership'];
    request: JiffyRapportiCtrl['request'];
  };
  await vi.waitFor(() => expect(membership.value()).toBeDefined());
  const { accounts } = membership.value()!;
  form.controls.conti.setValue(accounts);
  const payer = accounts.find(({ iban }) => iban === chosen);
  if (payer) form.controls.predefinito.setValue(payer);
  write.mockResolvedValue({ id: { codiceDisposizione: 9 } });
  await request.validateRequest();
  const [, body] = write.mock.lastCall as [string, { servizi: { iban: string; defaultInvio: boolean }[] }];
  expect(body.servizi.map(({ iban, defaultInvio }) => `${iban} ${defaultInvio}`)).toEqual(sent);
});
