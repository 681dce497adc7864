import { readFileSync, readdirSync } from 'node:fs';
import { MENU_ROUTES } from '@/domain/menu/menu-routes';
import { allStates, loadFeatures } from './features';

const read = (file: string) => readFileSync(file, 'utf8');

it.each(['it', 'en', 'de'])('every menu entry that opens a screen has its text (%s)', async (language) => {
  await loadFeatures();
  const { MENU } = JSON.parse(read(`src/assets/main/i18n/${language}/kastrel-main.${language}.json`));
  const built = Object.keys(MENU_ROUTES).filter((id) => (MENU_ROUTES[id] ?? '') in allStates);
  expect(built).not.toHaveLength(0);
  const keys = built.map((id) => id.replace('menu.', '').replaceAll('.', '_').toUpperCase());
  expect(keys.filter((key) => !MENU[key])).toEqual([]);
});

it.each([
  ['feature', ['all-features', 'features']],
  ['demo', ['all-demos', 'start-demos']],
])("every %s.ts is in one of the shell's lists", (name, lists) => {
  const named = lists.map((list) => read(`src/shell/${list}.ts`)).join('');
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' });
  const found = files.filter((file) => /^(access|features)\//.test(file) && file.endsWith(`/${name}.ts`));
  expect(found).not.toHaveLength(0);
  expect(found.filter((file) => !named.includes(`'@/${file.replace('.ts', '')}'`))).toEqual([]);
});

it('tells the server the version of the package', () => {
  const { version } = JSON.parse(read('package.json'));
  expect(read('src/assets/banche/07731/default/config.ts')).toContain(`KASTREL_v=${version}_`);
});
