import { registerPlugin } from '@capacitor/core';
import type { BarcodeScanner, CodeKind, Scan } from '../barcode-scanner';

/**
 * Of `@capacitor/barcode-scanner`, whose JavaScript brings along a scanner for browsers that no phone needs. An iOS
 * project that is on Capacitor 9 must allow it version 8, which its Swift package asks for, and say in
 * `NSCameraUsageDescription` what the camera is for.
 */
const Plugin = registerPlugin<{
  scanBarcode(options: {
    hint: number;
    scanInstructions: string;
    scanButton: boolean;
    scanText: string;
    cameraDirection: number;
    scanOrientation: number;
  }): Promise<{ readonly ScanResult: string }>;
}>('CapacitorBarcodeScanner');

/** Code 128 and QR, as the plug-in counts them. */
const HINTS: Readonly<Record<CodeKind, number>> = { bars: 5, qr: 0 };

const REFUSALS: Readonly<Record<string, Scan>> = {
  'OS-PLUG-BARC-0006': 'cancelled',
  'OS-PLUG-BARC-0007': 'not allowed',
};

export const barcodeScanner: BarcodeScanner = {
  scan: async (kind, advice = ' ') => {
    try {
      const { ScanResult: text } = await Plugin.scanBarcode({
        hint: HINTS[kind],
        scanInstructions: advice,
        scanButton: false,
        scanText: ' ',
        // The camera at the back; the scanner turns with the phone.
        cameraDirection: 1,
        scanOrientation: 3,
      });
      return { text };
    } catch (error) {
      return REFUSALS[`${(error as { code?: unknown }).code}`] ?? 'not there';
    }
  },
};
