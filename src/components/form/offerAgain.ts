import { ktOperateBtn } from '../overlay/ktOperateBtn';

/**
 * Asks whether a file that the network has kept back is to be uploaded again. What a picture shows may be gone by now, and the phone
 * keeps none that was taken here. Rejects with an empty text if not.
 */
export const offerAgain = (failure: unknown): Promise<void> =>
  new Promise((resolve, reject) =>
    ktOperateBtn.confirm(`${String(failure)}，要重新上传吗?`, [
      { text: '取消', onPress: () => reject('') },
      { text: '重新上传', onPress: resolve },
    ]),
  );
