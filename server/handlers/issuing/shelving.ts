import type { ShelfQuery } from '@/api/records/issuing/shelving';
import { handedOut, handOut, isCodeOf, shelve, shelved, waiting } from '../../world/issuing/shelving';
import type { Handlers } from '../handler';
import { page } from '../page';

const isWithin = (date: unknown, { startTime, endTime }: Pick<ShelfQuery, 'startTime' | 'endTime'>): boolean =>
  (!startTime || String(date) >= startTime) && (!endTime || String(date) <= endTime);

const goodsIn = (shelfStatus: ShelfQuery['shelfStatus']) => (shelfStatus === 'PendingListing' ? waiting : shelved);

/** Goods that are put on shelves or taken from them. */
export const shelving = {
  vodidiStorage: {
    listShelGoodsNamePage: ({ shelfStatus, productName, ...body }) =>
      page(
        goodsIn(shelfStatus).filter((goods) => (goods.productName ?? '').includes(productName ?? '')),
        body,
      ),
    listShelGoodsPage: ({ shelfStatus, productId, barcodeNum, ...body }) =>
      page(
        goodsIn(shelfStatus).filter(
          (goods) =>
            (!productId || goods.productId === String(productId)) &&
            (!barcodeNum || isCodeOf(barcodeNum, goods)) &&
            isWithin(goods.createDate, body),
        ),
        body,
      ),
    putShelGoods: shelve,
    listPickingUsePage: ({ shelfStatus, sourceFromNumber = '', ...body }) =>
      page(
        handedOut().filter(
          (document) =>
            document.shelfStatus === shelfStatus &&
            (document.sourceFromNumber ?? '').includes(sourceFromNumber) &&
            isWithin(document.createDate, body),
        ),
        body,
      ),
    selectPickingUseItem: ({ pickingUseId }) => handedOut().find((document) => document.pickingUseId === String(pickingUseId)),
    handOutPickingUse: handOut,
  },
} satisfies Handlers;
