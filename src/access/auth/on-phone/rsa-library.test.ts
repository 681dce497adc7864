import { TestBed } from '@angular/core/testing';
import { Platform } from '@/device/platform';
import { PermissionStep, RsaToken } from '@/device/rsa-token';
import { AuditingServices } from '@/core/session/auditing-services';
import { readParameters } from '@/core/session/parameters';
import { IstitutoService } from '@/core/texts/istituto-service';
import { LanguageService } from '@/core/texts/language-service';
import { NotifyService } from '@/kit/overlays/notify-service';
import { OtpEnrollmentServices } from '../enrolment/otp-enrollment-services';
import { LOGIN_SETTINGS } from '../login-settings';
import { LoginAttempt } from '../login/login-attempt';
import { RsaLibrary } from './rsa-library';

const NOTICE: PermissionStep = { nextAction: 'showModal', permissionMessage: 'Telefono' };

describe('the library of the RSA token', () => {
  /** The operations of the library and the texts that the customer has read, in order. */
  let log: string[];
  let steps: PermissionStep[];
  let state: object;
  const logAuditing = vi.fn();

  beforeEach(() => {
    log = [];
    steps = [];
    state = { isRunning: false, mustPatch: true };
    logAuditing.mockReset();
    const call = async (operation: string) => {
      if (operation === 'isLibraryInitialized') return state;
      if (operation === 'requestPermission') return JSON.stringify(steps.shift() ?? null);
      log.push(operation);
      return operation === 'getAvailableLog' ? { logString: { a: 1 }, isRunning: false } : undefined;
    };
    const read = async (_: string, text: string) => void log.push(text);
    TestBed.configureTestingModule({
      providers: [
        { provide: AuditingServices, useValue: { logAuditing } },
        { provide: IstitutoService, useValue: { getCodiceIstituto: () => '47' } },
        { provide: LanguageService, useValue: { loadParts: async () => undefined } },
        { provide: LoginAttempt, useValue: { credentials: () => ({ username: '0773112345' }) } },
        { provide: NotifyService, useValue: { ask: read, showAlert: read, showAlertErrore: read } },
        {
          provide: OtpEnrollmentServices,
          useValue: { tokenReset: () => Promise.reject(log.push('renewal')) },
        },
        { provide: Platform, useValue: { kind: 'android' } },
        { provide: RsaToken, useValue: { available: true, call } },
      ],
    });
  });

  const settings = readParameters(LOGIN_SETTINGS, {
    'PRELOGIN.RICHIESTA_PERMISSION': '{"a":1}',
    'TOKENSW_REINSTALLA-PER-DEVICEIDINACCESSIBLE': true,
  });

  it('asks for its permissions, and reports them to the bank at the next login', async () => {
    const library = TestBed.inject(RsaLibrary);
    steps = [
      NOTICE,
      NOTICE,
      { nextAction: 'askPermission', permissionGrant: false, permissionMessageDenied: 'Peccato' },
      { nextAction: 'sendLog', permissionGrant: true },
    ];
    state = { isRunning: true };
    await library.start(settings);
    const notice = 'rsaToken.gestionePermessi.descrizioneRichiestaPermessi';
    expect(log).toEqual([notice, 'Telefono', 'requestCurrentPermission', 'Peccato', 'getNextPermission']);
    await library.repair();
    await vi.waitFor(() => expect(logAuditing).toHaveBeenCalledTimes(2));
    expect(logAuditing.mock.calls[0]).toEqual([
      'PERMISSION_FORNITE',
      expect.objectContaining({ codiceUtente: '0773112345', informazioniNonStrutturate: '{"a":1}' }),
    ]);
  });

  it('announces that the token must be installed again, and is patched even if the bank does not renew it', async () => {
    const library = TestBed.inject(RsaLibrary);
    await library.start(settings);
    await library.repair();
    expect(log).toEqual(['rsaToken.resetTokenSoftware.descrizioneModaleResetToken', 'renewal', 'applyPatch']);
  });

  it('closes the app if a mandatory permission is refused', async () => {
    steps = [NOTICE, { nextAction: 'askPermission', permissionGrant: false, isMandatory: true }];
    state = { isRunning: true };
    await TestBed.inject(RsaLibrary).start(settings);
    expect(log.at(-1)).toBe('systemExit');
  });
});
