import { TestBed } from '@angular/core/testing';
import { RsaToken } from '@/device/rsa-token';
import { GlobalServices } from '../session/global-services';
import { StorageService } from '../storage/storage-service';
import { TokenSoftware } from './token-software';

const NOTIFIED = { 'notifiche-disattivate-da-impostazioni-per-login': false };

describe('the RSA token of this phone', () => {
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
    ['is here, and so are notifications', ['00123'], { kept: NOTIFIED }, true],
    ['is here, but nobody has switched notifications on', ['00123'], {}, false],
    ['is not the first', ['999', '123'], { kept: NOTIFIED }, false],
    ["is another customer's, where no token is notified", ['999'], { kaleyra: false }, true],
    ['is elsewhere', [], { kaleyra: false }, false],
    ['is of no use to this customer', ['123'], { kept: NOTIFIED, scheme: 'S55' }, false],
  ])('needs no notification or does: it %s', async (_, serials, settings, isOffline) => {
    expect(await phone(serials, settings).setParamOfflineS44()).toBe(isOffline);
  });

  it.each<[string, string | undefined, Parameters<typeof phone>[0], boolean]>([
    ['notifies nobody', undefined, [], false],
    ['notifies him', '0773112345', [], false],
    ['notifies another, but holds his token, too', '0773199999', ['999', '123'], false],
    ['notifies another', '0773199999', ['999'], true],
    ['notifies another, and its library fails', '0773199999', 'fails', true],
  ])('is on a phone of somebody else, or not: it %s', async (_, owner, serials, isOfAnother) => {
    vi.spyOn(console, 'error').mockReturnValue();
    expect(await phone(serials, { kept: { rsaAttivoSuDevice: owner } }).isOfAnother()).toBe(isOfAnother);
    vi.restoreAllMocks();
  });

  it('does not hold up a login or an order when its library fails', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    const kept = { rsaAttivoSuDevice: '0773112345' };
    expect(await phone('fails', { kept }).queryOfOrder()).toEqual({ offline: false, eseguiInit: true });
    vi.restoreAllMocks();
  });
});
