import { yuan } from '@/core/unit/money';
import { accountHelpers } from '@/api/accountHelpers';
import { call } from '@/api/endpoint';
import type { SpecialOrder } from '@/api/records/specialSales/specialOrders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { textOf } from '@/components/form/entries';
import { switchPoints } from '@/components/page/permissions';
import { dialog } from '@/documents/ask';
import { operation } from '@/documents/operation';
import { adding, cancelling, editing } from '@/documents/usual';
import { consignmentStates, isByInstalments } from '@/vocabulary/orders';
import { instalmentTerms } from '@/orders/goods/instalments';
import { termsFactOf } from '@/orders/terms/agreedTerms';
import { OrderBody } from '@/orders/OrderBody';
import { cancelledIds } from '@/orders/orderGoods';
import { entry } from '@/orders/orderOperations';
import { termsBody } from '@/orders/terms/paymentTerms';
import { PaymentTermsDialog } from '@/orders/terms/PaymentTermsDialog';
import { readProgress } from '../../specialSales/kit/productionProgress';
import { customersOfOrders, productsOfOrders } from '../../specialSales/kit/lookUps';
import { measure } from '../../specialSales/kit/specialFacts';
import { approvePurchase, removeOrder } from '@/orders/specialOperations';
import { isNumber } from '@/vocabulary/quantities';
import { specialKind } from '../../specialSales/kit/specialOrders';
import { inWork, shipped, type StateTab } from '../../specialSales/kit/stateTabs';
import { SubcontractOrderForm } from './SubcontractOrderForm';

const orderCategory = 'Subcontract_Order';
const orderType = 'Purchase';

const add = adding({ needed: 'never', ask: (page) => entry(SubcontractOrderForm, page) });

const cancel = operation({
  ...cancelling,
  needed: 'never',
  stays: true,
  title: '取消',
  point: switchPoints,
  send: (order: SpecialOrder) => call(vodidiOrder.orderMerchandiseCancelApproval, { orderMerchandiseIdList: cancelledIds(order) }),
});

const edit = editing({ needed: 'never', ask: (order: SpecialOrder, page) => entry(SubcontractOrderForm, page, order) });

const approve = approvePurchase(orderCategory);

/** Both sides can agree on other terms as long as the order is valid. */
const defineTerms = editing({
  point: '查询',
  needed: 'never',
  isFor: ({ orderStatus }: SpecialOrder) => orderStatus !== 'INVALID_ORDER_STATUS',
  ask: (order: SpecialOrder) => dialog(PaymentTermsDialog, { order, maxPayCount: 3 }),
  send: (order, entered) => {
    const { payType, days } = entered.values;
    const isLate = payType?.value === 'GOODSPAYMONEY';
    if (isLate && !textOf(days)) throw '货到付款时间不能为空';
    if (isLate && !isNumber(textOf(days), { decimals: 0, from0: true })) throw '货到付款时间为0和大于0的正整数';
    return call(vodidiOrder.updatePurchaseProcessPaymentMethod, termsBody(order, entered, instalmentTerms));
  },
});

const tab = (title: string, value: string, more: Partial<StateTab> = {}): StateTab => ({
  title,
  value,
  number: ['订单号', 'orderNo'],
  ...more,
});

const approvalTypeOf = ({ approvalType, payTerm }: SpecialOrder): string =>
  approvalType ?? (isByInstalments(payTerm) ? 'PurchaseOrderInstallmentApproval' : '');

/** Orders for work that suppliers do on the company's goods. */
export const subcontractOrders = specialKind({
  title: '委外加工订单',
  add,
  query: { orderType, orderCategory, pendingFlag: undefined },
  tabs: [
    tab('待审批', 'PENDING_REVIEW_ORDER_STATUS', { query: { pendingFlag: false }, isToMake: true, operations: [cancel, edit, approve] }),
    tab('已受订', 'ACCEPT_ORDER_STATUS', {
      query: { orderStatusArray: inWork },
      isToMake: true,
      operations: [{ ...cancel, type: undefined }],
    }),
    tab('已发货', 'ON_THE_WAY_ORDER_STATUS', { query: { orderStatusArray: shipped } }),
    tab('已失效', 'INVALID_ORDER_STATUS', { operations: [removeOrder] }),
  ],
  partner: { title: '供应商名称', searchName: 'supplierEnterpriseId', fact: ({ supplierName }) => ['供应商名称', supplierName] },
  customers: customersOfOrders,
  products: productsOfOrders,
  order: vodidiOrder.getOrderInfoByParamPlus,
  approvalType: '',
  own: (state) => ({
    // No approval is shown if the goods have left, or if the supplier is unknown.
    approvals: (order) =>
      order.companyInfo?.companyName && !consignmentStates.includes(order.orderStatus ?? '')
        ? { billNo: order.orderNo, approvalType: approvalTypeOf(order) }
        : undefined,
    Body: OrderBody,
    onDetail: {
      facts: (order, page) => [
        termsFactOf(defineTerms, order, page),
        ['订金', yuan(order.earnestMoney)],
        ['体积', order.sumVolume === undefined ? '--' : `${measure(order.sumVolume)}立方米`],
        ['重量', order.sumWeight === undefined ? '--' : `${measure(order.sumWeight)}千克`],
      ],
      complete: async (orders, page) =>
        accountHelpers.getCompanyListByIds(
          state.value === 'ACCEPT_ORDER_STATUS' ? await readProgress(orders, page) : orders,
          'supplierEnterpriseId',
        ),
    },
  }),
});
