import { Provider } from '@angular/core';
import { AppInformation } from '../app-information';
import { BarcodeScanner } from '../barcode-scanner';
import { DeepLinks } from '../deep-links';
import { FileOpener } from '../file-opener';
import { IntegrityCheck } from '../integrity-check';
import { Keyboard } from '../keyboard';
import { NativeHttp } from '../native-http';
import { Orientation } from '../orientation';
import { PhoneContacts } from '../phone-contacts';
import { Platform } from '../platform';
import { Share } from '../share';
import { SplashScreen } from '../splash-screen';
import { script } from './device-script';

const nothing = async () => undefined;

const notThere = async () => {
  throw new Error('Not in a browser');
};

const platform: Platform = {
  kind: 'browser',
  isPhone: false,
  onResume: (handler) => {
    const listening = new AbortController();
    const back = () => document.visibilityState === 'visible' && handler();
    document.addEventListener('visibilitychange', back, { signal: listening.signal });
    return () => listening.abort();
  },
  exit: nothing,
};

const share: Share = {
  available: 'share' in navigator,
  share: async (what) => {
    if (!navigator.share) {
      return 'not there';
    }
    return navigator.share(what).then(
      () => 'shared',
      () => 'cancelled',
    );
  },
  copy: async (text) => {
    try {
      await navigator.clipboard.writeText(text);
      return true;
    } catch {
      return false;
    }
  },
};

/** A download: a document shown at an address of the app could run what it holds. */
const fileOpener: FileOpener = {
  open: async (name, content) => {
    const link = document.createElement('a');
    link.href = URL.createObjectURL(content);
    link.download = name;
    link.click();
    setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
  },
};

/** What a browser can do of what a phone does. */
export const browserDevice: Provider[] = [
  { provide: Platform, useValue: platform },
  { provide: Share, useValue: share },
  { provide: FileOpener, useValue: fileOpener },
  {
    provide: AppInformation,
    useValue: { version: nothing, device: async () => ({}) } satisfies AppInformation,
  },
  {
    provide: BarcodeScanner,
    useValue: {
      scan: async (kind) => {
        const text = script()[kind]?.();
        return script().scan ?? (text ? { text } : 'not there');
      },
    } satisfies BarcodeScanner,
  },
  {
    provide: DeepLinks,
    useValue: {
      onLink: (handler) => {
        script().openLink = (link) => void handler(link);
      },
    } satisfies DeepLinks,
  },
  {
    provide: IntegrityCheck,
    useValue: { check: async () => script().integrity ?? 'not there' } satisfies IntegrityCheck,
  },
  { provide: Keyboard, useValue: { hide: nothing, showAccessoryBar: nothing } satisfies Keyboard },
  { provide: Orientation, useValue: { lockPortrait: nothing, unlock: nothing } satisfies Orientation },
  { provide: SplashScreen, useValue: { hide: nothing } satisfies SplashScreen },
  {
    provide: PhoneContacts,
    useValue: {
      read: async (emails) =>
        (script().contacts ?? []).map((contact) => (emails ? contact : { ...contact, emails: [] })),
    } satisfies PhoneContacts,
  },
  {
    provide: NativeHttp,
    useValue: { available: false, send: notThere, setCertificateMode: notThere } satisfies NativeHttp,
  },
];
