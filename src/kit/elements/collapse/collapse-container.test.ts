import { Component, signal } from '@angular/core';
import { show } from '../../fields/field/field-testing';
import { CollapseContainer } from './collapse-container';

@Component({
  imports: [CollapseContainer],
  template: `
    <collapse-container
      label="Saldo"
      [(isOpen)]="open"
      [hideHeaderOnTap]="hide()"
      (headerTap)="taps.push(open())"
    >
      Corpo
    </collapse-container>
  `,
})
class Host {
  readonly open = signal(true);
  readonly hide = signal(false);
  readonly taps: boolean[] = [];
}

describe('collapse-container', () => {
  it('emits headerTap at the start and before the body opens or closes', async () => {
    const page = await show(Host);
    expect(page.text('div div')).toBe('Corpo');
    await page.click('button');
    expect([page.component.open(), page.find('div div')]).toEqual([false, null]);
    await page.set({ hide: true });
    await page.click('button');
    expect([page.component.open(), page.find('button')]).toEqual([true, null]);
    expect(page.component.taps).toEqual([true, true, false]);
  });
});
