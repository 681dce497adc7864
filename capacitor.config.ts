import { config } from './src/assets/banche/07731/default/config';

/** Packaging of the app for phones. The app has no dark mode, so the system's bars stay light, too. */
export default {
  appId: config.PACKAGE_NAME,
  appName: config.APP_NAME,
  webDir: 'dist/app',
  android: { minWebViewVersion: 111 },
  server: { errorPath: 'assets/banche/07731/default/update.html' },
  plugins: {
    SplashScreen: { launchAutoHide: false },
    StatusBar: { style: 'LIGHT' },
    SystemBars: { style: 'LIGHT' },
  },
};
