import { TestBed } from '@angular/core/testing';
import { AppInformation } from '@/device/app-information';
import { APP_CONSTS } from '../app-consts';
import { RootContext } from '../root-context';
import { AppInfo } from './app-info';

describe('AppInfo', () => {
  const DEFAULT_CONTEXT_VALUES = { idApplicazioneChiamante: 'NG_KASTREL_v=4.152.0_b=21' };

  it.each([
    ['4.152.0', { DEFAULT_CONTEXT_VALUES, identificativoAmbiente: 'P' }, '4.152.0 Rel. 21 - P'],
    [undefined, { DEFAULT_CONTEXT_VALUES }, 'N/A Rel. 21 - N/A'],
    ['4.152.0', { identificativoAmbiente: 'P' }, undefined],
  ])('shows the version %s of the build %o', async (installed, ENV, text) => {
    TestBed.configureTestingModule({
      providers: [
        { provide: APP_CONSTS, useValue: { ENV } },
        { provide: AppInformation, useValue: { version: async () => installed } },
      ],
    });
    await TestBed.inject(AppInfo).setAppVersion();
    expect(TestBed.inject(RootContext).appVersion()).toBe(text);
  });
});
