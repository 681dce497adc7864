import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CustomerValues } from './customer-values';

it('computed values drop the data of a customer who has left, even if nobody reads them again', () => {
  const values = TestBed.inject(CustomerValues);
  const profile = signal<string | null>('picture');
  const compute = vi.fn(() => profile());
  const picture = TestBed.runInInjectionContext(() => values.computed(compute));
  expect(picture()).toBe('picture');
  profile.set(null);
  values.forget();
  expect(compute).toHaveLastReturnedWith(null);
});
