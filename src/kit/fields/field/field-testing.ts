import { readFileSync } from 'node:fs';
import { Type, WritableSignal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';

const TEXTS = 'src/assets/main/i18n/it/kastrel-generic.it.json';

/** Shows a component with the Italian texts, for tests that read and type as a customer does. */
export async function show<T>(component: Type<T>, providers: unknown[] = []): Promise<Page<T>> {
  TestBed.configureTestingModule({ providers: [provideTranslateService({ lang: 'it' }), providers] });
  TestBed.inject(TranslateService).setTranslation('it', JSON.parse(readFileSync(TEXTS, 'utf8')));
  const fixture = TestBed.createComponent(component);
  await fixture.whenStable();
  return new Page(fixture);
}

export class Page<T> {
  readonly component: T;
  private readonly element: HTMLElement;

  constructor(readonly fixture: ComponentFixture<T>) {
    this.component = fixture.componentInstance;
    this.element = fixture.nativeElement;
  }

  /** Sets signals of the component to new values. */
  async set(values: Partial<Record<keyof T, unknown>>): Promise<void> {
    for (const [name, value] of Object.entries(values)) {
      (this.component[name as keyof T] as WritableSignal<unknown>).set(value);
    }
    await this.fixture.whenStable();
  }

  find<E extends HTMLElement = HTMLElement>(selector: string): E {
    return this.element.querySelector<E>(selector)!;
  }

  text(selector: string): string {
    return this.find(selector)?.textContent?.trim() ?? '';
  }

  async type(text: string, selector = 'input'): Promise<void> {
    const input = this.find<HTMLInputElement>(selector);
    input.dispatchEvent(new FocusEvent('focus'));
    input.value = text;
    input.dispatchEvent(new Event('input', { bubbles: true }));
    await this.fixture.whenStable();
  }

  async leave(selector = 'input'): Promise<void> {
    this.find(selector).dispatchEvent(new FocusEvent('focusout', { bubbles: true }));
    await this.fixture.whenStable();
  }

  async click(selector: string): Promise<void> {
    this.find(selector).click();
    await this.fixture.whenStable();
  }
}
