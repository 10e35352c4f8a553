import { call } from '@/api/endpoint';
import type { HandedGoods } from '@/api/records/issuing/shelving';
import { vodidiStorage } from '@/api/vodidiStorage';
import { scan } from '@/documents/scan';
import { editing } from '@/documents/usual';

/** Hands goods to those who ordered them. The scanned code proves that they are the right ones. */
export const handOut = editing({
  needed: 'never',
  ask: ({ shelfStatus }: HandedGoods) => {
    if (shelfStatus === 'AlreadyListed') throw '该商品已领取';
    return scan;
  },
  send: ({ itemId }, { barcodeNum }) => call(vodidiStorage.handOutPickingUse, { itemId, barcodeNum }),
});
