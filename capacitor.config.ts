import { config } from './src/assets/banche/07731/default/config';

/** How the built app is packed for phones. */
export default {
  appId: config.PACKAGE_NAME,
  appName: config.APP_NAME,
  webDir: 'dist/app',
  plugins: {
    SplashScreen: { launchAutoHide: false },
    StatusBar: { overlaysWebView: false, style: 'DEFAULT' },
  },
};
