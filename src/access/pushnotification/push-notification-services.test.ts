import { TestBed } from '@angular/core/testing';
import { PushHandlers, PushNotifications } from '@/device/push-notifications';
import { RSA_ON_DEVICE, SWITCHED_OFF } from '@/core/authenticators/token-software';
import { BankParameters } from '@/core/session/bank-parameters';
import { GlobalServices } from '@/core/session/global-services';
import { StorageService } from '@/core/storage/storage-service';
import { LanguageService } from '@/core/texts/language-service';
import { answer, provideTestBank } from '../auth/gateway/test-bank';
import { PushNotificationServices } from './push-notification-services';

it.each([
  ["the owner of the phone's token before a login, whoever is logging in", true, '0773104417'],
  ['the customer who has switched them on', false, '0776204417'],
])('sends notifications to %s', async (_, isPrelogin, told) => {
  let handlers: PushHandlers | undefined;
  const push = { start: async (given: PushHandlers) => void (handlers = given) };
  TestBed.configureTestingModule({
    providers: [
      provideTestBank('android'),
      { provide: LanguageService, useValue: {} },
      { provide: PushNotifications, useValue: push },
    ],
  });
  const storage = TestBed.inject(StorageService);
  await storage.setItem(RSA_ON_DEVICE, '0773104417');
  await storage.setItem(SWITCHED_OFF, false);
  TestBed.inject(BankParameters).prelogin.set({ 'rsa.push.kaleyra.enabled': true });

  await TestBed.inject(PushNotificationServices).init(isPrelogin);
  // The phone registers late, when another customer is logging in.
  TestBed.inject(GlobalServices).credenziali.set({ username: '0776204417' });
  handlers!.registered('registration-1');
  const { body } = await answer('/notify/deviceToken', { body: { userAdded: true } });
  expect(body).toMatchObject({ codiceUtente: told });
});
