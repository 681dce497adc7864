/*
 * Checks how hideSigning reads the bank's flag: the entry stays if Number turns the value into 1,
 * as with true or "1", and is hidden otherwise, as with null, which becomes 0.
 */
import { TestBed } from '@angular/core/testing';
import { MenuRouting } from '@/domain/menu/menu-routing';
import { WexaServices } from '@/domain/offers/wexa-services';
import { hideSigning } from './hide-signing';

it.each([
  [true, 0],
  [1, 0],
  ['1', 0],
  [false, 1],
  [0, 1],
  [null, 1],
])('if the bank sends %j, hides %i menu entries', async (abilitazione, lost) => {
  TestBed.configureTestingModule({
    providers: [
      { provide: MenuRouting, useValue: { hasTarget: () => true } },
      { provide: WexaServices, useValue: { getParameters: async () => ({ abilitazione }) } },
    ],
  });
  const hide = vi.fn();
  await TestBed.runInInjectionContext(() => hideSigning({ menu: { hide } } as never));
  expect(hide).toHaveBeenCalledTimes(lost);
});
