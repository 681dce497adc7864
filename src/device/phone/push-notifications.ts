import { Capacitor, type PluginListenerHandle } from '@capacitor/core';
import type { Importance } from '@capacitor/push-notifications';
import type { PushNotifications } from '../push-notifications';

/**
 * The Android project sets the icon and its colour in the manifest
 * (`com.google.firebase.messaging.default_notification_icon`). The plug-in doesn't support VoIP pushes: an iPhone shows
 * normal ones.
 *
 * A promise must never resolve with the plug-in itself: `await` would call its `then` and wait forever.
 */
const load = () => import('@capacitor/push-notifications');

let listeners: readonly PluginListenerHandle[] = [];

const STATES = { granted: 'granted', denied: 'denied' } as const;

export const pushNotifications: PushNotifications = {
  permission: async () => {
    try {
      const { PushNotifications: Plugin } = await load();
      const { receive } = await Plugin.checkPermissions();
      return STATES[receive as keyof typeof STATES] ?? 'open';
    } catch {
      return 'not there';
    }
  },
  start: async ({ registered, received }, channels) => {
    const { PushNotifications: Plugin } = await load();
    await Promise.all(listeners.map((listener) => listener.remove()));
    listeners = await Promise.all([
      Plugin.addListener('registration', ({ value }) => {
        registered(value);
        // An iPhone refuses this until it is registered.
        Plugin.removeAllDeliveredNotifications().catch((error: unknown) => console.warn(error));
      }),
      Plugin.addListener('pushNotificationReceived', received),
      // The plug-in keeps the notification that started the app until somebody listens.
      Plugin.addListener('pushNotificationActionPerformed', received),
    ]);
    if ((await Plugin.requestPermissions()).receive !== 'granted') return;
    // An iPhone has no channels, and refuses them.
    const known = Capacitor.getPlatform() === 'android' ? channels : [];
    for (const { id, description, importance, vibration } of known) {
      await Plugin.createChannel({
        id,
        name: description,
        description,
        importance: importance as Importance,
        vibration,
      });
    }
    await Plugin.register();
  },
  stop: async () => {
    const { PushNotifications: Plugin } = await load();
    await Plugin.unregister();
  },
};
