import { Navigation } from '@/core/navigation/navigation';
import { BankParameters } from '@/core/session/bank-parameters';
import { ApplicazioniServices } from '@/domain/spending/applicazioni-services';
import { GestioneMovimentiService } from '@/domain/filing/gestione-movimenti-service';
import { show } from '@/kit/fields/field/field-testing';
import { HomeData } from '../home-data';
import { GestioneMovimentiWidget } from './gestione-movimenti-widget';

const IBAN = 'IT60X0542811101000000123456';

async function open(isOffered: boolean) {
  const getDatiMovimentiMgmt = vi.fn().mockResolvedValue({
    movements: [10, 50, 20, 5, 200, 15, 100].map((amount) => ({
      label: `Voce da ${amount} euro`,
      _amount: -amount,
    })),
  });
  const navigateTo = vi.fn();
  const page = await show(GestioneMovimentiWidget, [
    { provide: ApplicazioniServices, useValue: { getDatiMovimentiMgmt } },
    {
      provide: GestioneMovimentiService,
      useValue: {
        getAccounts: async () => [
          { id: 1, label: 'Carta' },
          { id: 2, label: 'Casa', iban: IBAN },
        ],
      },
    },
    {
      provide: BankParameters,
      useValue: { prelogin: () => ({ ABILITAZIONE_RAPPORTO_WIDGETS: isOffered }) },
    },
    { provide: HomeData, useValue: { settings: () => ({ gestioneMovimentiModifica: true }) } },
    { provide: Navigation, useValue: { has: () => true, navigateTo } },
  ]);
  await vi.waitFor(() => expect(page.find('li')).toBeTruthy());
  return { page, getDatiMovimentiMgmt, navigateTo };
}

it.each([
  ['the first account with an IBAN', true, { accounts: [IBAN], isWidget: true }],
  ['all accounts if the bank offers no choice', false, { isWidget: true }],
])(
  'requests the expenses of %s, and opens the movements of the selected account',
  async (_, isOffered, asked) => {
    const { page, getDatiMovimentiMgmt, navigateTo } = await open(isOffered);
    expect(getDatiMovimentiMgmt).toHaveBeenCalledExactlyOnceWith(asked);
    await page.click('ion-button');
    expect(navigateTo).toHaveBeenCalledWith('logged.situazione.movimenti', { rapportoDaWidget: 2 });
  },
);

it('shows the six largest expenses, with their percentage of the total', async () => {
  const { page } = await open(false);
  const rows = [...page.fixture.nativeElement.querySelectorAll('li')].map((row) => row.textContent);
  expect(rows).toHaveLength(6);
  expect(rows[0]).toMatch(/da 200 euro\s*50,00%/);
  expect(rows[5]).toMatch(/da 10 euro\s*2,50%/);
});
