import { call } from '@/api/endpoint';
import type { ServiceOrder, ServiceOrderEntry, ServiceState } from '@/api/records/specialSales/serviceOrders';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { unitPriceDecimal } from '@/components/page/companySettings';
import { getDistinctProductName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { knownCurrency } from '@/core/unit/money';
import { dialog } from '@/documents/ask';
import { tab } from '@/documents/kind';
import type { Operation } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { moneyOn, withSecrecy } from '@/orders/secrecy';
import { moneyFor } from '../kit/specialFacts';
import { serviceLine } from './serviceLines';
import { ServiceOrderDialog } from './ServiceOrderDialog';

const add = adding({
  needed: 'never',
  ask: ({ permissions }) => dialog(ServiceOrderDialog, { rel: permissions.perSearchRel }),
  send: (entry: ServiceOrderEntry) => call(vodidiOrder.insertServiceOrder, entry),
});

const edit = editing({
  needed: 'never',
  ask: async (order: ServiceOrder, page) => {
    // oxlint-disable-next-line local/unknown-is-not-none -- if the order cannot be priced again, its known prices will do.
    const current = await page.read(call(vodidiOrder.updateServiceOrderEcho, { orderId: order.orderId })).catch((message: unknown) => {
      unit.Toast.show(message);
      return undefined;
    });
    return dialog(ServiceOrderDialog, { order: { ...order, ...current }, rel: page.permissions.perSearchRel });
  },
  send: ({ orderId }, entry) => call(vodidiOrder.updateServiceOrder, { ...entry, orderId }),
});

/** The search fields for customers and products of orders in one state. */
const search = (state: ServiceState) => (): FormField[] => {
  const more = () => state;
  const customers = choices(vodidiOrder.getServiceCustomerInfo, 'customerName', 'customerId', more);
  const products = choices(vodidiOrder.getServiceProductInfo, getDistinctProductName, 'materialId', more);
  return [
    choiceField('客户名称', 'customer', 'customerName', customers),
    choiceField('商品信息', 'product', 'productCondition', products),
    periodField,
  ];
};

const ordersIn = (title: string, state: ServiceState, operations: Operation<ServiceOrder>[] = []) =>
  tab<ServiceOrder>({
    title,
    list: call(vodidiOrder.getServiceOrderPage, state),
    search: search(state),
    searchNames: { customer: 'customerId', product: 'materialId' },
    detail: ({ orderId }) => call(vodidiOrder.getServiceOrderDetail, { orderId }),
    owner: ({ customerName, createDate }) => ({
      company: { name: customerName, date: createDate && unit.formatDate(createDate, 'YYYY-MM-DD HH:mm') },
    }),
    caption: ({ orderNo }) => ({ left: `订单号：${orderNo ?? ''}` }),
    lines: ({ orderMerchandiseDTO }) => (orderMerchandiseDTO ?? []).map(serviceLine),
    sum: ({ orderDealTotalPrice }, page) => `总额：${moneyOn(page)(knownCurrency(orderDealTotalPrice, { format: true }) ?? '--')}`,
    operations,
    onDetail: { facts: ({ tax }, page) => [['销项税额', moneyFor(page)(tax)]] },
  });

/** Sale orders of services. */
export const serviceOrders = withSecrecy<ServiceOrder>({
  title: '服务订单',
  tabs: [
    ordersIn('待审批', { orderStatus: 'PENDING_APPROVAL' }, [edit]),
    ordersIn('已批准', { orderStatus: 'ALREADY_APPROVED', paymentStatus: 'UnReceive' }),
    ordersIn('待收款', { orderStatus: 'ALREADY_APPROVED', paymentStatus: 'WaitReceive' }),
  ],
  prepare: (page) => unitPriceDecimal(page.permissions.perSearchRel),
  add,
});
