import { config } from './src/assets/banche/07731/default/config';

/** How the built app is packed for phones. The page is light, whatever the phone is set to: so are the system's bars. */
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
