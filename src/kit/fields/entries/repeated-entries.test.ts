import { Component } from '@angular/core';
import { FormArray, FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { show } from '../field/field-testing';
import { EntryFields, RepeatedEntries } from './repeated-entries';

const entry = (text = '', isDefault = false) =>
  new FormGroup({
    text: new FormControl(text),
    isDefault: new FormControl(isDefault, { nonNullable: true }),
  });

@Component({
  imports: [EntryFields, ReactiveFormsModule, RepeatedEntries],
  template: `
    <repeated-entries label="Phone" add="Add" remove="Remove" defaultLabel="Default" [blank]="entry">
      <ng-template [entryOf]="phones" let-phone><input [formControl]="phone.controls.text" /></ng-template>
    </repeated-entries>
  `,
})
class Host {
  readonly entry = entry;
  readonly phones = new FormArray([entry('1', true)]);
}

it('adds and removes entries, and has at most one default entry', async () => {
  const page = await show(Host);
  const state = () =>
    page.component.phones.getRawValue().map(({ text, isDefault }) => text + (isDefault ? '*' : ''));
  const tap = (label: string, row: number) => {
    const rows = page.find('repeated-entries').querySelectorAll('section');
    [...rows[row]!.querySelectorAll('button')]
      .find(({ textContent }) => textContent.includes(label))!
      .click();
    return page.fixture.whenStable();
  };
  // A single entry can't be removed, and needs no default.
  expect(page.find('section button')).toBeNull();
  await page.click('ion-button');
  await page.click('ion-button');
  await page.type('2', 'section:nth-of-type(2) input');
  await page.type('3', 'section:nth-of-type(3) input');
  expect(state()).toEqual(['1*', '2', '3']);
  await tap('Default', 2);
  expect(state()).toEqual(['1', '2', '3*']);
  await tap('Remove', 1);
  expect(state()).toEqual(['1', '3*']);
  await tap('Remove', 1);
  expect(state()).toEqual(['1']);
});
