import { Component, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { CollapseContainer } from '../../elements/collapse/collapse-container';
import { CoreInput } from '../input/core-input';
import { show } from './field-testing';
import { formCheck } from './form-check';

const form = () => new FormGroup({ name: new FormControl('', Validators.required) });

@Component({
  imports: [CollapseContainer, CoreInput, ReactiveFormsModule],
  template: `
    <form [formGroup]="payee"><core-input id="payee" formControlName="name" /></form>
    <collapse-container [(isOpen)]="isOpen">
      <form [formGroup]="payer"><core-input id="payer" formControlName="name" /></form>
    </collapse-container>
  `,
})
class Screen {
  readonly payee = form();
  readonly payer = form();
  readonly isRight = formCheck();
  readonly isOpen = signal(false);
}

const scroll = vi.fn();
// The browser of the unit tests has no layout, and so no `scrollIntoView`.
Element.prototype.scrollIntoView = scroll;

it.each([
  ['both fields are filled in', 'Ada', 'Livia', []],
  ['the second field is empty', 'Ada', '', ['payer']],
  ['both fields are empty', '', '', ['payee', 'payer']],
  ['the empty field is disabled', null, 'Livia', []],
])('marks all invalid fields and focuses the first one: %s', async (_, payee, payer, wrong) => {
  const { component, fixture } = await show(Screen);
  if (payee === null) component.payee.disable();
  else component.payee.setValue({ name: payee });
  component.payer.setValue({ name: payer });
  for (const time of ['the first time', 'again, with the section closed by hand']) {
    scroll.mockClear();
    component.isOpen.set(false);
    await fixture.whenStable();
    expect(component.isRight(component.payee, component.payer)).toBe(!wrong.length);
    await fixture.whenStable();
    const marked = [...document.querySelectorAll('core-input:has(.invalid)')].map(({ id }) => id);
    expect(marked, time).toEqual(wrong);
    expect(document.activeElement!.closest('core-input')?.id, time).toBe(wrong[0]);
    expect(scroll, time).toHaveBeenCalledTimes(wrong.length && 1);
  }
});
