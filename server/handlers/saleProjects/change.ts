import type { OrderChangeQuery } from '@/api/records/saleProjects/orderChanges';
import {
  changeableOrder,
  changeableOrders,
  changeableQuantity,
  lineIn,
  toChangeableOrder,
} from '../../world/saleProjects/changeableOrders';
import { findGoods } from '../../world/goods';
import { cancel, change, changes, decideOn, findChange, linesOf, remove, request, submit } from '../../world/saleProjects/change';
import { priceOrder } from '../../world/ordering/pricing';
import { fitting, isWithin, unique } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

const isAsked =
  ({ approvalEnum, changeType = 'Order_Change', customerId, orderNo = '', startTime, endTime }: OrderChangeQuery) =>
  (found: (typeof changes)[number]): boolean =>
    found.subject === changeType &&
    found.tabValue === approvalEnum &&
    found.orderNo.includes(orderNo) &&
    (!customerId || found.customerId === customerId) &&
    isWithin({ startTime, endTime })(found);

/** Requests to change sales orders. */
export const orderChanges = {
  product: { getAutonomousProductUnit: ({ productId }) => findGoods(productId)?.packings },
  vodidiOrder: {
    getOrderCustomerByOrderChange: ({ customerName = '', ...body }) => {
      const found = changeableOrders().map((order) => ({ customerId: order['purchaseEnterpriseId'], customerName: order['customerName'] }));
      const customers = unique(found, 'customerId');
      return page(
        customers.filter((customer) => customer.customerName.includes(customerName)),
        body,
      );
    },
    pageQueryProductChangeOrder: ({ customerEnterpriseId, condition = '', ...body }) =>
      page(
        changeableOrders()
          .filter((order) => order['purchaseEnterpriseId'] === String(customerEnterpriseId) && order.orderNo.includes(condition))
          .map(toChangeableOrder),
        body,
      ),
    getOrderPaymentInfo: ({ orderNo }) => changeableOrder(orderNo)['payTerm'],
    getOrderProductQuantity: ({ orderNo, itemId, changeTypeEnum }) => {
      const order = changeableOrder(orderNo);
      return changeableQuantity(order, lineIn(order, itemId), changeTypeEnum);
    },
    additionByProductChange: (body) => priceOrder(body, 'Sale', 'typed'),
    queryProductChangeOrderByUpdate: ({ businessNo }) => {
      const found = findChange(businessNo);
      return { orderItemList: linesOf(found), exceptionRemarks: found.exceptionRemarks };
    },

    getOrderChangeDetailForPage: (body) => page(changes.filter(isAsked(body)), body),
    getOrderChangeDetailByNo: ({ businessNo, approvalEnum: tabValue, changeType: subject }) =>
      fitting(findChange(businessNo), { tabValue, subject }),
    addOrderChangeDetail: (body, userName) => void request(body, userName),
    updateOrderChangeDetail: change,
    submitOrderChangeDetail: ({ businessNos }) => businessNos.forEach(submit),
    cancelOrderChangeDetail: ({ businessNo }) => cancel(businessNo),
    deleteOrderChangeDetail: ({ businessNos }) => businessNos.forEach(remove),
    batchApprovalOrderChange: ({ approvalNos, auditState, approvalRemark }, userName) =>
      approvalNos.forEach((businessNo) => decideOn(businessNo, userName, auditState, approvalRemark)),
  },
} satisfies Handlers;
