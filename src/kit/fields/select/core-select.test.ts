import { Component, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { ModalRef } from '../../overlays/modal-ref';
import { ModalService } from '../../overlays/modal-service';
import { show } from '../field/field-testing';
import { CoreSelect } from './core-select';
import { SelectList, SelectOption, SelectParameters } from './select-list';

const CONTI = [
  { id: 1, label: 'Famiglia' },
  { id: 2, label: 'Risparmio', selected: true },
  { id: 3, label: 'Ufficio', selected: true },
];

@Component({
  imports: [CoreSelect, ReactiveFormsModule],
  template: `
    <form [formGroup]="form">
      <core-select
        formControlName="campo"
        placeholder="Scegli"
        [options]="options()"
        [multiple]="multiple()"
        [greaterThen]="limit()"
        (changed)="changes.push($event)"
      />
    </form>
  `,
})
class Host {
  readonly options = signal<readonly SelectOption[] | Record<string, string>>(CONTI);
  readonly multiple = signal(false);
  readonly limit = signal<number | undefined>(undefined);
  readonly changes: unknown[] = [];
  readonly form = new FormGroup({ campo: new FormControl<unknown>(null, Validators.required) });
  readonly campo = this.form.controls.campo;
}

describe('core-select', () => {
  let answer: readonly SelectOption[] | null;
  const modals = {
    show: vi.fn((_component: unknown, _parameters: SelectParameters) => Promise.resolve(answer)),
  };
  const open = () => show(Host, [{ provide: ModalService, useValue: modals }]);

  it('gives the form the chosen option, found by its id', async () => {
    const page = await open();
    expect(page.text('button')).toBe('Scegli');
    page.component.campo.setValue({ id: 2 });
    await page.fixture.whenStable();
    expect(page.text('button')).toBe('Risparmio');
    answer = [CONTI[0]!];
    await page.click('button');
    expect(page.component.campo.value).toBe(CONTI[0]);
    expect(modals.show.mock.lastCall?.[1].chosen).toEqual([CONTI[1]]);
    await page.set({ limit: 0.5 });
    expect(page.text('.field-error')).toBe("L'importo da te indicato supera il saldo disponibile");
  });

  it.each<[string, unknown, unknown, string]>([
    ['a number for a text', { id: '2' }, CONTI, 'Risparmio'],
    ['a text for a number', { id: 2 }, [{ id: '2', label: 'Due' }], 'Due'],
    ['a number for a key', 2, { 1: 'Uno', 2: 'Due' }, 'Due'],
    ['nothing for an empty text', { id: null }, [{ id: '', label: 'Tutti' }], 'Scegli'],
    ['another number', { id: '22' }, CONTI, 'Scegli'],
  ])('finds the option by the text of its id: %s', async (_, value, options, text) => {
    const page = await open();
    await page.set({ options });
    page.component.campo.setValue(value);
    await page.fixture.whenStable();
    expect(page.text('button')).toBe(text);
  });

  it('gives the key of a record of texts', async () => {
    const page = await open();
    await page.set({ options: { IT: 'Italia', DE: 'Germania' } });
    answer = [{ id: 'DE', label: 'Germania' }];
    await page.click('button');
    expect([page.component.campo.value, page.text('button')]).toEqual(['DE', 'Germania']);
  });

  it('gives the list of the marked options, and changes nothing when the list is left', async () => {
    const page = await open();
    await page.set({ multiple: true });
    expect(page.text('button')).toBe('Risparmio, Ufficio');
    answer = null;
    await page.click('button');
    expect([page.component.campo.value, page.component.changes]).toEqual([null, []]);
    answer = [];
    await page.click('button');
    expect([page.component.campo.value, page.text('button')]).toEqual([[], 'Scegli']);
    expect(page.text('.field-error')).toBe('Campo obbligatorio');
  });

  it.each([
    [[], true],
    [{}, false],
  ])('without options %o is disabled: %s', async (options, disabled) => {
    const page = await open();
    await page.set({ options });
    expect(page.find<HTMLButtonElement>('button').disabled).toBe(disabled);
  });
});

describe('select-list', () => {
  const MOVIMENTI = Array.from({ length: 12 }, (_, index) => ({
    id: index,
    label: index === 11 ? 'Città' : `Voce ${index}`,
    segno: index % 2 ? 'AVERE' : 'DARE',
  }));
  const closeModal = vi.fn();
  const open = (parameters: Partial<SelectParameters>) =>
    show(SelectList, [
      {
        provide: ModalRef,
        useValue: {
          closeModal,
          parameters: {
            options: MOVIMENTI,
            chosen: [MOVIMENTI[0]],
            multipleFilters: [
              { label: 'Tutti', value: 'all' },
              { label: 'Nessuno', value: 'none' },
              { label: 'Entrate', value: 'custom', custom: { segno: 'av' } },
            ],
            ...parameters,
          },
        },
      },
    ]);

  it('closes with the tapped option, which a search finds whatever its accents', async () => {
    const page = await open({ multiple: false });
    await page.type('citta');
    await page.click('li button');
    expect(closeModal).toHaveBeenLastCalledWith([MOVIMENTI[11]]);
  });

  it('draws of thousands what shows, and finds the rest', async () => {
    const options = Array.from({ length: 8000 }, (_, id) => ({ id, label: `Comune ${id}` }));
    const page = await open({ multiple: false, options });
    expect(page.find('.choices').querySelectorAll('li').length).toBeLessThan(200);
    await page.type('comune 7999');
    await page.click('li button');
    expect(closeModal).toHaveBeenLastCalledWith([options[7999]]);
  });

  it.each([
    ['the marks of the opening', [], [0]],
    [
      'further marks in the order of the options',
      ['li:nth-child(3) button', 'li:nth-child(2) button'],
      [0, 1, 2],
    ],
    ['all', ['.quick :nth-child(1)'], MOVIMENTI.map(({ id }) => id)],
    ['none', ['.quick :nth-child(2)'], []],
    ['those that match', ['.quick :nth-child(3)'], [1, 3, 5, 7, 9, 11]],
  ])('confirms %s', async (_, taps, ids) => {
    const page = await open({ multiple: true });
    for (const tap of [...taps, 'footer ion-button']) {
      await page.click(tap);
    }
    expect(closeModal.mock.lastCall?.[0].map(({ id }: SelectOption) => id)).toEqual(ids);
  });
});
