import { call } from '@/api/endpoint';
import { vodidiOrder } from '@/api/vodidiOrder';
import { choices } from '@/components/form/lookup';
import type { Kind } from '@/documents/kind';
import { andLeave, cancelConsignment, cancelOrder, changes, defineTerms, setDeposit, submitOrder } from '@/orders/specialOperations';
import { specialKind } from '../kit/specialOrders';
import { ship } from './configuredOrders';
import { configuredTabs } from './configuredTabs';

const orderCategory = 'SENIOR_CONFIGURED_ORDER';

/** Configured orders that need more advice. They have screens and server methods of their own. */
export const advancedOrders: Kind = {
  ...specialKind({
    title: '高级配置订单',
    query: { orderCategory },
    tabs: configuredTabs(orderCategory, {
      cancel: cancelOrder((orderMerchandiseIdList) => call(vodidiOrder.orderMerchandiseCancel, { orderMerchandiseIdList })),
      submit: andLeave(submitOrder(vodidiOrder.seniorSubmit)),
      ship: andLeave(ship),
      takeBack: cancelConsignment((bills) => call(vodidiOrder.cancelShippingOrder, bills)),
    }),
    customers: (query) => choices(vodidiOrder.queryPurchaserDown, 'companyName', ({ companyId }) => companyId ?? '', query),
    products: (query) => choices(vodidiOrder.queryMerchandiseDown, 'productName', 'materialId', query),
    order: vodidiOrder.queryConfiguredOrderByNo,
    companyOfConsignment: 'purchaseEnterpriseId',
    approvalType: 'SENIOR_CONFIGURED_ORDER_APPROVAL',
    changes: {
      ...changes,
      depart: andLeave(changes.depart),
      terms: defineTerms(vodidiOrder.seniorUpdateOrderPayment),
      deposit: setDeposit,
    },
  }),
  listRoute: 'VodidiSaleAdvancedConfigOrder',
};
