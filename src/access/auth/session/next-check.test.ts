/*
 * Runs `nextCheck` on a fixed clock, so that each row's ages translate into exact times. A number
 * is the wait in milliseconds; a word is what the session needs at once.
 */
import { SessionNeed, nextCheck, readSessionTimes } from './next-check';

/**
 * The defaults: 60 for the countdown, 120 for the warning, 240 idle.
 */
const USUAL = readSessionTimes({});

/** In seconds: lifetime of the access token and of the refresh token, their age, and the time since the last touch. */
it.each<[string, number, number, number, number, SessionNeed]>([
  ['the next check is when the token must be renewed', 300, 1800, 0, 0, 180_000],
  ['the next check is earlier if an idle customer must be warned', 300, 1800, 10, 30, 150_000],
  ['the token is renewed two minutes before its end', 300, 1800, 180, 0, 'REFRESH_TOKEN'],
  ['an idle customer is warned before the token is renewed', 300, 1800, 200, 180, 'IDLE'],
  ['a short-lived token is renewed after half its life', 100, 1800, 10, 0, 40_000],
  ['the end of the last token is announced two minutes ahead', 300, 200, 30, 0, 50_000],
  ['the last token is not renewed', 300, 200, 80, 0, 'LAST_TOKEN'],
])('%s', (_, expires_in, refresh_expires_in, age, idle, need) => {
  const now = 1_800_000_000_000;
  const response = { access_token: 'a', refresh_token: 'r', expires_in, refresh_expires_in };
  const token = { timeRichiestaToken: now - age * 1000, response };
  // First row: the token leaves 300 - 120 = 180 seconds and idleness 240 - 60 = 180, hence
  // 180,000.
  expect(nextCheck(token, USUAL, now - idle * 1000, false, now)).toBe(need);
  if (need === 'LAST_TOKEN') {
    // Once announced, the full rest counts: 200 - 80 = 120 seconds.
    expect(nextCheck(token, USUAL, now, true, now)).toBe(120_000);
    expect(nextCheck(token, USUAL, now + 120_000, true, now + 120_000)).toBe('OVER');
  }
});

it('adds the length of the warning to an idle time that is shorter than the warning', () => {
  // 50 is below 60, so it becomes 110; 0 gives the default.
  expect(readSessionTimes({ 'POSTLOGIN.SESSIONE_TEMPO_IDLE_UTENTE': '50' }).TIME_MAX_IDLE).toBe(110);
  expect(readSessionTimes({ 'POSTLOGIN.SESSIONE_TEMPO_IDLE_UTENTE': 0 }).TIME_MAX_IDLE).toBe(240);
});
