import { registerPlugin, type PluginListenerHandle } from '@capacitor/core';
import type { RsaTokenOperations } from '../rsa-token';
import type { SmartOtpOperations } from '../smart-otp';
import type { VideoStart } from '../video-support';

/** The app's own plug-ins in the Android and iOS projects. A project may lack any of them. */

export const SmartOtpPlugin = registerPlugin<{
  /** Rejects with the library's own message. */
  call(options: {
    operation: keyof SmartOtpOperations;
    values: readonly (string | boolean)[];
  }): Promise<{ readonly answer: unknown }>;
}>('SmartOtp');

export const RsaTokenPlugin = registerPlugin<{
  call(options: {
    operation: keyof RsaTokenOperations;
    options?: object;
  }): Promise<{ readonly answer: unknown }>;
}>('RsaToken');

export const VideoSupportPlugin = registerPlugin<{
  /** Rejects with the library's own message. */
  start(options: VideoStart): Promise<void>;
  stop(): Promise<void>;
  addListener(event: 'failed', heard: (event: { reason: string }) => void): Promise<PluginListenerHandle>;
  addListener(event: 'registered', heard: (event: { id: string }) => void): Promise<PluginListenerHandle>;
}>('VideoSupport');
