/*
 * Checks how raw feed data becomes display text: durations and ages of videos, marked tweets, and
 * the choice of a post's link. Tables cover the boundaries between units.
 */
import { convertiTweet, getUrlTweet, videoDuration, videoPublished } from './feed-texts';

// `P0D` has no time part, so no unit matches and the fallbacks give `0:00`.
it.each([
  ['PT4M13S', '4:13'],
  ['PT45S', '0:45'],
  ['PT10M', '10:00'],
  ['PT1H', '1:00:00'],
  ['PT1H5S', '1:00:05'],
  ['PT1H2M3S', '1:02:03'],
  ['P0D', '0:00'],
  ['P1DT2H', '2:00:00'],
])('shows the duration %s of a video as %s', (duration, text) => expect(videoDuration(duration)).toBe(text));

// Counts are rounded down: 29 days are four whole weeks, and 364 days are twelve months of 30
// days, as years start at 365.
it.each<[number, string, Record<string, number>]>([
  [3 / 24, 'oggi', {}],
  [26 / 24, 'ieri', {}],
  [3, 'giorniFa', { giorni: 3 }],
  [10, 'settimanaFa', { settimane: 1 }],
  [29, 'settimaneFa', { settimane: 4 }],
  [45, 'meseFa', { mesi: 1 }],
  [364, 'mesiFa', { mesi: 12 }],
  [400, 'annoFa', { anni: 1 }],
  [800, 'anniFa', { anni: 2 }],
])('shows the age of a video after %d days with the text "%s"', (days, key, parameters) => {
  // A fixed clock goes in as the second argument, so the results don't depend on the day of the
  // run.
  const now = Date.parse('2026-06-01T12:00:00Z');
  const date = new Date(now - days * 86_400_000).toISOString();
  expect(videoPublished(date, now)).toEqual([key, parameters]);
});

it('marks hashtags, mentions and links in a tweet, whatever their order', () => {
  // The end index is exclusive: `#banca` covers 20 to 25. The hashtag is merged before the link
  // although it comes later in the text, so the result depends on sorting by start.
  const text = 'https://a.example e #banca con @ada';
  expect(
    convertiTweet({
      text,
      entities: {
        hashtags: [{ indices: [20, 26] }],
        user_mentions: [{ indices: [31, 35] }],
        urls: [{ indices: [0, 17] }],
      },
    }),
  ).toBe('<b>https://a.example</b> e <b>#banca</b> con <b>@ada</b>');
  expect(convertiTweet({ text })).toBe(text);
});

it('opens the original link of a retweet, otherwise the picture or link of the tweet', () => {
  const link = (expanded_url: string) => ({ urls: [{ expanded_url, indices: [0, 1] as const }] });
  const tweet = { entities: link('own'), extended_entities: { media: [{ expanded_url: 'picture' }] } };
  expect(getUrlTweet({ ...tweet, retweeted_status: { entities: link('theirs') } })).toBe('theirs');
  expect(getUrlTweet(tweet)).toBe('picture');
  expect(getUrlTweet({ entities: link('own') })).toBe('own');
  expect(getUrlTweet({})).toBeUndefined();
});
