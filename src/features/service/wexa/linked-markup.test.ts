/*
 * Covers a link that gains a real address, a div that keeps its handler and gets a link around its
 * content, and markup that stays unchanged.
 */
import { linkedMarkup } from './linked-markup';

it.each([
  [
    `<a ng-click="wexavetrina.inAppBrowser('https://example.com/a')"><b>Leggi</b></a>`,
    '<a href="https://example.com/a"><b>Leggi</b></a>',
  ],
  [
    `<div onclick='inAppBrowser("https://example.com/b")'>Leggi</div>`,
    `<div onclick="inAppBrowser(&quot;https://example.com/b&quot;)"><a href="https://example.com/b">Leggi</a></div>`,
  ],
  ['<p>Solo testo</p>', '<p>Solo testo</p>'],
])('adds a plain link where an element opens a page', (markup, expected) => {
  expect(linkedMarkup(markup)).toBe(expected);
});
