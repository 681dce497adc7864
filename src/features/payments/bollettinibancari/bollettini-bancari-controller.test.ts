import { addDays, toServerDate, today } from '@/core/formats/dates';
import { openScreen } from '@/orders/order/screen-testing';
import { BankBulletin } from './bank-bulletin';
import { BollettiniBancariController } from './bollettini-bancari-controller';

const past = toServerDate(addDays(today(), -3));
const bulletin: BankBulletin = {
  contoAddebito: 2,
  importo: 12.5,
  datiBollettino: {
    codiceIdentificativo: { codiceSia: 'K417A', riferimentoCreditore: '2026000000118204' },
    iban: 'IT37M0776201600000000060035',
    cinImporto: 'K',
  },
};

it.each([
  ['its due date, even if it has passed', undefined, past],
  ['today as the payment day', 'BOLLETTINOBANCARIOSP', toServerDate(today())],
])('repeating a bank bulletin keeps its data, with %s', async (_, type, date) => {
  const { page, read, write } = await openScreen(BollettiniBancariController, {
    parameters: { parametri: { 'DEFAULT.TIPOBB': type, [`${type ?? 'BOLLETTINOBANCARIO'}.NUMBOZZE`]: 4 } },
    given: { repeat: { ...bulletin, dataScadenza: past, id: 4 } as BankBulletin },
  });
  expect(read).toHaveBeenCalledWith(
    expect.stringMatching(/\/freccia\/bozze$/),
    expect.objectContaining({ numeroRisultati: 4 }),
  );
  await page.component['order'].validateRequest();
  const dates = { dataScadenza: date, dataPrenotazione: date };
  expect(write.mock.lastCall).toEqual([
    expect.stringMatching(/\/freccia\/controllo$/),
    { ...bulletin, ...dates, datiPagamento: dates, condivisione: [], bozza: null },
  ]);
  // If the bank configures no type, the function code is BOLLETTINOBANCARIO.
  expect(read).toHaveBeenCalledWith(
    expect.stringMatching(new RegExp(`/dispo/${type ?? 'BOLLETTINOBANCARIO'}$`)),
    expect.objectContaining({ idDisposizione: 9 }),
  );
});

it('clears the people to notify when the creditor changes, and validates the new IBAN', async () => {
  const condivisione = [{ canaleComunicazione: 'EMAIL', destinatario: 'a@example.org' }] as const;
  const { page } = await openScreen(BollettiniBancariController, {
    given: { repeat: { ...bulletin, condivisione } as BankBulletin },
  });
  const form = page.component['form'];
  await vi.waitFor(() => expect(form.value.condivisione).toEqual(condivisione));
  form.patchValue({ codiceSia: 'OTHER', ibanCreditore: 'IT1' });
  expect(form.value.condivisione).toEqual([]);
  expect(form.controls.ibanCreditore.hasError('ngIban')).toBe(true);
});
