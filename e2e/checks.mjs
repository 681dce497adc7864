// Checks that every screen must pass.
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';

const axe = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');

/** Accessibility problems, such as a missing label or low contrast. */
export async function violations(page) {
  await page.evaluate(axe);
  // Wait for animations to end: an opening sheet or a changing colour would fail the contrast check.
  await page.evaluate(async () => {
    const running = () =>
      [document, ...[...document.querySelectorAll('*')].flatMap(({ shadowRoot }) => shadowRoot ?? [])]
        .flatMap((place) => place.getAnimations())
        .filter(
          ({ playState, effect }) => playState === 'running' && effect.getComputedTiming().endTime < Infinity,
        );
    // An animation may start some frames after its element appears, so wait for five frames without one.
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

/** Elements wider than the page at the given font size, except within boxes that scroll sideways. */
export async function tooWide(page, fontSize) {
  await page.evaluate((size) => (document.documentElement.style.fontSize = size), fontSize);
  return page.evaluate(() => {
    const scrolls = (element) =>
      element &&
      !element.matches('ion-content') &&
      (getComputedStyle(element).overflowX !== 'visible' || scrolls(element.parentElement));
    return [...document.body.querySelectorAll('*:not(.tap-shield)')]
      .filter((element) => element.getBoundingClientRect().right > innerWidth + 1)
      .filter((element) => !scrolls(element.parentElement))
      .map((element) => element.outerHTML.slice(0, 200));
  });
}
