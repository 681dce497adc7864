const DAY_MS = 86_400_000;

/** Day and time of a post in the phone's time zone, without the year. */
export function postTime(date: string, language: string): string {
  const time = new Date(date);
  return Number.isNaN(time.getTime())
    ? ''
    : time.toLocaleString(language, { month: 'long', day: 'numeric', hour: '2-digit', minute: '2-digit' });
}

/** "PT1H2M3S" as "1:02:03". Days are left out: no video lasts that long. */
export function videoDuration(duration: string): string {
  const part = (unit: string) => new RegExp(`(\\d+)${unit}`).exec(duration.replace(/^P.*T/, ''))?.[1] ?? '';
  const [hours, minutes, seconds] = ['H', 'M', 'S'].map(part) as [string, string, string];
  return [...(hours ? [hours, minutes.padStart(2, '0')] : [minutes || '0']), seconds.padStart(2, '0')].join(
    ':',
  );
}

/** Age of a video in the largest unit that fits, as a text key and its parameter. */
export function videoPublished(date: string, now = Date.now()): readonly [string, Record<string, number>] {
  const days = Math.floor(Math.abs(now - Date.parse(date)) / DAY_MS);
  const ago = (unit: string, one: string, many: string, length: number) => {
    const count = Math.floor(days / length);
    return [count === 1 ? one : many, { [unit]: count }] as const;
  };
  if (days >= 365) return ago('anni', 'annoFa', 'anniFa', 365);
  if (days >= 30) return ago('mesi', 'meseFa', 'mesiFa', 30);
  if (days >= 7) return ago('settimane', 'settimanaFa', 'settimaneFa', 7);
  if (days > 1) return ['giorniFa', { giorni: days }];
  return [days ? 'ieri' : 'oggi', {}];
}

export interface Tweet {
  readonly created_at: string;
  readonly text: string;
  readonly user: {
    readonly name: string;
    readonly screen_name: string;
    readonly profile_image_url_https?: string;
    readonly friends_count?: number;
    readonly followers_count?: number;
  };
  readonly entities?: {
    readonly hashtags?: readonly Marked[];
    readonly user_mentions?: readonly Marked[];
    readonly urls?: readonly (Marked & Link)[];
  };
  readonly extended_entities?: { readonly media?: readonly Link[] };
  readonly retweeted_status?: { readonly entities?: { readonly urls?: readonly Link[] } };
}

interface Marked {
  /** Start and end in the text. */
  readonly indices: readonly [number, number];
}

interface Link {
  readonly expanded_url?: string;
}

/** The text with its hashtags, mentions and links in bold. */
export function convertiTweet({ text, entities = {} }: Pick<Tweet, 'text' | 'entities'>): string {
  const { hashtags = [], user_mentions = [], urls = [] } = entities;
  const ranges = [...hashtags, ...user_mentions, ...urls].map(({ indices }) => indices);
  let end = 0;
  let marked = '';
  for (const [from, to] of ranges.sort(([one], [other]) => one - other)) {
    marked += `${text.slice(end, from)}<b>${text.slice(from, to)}</b>`;
    end = to;
  }
  return marked + text.slice(end);
}

export function getUrlTweet({
  entities,
  extended_entities,
  retweeted_status,
}: Partial<Tweet>): string | undefined {
  return [retweeted_status?.entities?.urls, extended_entities?.media, entities?.urls]
    .map((links) => links?.[0]?.expanded_url)
    .find(Boolean);
}
