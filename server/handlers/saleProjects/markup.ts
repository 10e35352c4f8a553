import { addMarkups, changeMarkups, checkMarkups, markupLists } from '../../world/saleProjects/markup';
import { search } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

/** Price markups for goods from warehouses elsewhere. */
export const markups = {
  account: {
    getWarehouseMakeUpPage: ({ warehouseName = '', purchaseCompanyName, ...body }) =>
      page(
        search(markupLists, { purchaseCompanyName }).filter(({ storageWarehouse }) =>
          (storageWarehouse?.warehouseName ?? '').includes(warehouseName),
        ),
        body,
      ),
    checkWarehouseProductExist: checkMarkups,
    addWarehouseMakeUp: addMarkups,
    updateWarehouseMakeUp: changeMarkups,
  },
} satisfies Handlers;
