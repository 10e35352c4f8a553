import { type Call, call } from '@/api/endpoint';
import type { OrderLine } from '@/api/records/ordering/orders';
import type { SpecialOrder } from '@/api/records/specialSales/specialOrders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { withRel } from '@/components/page/permissions';
import { approval } from '@/documents/ask';
import { operation, type Page } from '@/documents/operation';
import { adding, editing, submitting } from '@/documents/usual';
import { cancelledIds } from '@/orders/orderGoods';
import { approvingOrder, cancellingOrder, entry } from '@/orders/orderOperations';
import { changeMadeGoods, enterMadeGoods } from '../kit/MadeGoodsDialog';
import { approvalOfAll, paymentFault } from '@/orders/specialOperations';
import { planFault } from '@/orders/terms/paymentTerms';
import { FiduciaryOrderForm } from './FiduciaryOrderForm';
import { entrustingCustomers } from './fiduciarySide';

export const orderCategory = 'Fiduciary_Order';

export const cancel = (request: (lineIds: OrderLine['id'][]) => Call) =>
  operation({ ...cancellingOrder, send: (order: SpecialOrder) => request(cancelledIds(order)) });

export const submit = operation({
  ...submitting,
  ask: '您确认要提交吗？',
  send: (order: SpecialOrder, _answer, { pageId }) => {
    const fault = paymentFault(order);
    if (fault) throw fault;
    return call(vodidiOrder.submitProcessCustomOrder, { orderNoList: [order.orderNo], moduleId: pageId });
  },
});

export const approve = (canReject: boolean) =>
  operation({
    ...approvingOrder,
    ofWhole: true,
    ask: () => approval({ canReject }),
    send: (order: SpecialOrder, verdict, { pageId }) => {
      const fault = verdict.result === 'Already_Ratify' && planFault(order);
      if (fault) throw fault;
      return call(vodidiOrder.saleApprovalOrder, approvalOfAll(order, verdict, pageId, orderCategory));
    },
  });

/** Entering and changing orders for work on the customer's own goods. */
export const entering = {
  add: adding({ needed: 'never', ask: (page) => entry(FiduciaryOrderForm, page) }),
  edit: editing({ needed: 'never', ask: (order: SpecialOrder, page) => entry(FiduciaryOrderForm, page, order) }),
};

const customersOn = ({ permissions }: Page) => entrustingCustomers((params) => withRel(params, permissions.perSearchRel));

/** Entering and changing orders for goods that are made as the customer describes them. */
export const describing = {
  add: adding({
    needed: 'never',
    ask: (page) => enterMadeGoods(page, customersOn(page)),
    send: (goods, { pageId }) => call(vodidiOrder.addProcessCustomOrder, { ...goods, moduleId: pageId }),
  }),
  edit: editing({
    needed: 'never',
    ask: (order: SpecialOrder, page) => changeMadeGoods(page, customersOn(page), order),
    send: ({ orderId, orderNo }, goods, { pageId }) =>
      call(vodidiOrder.updateProcessCustomOrder, { ...goods, orderId, orderNo, moduleId: pageId }),
  }),
};
