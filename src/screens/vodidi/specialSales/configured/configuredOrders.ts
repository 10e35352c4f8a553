import { call } from '@/api/endpoint';
import { vodidiOrder } from '@/api/vodidiOrder';
import { choices } from '@/components/form/lookup';
import { shipping } from '@/orders/orderOperations';
import { cancelConsignment, cancelOrder, changes, defineTerms, setDeposit, submitOrder } from '@/orders/specialOperations';
import { specialKind } from '../kit/specialOrders';
import { ConfiguredOrderSendModal } from './ConfiguredOrderSendModal';
import { configuredTabs } from './configuredTabs';

const orderCategory = 'CONFIGURED_ORDER';

export const { ship } = shipping({ Dialog: ConfiguredOrderSendModal, title: '代客发货', wait: '数据加载中...', rules: [] });

/** Orders for products that are put together as the customer wants. */
export const configuredOrders = specialKind({
  title: '配置订单',
  query: { orderCategory },
  tabs: configuredTabs(orderCategory, {
    cancel: cancelOrder((idList) => call(vodidiOrder.cancelConfiguredOrder, { idList })),
    submit: submitOrder(vodidiOrder.submitConfiguredOrder),
    ship,
    takeBack: cancelConsignment((bills) => call(vodidiOrder.cancelShippingOrderNew, { orderConsignmentBillDTOList: bills })),
  }),
  customers: (query) => choices(vodidiOrder.pageQueryConfiguredOrderPurchaser, 'companyName', ({ companyId }) => companyId ?? '', query),
  products: (query) => choices(vodidiOrder.pageQueryConfiguredOrderMerchandise, 'productName', 'materialId', query),
  isSummed: true,
  order: vodidiOrder.queryConfiguredOrderByNo,
  approvalType: 'CONFIGURED_ORDER_APPROVAL',
  changes: { ...changes, terms: defineTerms(vodidiOrder.updateOrderPayment), deposit: setDeposit },
});
