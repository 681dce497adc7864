const OPENED = /inAppBrowser\(\s*(['"])(.*?)\1\s*\)/;

/** The bank's HTML, with a plain link wherever an element opens a page with `inAppBrowser('…')`. */
export function linkedMarkup(markup: string): string {
  const { body } = new DOMParser().parseFromString(markup, 'text/html');
  for (const element of body.querySelectorAll('*')) {
    const address = [...element.attributes].map(({ value }) => OPENED.exec(value)?.[2]).find(Boolean);
    if (address) {
      const link = document.createElement('a');
      link.href = address;
      link.append(...element.childNodes);
      if (element.matches('a, button')) {
        element.replaceWith(link);
      } else {
        element.append(link);
      }
    }
  }
  return body.innerHTML;
}
