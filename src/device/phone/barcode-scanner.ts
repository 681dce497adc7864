import { registerPlugin } from '@capacitor/core';
import type { BarcodeScanner, CodeKind, Scan } from '../barcode-scanner';

/**
 * The plug-in of `@capacitor/barcode-scanner`, registered here without its JavaScript, which contains a scanner for
 * browsers. The plug-in's Swift package requires Capacitor 8: an iOS project with Capacitor 9 must allow it that
 * version. The project must also explain the use of the camera in `NSCameraUsageDescription`.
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

/** The plug-in's numbers for Code 128 and QR. */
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
        // Use the back camera, and let the scanner rotate with the phone.
        cameraDirection: 1,
        scanOrientation: 3,
      });
      return { text };
    } catch (error) {
      return REFUSALS[`${(error as { code?: unknown }).code}`] ?? 'not there';
    }
  },
};
