import { registerPlugin } from '@capacitor/core';
import type { CertificateMode, NativeAnswer, NativeRequest } from '../native-http';
import type { RsaTokenOperations } from '../rsa-token';
import type { SmartOtpOperations } from '../smart-otp';

/** The app's own plug-ins, as the Android and the iOS project offer them. A project may lack any of them. */

export const SecureStorePlugin = registerPlugin<{
  /** A missing value is null. */
  read(options: { key: string }): Promise<{ text: string | null }>;
  write(options: { key: string; text: string }): Promise<void>;
  /** Resolves when nothing stands under the key, too. */
  remove(options: { key: string }): Promise<void>;
}>('SecureStore');

export const IntegrityCheckPlugin = registerPlugin<{
  check(): Promise<{ compromised: boolean }>;
}>('IntegrityCheck');

export const NativeHttpPlugin = registerPlugin<{
  /** The data of an answer is a text: Base64 for the response types "arraybuffer" and "blob". */
  send(request: NativeRequest): Promise<NativeAnswer & { readonly data: string }>;
  setCertificateMode(options: { mode: CertificateMode }): Promise<void>;
}>('NativeHttp');

export const SmartOtpPlugin = registerPlugin<{
  /** Rejects with the library's words as the message. */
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
