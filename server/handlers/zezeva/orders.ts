import { orderStates } from '@/vocabulary/orders';
import { setConsignmentState } from '../../world/ordering/consignments';
import '../../world/zezeva/orders';
import { addressesOf, placesOf } from '../../world/ordering/logistics';
import { seenBy } from '../../world/ordering/orderSides';
import { tradingPartner } from '../../world/zezeva/accounts';
import { ownCompany } from '../../world/companies';
import type { Body, Handlers } from '../handler';
import { consignmentOf, listedOrders, plan, requireState } from '../ordering/orders';
import { page } from '../page';

/** A list with one order. It must be in one of the given states. An empty state means any. */
export function orderFor({ orderStatus, orderStatusArray, ...asked }: Body, userName: string): object[] {
  const states = orderStatusArray ?? (orderStatus ? [orderStatus] : Object.keys(orderStates));
  return listedOrders({ ...asked, orderStatusArray: states }, userName);
}

/** Operations of trading accounts that differ from the ERP. */
export const tradedOrders = {
  vodidiOrder: {
    getOrderDetailInfoByParam: orderFor,
    purchaseGetOrderConsignment: ({ orderConsignmentBillId }, userName) => seenBy(userName, [consignmentOf([orderConsignmentBillId])]),
    purchaseZezevaManualArrival: ({ consignmentBillId, deliveryCertificate }) => {
      const consignment = consignmentOf([consignmentBillId]);
      if (consignment.orderStatus !== 'ON_THE_WAY_ORDER_STATUS') throw '货物不在途中，不能收货';
      setConsignmentState(consignment, 'THE_ARRIVAL_ORDER_STATUS');
      consignment['deliveryCertificate'] = deliveryCertificate;
    },
    updateDeliveryCertificate: ({ consignmentBillId, deliveryCertificate }) =>
      void Object.assign(requireState(consignmentOf([consignmentBillId]), 'THE_ARRIVAL_ORDER_STATUS'), { deliveryCertificate }),
  },
  vodidiMrp: { searchOrderPlanDelivery: ({ orderDTO }) => orderDTO.map(plan) },
  vodidiStorage: {
    addressListSearchByCompanyIdByUser: (body, userName) =>
      page(placesOf(tradingPartner(userName)?.companyId ?? ownCompany, 'DELIVER'), body),
  },
  account: { customerReceivingAddressListSearchPlusSuperLink: ({ purchaseEnterpriseId }) => addressesOf(purchaseEnterpriseId) },
} satisfies Handlers;
