import { TestBed } from '@angular/core/testing';
import { APP_CONSTS } from '@/core/app-consts';
import { Categoria, PfmServices } from './pfm-services';

describe('PfmServices', () => {
  const category = (value: number, cssId: string, ...subcategories: Categoria[]): Categoria => ({
    value,
    cssId,
    label: cssId,
    type: 1,
    subcategories,
  });
  const categories = [
    category(1, 'casa', category(11, 'affitto')),
    category(2, 'auto', category(16, 'benzina')),
  ];

  it.each([
    [categories, 2, 'auto'],
    [categories, '16', 'benzina'],
    [categories, 99, 'spese_non_categorizzate'],
    [[], 2, 'spese_non_categorizzate'],
  ])(
    'finds the icon of a category or subcategory, or the one for uncategorised spending',
    (given, id, icon) => {
      TestBed.configureTestingModule({
        providers: [{ provide: APP_CONSTS, useValue: { ENV: { ABI: '07731', BRAND: 'default' } } }],
      });
      expect(TestBed.inject(PfmServices).getCssFromId(given, id)).toBe(
        `assets/banche/07731/default/images/widgets-icons/${icon}.svg`,
      );
    },
  );
});
