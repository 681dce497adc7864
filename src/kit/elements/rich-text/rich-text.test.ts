import { TestBed } from '@angular/core/testing';
import { RichText } from './rich-text';

it('removes scripts and event handlers from markup', async () => {
  const text = TestBed.createComponent(RichText);
  text.componentRef.setInput('text', '<b onclick="run()">Leggi</b><script>run()</script>');
  await text.whenStable();
  const element: HTMLElement = text.nativeElement;
  expect(element.querySelector('b')!.outerHTML).toBe('<b>Leggi</b>');
  expect(element.querySelector('script')).toBeNull();
});
