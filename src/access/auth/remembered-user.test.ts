/*
 * Checks that `keep` returns before its first write when there is no profile to read, so the flag
 * that marks a customer as remembered is never set.
 */
import { TestBed } from '@angular/core/testing';
import { LS_KEYS } from '@/core/storage/consts';
import { StorageService } from '@/core/storage/storage-service';
import { provideTestBank } from './gateway/test-bank';
import { RememberedUsers } from './remembered-user';

it('remembers nobody after a login that has expired meanwhile', async () => {
  TestBed.configureTestingModule({ providers: [provideTestBank()] });
  await TestBed.inject(RememberedUsers).keep();
  expect(await TestBed.inject(StorageService).getItem(LS_KEYS.LS_SAVE_CREDENTIALS)).toBeNull();
});
