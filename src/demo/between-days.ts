import { HttpRequest } from '@angular/common/http';

/**
 * Removes items outside the requested period from a list of the older services. The first date in an item decides.
 * Other responses stay as they are.
 */
export function betweenDays({ url, params }: HttpRequest<unknown>, answer: unknown): unknown {
  const [first = '', last] = ['dataIniziale', 'dataFinale'].map((name) =>
    params
      .get(name)
      // The securities services get dates with the month first.
      ?.replace(/^(\d\d)\/(\d\d)\/(\d{4})$/, '$3/$1/$2')
      .replaceAll('/', '-'),
  );
  if (!url.includes('/hbws/') || !last) return answer;

  const isWithin = (item: unknown) => {
    const day = /"(\d{4}-\d\d-\d\d)/.exec(JSON.stringify(item))?.[1];
    return !day || (day >= first && day <= last);
  };
  const narrow = (value: unknown): unknown => {
    if (Array.isArray(value)) return value.filter(isWithin);
    return typeof value === 'object' && value && !(value instanceof ArrayBuffer)
      ? Object.fromEntries(Object.entries(value).map(([name, one]) => [name, narrow(one)]))
      : value;
  };
  return narrow(answer);
}
