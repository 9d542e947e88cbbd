import type { CapacitorBarcodeScannerPlugin } from '@capacitor/barcode-scanner'
import { ask } from '../dialogs/ask'
import { onPhone } from './native'

let scanner: { plugin: CapacitorBarcodeScannerPlugin } | undefined

/** The plugin's own module would bring a scanner for browsers along, several times the size of the app's start. */
async function scanWithPhone() {
  const { registerPlugin } = await import('@capacitor/core')
  scanner ??= { plugin: registerPlugin<CapacitorBarcodeScannerPlugin>('CapacitorBarcodeScanner') }
  const qrCode = 0
  const backCamera = 1
  const upright = 1
  const { ScanResult } = await scanner.plugin.scanBarcode({
    hint: qrCode,
    scanInstructions: '将二维码放入框内',
    scanButton: false,
    scanText: ' ',
    cameraDirection: backCamera,
    scanOrientation: upright,
  })
  return ScanResult
}

/** The text of a QR code; undefined when none was read, whatever the reason. */
export async function scanCode(): Promise<string | undefined> {
  if (onPhone) return scanWithPhone().catch(() => undefined)
  const { default: prompt } = await import('./ScanPrompt.vue')
  return ask(prompt)
}
