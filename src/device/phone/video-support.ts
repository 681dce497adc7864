import { Capacitor, type PluginListenerHandle } from '@capacitor/core';
import type { VideoSupport } from '../video-support';
import { VideoSupportPlugin } from './own-plugins';

let listeners: readonly PluginListenerHandle[] = [];

async function stopListening(): Promise<void> {
  await Promise.all(listeners.map((listener) => listener.remove()));
  listeners = [];
}

export const videoSupport: VideoSupport = {
  available: Capacitor.isPluginAvailable('VideoSupport'),
  start: async (start, { failed, registered }) => {
    await stopListening();
    listeners = await Promise.all([
      VideoSupportPlugin.addListener('failed', ({ reason }) => failed(reason)),
      VideoSupportPlugin.addListener('registered', ({ id }) => registered(id)),
    ]);
    try {
      await VideoSupportPlugin.start(start);
    } catch (error) {
      await stopListening();
      // Pass on only the library's own message, without what the bridge adds.
      throw (error as Partial<Error>).message ?? '';
    }
  },
  stop: async () => {
    await stopListening();
    await VideoSupportPlugin.stop();
  },
};
