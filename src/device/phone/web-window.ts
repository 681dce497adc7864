import type { PluginListenerHandle } from '@capacitor/core';
import type { WebWindow } from '../web-window';

const plugin = () => import('@capacitor/inappbrowser');

let listeners: readonly PluginListenerHandle[] = [];

/** Errors of the plug-in are never passed on or logged: they contain the address, which may include a key. */
export const webWindow: WebWindow = {
  open: async (url, closeButtonText, loaded, closed) => {
    try {
      const { DefaultWebViewOptions, InAppBrowser } = await plugin();
      await Promise.all(listeners.map((listener) => listener.remove()));
      listeners = await Promise.all([
        InAppBrowser.addListener('browserClosed', () => closed?.()),
        InAppBrowser.addListener('browserPageNavigationCompleted', ({ url: page }) => loaded(page ?? '')),
      ]);
      const options = { ...DefaultWebViewOptions, showURL: false, closeButtonText };
      await InAppBrowser.openInWebView({ url, options });
      return 'open';
    } catch {
      return 'not there';
    }
  },
  close: () =>
    plugin()
      .then(({ InAppBrowser }) => InAppBrowser.close())
      .catch(() => undefined),
};
