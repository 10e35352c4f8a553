import { yuan } from '@/core/unit/money';
import type { AssetOrder, AssetOrderCategory } from '@/api/records/issuing/assetOrders';
import { call } from '@/api/endpoint';
import type { OrderQuery } from '@/api/records/ordering/shipping';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { getProductShowName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { isOnlyNamed } from '@/documents/standing';
import { type Fact, firstOf, type Tab, tab } from '@/documents/kind';
import type { Operation, Page } from '@/documents/operation';
import { changedBy } from '@/documents/run';
import { getisPayed, getPayTerm, type OrderState, toPayTerm } from '@/vocabulary/orders';
import { makerOf, withMakers } from '@/documents/makers';
import { totalMoney } from '../../kit/amountForms';
import { linkProject, settleDeposit, settleTerms } from './assetOrderOperations';
import { type AssetPurchase, orderedLine } from './assetPurchase';

/** The terms of an order, and its total. While the order waits for approval, payment, deposit and project can be changed. */
export function businessFacts(order: AssetOrder, page: Page, link = linkProject): Fact[] {
  const { earnestMoney, itemNumber, isPayed, orderDealTotalPrice, ordercutbillTotalPrice, tax } = order;
  const [terms, deposit, project] = [settleTerms, settleDeposit, link].map((operation) => changedBy(operation, order, page));
  const payTerm = toPayTerm(order.payTerm) ?? 'UnKnown';
  const hasDeposit = Number(earnestMoney) > 0;
  return [
    { label: '付款条件', value: terms && payTerm === 'UnKnown' ? '定义' : getPayTerm(payTerm), ...terms },
    { label: '订金', value: deposit && !hasDeposit ? '添加' : `${hasDeposit ? earnestMoney : '0.00'}元`, ...deposit },
    { label: '项目单号', value: itemNumber || (project ? '关联' : '无'), ...project },
    ['支付状态', getisPayed(isPayed)],
    ['金额', yuan(orderDealTotalPrice)],
    ['割账金额', yuan(ordercutbillTotalPrice)],
    ['进项税额', yuan(tax)],
  ];
}

/** Number of pieces and total price. */
export function totalOf({ orderMerchandiseDTO, orderDealTotalPrice }: AssetOrder): string {
  const quantity = (orderMerchandiseDTO ?? []).reduce((sum, { businessQuantity }) => unit.math.add(sum, businessQuantity), 0);
  return `共${unit.currency(quantity, { prefix: '', fixed: Number.isInteger(quantity) ? 0 : undefined })}件商品  总额：${totalMoney(orderDealTotalPrice)}`;
}

const search = (query: OrderQuery, name: string) => (): FormField[] => {
  const more = () => ({ ...query });
  const products = choices(
    vodidiOrder.queryMerchandiseInfoUseQueryLike,
    ({ productName, packageValueList }) => getProductShowName([productName, [packageValueList ?? []].flat().join(' ')]),
    'materialCode',
    more,
  );
  const suppliers = choices(vodidiOrder.getCustomerOrSupplier, 'companyName', 'companyId', more);
  return [periodField, choiceField('供应商', 'supplier', 'companyName', suppliers), choiceField(name, 'product', 'productName', products)];
};

interface OrdersInState {
  title: string;
  value: string;
  states: readonly OrderState[];
  /** The title of the order's number. */
  numberLabel: '申请单号' | '采购单号';
  operations?: readonly Operation<AssetOrder>[];
}

export const stateQuery = ([first, ...others]: readonly OrderState[]) =>
  others.length ? { orderStatusArray: [first!, ...others] } : { orderStatus: first };

/** The orders for one kind of fixed assets that are in certain states. */
export function assetOrdersIn(
  { category: orderCategory, approvalType, name }: AssetPurchase,
  { title, value, states, numberLabel, operations }: OrdersInState,
  own: Partial<Tab<AssetOrder>> = {},
) {
  const ordered = { orderType: 'Purchase', orderCategory } as const satisfies { orderCategory: AssetOrderCategory; orderType: string };
  const query = { ...ordered, ...stateQuery(states) };
  return tab<AssetOrder>({
    title,
    value,
    holds: states,
    list: call(vodidiOrder.getOrderInfoByParam, query),
    complete: withMakers,
    search: search(query, name),
    searchNames: { date: ['startTime', 'endTime'], supplier: 'supplierEnterpriseId', product: 'merchandiseCode' },
    // A notice or a task may be older than the order's present state.
    detail: ({ orderNo, dispatchNo, ...named }) =>
      firstOf(
        call(vodidiOrder.getOrderInfoByParamFork, {
          ...ordered,
          ...(named.tabValue && !isOnlyNamed(named) && states.length === 1 && { orderStatus: states[0] }),
          orderNo: orderNo ?? dispatchNo,
        }),
      ),
    approvals: ({ orderNo }) => ({ billNo: orderNo, approvalType }),
    owner: makerOf,
    headFacts: ({ orderNo, supplierName }) => [
      [numberLabel, orderNo],
      ['供应商名称', supplierName],
    ],
    lines: ({ orderMerchandiseDTO }) => (orderMerchandiseDTO ?? []).map(orderedLine),
    sum: totalOf,
    operations,
    ...own,
    onDetail: { facts: (order, page) => businessFacts(order, page), ...own.onDetail },
  });
}
