import './scan-setup';
import { ktQrcode } from '../../modules/kt-qrcode';

/** The text of the QR code in a picture. Empty if there is none. */
export async function readQrcode(url: string): Promise<string> {
  if (ktQrcode) return ktQrcode.read(url);
  const { scanFromURLAsync } = await import('expo-camera');
  const [code] = await scanFromURLAsync(url, ['qr']);
  return code?.data ?? '';
}
