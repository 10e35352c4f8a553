import { call } from '@/api/endpoint';
import { vodidiOrder } from '@/api/vodidiOrder';
import { choices } from '@/components/form/lookup';
import { shipping } from '../../ordering/orders/orderOperations';
import {
  approveOrder,
  cancelConsignment,
  cancelOrder,
  changes,
  defineTerms,
  removeOrder,
  setDeposit,
  submitOrder,
} from '../kit/specialOperations';
import { specialKind } from '../kit/specialOrders';
import { inState } from '../kit/stateTabs';
import { ConfiguredOrderSendModal } from './ConfiguredOrderSendModal';

const orderCategory = 'CONFIGURED_ORDER';

const cancel = cancelOrder((idList) => call(vodidiOrder.cancelConfiguredOrder, { idList }));
const takeBack = cancelConsignment((bills) => call(vodidiOrder.cancelShippingOrderNew, { orderConsignmentBillDTOList: bills }));
const submit = submitOrder(vodidiOrder.submitConfiguredOrder);

export const { ship } = shipping({ Dialog: ConfiguredOrderSendModal, title: '代客发货', wait: '数据加载中...', rules: [] });

/** What customers have ordered of products that are put together as they want them. */
export const configuredOrders = specialKind({
  title: '配置订单',
  query: { orderCategory },
  tabs: [
    inState('Wait_Submit', [cancel, submit]),
    inState('PENDING_REVIEW_ORDER_STATUS', [cancel, approveOrder(orderCategory)]),
    inState('ACCEPT_ORDER_STATUS', [cancel]),
    inState('PENDING_ORDER_STATUS'),
    inState('MAKING_ORDER_STATUS'),
    inState('IN_THE_WAREHOUSE_ORDER_STATUS', [ship]),
    inState('TO_BE_DELIVERED_ORDER_STATUS', [takeBack]),
    inState('LOADING_ORDER_STATUS'),
    inState('ON_THE_WAY_ORDER_STATUS'),
    inState('THE_ARRIVAL_ORDER_STATUS'),
    inState('STORAGE_ORDER_STATUS'),
    inState('RETURN_ORDER_STATUS'),
    inState('INVALID_ORDER_STATUS', [removeOrder]),
  ],
  customers: (query) =>
    choices(vodidiOrder.pageQueryConfiguredOrderPurchaser, 'companyName', ({ companyId }) => String(companyId ?? ''), query),
  products: (query) => choices(vodidiOrder.pageQueryConfiguredOrderMerchandise, 'productName', 'materialId', query),
  isSummed: true,
  order: vodidiOrder.queryConfiguredOrderByNo,
  approvalType: 'CONFIGURED_ORDER_APPROVAL',
  changes: { ...changes, terms: defineTerms(vodidiOrder.updateOrderPayment), deposit: setDeposit },
});
