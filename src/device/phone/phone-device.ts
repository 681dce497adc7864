import { Provider } from '@angular/core';
// Every start uses these plug-ins. Adapters import all others when they are called.
import { App } from '@capacitor/app';
import { Capacitor, CapacitorHttp } from '@capacitor/core';
import { Keyboard as KeyboardPlugin } from '@capacitor/keyboard';
import { ScreenOrientation } from '@capacitor/screen-orientation';
import { SplashScreen as SplashScreenPlugin } from '@capacitor/splash-screen';
import { AppInformation } from '../app-information';
import { BarcodeScanner } from '../barcode-scanner';
import { Biometrics } from '../biometrics';
import { Camera } from '../camera';
import { DeepLinks } from '../deep-links';
import { FileOpener } from '../file-opener';
import { InAppBrowser } from '../in-app-browser';
import { IntegrityCheck } from '../integrity-check';
import { Keyboard } from '../keyboard';
import { APP_LAUNCHER, AppAnswer, LinkOpener } from '../link-opener';
import { NativeHttp } from '../native-http';
import { Orientation } from '../orientation';
import { PhoneContacts } from '../phone-contacts';
import { Platform } from '../platform';
import { PushNotifications } from '../push-notifications';
import { POSITION_TIMEOUT_MS, Position } from '../position';
import { SecureStore } from '../secure-store';
import { ProviderHttp } from '../provider-http';
import { RsaToken } from '../rsa-token';
import { Share } from '../share';
import { SmartOtp } from '../smart-otp';
import { SplashScreen } from '../splash-screen';
import { VideoSupport } from '../video-support';
import { WebWindow } from '../web-window';
import { barcodeScanner } from './barcode-scanner';
import { biometrics } from './biometrics';
import { camera } from './camera';
import { fileOpener } from './file-opener';
import { integrityCheck } from './integrity-check';
import { nativeHttp } from './native-http';
import { phoneContacts } from './phone-contacts';
import { pushNotifications } from './push-notifications';
import { rsaToken } from './rsa-token';
import { secureStore } from './secure-store';
import { smartOtp } from './smart-otp';
import { videoSupport } from './video-support';
import { webWindow } from './web-window';

/** For calls that may fail without harm: the plug-in is missing, or an iPhone app can't close itself. */
const attempt = (call: Promise<unknown>): Promise<void> =>
  call.then(
    () => undefined,
    (error: unknown) => console.warn(error),
  );

const platform: Platform = {
  kind: Capacitor.getPlatform() as 'ios' | 'android',
  isPhone: true,
  onResume: (handler) => {
    const listener = App.addListener('resume', handler);
    return () => void listener.then(({ remove }) => remove());
  },
  exit: () => attempt(App.exitApp()),
};

const appInformation: AppInformation = {
  version: () =>
    App.getInfo().then(
      ({ version }) => version,
      () => undefined,
    ),
  device: async () => {
    try {
      const { Device } = await import('@capacitor/device');
      const [{ identifier }, info] = await Promise.all([Device.getId(), Device.getInfo()]);
      return {
        platform: info.platform === 'ios' ? 'iOS' : 'Android',
        version: info.osVersion,
        uuid: identifier,
        model: info.model,
        manufacturer: info.manufacturer,
      };
    } catch {
      return {};
    }
  },
};

const launchApp = async (url: string): Promise<AppAnswer> => {
  const { AppLauncher } = await import('@capacitor/app-launcher');
  return (await AppLauncher.openUrl({ url })).completed ? 'open' : 'no app';
};

/** Shows web pages over the app. Other addresses open outside. */
const inAppBrowser = (links: LinkOpener): InAppBrowser => ({
  open: async (address) => {
    try {
      if (!address.startsWith('http')) throw new Error('Not a web address');
      const { DefaultSystemBrowserOptions, InAppBrowser: Browser } = await import('@capacitor/inappbrowser');
      await Browser.openInSystemBrowser({ url: address, options: DefaultSystemBrowserOptions });
    } catch {
      await links.open(address);
    }
  },
});

const position: Position = {
  read: async (precise) => {
    try {
      const { Geolocation } = await import('@capacitor/geolocation');
      const { coords } = await Geolocation.getCurrentPosition({
        enableHighAccuracy: precise,
        timeout: POSITION_TIMEOUT_MS,
      });
      return { latitude: coords.latitude, longitude: coords.longitude };
    } catch {
      return undefined;
    }
  },
};

const share: Share = {
  available: Capacitor.isPluginAvailable('Share'),
  share: async (what) => {
    const plugin = await import('@capacitor/share').catch(() => null);
    if (!plugin || !share.available) {
      return 'not there';
    }
    return plugin.Share.share(what).then(
      () => 'shared',
      () => 'cancelled',
    );
  },
  copy: async (text) => {
    try {
      const { Clipboard } = await import('@capacitor/clipboard');
      await Clipboard.write({ string: text });
      return true;
    } catch {
      return false;
    }
  },
};

export const phoneDevice: Provider[] = [
  { provide: Platform, useValue: platform },
  { provide: AppInformation, useValue: appInformation },
  { provide: BarcodeScanner, useValue: barcodeScanner },
  { provide: Biometrics, useValue: biometrics },
  { provide: Camera, useValue: camera },
  { provide: FileOpener, useValue: fileOpener },
  { provide: InAppBrowser, useFactory: inAppBrowser, deps: [LinkOpener] },
  { provide: APP_LAUNCHER, useValue: launchApp },
  { provide: IntegrityCheck, useValue: integrityCheck },
  { provide: NativeHttp, useValue: nativeHttp },
  { provide: PhoneContacts, useValue: phoneContacts },
  { provide: PushNotifications, useValue: pushNotifications },
  {
    provide: ProviderHttp,
    useValue: { post: (url) => CapacitorHttp.post({ url }) } satisfies ProviderHttp,
  },
  { provide: RsaToken, useValue: rsaToken },
  { provide: Position, useValue: position },
  { provide: Share, useValue: share },
  { provide: SmartOtp, useValue: smartOtp },
  { provide: VideoSupport, useValue: videoSupport },
  { provide: WebWindow, useValue: webWindow },
  // Without the plug-in, the app keeps its values in the plain store.
  ...(Capacitor.isPluginAvailable('NativeBiometric')
    ? [{ provide: SecureStore, useFactory: secureStore }]
    : []),
  {
    provide: DeepLinks,
    // The plug-in keeps the link that started the app until somebody listens.
    useValue: {
      onLink: (handler) => void App.addListener('appUrlOpen', ({ url }) => handler(url)),
    } satisfies DeepLinks,
  },
  {
    provide: Keyboard,
    useValue: {
      hide: () => attempt(KeyboardPlugin.hide()),
      showAccessoryBar: () => attempt(KeyboardPlugin.setAccessoryBarVisible({ isVisible: true })),
    } satisfies Keyboard,
  },
  {
    provide: Orientation,
    useValue: {
      lockPortrait: () => attempt(ScreenOrientation.lock({ orientation: 'portrait' })),
      unlock: () => attempt(ScreenOrientation.unlock()),
    } satisfies Orientation,
  },
  {
    provide: SplashScreen,
    useValue: { hide: () => attempt(SplashScreenPlugin.hide()) } satisfies SplashScreen,
  },
];
