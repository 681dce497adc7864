#!/usr/bin/env node
// Redraws the icons and splash screens of both phone projects from bird.svg, each in its existing size.
import { readFileSync, readdirSync } from 'node:fs';
import { chromium } from 'playwright-core';
import { ensureBrowser } from '../browser.mjs';
import { root } from '../packages.mjs';

const bird = readFileSync(new URL('bird.svg', import.meta.url), 'utf8');
const PAGE = '#f3f6f6';

/** By file name: the bird's size relative to the shorter side, background and corner radius. */
const KINDS = [
  [/ic_launcher_foreground/, 0.42, 'transparent'],
  [/ic_launcher_round/, 0.6, 'white', '50%'],
  [/ic_launcher/, 0.66, 'white', '18%'],
  [/AppIcon/, 0.66, 'white'],
  [/splash/, 0.24, PAGE],
];

const files = ['android/app/src/main/res', 'ios/App/App/Assets.xcassets'].flatMap((folder) =>
  readdirSync(`${root}/${folder}`, { recursive: true })
    .filter((name) => name.endsWith('.png'))
    .map((name) => `${folder}/${name}`),
);
const browser = await chromium.launch({ executablePath: ensureBrowser() });
try {
  const page = await browser.newPage();
  for (const file of files) {
    const picture = readFileSync(`${root}/${file}`);
    const [width, height] = [picture.readUInt32BE(16), picture.readUInt32BE(20)];
    const [, part, ground, round = 0] = KINDS.find(([name]) => name.test(file));
    await page.setViewportSize({ width, height });
    const side = part * Math.min(width, height);
    await page.setContent(`
      <body style="margin: 0">
        <div style="height: 100vh; display: grid; place-items: center; background: ${ground}; border-radius: ${round}">
          <div style="width: ${side}px; line-height: 0">${bird}</div>
        </div>`);
    // The App Store rejects transparent icons.
    const omitBackground = ground === 'transparent' || !!round;
    await page.screenshot({ path: `${root}/${file}`, omitBackground });
  }
} finally {
  await browser.close();
}
