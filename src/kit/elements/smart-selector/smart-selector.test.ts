import { Component, signal } from '@angular/core';
import { Share } from '@/device/share';
import { ModalService } from '../../overlays/modal-service';
import { GlobalServices } from '@/core/session/global-services';
import { show } from '../../fields/field/field-testing';
import { SmartSelector } from './smart-selector';

interface Conto {
  readonly title: string;
  readonly predefinito?: boolean;
  readonly [field: string]: unknown;
}

@Component({
  imports: [SmartSelector],
  template: `
    <smart-selector
      saldoVisible
      sharable
      [disponibile]="disponibile()"
      [items]="items()"
      [itemMapper]="entry"
      [indicePreselezionato]="start()"
      [saldo]="saldo()"
      (itemSelected)="chosen.push($event.title)"
    />
  `,
})
class Host {
  readonly items = signal<readonly Conto[]>([]);
  readonly start = signal<number | null>(null);
  readonly saldo = signal<never>(undefined as never);
  readonly disponibile = signal(false);
  readonly chosen: string[] = [];
  readonly entry = (conto: Conto) => conto;
}

const A = { title: 'A' };
const B = { title: 'B', predefinito: true };
const C = { title: 'C', predefinito: true };

describe('smart-selector', () => {
  const mostraSaldo = signal(true);
  const modals = { show: vi.fn(async () => [{ id: 0, label: 'A' }]) };
  const share = vi.fn();
  const open = () =>
    show(Host, [
      { provide: GlobalServices, useValue: { mostraSaldo } },
      { provide: ModalService, useValue: modals },
      { provide: Share, useValue: { share, available: true } },
    ]);

  it.each([
    [[], null, []],
    [[A], null, ['A']],
    [[A, B], null, ['B']],
    [[A, B, C], null, ['C']],
    [[A, B, C], 0, ['A']],
    [[A, B], 7, ['B']],
  ])('with the accounts %j and the preselected index %s, selects %j', async (items, start, chosen) => {
    const page = await open();
    await page.set({ items, start });
    expect(page.component.chosen).toEqual(chosen);
    expect(page.text('account-name')).toBe(chosen[0] ?? '');
  });

  it('emits the account that the customer picks, and the default one of a new list', async () => {
    const page = await open();
    await page.set({ items: [A, B] });
    await page.click('.picker');
    await page.set({ items: [C, A] });
    expect(page.component.chosen).toEqual(['B', 'A', 'C']);
    // The list changes while the picker is open.
    modals.show.mockImplementationOnce(async () => {
      await page.set({ items: [A, B] });
      return [{ id: 0, label: 'C' }];
    });
    await page.click('.picker');
    expect(page.component.chosen).toEqual(['B', 'A', 'C', 'B']);
    await page.set({ items: [A] });
    expect(page.find<HTMLButtonElement>('.picker').disabled).toBe(true);
  });

  const saldo = { divisa: 'USD', saldoContabile: 0, saldoDisponibile: -20 };
  it.each([
    [saldo, false, true, '0,00 $'],
    [saldo, true, true, '− 20,00 $'],
    [{ saldoDisponibile: 5 }, false, true, '5,00 €'],
    [1250.5, false, true, '1.250,50 €'],
    [saldo, false, false, '******'],
    [undefined, false, true, ''],
  ])(
    'with the balance %o, available balance first: %s, balances visible: %s, shows "%s"',
    async (value, disponibile, shown, text) => {
      const page = await open();
      mostraSaldo.set(shown);
      await page.set({ items: [A], saldo: value, disponibile });
      expect(page.text('strong').replace(/\s/g, ' ')).toBe(text);
      mostraSaldo.set(true);
    },
  );

  it.each([
    [
      { servizio: 1, iban: 'IT60X0542811101000000123456', bic: 'KSTXIT2V', cab: '11101' },
      'Intestatario: Ada Neri\nCategoria: Conto Corrente\nRapporto: 1042\n' +
        'IBAN: IT60X0542811101000000123456\nBIC: KSTXIT2V\nABI: 05428\nCAB: 11101\n',
    ],
    [{ servizio: 99, codiceIban: 'IT60' }, 'Intestatario: Ada Neri\nRapporto: 1042\n'],
  ])('shares the details of the account %o', async (account, text) => {
    const page = await open();
    await page.set({ items: [{ title: '', intestazione: 'Ada Neri', numeroConto: '1042', ...account }] });
    await page.click('.balance button');
    expect(share).toHaveBeenLastCalledWith({ title: 'IBAN Ada Neri', text });
    await page.set({ items: [A] });
    expect(page.find('.balance button')).toBeNull();
  });
});
