import { userBack } from '@/core/requests/sessionEnd';
import { signedOut } from '@/platform/upload';
import { ktOperateBtn } from '../overlay/ktOperateBtn';

/**
 * Offers to upload a file again after a network failure. The phone doesn't keep a picture that was taken here, and what it shows may be
 * gone by now. Rejects with an empty text if the user declines.
 */
export async function offerAgain(failure: unknown): Promise<void> {
  if (failure === signedOut) await userBack();
  return new Promise((resolve, reject) =>
    ktOperateBtn.confirm(`${String(failure)}，要重新上传吗？`, [
      { text: '取消', onPress: () => reject('') },
      { text: '重新上传', onPress: resolve },
    ]),
  );
}
