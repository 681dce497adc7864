import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { APP_CONSTS } from '@/core/app-consts';
import { IstitutoService } from '@/core/texts/istituto-service';
import { DynamicBaseUrl } from './dynamic-base-url';

@Component({ imports: [DynamicBaseUrl], template: '<img [dynamic-base-url]="path()" alt="" />' })
class Screen {
  readonly path = signal('');
}

it('shows the picture of the brand, or of the bank if there is none, and follows changes of both', async () => {
  TestBed.configureTestingModule({
    providers: [{ provide: APP_CONSTS, useValue: { ENV: { ABI: '07731', BRAND: 'default' } } }],
  });
  const screen = TestBed.createComponent(Screen);
  const image: HTMLImageElement = screen.nativeElement.querySelector('img');
  const source = async () => (await screen.whenStable(), image.getAttribute('src'));
  expect(await source()).toBeNull();

  const { path } = screen.componentInstance;
  path.set('a.png');
  TestBed.inject(IstitutoService).setBrandDinamico('gold');
  expect(await source()).toBe('assets/banche/07731/gold/a.png');
  image.dispatchEvent(new Event('error'));
  expect(await source()).toBe('assets/banche/07731/default/a.png');

  path.set('b.png');
  TestBed.inject(IstitutoService).setAbiDinamico('07762');
  expect(await source()).toBe('assets/banche/07762/gold/b.png');
});
