import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { provideRouter } from '@angular/router';
import { APP_CONSTS } from '@/core/app-consts';
import { Navigation } from '@/core/navigation/navigation';
import { STATES } from '@/core/navigation/states';
import { GestioneMovimentiService } from '@/domain/filing/gestione-movimenti-service';
import { PfmServices } from '@/domain/spending/pfm-services';
import { show } from '@/kit/fields/field/field-testing';
import { BudgetForm } from './budget-form';
import { ModificaBudgetController } from './budget-forms';
import { BudgetServices } from './budget-services';

const CASA = 'IT60X0542811101000000123456';
const navigateTo = vi.fn();
const putBudget = vi.fn();

function showBudget(detail: object | null) {
  vi.clearAllMocks();
  return show(ModificaBudgetController, [
    provideHttpClient(),
    provideHttpClientTesting(),
    provideRouter([]),
    { provide: APP_CONSTS, useValue: { ENV: {} } },
    { provide: STATES, useValue: {} },
    {
      provide: Navigation,
      useValue: {
        takeParams: () => ({ budget: { id: '405' } }),
        navigateTo,
        has: () => false,
        currentState: () => '',
      },
    },
    { provide: BudgetServices, useValue: { getBudget: async () => detail, putBudget } },
    {
      provide: GestioneMovimentiService,
      useValue: { getAccounts: async () => [{ id: 1, label: 'Casa', iban: CASA }] },
    },
    {
      provide: PfmServices,
      useValue: {
        getAllCategoriesData: async () => ({
          data: [{ value: 30 }, { value: 40, subcategories: [{ value: '501', label: 'Carburante' }] }],
        }),
      },
    },
  ]);
}

async function open(detail: object) {
  const page = await showBudget(detail);
  await vi.waitFor(() => expect(page.find('form')).toBeTruthy());
  const form = page.fixture.debugElement.children[0]!.componentInstance as { form: BudgetForm['form'] };
  await page.fixture.whenStable();
  return { page, form: form.form };
}

const detail = { budget: { category: 501, budget: '1.000' }, accounts: [CASA, 'IT00'] };
const rule = { categoryId: '501', channelIds: [2] };

it.each<[string, object, object, object | undefined]>([
  ['no alert', {}, {}, undefined],
  ['an alert at the limit', {}, { superatoLimite: true }, { ...rule, reached: true, percent: null }],
  [
    'an alert at a percentage',
    { categoryRule: { reached: false, percent: 50 } },
    {},
    { ...rule, reached: false, percent: 50 },
  ],
  [
    'a percentage that was switched off again',
    { categoryRule: { reached: true, percent: 50 } },
    { raggiuntoPercentuale: false },
    { ...rule, reached: true, percent: null },
  ],
])('saves a changed budget with %s', async (_, more, change, categoryRule) => {
  const { page, form } = await open({ ...detail, ...more });
  form.patchValue(change);
  page.find('form').dispatchEvent(new Event('submit'));
  await vi.waitFor(() => expect(navigateTo).toHaveBeenCalledWith('logged.budget'));
  expect(putBudget).toHaveBeenCalledExactlyOnceWith('501', {
    // The account "IT00" is no longer offered, so it is left out.
    accounts: [CASA],
    budget: { category: '501', budget: 1000 },
    ...(categoryRule && { categoryRule }),
  });
});

it('keeps the accounts of a budget when none of them is offered any more', async () => {
  const accounts = ['IT00', 'IT01'];
  const { page } = await open({ ...detail, accounts });
  page.find('form').dispatchEvent(new Event('submit'));
  await vi.waitFor(() => expect(putBudget).toHaveBeenCalledOnce());
  expect(putBudget.mock.calls[0]![1]).toMatchObject({ accounts });
});

it('rejects a missing percentage, and keeps the form filled in if the server refuses the budget', async () => {
  const { page, form } = await open({ ...detail, categoryRule: { reached: false, percent: 33 } });
  const submit = () => page.find('form').dispatchEvent(new Event('submit'));
  submit();
  expect(putBudget).not.toHaveBeenCalled();
  form.patchValue({ raggiuntoPercentuale: false });
  putBudget.mockRejectedValueOnce({});
  submit();
  await vi.waitFor(() => expect(putBudget).toHaveBeenCalledOnce());
  await page.fixture.whenStable();
  expect([navigateTo.mock.calls.length, form.value.importo]).toEqual([0, 1000]);
});

it.each([null, {}])('shows an error instead of an empty form if the response is %j', async (answer) => {
  vi.spyOn(console, 'error').mockReturnValue();
  const page = await showBudget(answer);
  await vi.waitFor(() => expect(page.text('load-state')).toContain('Riprova'));
  expect(page.find('form')).toBeNull();
});
