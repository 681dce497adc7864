import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { show } from '../field/field-testing';
import { CoreInput } from '../input/core-input';
import { PrefixValue } from './prefix-value';

@Component({
  imports: [CoreInput, PrefixValue, ReactiveFormsModule],
  template: '<core-input prefixValue="Ricarica (1)" [formControl]="causale" />',
})
class Host {
  readonly causale = new FormControl('Ricarica (1) di Lucia');
}

it('prefixValue resets a text to its fixed beginning if the customer edits the beginning', async () => {
  const page = await show(Host);
  await page.type('Ricarica (1) di Marta');
  expect(page.component.causale.value).toBe('Ricarica (1) di Marta');
  await page.type('Ricarica (1 di Marta');
  expect(page.component.causale.value).toBe('Ricarica (1)');
  expect(page.find<HTMLInputElement>('input').value).toBe('Ricarica (1)');
});
