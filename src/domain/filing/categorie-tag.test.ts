import { Component, inject, signal } from '@angular/core';
import { show } from '@/kit/fields/field/field-testing';
import { Navigation } from '@/core/navigation/navigation';
import { ModalService } from '@/kit/overlays/modal-service';
import { PfmServices } from '../spending/pfm-services';
import { SaldoMovimentiServices } from '../accounts/saldo-movimenti-services';
import { CategorieTag, FiledMovement } from './categorie-tag';

@Component({
  imports: [CategorieTag],
  template:
    '<categorie-tag [object]="object()" [ofTransfer]="ofTransfer" (updated)="updates.set(updates() + 1)" />',
})
class Host {
  readonly ofTransfer = inject(Navigation).currentState() === 'logged.transfer.sepa';
  readonly object = signal<FiledMovement | null>(null);
  readonly updates = signal(0);
}

const MOVEMENT = { idCategoriaPfm: 21, tags: ['regali'], nativeId: 'M1', causale: '43', segno: 'D' };
const TRANSFER = { datiEsecuzioneBonifico: { cro: '0542' } };

describe('categorie-tag', () => {
  const pfm = {
    getAllCategoriesData: async () => ({
      data: [
        { value: 20, label: 'Casa', subcategories: [{ value: 21, label: 'Utenze' }] },
        { value: 30, label: 'Cibo', subcategories: null },
      ],
    }),
    getTags: async () => ['regali', 'casa'],
    transaction: vi.fn(async () => undefined),
    postTags: vi.fn(async () => undefined),
    futureUpdates: vi.fn(async () => undefined),
  };
  const food = { show: async () => [{ id: 30, label: 'Cibo' }] };

  async function open(object: FiledMovement | null, state = 'logged.saldomovimenti', enabled: unknown = 'S') {
    const groups = [
      { codiceGruppo: 'BCMTA', causali: ['43'] },
      { codiceGruppo: 'BCMTD', causali: ['43'] },
    ];
    const page = await show(Host, [
      { provide: Navigation, useValue: { currentState: () => state } },
      { provide: ModalService, useValue: food },
      { provide: PfmServices, useValue: pfm },
      {
        provide: SaldoMovimentiServices,
        useValue: {
          getMovimentiParametri: async () => ({ parametri: { 'PFM.ABILITAZIONE': enabled } }),
          getGruppi: async () => groups,
        },
      },
    ]);
    await page.set({ object });
    return page;
  }

  beforeEach(() => {
    vi.clearAllMocks();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
  });

  it.each([
    ['a movement', MOVEMENT, 'logged.saldomovimenti', true, 'Utenze', true],
    [
      'a movement without category',
      { nativeId: 'M2' },
      'logged.saldomovimenti',
      true,
      'Nessuna categoria',
      false,
    ],
    ['a missing movement', null, 'logged.vix.pagamenti.elenco', true, 'Nessuna categoria', false],
    ['a transfer just sent', TRANSFER, 'logged.transfer.sepa', true, 'Nessuna categoria', true],
    ['a transfer without reference', {}, 'logged.transfer.sepa', true, '', false],
    ['an order of the payments list', MOVEMENT, 'logged.elencopagamenti', true, '', false],
    ['a mandate in its own list', MOVEMENT, 'logged.mandatisdd.elenco', true, '', false],
    ['a debit if categories are disabled', MOVEMENT, 'logged.saldomovimenti', false, 'BCMTD', false],
    [
      'an unknown kind of movement if categories are disabled',
      { causale: '1' },
      'logged.saldomovimenti',
      false,
      'Spese non categorizzate',
      false,
    ],
    ['a transfer if categories are disabled', TRANSFER, 'logged.transfer.sepa', false, '', false],
  ])('shows the right category and fields for %s', async (_name, object, state, enabled, text, tags) => {
    const page = await open(object, state, enabled);
    expect(page.text('[role=combobox], display-field span')).toBe(text);
    expect(!!page.find('tag-editor')).toBe(tags);
  });

  it('saves the category of a movement, and shows the old one when saving fails', async () => {
    const page = await open(MOVEMENT);
    await page.click('[role=combobox]');
    expect(pfm.transaction).toHaveBeenCalledWith('M1', 30);
    expect([page.text('[role=combobox]'), page.component.updates()]).toEqual(['Cibo', 1]);
    await page.set({ object: { ...MOVEMENT } });
    pfm.transaction.mockRejectedValueOnce('refused');
    await page.click('[role=combobox]');
    expect([page.text('[role=combobox]'), page.component.updates()]).toEqual(['Utenze', 1]);
  });

  it('saves all tags of a movement at each change, and shows the old ones when saving fails', async () => {
    const page = await open(MOVEMENT);
    const add = async (tag: string) => {
      await page.type(tag, 'tag-editor input');
      await page.click('tag-editor .field-icon');
    };
    await add('Regali');
    expect([pfm.postTags.mock.calls.length, page.text('tag-editor p')]).toEqual([0, 'Tag già inserito']);
    await add('viaggi');
    expect(pfm.postTags).toHaveBeenLastCalledWith({ nativeId: 'M1', tags: ['regali', 'viaggi'] });
    pfm.postTags.mockRejectedValueOnce('refused');
    await page.click('tag-editor li button');
    expect(page.find('tag-editor ul').textContent).toBe('regaliviaggi');
  });

  it('saves the category of a transfer just sent under its reference', async () => {
    const page = await open(TRANSFER, 'logged.transfer.sepa');
    await page.click('[role=combobox]');
    expect(pfm.futureUpdates).toHaveBeenCalledWith({ nativeId: 'Cro:0542', category: 30, tags: [] });
  });
});
