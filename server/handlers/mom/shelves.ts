import type { ShelfSearch } from '@/api/records/mom/shelves';
import { procedures } from '../../world/mom/production';
import { places, products, putProduct, putWork, sendWork, type StoredItem, takeProduct, works } from '../../world/mom/shelves';
import { search } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

const isAsked =
  ({ departmentId = [], prodLineIdList = [] }: ShelfSearch) =>
  (item: StoredItem): boolean =>
    (!departmentId.length || departmentId.some((id) => item.departmentId.startsWith(id))) &&
    (!prodLineIdList.length || prodLineIdList.includes(item.prodLineId));

/** Shelves beside the lines. */
export const momShelves = {
  momCommon: {
    pageListShelvesManage: ({ selectStatus, ...asked }) =>
      page(
        products
          .filter(isAsked(asked))
          .filter((item) => (selectStatus === 'WAIT_PUTAWAY' ? item.waitPutawayQuantity : item.putawayQuantity) > 0),
        asked,
      ),
    putawayShelvesManage: ({ id, shelvesId }) => putProduct(id, shelvesId),
    transferOutShelvesManage: ({ id, quantity }) => takeProduct(id, Number(quantity)),
    pageListProdwork: ({ status, ...asked }) =>
      page(
        works.filter(isAsked(asked)).filter((item) => Boolean(item.workshopShelvesItemId) === (status === 'ALREADY_PUTAWAY')),
        asked,
      ),
    putawayProdwork: ({ id, workShopShelvesItemId: workshopShelvesItemId, shelvesName, warehouseLocation }) =>
      putWork(id, { workshopShelvesItemId, shelvesName, warehouseLocation }),
    transferOutProdwork: (transfer) => sendWork(transfer),
    selectNextProcedure: ({ prodLineId, procedureName, ...asked }) =>
      page(
        search(procedures, { prodLineId, procedureName })
          .filter((each) => each.procedureName)
          .map((each) => ({
            id: each.procedureAttributeId,
            procedureName: each.procedureName,
            procedureNo: each.procedureNo,
            prodLineNodeId: each.lineNodeId,
            procedureEnum: each.techType,
            productName: each.productName,
            manufactureSn: each.manufactureSn,
            orderSn: each.orderSn,
          })),
        asked,
      ),
  },
  vodidiBarcode: { scanShelvesBarcode: ({ barcodeKey }) => places[barcodeKey.trim()] },
} satisfies Handlers;
