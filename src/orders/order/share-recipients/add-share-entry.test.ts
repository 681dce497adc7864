import { Component, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import type { Condivisione } from '../order';
import { GlobalServices } from '@/core/session/global-services';
import { Page, show } from '@/kit/fields/field/field-testing';
import { AddShareEntry } from './add-share-entry';

@Component({
  imports: [AddShareEntry, ReactiveFormsModule],
  template:
    '<form [formGroup]="form"><add-share-entry formControlName="people" [mininputshowed]="min()" /></form>',
})
class Host {
  readonly min = signal(1);
  readonly form = new FormGroup({ people: new FormControl<readonly Condivisione[]>([]) });
}

const mail = (destinatario: string) => ({ canaleComunicazione: 'EMAIL' as const, destinatario });
const sms = (destinatario: string | null) => ({ canaleComunicazione: 'SMS' as const, destinatario });

describe('add-share-entry', () => {
  const open = async (people: readonly Condivisione[], condivisioneTipo = 'SMS,MAIL') => {
    const settings = { prelogin: signal({ condivisioneTipo }) };
    const page = await show(Host, [{ provide: GlobalServices, useValue: settings }]);
    page.component.form.setValue({ people });
    await page.fixture.whenStable();
    return page;
  };
  const count = (page: Page<Host>, selector: string) =>
    page.find('add-share-entry').querySelectorAll(selector).length;
  /** Number of channel choices, number of recipients, and whether another recipient can be added. */
  const state = (page: Page<Host>) => [
    count(page, '.channels'),
    count(page, 'core-input'),
    count(page, '.link') > 0,
  ];

  it.each([
    [1, [], [1, 0, false]],
    [0, [], [0, 0, true]],
    [1, [mail('')], [0, 1, false]],
    [1, [sms(null)], [0, 1, false]],
    [1, [mail('a@b.it')], [0, 1, true]],
    // The services may send a phone number as a JSON number.
    [1, [sms(3331234567 as never)], [0, 1, true]],
    [1, Array(5).fill(mail('a@b.it')), [0, 5, false]],
    [1, Array(7).fill(mail('a@b.it')), [0, 7, false]],
  ])('with at least %i rows, %o shows [channels, people, can add] %j', async (min, people, expected) => {
    const page = await open(people);
    await page.set({ min });
    expect(state(page)).toEqual(expected);
  });

  it('takes a channel, an address and another recipient, and passes no entry without a channel to the form', async () => {
    const page = await open([]);
    const people = page.component.form.controls.people;
    await page.click('.channels ion-button');
    expect(people.value).toEqual([mail('')]);
    // Two characters are typed before the page is rendered again.
    void page.type('a@b.i');
    await page.type('a@b.it');
    expect(state(page)).toEqual([0, 1, true]);
    await page.click('.link');
    expect([people.value, state(page)]).toEqual([[mail('a@b.it')], [1, 1, false]]);
  });

  it('removes recipients, and offers the channels again after the last one', async () => {
    const page = await open([mail('a@b.it'), sms('3331234')]);
    const people = page.component.form.controls.people;
    const remove = 'core-input .field-icon';
    await page.click(remove);
    expect(people.value).toEqual([sms('3331234')]);
    await page.click(remove);
    expect([people.value, state(page)]).toEqual([[], [1, 0, false]]);
  });

  it('keeps but hides recipients whose channel the bank does not offer', async () => {
    const page = await open([mail('not an address'), sms('3331234')], 'SMS');
    expect(state(page)).toEqual([0, 1, true]);
    expect(page.component.form.valid).toBe(true);
    await page.type('555');
    expect(page.component.form.value.people).toEqual([mail('not an address'), sms('555')]);
  });

  it('shows nothing if the bank offers no channel', async () => {
    const page = await open([], '');
    expect(page.find('add-share-entry').textContent).toBe('');
  });

  it.each([
    [mail('nome.cognome+spese@studio-verdi.online'), true],
    [mail('nome@'), false],
    [mail('nome..cognome@studio.it'), false],
    [sms('1234'), true],
    [sms('+39 3331234567'), true],
    [sms('123'), false],
    [sms('333 123'), false],
    [sms('33312345671234567890'), false],
  ])('checks whether %o is valid: %s', async (entry, valid) => {
    const page = await open([entry]);
    expect(page.component.form.valid).toBe(valid);
    page.component.form.markAllAsTouched();
    await page.fixture.whenStable();
    expect(!page.text('.field-error')).toBe(valid);
  });
});
