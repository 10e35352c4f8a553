import { config } from '@/core/config/config';
import { unit } from './unit';

/** What the code on a tool says: the tool's product and the piece, as "tooling:PRODUCT:PIECE". Both are empty for any other code. */
export function use_parseQRCode_tooling(text: string | undefined): { toolingId: string; toolingNo: string } {
  const [, toolingId = '', toolingNo = ''] = /^tooling:([^:]+):(.+)$/.exec(unit.trim(text)) ?? [];
  return { toolingId, toolingNo };
}

/** The text in the QR code of a messaging user's card. */
export const getQrcodeStr = ({ uid }: { uid: string | number }): string =>
  unit.desEncrypt(JSON.stringify({ uid }), config.yavel.qrcodeDesKey);

/** The user whose card was scanned; empty for any other code. */
export function readQrcodeUser(text: string): string {
  try {
    const card = JSON.parse(unit.desDecrypt(text, config.yavel.qrcodeDesKey)) as { uid?: string | number } | null;
    return String(card?.uid ?? '');
  } catch {
    return '';
  }
}
