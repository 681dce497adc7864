import { TestBed } from '@angular/core/testing';
import { RsaToken } from '@/device/rsa-token';
import { GlobalServices } from '../session/global-services';
import { StorageService } from '../storage/storage-service';
import { TokenSoftware } from './token-software';

const NOTIFIED = { 'notifiche-disattivate-da-impostazioni-per-login': false };

describe('TokenSoftware', () => {
  function phone(serials: readonly string[] | 'fails', { kept = {}, scheme = 'S44', kaleyra = true } = {}) {
    const call = async () => {
      if (serials === 'fails') throw new Error('library');
      return serials.map((serialNumber) => ({ serialNumber }));
    };
    const settings = { rsaPushKaleyra: kaleyra, rsaPush: true };
    const global = {
      schemaS44: () => scheme === 'S44',
      prelogin: () => settings,
      tokenSerialNumber: () => '123',
      username: () => '0773112345',
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: RsaToken, useValue: { available: true, call } },
        { provide: GlobalServices, useValue: global },
        {
          provide: StorageService,
          useValue: { getItem: async (key: string) => (kept as Record<string, unknown>)[key] ?? null },
        },
      ],
    });
    return TestBed.inject(TokenSoftware);
  }

  it.each([
    ['is on this phone, with notifications on', ['00123'], { kept: NOTIFIED }, true],
    ['is on this phone, with notifications off', ['00123'], {}, false],
    ['is on this phone, but not the first in its list', ['999', '123'], { kept: NOTIFIED }, false],
    ["is another customer's, and the bank notifies no tokens", ['999'], { kaleyra: false }, true],
    ['is on another phone', [], { kaleyra: false }, false],
    [
      'is on this phone, but the customer approves with the smart OTP',
      ['123'],
      { kept: NOTIFIED, scheme: 'S55' },
      false,
    ],
  ])(
    'tells the server whether it must send a notification if the token %s',
    async (_, serials, settings, isOffline) => {
      expect(await phone(serials, settings).setParamOfflineS44()).toBe(isOffline);
    },
  );

  it.each<[string, string | undefined, Parameters<typeof phone>[0], boolean]>([
    ['notifies nobody', undefined, [], false],
    ['notifies this customer', '0773112345', [], false],
    ["notifies another one, but has this customer's token, too", '0773199999', ['999', '123'], false],
    ['notifies another one', '0773199999', ['999'], true],
    ['notifies another one, and the library fails', '0773199999', 'fails', true],
  ])("tells whether the phone is another customer's if it %s", async (_, owner, serials, isOfAnother) => {
    vi.spyOn(console, 'error').mockReturnValue();
    expect(await phone(serials, { kept: { rsaAttivoSuDevice: owner } }).isOfAnother()).toBe(isOfAnother);
    vi.restoreAllMocks();
  });

  it('lets logins and orders go on if the library fails', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    const kept = { rsaAttivoSuDevice: '0773112345' };
    expect(await phone('fails', { kept }).queryOfOrder()).toEqual({ offline: false, eseguiInit: true });
    vi.restoreAllMocks();
  });
});
