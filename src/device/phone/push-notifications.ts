import { Capacitor, type PluginListenerHandle } from '@capacitor/core';
import type { Importance } from '@capacitor/push-notifications';
import type { PushNotifications } from '../push-notifications';

/**
 * The Android project names the icon in its manifest (`com.google.firebase.messaging.default_notification_icon`), and
 * the colour beside it. The plug-in knows no VoIP pushes: an iPhone shows the usual ones.
 */
const load = async () => (await import('@capacitor/push-notifications')).PushNotifications;

let listeners: readonly PluginListenerHandle[] = [];

const STATES = { granted: 'granted', denied: 'denied' } as const;

export const pushNotifications: PushNotifications = {
  permission: async () => {
    try {
      const { receive } = await (await load()).checkPermissions();
      return STATES[receive as keyof typeof STATES] ?? 'open';
    } catch {
      return 'not there';
    }
  },
  start: async ({ registered, received }, channels) => {
    const plugin = await load();
    await Promise.all(listeners.map((listener) => listener.remove()));
    listeners = await Promise.all([
      plugin.addListener('registration', ({ value }) => registered(value)),
      plugin.addListener('pushNotificationReceived', received),
      // The one that has started the app waits for the listener.
      plugin.addListener('pushNotificationActionPerformed', received),
    ]);
    if ((await plugin.requestPermissions()).receive !== 'granted') return;
    // An iPhone knows no channels, and refuses them.
    const known = Capacitor.getPlatform() === 'android' ? channels : [];
    for (const { id, description, importance, vibration } of known) {
      await plugin.createChannel({
        id,
        name: description,
        description,
        importance: importance as Importance,
        vibration,
      });
    }
    await plugin.removeAllDeliveredNotifications();
    await plugin.register();
  },
  stop: async () => (await load()).unregister(),
};
