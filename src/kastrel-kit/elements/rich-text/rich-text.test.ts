import { TestBed } from '@angular/core/testing';
import { LinkOpener } from '../../../device/link-opener';
import { RichText } from './rich-text';

it('shows markup without what could run, and opens its links outside the app', async () => {
  const open = vi.fn();
  TestBed.configureTestingModule({ providers: [{ provide: LinkOpener, useValue: { open } }] });
  const text = TestBed.createComponent(RichText);
  text.componentRef.setInput(
    'text',
    '<b onclick="run()">Leggi</b> <a href="https://example.com/"><i>qui</i></a><script>run()</script>',
  );
  await text.whenStable();
  const element: HTMLElement = text.nativeElement;
  expect(element.querySelector('b')!.outerHTML).toBe('<b>Leggi</b>');
  expect(element.querySelector('script')).toBeNull();

  const tap = new MouseEvent('click', { bubbles: true, cancelable: true });
  element.querySelector('i')!.dispatchEvent(tap);
  expect(tap.defaultPrevented).toBe(true);
  expect(open).toHaveBeenCalledWith('https://example.com/');
});
