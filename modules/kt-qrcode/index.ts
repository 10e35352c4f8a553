import { type NativeModule, requireOptionalNativeModule } from 'expo';

declare class KtQrcode extends NativeModule {
  /** What the QR code in a picture says; empty when there is none. */
  read(url: string): Promise<string>;
}

/** Reads pictures on Android, where the camera's package does so only beside Google's store. Null elsewhere. */
export const ktQrcode = requireOptionalNativeModule<KtQrcode>('KtQrcode');
