import { Component, signal } from '@angular/core';
import { ModalService } from '@/kit/overlays/modal-service';
import { show } from '@/kit/fields/field/field-testing';
import { Categories } from './categories';
import { TagAndCategories } from './tag-and-categories';
import { Tags } from './tags';

@Component({
  imports: [Categories, Tags],
  template: `
    <tags numeroOperazione="7" [(tags)]="tags" />
    <categories numeroOperazione="7" [isMovimento]="false" [(category)]="category" />
  `,
})
class Host {
  readonly tags = signal<readonly string[]>(['casa', 'regali']);
  readonly category = signal<number | null>(21);
}

it('undoes a change of category or tags that could not be saved', async () => {
  const categories = [
    { value: 21, label: 'Utenze' },
    { value: 30, label: 'Cibo' },
  ];
  const save = vi.fn(async () => undefined);
  const services = { save, getCategories: async () => ({ categories, tags: ['casa'] }) };
  const page = await show(Host, [
    { provide: TagAndCategories, useValue: services },
    { provide: ModalService, useValue: { show: async () => [{ id: 30, label: 'Cibo' }] } },
  ]);
  const change = async () => {
    await page.click('tags li button');
    await page.click('[role=combobox]');
    return [page.component.tags(), page.component.category()];
  };

  save.mockRejectedValueOnce('refused').mockRejectedValueOnce('refused');
  expect(await change()).toEqual([['casa', 'regali'], 21]);
  expect(await change()).toEqual([['regali'], 30]);
  expect(save.mock.calls.slice(2)).toEqual([
    [true, { nativeId: '7', tags: ['regali'] }],
    [false, { nativeId: '7', category: 30 }],
  ]);
});
