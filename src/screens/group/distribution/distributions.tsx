import { isYes } from '@/core/flags';
import React from 'react';
import { accountHelpers } from '@/api/accountHelpers';
import { call, type Endpoint, type PageOf } from '@/api/endpoint';
import { groupGm } from '@/api/groupGm';
import type { CompanyInfo } from '@/api/records/account/companyRecord';
import type { DistributionState, GroupDistribution, MemberCompany, PlanLine, PurchasePlan } from '@/api/records/group/distributions';
import type { ProductLine } from '@/components/card/KtProductItem';
import { choices, select } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import type { SearchNames } from '@/components/list/searchParams';
import { getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { type Amount, knownCurrency, yuan } from '@/core/unit/money';
import { approvedKind, bySwitch } from '@/documents/approvedKind';
import { approval } from '@/documents/ask';
import { type Fact, type Kind, tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { partnerOwner } from '@/documents/owners';
import { changedBy } from '@/documents/run';
import { getPayTerm } from '@/vocabulary/orders';
import { AccessoryPreview } from '@/components/viewer/AccessoryPreview';
import { PaymentTerm } from '@/orders/OrderCells';
import { totalOf } from '../kit/groupLists';
import {
  change,
  changeAttachment,
  changeRemarks,
  defineTerms,
  distribute,
  distributeChosen,
  linesOf,
  oncePayable,
  submitChosen,
  submitQuestion,
  submitting,
} from './distributionOperations';

const searchNames: SearchNames = {
  customer: ['childrenCompanyName', 'childrenCompanyId'],
  product: ['productSelectName', 'productId'],
  date: ['startDate', 'endDate'],
};

type Lookup<Row> = Endpoint<any, PageOf<Row>>;

/** The search by company, product and period. `asked` holds the conditions that all requests of the list share. */
const searchIn =
  (companies: Lookup<MemberCompany>, products: Lookup<Pick<PlanLine, 'productId' | 'productName'>>, asked: object = {}) =>
  () => {
    const more = () => asked;
    return [
      select('成员单位名称', 'customer', 'childrenCompanyName', choices(companies, 'childrenCompanyName', 'childrenCompanyId', more)),
      select('货品信息', 'product', 'productSelectName', choices(products, 'productName', 'productId', more)),
      periodField,
    ];
  };

const withCompanies = <Row extends PurchasePlan>(rows: Row[]) => accountHelpers.getCompanyListByIds(rows, 'childrenCompanyId');

/** The total of all found records. */
interface Sum {
  totalPrice?: Amount;
}

const shared = {
  searchNames,
  complete: withCompanies,
  owner: ({ childrenCompanyName, ...record }: PurchasePlan & { companyInfo?: CompanyInfo }) =>
    partnerOwner(record.companyInfo?.companyName || childrenCompanyName || '-', record),
  /** The total amount is left out if it is unknown. Only an empty list has a total of 0. */
  total: (count: number, { totalPrice }: Sum) => {
    const money = knownCurrency(totalPrice ?? (count ? undefined : 0), { format: true });
    return money ? `共${count}条，总金额${money}` : `共${count}条`;
  },
};

const toLine = (line: PlanLine): ProductLine => ({
  className: line.productName || line.goodsName || line.className,
  picture: unit.getUploadUrl(line.productImg),
  quantity: `${Number(line.planQuantity) || 0}${getUnitName(line)}`,
});

const bought = (line: PlanLine): ProductLine => {
  const { productTax: tax, packageValueList } = line;
  const taxRate = (tax && typeof tax === 'object' ? tax.rate : tax) ?? '';
  return { ...toLine(line), price: line.unitPrice ?? '-', taxRate, packageValueList };
};

const distributedOf = ({ distributionQuantity, ...line }: PlanLine) => ({
  expandList: [{ label: '已分配采购量', value: `${Number(distributionQuantity) || 0}${getUnitName(line)}` }],
});

/** The total quantity of all lines. It has no unit if the lines have different ones. */
const quantityText = (record: PurchasePlan): string => {
  const lines = linesOf(record);
  const [unitName, ...others] = new Set(lines.map(getUnitName));
  return `${unit.math.add(0, ...lines.map(({ planQuantity }) => planQuantity))}${others.length ? '' : unitName}`;
};

/** Goods that companies of the group want, and that are not completely distributed to suppliers yet. */
const plans = tab<PurchasePlan, Sum>({
  ...shared,
  title: '待分配',
  value: 'TO_BE_ALLOCATED',
  list: call(groupGm.findDistribute, {}),
  detail: ({ id }) => call(groupGm.findDistributeById, { id }),
  search: searchIn(groupGm.findDistributeCompany, groupGm.findDistributeProduct),
  figure: async (page, asked) => (await page.read(call(groupGm.findDistributeDataSum, asked))) ?? {},
  caption: ({ billNo, payCategory }) => ({ left: `申请单号：${billNo ?? ''}`, right: getPayTerm(payCategory) }),
  lines: (plan) => linesOf(plan).map((line) => ({ ...toLine(line), ...distributedOf(line) })),
  sum: (plan) => (linesOf(plan).length ? `总数量：${quantityText(plan)}` : undefined),
  operations: [distribute],
  picksLines: (plan) => linesOf(plan).map((_line, _place, { length }) => length === 1),
  batch: { title: '分配', ofLines: true, operation: distributeChosen },
});

/** The payment terms. A press changes them while the distribution is open, and otherwise shows the dates. */
function termsFact(distribution: GroupDistribution, isOpen: boolean, page: Page): Fact {
  const { payCategory, firstPayTime, firstPayMoney } = distribution;
  const hasDates = payCategory === 'CashOnDelivery' || payCategory === 'Installment';
  const edit = isOpen && hasDates ? changedBy(defineTerms, distribution, page) : undefined;
  const isMissing = payCategory === 'Installment' && !(firstPayTime && Number(firstPayMoney));
  if (edit) return { label: '付款条件', value: isMissing ? '定义' : getPayTerm(payCategory), ...edit };
  const order = { payTerm: payCategory ?? '', maxPayDayAfterReceipt: distribution.maxPayDayAfterReceipt, paymentTerms: distribution };
  return { label: '付款条件', render: () => <PaymentTerm order={order} money={(amount) => knownCurrency(amount, { fixed: 2 })} /> };
}

/** The remarks and the attachment, which can be changed while the distribution waits for its approval. */
function noteFacts(distribution: GroupDistribution, isOpen: boolean, page: Page): Fact[] {
  const { comments, appendix } = distribution;
  const editRemarks = isOpen ? changedBy(changeRemarks, distribution, page) : undefined;
  const editAttachment = isOpen ? changedBy(changeAttachment, distribution, page) : undefined;
  return [
    { label: '备注', value: comments || (editRemarks ? '添加' : '--'), ...editRemarks },
    {
      label: '附件',
      value: editAttachment ? '添加' : '--',
      ...(appendix && { render: () => <AccessoryPreview files={[appendix]} /> }),
      ...editAttachment,
    },
  ];
}

const inState = (title: string, status: DistributionState) => {
  const isBought = status === 'EFFECTIVE';
  const hasSupplier = status === 'PENDING_SUBMIT' || status === 'PENDING_APPROVAL';
  return tab<GroupDistribution, Sum>({
    ...shared,
    title,
    value: status,
    list: call(groupGm.findDistributeFinish, { status }),
    detail: ({ id }) => call(groupGm.findDistributeFinishById, { id }),
    search: searchIn(groupGm.findDistributeFinishCompany, groupGm.findDistributeFinishProduct, { status }),
    figure: async (page, asked) => (await page.read(call(groupGm.findDistributeFinishDataSum, { ...asked, status }))) ?? {},
    caption: ({ billNo, orderNo, payCategory }) => ({
      left: isBought ? `采购单号：${orderNo ?? ''}` : `申请单号：${billNo ?? ''}`,
      right: getPayTerm(payCategory),
    }),
    lines: (distribution) =>
      linesOf(distribution).map((line) => ({
        ...bought(line),
        ...(status === 'INVALID' && distributedOf(line)),
        ...(hasSupplier && { expandList: [{ label: '供应商名称', value: distribution.suppierName || '-' }] }),
      })),
    sum: (distribution) => {
      const goods = linesOf(distribution).map(({ unitPrice: price, planQuantity: quantity }) => ({ price, quantity }));
      return goods.length ? `总数量 ${quantityText(distribution)}  总额：${totalOf(goods)}` : undefined;
    },
    onDetail: {
      facts: (distribution, page) => {
        if (status === 'INVALID') return [];
        const isOpen = status === 'PENDING_APPROVAL';
        return [
          termsFact(distribution, status === 'PENDING_SUBMIT', page),
          ...(isOpen || isBought ? noteFacts(distribution, isOpen, page) : []),
          ['金额', yuan(distribution.totalMoney)],
          ['含进项税额', yuan(distribution.totalTax)],
        ];
      },
    },
    ...(status === 'PENDING_SUBMIT' && { batch: { title: '提交', ofLines: true, operation: submitChosen } }),
  });
};

const tabs = {
  plans,
  entered: inState('待提交', 'PENDING_SUBMIT'),
  waiting: inState('待审批', 'PENDING_APPROVAL'),
  bought: inState('已采购', 'EFFECTIVE'),
  ended: inState('已失效', 'INVALID'),
};

const allows = ({ operateFlag }: GroupDistribution): boolean => isYes(operateFlag);

/** Purchases by the head office for the companies of its group. Several lists share the same details. */
const distributionsIn = (title: string, ...shown: (typeof plans)[]): Kind<GroupDistribution> =>
  approvedKind({
    title,
    detailTitle: '采购分配详情',
    tabs: shown,
    detailRoute: 'GroupCentralizedDistributeDetail',
    paging: { pageSize: 20 },
    stateName: 'status',
    states: { waiting: 'PENDING_APPROVAL', passed: 'EFFECTIVE', failed: 'INVALID', entered: ['PENDING_SUBMIT'] },
    steps: {
      all: { needed: 'never' },
      submit: { ...bySwitch.submit, allows, ask: submitQuestion },
      cancel: { ...bySwitch.cancel, allows },
      approve: {
        ...bySwitch.approve,
        allows: ({ approvalOperateFlag }: GroupDistribution) => isYes(approvalOperateFlag),
        ask: () => approval({ hasRemark: false }),
      },
    },
    edit: change,
    submit: (distribution, page) => submitting([distribution], page),
    cancel: ({ id }) => call(groupGm.purchasedistributionplanCancel, { id }),
    approve: (distribution, { result }, page) => {
      const isAgreed = result === 'Already_Ratify';
      const verdict = call(groupGm.purchasedistributionplanApproval, {
        approvalFeedbackStatus: isAgreed ? 'AGREE' : 'DISAGREE',
        ids: [distribution.id],
        moduleId: page.pageId,
      });
      return isAgreed ? oncePayable([distribution], page, verdict) : verdict;
    },
    remove: ({ id }) => call(groupGm.purchasedistributionplanDelete, { id }),
    operations: ({ cancel, approve }) => ({
      PENDING_APPROVAL: [cancel && { ...cancel, send: ({ id }) => call(groupGm.purchasedistributionplanCancelApproval, { id }) }, approve],
    }),
  });

export const distributions = distributionsIn('集中采购分配', ...Object.values(tabs));
export const toDistribute = distributionsIn('待分配', tabs.plans);
export const toApprove = distributionsIn('待审批', tabs.waiting);
export const purchased = distributionsIn('已采购', tabs.bought);
