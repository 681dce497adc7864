import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LinkOpener } from '@/device/link-opener';
import { outsideLinks } from './outside-links';

@Component({ template: '<button (click)="pressed = true"><b [innerHTML]="text"></b></button>' })
class Post {
  readonly text = 'Leggi <a href="https://example.com/"><i>qui</i></a>';
  pressed = false;
}

it('opens a link in a text outside the app, and does not press the button around it', async () => {
  const open = vi.fn();
  TestBed.configureTestingModule({ providers: [outsideLinks, { provide: LinkOpener, useValue: { open } }] });
  const post = TestBed.createComponent(Post);
  await post.whenStable();
  const tap = new MouseEvent('click', { bubbles: true, cancelable: true });
  post.nativeElement.querySelector('i').dispatchEvent(tap);
  expect(tap.defaultPrevented).toBe(true);
  expect(open).toHaveBeenCalledExactlyOnceWith('https://example.com/');
  expect(post.componentInstance.pressed).toBe(false);
});
