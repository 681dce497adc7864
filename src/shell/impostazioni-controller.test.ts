import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { FingerprintService } from '@/core/authenticators/fingerprint-service';
import { MenuRouting } from '@/domain/menu/menu-routing';
import { Navigation } from '@/core/navigation/navigation';
import { RootContext } from '@/core/root-context';
import { BankParameters } from '@/core/session/bank-parameters';
import { GlobalServices } from '@/core/session/global-services';
import { StorageService } from '@/core/storage/storage-service';
import { IstitutoService } from '@/core/texts/istituto-service';
import { ImpostazioniController } from './impostazioni-controller';

const ROUTES: Readonly<Record<string, string>> = {
  'menu.impostazioni_lingua': 'app.auth.impostazionilingua',
  'menu.impostazioni_privacy_e_trasparenza': 'app.auth.impostazioniprivacytrasparenza',
  'menu.impostazione_credenziali_biometriche': 'logged.settingsfingerprint',
};
const PUSH = 'menu.impostazioni_push_notification';
const settings = {
  id: 'menu.impostazioni',
  label: '',
  submenu: [...Object.keys(ROUTES), 'menu.impostazioni_cambio_pin'].map((id) => ({ id, label: id })),
};
const MENU = [{ id: 'menu.servizi', label: '', submenu: [settings] }];
const [LANGUAGE, PRIVACY, BIOMETRICS] = Object.keys(ROUTES).map((id) => id.toUpperCase());

describe('the settings', () => {
  it.each([
    { when: 'after the login', isLogged: true, menu: MENU, shown: [LANGUAGE, PRIVACY] },
    {
      when: 'with biometrics and a smart OTP',
      isLogged: true,
      menu: MENU,
      sensor: 'face',
      stored: { 'save-credential-flag': true, smartOtpAttivoSuDevice: { account: 'a' } },
      shown: [PUSH.toUpperCase(), LANGUAGE, PRIVACY, BIOMETRICS],
    },
    {
      when: 'with an RSA token that gets pushes',
      isLogged: true,
      menu: MENU,
      isRsa: true,
      stored: { rsaAttivoSuDevice: '0773104417' },
      shown: [PUSH.toUpperCase(), LANGUAGE, PRIVACY],
    },
    { when: 'before the menu has loaded', isLogged: true, menu: [], shown: [] },
    {
      when: 'before the login, with a saved menu',
      stored: { 'save-credential-flag': true, 'user-menu': MENU },
      shown: [LANGUAGE, PRIVACY],
    },
    { when: 'before the login, with no saved menu', shown: [LANGUAGE] },
    {
      when: 'if the saved menu has none',
      stored: { 'user-menu': [] },
      shown: ['generic.nessunRisultatoTrovato'],
    },
  ])(
    '$when are $shown',
    async ({ isLogged = false, menu = [], sensor, isRsa = false, stored = {}, shown }) => {
      TestBed.configureTestingModule({
        providers: [
          provideTranslateService(),
          {
            provide: GlobalServices,
            useValue: {
              menu: signal(menu),
              prelogin: signal({ rsaPushKaleyra: isRsa }),
              schemaS44: () => isRsa,
            },
          },
          {
            provide: BankParameters,
            useValue: { prelogin: () => ({ 'PRELOGIN.MENU': MENU }), postlogin: () => ({}) },
          },
          { provide: FingerprintService, useValue: { isAvailable: async () => sensor } },
          { provide: IstitutoService, useValue: { getBrand: () => '', getAbi: () => '' } },
          {
            provide: MenuRouting,
            useValue: {
              hasTarget: (id: string) => id in ROUTES || id === PUSH,
              screenOf: (id: string) => ROUTES[id],
              labelOf: ({ label }: { label: string }) => label.toUpperCase(),
            },
          },
          { provide: Navigation, useValue: { has: () => false } },
          {
            provide: StorageService,
            useValue: { getItem: async (key: string) => (stored as Record<string, unknown>)[key] ?? null },
          },
        ],
      });
      TestBed.inject(RootContext).loggedIn.set(isLogged);
      const screen = TestBed.createComponent(ImpostazioniController);
      await screen.whenStable();
      await new Promise((resolve) => setTimeout(resolve));
      await screen.whenStable();
      const texts = [...screen.nativeElement.querySelectorAll('li, p')].map((element: HTMLElement) =>
        element.textContent!.trim(),
      );
      expect(texts).toEqual(shown);
    },
  );
});
