import { approveForkliftOrder, priceLines } from '../../world/issuing/forklift';
import { devices, placeEquipmentOrder, removeEquipmentOrder, toEquipmentOrder } from '../../world/finance/equipmentOrders';
import { search } from '../collection';
import { forkliftOrdersFor, waiting } from '../issuing/forklift';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

/** Orders for equipment that becomes a fixed asset. Operations on the details of an order are in `forklifts`. */
export const equipmentOrders = {
  vodidiOrder: {
    addToValidatePurchase: ({ orderMerchandiseDTO }: Body) => ({ orderMerchandiseDTO: priceLines(orderMerchandiseDTO, devices) }),
    addValidatePurchase: (body: Body, userName) => void placeEquipmentOrder(body, userName),
    orderMerchandiseUpdate: (body: Body) => {
      const order = waiting(body['orderNo']);
      const changed = toEquipmentOrder(body);
      // Instalments are dropped when the total changes.
      const isOpen = order['payTerm'] === 'Installment' && order['orderDealTotalPrice'] !== changed['orderDealTotalPrice'];
      Object.assign(order, changed, isOpen && { payTerm: 'UnKnown' });
    },
    fixedAssetsEquipmentApprovalOrder: ({ orderDTOList, ...verdict }, userName) =>
      orderDTOList.forEach(({ orderNo }) => approveForkliftOrder(waiting(orderNo), userName, verdict)),
    deleteEquipmentPurchaseOrder: ({ orderNoList }) => orderNoList.forEach(removeEquipmentOrder),
    getDeviceNameSearch: ({ productName, ...asked }: Body) => {
      const ordered = forkliftOrdersFor(asked).flatMap(({ orderMerchandiseDTO }) => (orderMerchandiseDTO ?? []) as Body[]);
      const codes = ordered.map(({ materialCode }) => materialCode);
      return page(
        search(devices, { productName }).filter(({ productCode }) => codes.includes(productCode)),
        asked,
      );
    },
  },
} satisfies Handlers;
