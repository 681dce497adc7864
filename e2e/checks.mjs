// What holds for every screen, whatever it shows.
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';

const axe = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');

/** What stands in the way of a screen reader, a keyboard or a weak eye. */
export async function violations(page) {
  await page.evaluate(axe);
  // A sheet that is opening, or a button that changes its colour, would be judged by what it is for a moment.
  await page.evaluate(async () => {
    const running = () =>
      [document, ...[...document.querySelectorAll('*')].flatMap(({ shadowRoot }) => shadowRoot ?? [])]
        .flatMap((place) => place.getAnimations())
        .filter(
          ({ playState, effect }) => playState === 'running' && effect.getComputedTiming().endTime < Infinity,
        );
    // What is about to be drawn begins to move some frames later.
    for (let still = 0; still < 5; still = running().length ? 0 : still + 1) {
      await Promise.allSettled(running().map(({ finished }) => finished));
      await new Promise(requestAnimationFrame);
    }
  });
  const { violations } = await page.evaluate(() => window.axe.run());
  return violations.flatMap(({ id, nodes }) =>
    nodes.map(({ html, failureSummary }) => ({ id, html, failureSummary })),
  );
}

/** What is wider than the page, with letters of the given size. A box that scrolls sideways by itself may hold more. */
export async function tooWide(page, fontSize) {
  await page.evaluate((size) => (document.documentElement.style.fontSize = size), fontSize);
  return page.evaluate(() => {
    const scrolls = (element) =>
      element &&
      !element.matches('ion-content') &&
      (getComputedStyle(element).overflowX !== 'visible' || scrolls(element.parentElement));
    return [...document.body.querySelectorAll('*')]
      .filter((element) => element.getBoundingClientRect().right > innerWidth + 1)
      .filter((element) => !scrolls(element.parentElement))
      .map((element) => element.outerHTML.slice(0, 200));
  });
}
