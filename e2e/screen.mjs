// What a customer does on a screen, and what he reads there. `place` is a page or a part of one.
import assert from 'node:assert/strict';
import { logIn } from './bank.mjs';

export const button = (place, name, exact = false) => place.getByRole('button', { name, exact });
export const field = (place, name) => place.getByRole('textbox', { name });
export const choice = (place, name) => place.getByRole('combobox', { name });
export const reads = (place, text) => place.getByText(text).filter({ visible: true }).first().waitFor();

/** What can be done with an order or a contact, also when it is one of the rows behind "Altro". */
export async function action(page, name) {
  const bar = page.locator('icon-tiles').last();
  await bar.getByRole('button').first().waitFor();
  const tile = button(bar, name, true);
  if (await tile.count()) return tile;
  await button(bar, 'Altro', true).click();
  return button(page.locator('more-tiles'), name, true);
}
export const modalsClosed = (page) => page.waitForFunction(() => !document.querySelector('ion-modal'));

/**
 * Nothing is under way that holds taps back: the next one does what it says. Tests are faster than a customer, whose
 * second tap is held back for some moments after a window has opened or closed.
 */
export const tapsCount = (page) => page.waitForFunction(() => !document.querySelector('.tap-shield, .busy'));

export async function fill(page, values) {
  for (const [name, value] of Object.entries(values)) {
    await field(page, name).first().fill(value);
  }
}

/** The fields have these values, once the form is drawn again. */
export async function holds(page, values) {
  for (const [name, value] of Object.entries(values)) {
    const box = await field(page, name).first().elementHandle();
    await page.waitForFunction(([input, text]) => input.value === text, [box, value]);
  }
}

/** Picks from the list that a field opens. */
export async function choose(place, name, option) {
  const page = place.page?.() ?? place;
  await tapsCount(page);
  await choice(place, name).click();
  const list = page.locator('select-list');
  await list.getByText(option).click();
  await list.waitFor({ state: 'detached' });
}

/** The rows of an `item-list`. */
export const rows = (page) => page.locator('item-list [role=listitem] list-row');

/** The rows of the list, once it has as many as expected. */
export async function lists(page, ...expected) {
  await page.waitForFunction(
    (count) => document.querySelectorAll('item-list [role=listitem] list-row').length === count,
    expected.length,
  );
  const texts = await rows(page).allInnerTexts();
  texts.forEach((text, index) => assert.match(text.replace(/\s+/g, ' '), expected[index]));
}

/** Picks a day of the month that the open calendar shows. */
export async function pickDay(page, day) {
  // Three months stand side by side, the middle one shows in the end. The tap is none by position: where something is
  // still in its way, it would be tried again after some scrolling, and meet another month.
  await page.waitForFunction(() => {
    if (document.querySelector('.tap-shield')) return false;
    const months = document.querySelector('ion-datetime')?.shadowRoot.querySelector('.calendar-body');
    return months?.scrollLeft && Math.abs(months.scrollLeft - months.clientWidth) < 2;
  });
  await button(page, day).dispatchEvent('click');
  await page.locator('calendar-picker').waitFor({ state: 'detached' });
}

/** Sets a day in the filter, to one of the month that it is in. */
export async function setDay(page, name, day) {
  await button(page, 'Filtra la lista').click();
  await choice(page, name).click();
  await pickDay(page, day);
}

/** Opens a screen of the session, and waits until the one before is gone, with the windows above it. */
export async function goTo(page, screen) {
  // Who goes elsewhere during the login is not logged in.
  await page.waitForURL(/#\/logged\//);
  const left = await page.evaluateHandle((hash) => {
    const shown = [...document.querySelectorAll('router-outlet')].at(-1)?.nextElementSibling;
    if (location.hash === hash) return [];
    // Those that are closing already, and the ones that close with their screen.
    const windows = [...document.querySelectorAll('ion-modal, ion-alert')].filter(
      (window) => !window.presented || (window.matches('ion-modal') && window.backdropDismiss),
    );
    location.hash = hash;
    return [shown, ...windows];
  }, `#/logged/${screen}`);
  // Who turns back on the way has never left.
  await page.waitForFunction((elements) => elements.every((element) => !element?.isConnected), left);
}

/** The home of the demo. `prepare` gets the page before the app starts. */
export async function openDemo(app, viewport = undefined, prepare = undefined) {
  const page = await app.page('?nobackend', viewport, prepare);
  await logIn(page);
  await page.waitForURL(/#\/logged\/home$/);
  return page;
}

/** The home of the demo, with the balance on it. */
export async function openHome(app) {
  const page = await openDemo(app);
  await page.locator('picked-balance strong').waitFor();
  return page;
}
