import { Component } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { CoreInput } from '../input/core-input';
import { show } from './field-testing';
import { formCheck } from './form-check';

const form = () => new FormGroup({ name: new FormControl('', Validators.required) });

@Component({
  imports: [CoreInput, ReactiveFormsModule],
  template: `
    <form [formGroup]="payee"><core-input id="payee" formControlName="name" /></form>
    <form [formGroup]="payer"><core-input id="payer" formControlName="name" /></form>
  `,
})
class Screen {
  readonly payee = form();
  readonly payer = form();
  readonly isRight = formCheck();
}

const scroll = vi.fn();
// The tests' own browser shows nothing, and has no such thing.
Element.prototype.scrollIntoView = scroll;

it.each([
  ['both are filled in', 'Ada', 'Livia', []],
  ['the second is empty', 'Ada', '', ['payer']],
  ['both are empty', '', '', ['payee', 'payer']],
  ['the empty one is not asked for', null, 'Livia', []],
])('marks every wrong field and leads to the first: %s', async (_, payee, payer, wrong) => {
  scroll.mockClear();
  const { component, fixture } = await show(Screen);
  if (payee === null) component.payee.disable();
  else component.payee.setValue({ name: payee });
  component.payer.setValue({ name: payer });
  expect(component.isRight(component.payee, component.payer)).toBe(!wrong.length);
  await fixture.whenStable();
  const marked = [...document.querySelectorAll('core-input:has(.invalid)')].map(({ id }) => id);
  expect(marked).toEqual(wrong);
  expect(document.activeElement!.closest('core-input')?.id).toBe(wrong[0]);
  expect(scroll).toHaveBeenCalledTimes(wrong.length && 1);
});
