import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { show } from '../field/field-testing';
import { CoreToggle } from './core-toggle';

@Component({
  imports: [CoreToggle, ReactiveFormsModule],
  template: '<core-toggle [formControl]="campo" [ionToggleText]="texts" />',
})
class Host {
  static texts: string;
  readonly texts = Host.texts;
  readonly campo = new FormControl(false);
}

it.each([
  ['', ['No', 'Sì']],
  ['acceso;spento', ['spento', 'acceso']],
  [';spento', ['spento', 'Sì']],
  ['a;b;c', ['No', 'Sì']],
])('core-toggle with the texts "%s" shows %j', async (texts, expected) => {
  Host.texts = texts;
  const page = await show(Host);
  const off = page.text('.track');
  await page.click('input');
  expect([off, page.text('.track')]).toEqual(expected);
  expect(page.component.campo.value).toBe(true);
});
