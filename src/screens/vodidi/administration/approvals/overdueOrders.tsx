import React from 'react';
import { accountHelpers } from '@/api/accountHelpers';
import { call } from '@/api/endpoint';
import type { OverdueOrder, OverdueState } from '@/api/records/administration/approvals';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import { unitPriceDecimal } from '@/components/page/companySettings';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { isKnown } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { type Fact, tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { partnerOwner } from '@/documents/owners';
import { getisPayed } from '@/vocabulary/orders';
import { AccessoryPreview } from '@/components/viewer/AccessoryPreview';
import { managersCell } from '@/orders/managers';
import { OrderCard } from '@/orders/OrderCard';
import { PaymentTerm } from '@/orders/OrderCells';
import { goodsOf, productLine, withState } from '@/orders/orderGoods';
import { moneyOn, withSecrecy, yuanOn } from '@/orders/secrecy';
import { withUnitName } from '@/vocabulary/quantities';
import { adminRules } from '../kit/adminRules';
import { quantityText } from '../purchases/purchaseLines';

const isReleased = ({ overdueStatus }: OverdueOrder): boolean => overdueStatus === 'ACCEPT_ORDER_STATUS';

/** A warning with the customer's overdue debt. Some orders are still held back although it has been paid since. */
export const warningFact = ({ timeoutAccount }: Pick<OverdueOrder, 'timeoutAccount'>, show = (money: string): string => money): Fact[] =>
  isKnown(timeoutAccount) ? [{ label: '应收预警', value: `该客户有超期账款${show(String(timeoutAccount))}元`, color: role.danger }] : [];

/** The number of pieces, and their price after all discounts. */
export function orderSum(order: OverdueOrder, page: Page): string {
  const quantity = unit.math.add(...(order.orderMerchandiseDTO ?? []).map(({ businessQuantity }) => businessQuantity));
  const { discountTotalPrice: price } = order;
  const total = isKnown(price) ? moneyOn(page)(unit.currency(price, { format: true })) : '--';
  return `${getisPayed(order.isPayed)}  ${quantityText(quantity)}  总额：${total}`;
}

export function businessFacts(order: OverdueOrder, page: Page): Fact[] {
  const { orderNo, businessTotalVolume, orderRemarks, orderAccessory, orderAccessoryName, tax, contractEditDTO } = order;
  const money = yuanOn(page);
  const contract = unit.getFormatShowName([contractEditDTO?.contractName, contractEditDTO?.contractNo]);
  return [
    ...(isReleased(order) ? [] : [{ label: '订单号', value: orderNo, type: 'orderName' }]),
    ['总量', withUnitName(businessTotalVolume, 'm³')],
    { label: '付款条件', render: () => <PaymentTerm order={order} money={money} /> },
    ...warningFact(order, moneyOn(page)),
    ['备注', orderRemarks || '--'],
    orderAccessory
      ? { label: '附件', render: () => <AccessoryPreview files={[orderAccessory]} name={orderAccessoryName} /> }
      : ['附件', '--'],
    ['销项税额', money(tax)],
    ['合同', contract || '无'],
  ];
}

const search: FormField[] = [
  { type: 'input', title: '订单号', name: 'orderNo' },
  { type: 'input', title: '客户名称', name: 'customerName' },
  periodField,
];

const inState = (title: string, overdueStatus: OverdueState) =>
  tab<OverdueOrder>({
    title,
    value: overdueStatus,
    search: () => search,
    list: call(vodidiOrder.getOverdueOrderForPage, { overdueStatus }),
    Card: OrderCard,
    detail: ({ orderNo, dispatchNo }) => call(vodidiOrder.queryDetail, { businessNo: orderNo ?? dispatchNo }),
    approvals: ({ orderNo }) => ({ billNo: orderNo, approvalType: 'OVERDUE_ORDER_APPROVAL' }),
    lines: (order, page) => goodsOf(order).map((line) => productLine(line, page)),
    sum: orderSum,
    facts: (order, page) => [['订单号', order.orderNo], ['客户名称', order.customerName], ...warningFact(order, moneyOn(page))],
    onDetail: {
      complete: (orders) => accountHelpers.company.getCompanyListByIds(orders, 'purchaseEnterpriseId'),
      owner: (order) => partnerOwner(order.companyInfo?.companyName ?? order.customerName, order),
      caption: (order) => ({ left: `订单号：${order.orderNo ?? ''}`, right: managersCell(order) }),
      lines: (order, page) => goodsOf(order).map((line) => (isReleased(order) ? withState(productLine) : productLine)(line, page)),
      facts: businessFacts,
    },
  });

/** Sales that are held back because their customers have overdue debts. Approved ones are listed with all other sales. */
export const overdueOrders = withSecrecy(
  approvedKind({
    title: '超期账款订单审批',
    detailTitle: '详情',
    tabs: [
      inState('待审批', 'PENDING_REVIEW_ORDER_STATUS'),
      inState('已批准', 'ACCEPT_ORDER_STATUS'),
      inState('已失效', 'INVALID_ORDER_STATUS'),
    ],
    prepare: (page) => unitPriceDecimal(page.permissions.perSearchRel),
    stateName: 'overdueStatus',
    states: { waiting: 'PENDING_REVIEW_ORDER_STATUS', passed: 'ACCEPT_ORDER_STATUS', failed: 'INVALID_ORDER_STATUS' },
    // Orders cannot be sent back, since nobody could correct them here.
    steps: adminRules.steps,
    approve: ({ orderNo, payTerm }, { result, remark }, { pageId }) =>
      call(vodidiOrder.overdueApprovalOrder, {
        approvalEnum: result,
        approvalRemark: remark,
        pageId,
        payTerms: payTerm,
        orderDTOList: [{ orderNo }],
      }),
  }),
);
