import { isYes } from '@/core/flags';
import React from 'react';
import { call, prepared } from '@/api/endpoint';
import { groupGm } from '@/api/groupGm';
import type { GroupState } from '@/api/records/group/approvalRequests';
import type { ManagerSale, SaleEntry } from '@/api/records/group/managerSales';
import { vodidiSale } from '@/api/vodidiSale';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { type Amount, knownCurrency } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import { type Fact, tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { customerOwner } from '@/documents/owners';
import { changedBy } from '@/documents/run';
import { adding, editing } from '@/documents/usual';
import { getPayTerm } from '@/vocabulary/orders';
import type { Partner } from '@/orders/goods/orderRecords';
import { PaymentTerm } from '@/orders/OrderCells';
import { PaymentTermsDialog } from '@/orders/terms/PaymentTermsDialog';
import { groupStates, memberSearch, memberSearchNames, numberName } from '../kit/groupLists';
import { checkInstalments } from '../kit/instalments';
import { SaleDialog } from './SaleDialog';
import { linesOf, payInfoOf, productLine, totalOf } from './saleLines';

const ifOwn = { allows: ({ operateFlag }: ManagerSale) => isYes(operateFlag) };

/**
 * The customer of a sale, with the relation to the company. Without the relation, the sale would be priced and saved as for a stranger.
 * If the customer isn't found any more, the sale's own data are used.
 */
async function customerOf({ customerId, customerName, relationId }: ManagerSale, page: Page): Promise<Partner> {
  const found = await page.read(call(vodidiSale.getCompanyInfoAll, { condition: customerName ?? '' }));
  const current = found?.itemList?.find(({ companyId }) => isSame(companyId, customerId));
  return { relationId, ...current, label: customerName || '-', value: customerId ?? '' };
}

const add = adding({
  needed: 'never',
  ask: ({ permissions }) => dialog(SaleDialog, { rel: permissions.perSearchRel }),
  send: (entry: SaleEntry) => call(groupGm.addManagerSale, entry),
});

const edit = editing({
  needed: 'never',
  ...ifOwn,
  ask: async (sale: ManagerSale, page) =>
    dialog(SaleDialog, { sale, customer: await customerOf(sale, page), rel: page.permissions.perSearchRel }),
  send: ({ id }, entry) => call(groupGm.updateManagerSale, { ...entry, id }),
});

/** The terms of a sale, under the names that orders use. */
const termsIn = (sale: ManagerSale) => ({
  payTerm: sale.payCategory,
  maxPayDayAfterReceipt: sale.maxPayDayAfterReceipt,
  paymentTerms: sale,
  orderDealTotalPrice: totalOf(sale),
  createDate: unit.formatDate(sale.createDate),
});

const defineTerms = editing({
  needed: 'never',
  ...ifOwn,
  isFor: ({ status }: ManagerSale) => status === 'PENDING_APPROVAL',
  ask: (sale) => dialog(PaymentTermsDialog, { order: termsIn(sale), maxPayCount: 3, payCount: 2 }),
  send: (sale, terms) => call(groupGm.updatePayInfo, payInfoOf(sale, terms)),
});

const money = (amount: Amount): string | undefined => knownCurrency(amount, { format: true });

/** The payment terms. A press changes them while the sale is open, and otherwise shows the dates. */
function termsFact(sale: ManagerSale, page: Page): Fact {
  const change = changedBy(defineTerms, sale, page);
  const isUndefined = sale.payCategory === 'Installment' && !sale.firstPayTime;
  if (!change && !isUndefined) return { label: '付款条件', render: () => <PaymentTerm order={termsIn(sale)} money={money} /> };
  return { label: '付款条件', value: isUndefined ? '分期付款（待定义）' : getPayTerm(sale.payCategory), ...change };
}

const inState = ([title, status]: readonly [string, GroupState]) =>
  tab<ManagerSale>({
    title,
    value: status,
    list: call(groupGm.selectManagerSale, { status }),
    search: memberSearch,
    searchNames: memberSearchNames,
    detail: ({ id }) => call(groupGm.selectManagerSaleById, { id }),
    owner: ({ childrenCompanyName, createDate }) => customerOwner(childrenCompanyName, createDate),
    caption: ({ billNo, payCategory }) => ({ left: `${numberName(status)}：${billNo ?? ''}`, right: getPayTerm(payCategory) }),
    lines: (sale) => linesOf(sale).map(productLine),
    sum: (sale) => `总额：${unit.currency(totalOf(sale), { format: true })}`,
    facts: ({ customerName }) => [['客户名称', customerName]],
    onDetail: {
      facts: (sale, page) => [
        ['客户名称', sale.customerName],
        termsFact(sale, page),
        ...(sale.approvalRemark ? [['审批意见', sale.approvalRemark] satisfies Fact] : []),
      ],
    },
  });

/** Sales by the head office on behalf of the group's companies. */
export const managerSales = approvedKind({
  title: '集团销售',
  detailTitle: '集团销售详情',
  tabs: groupStates.map(inState),
  stateName: 'status',
  states: { waiting: 'PENDING_APPROVAL', passed: 'EFFECTIVE', failed: 'INVALID' },
  steps: { all: { needed: 'never' }, cancel: ifOwn },
  add,
  cancel: ({ id }) => call(groupGm.cancelManagerSale, { id }),
  approve: (sale, { result, remark: approvalRemark }, page) => {
    const isAgreed = result === 'Already_Ratify';
    const { id, payCategory } = sale;
    const decision = call(groupGm.approvalManagerSale, { id, approvalFeedbackStatus: isAgreed ? 'AGREE' : 'DISAGREE', approvalRemark });
    if (!isAgreed || payCategory !== 'Installment') return decision;
    return prepared(async () => {
      // The author may have defined the instalments after the approver has opened the sale, so the sale is read again.
      checkInstalments((await page.read(call(groupGm.selectManagerSaleById, { id }))) ?? sale);
      return decision;
    });
  },
  remove: ({ id }) => call(groupGm.deleteManagerSale, { id }),
  operations: ({ cancel, approve }) => ({ PENDING_APPROVAL: [cancel, edit, approve] }),
});
