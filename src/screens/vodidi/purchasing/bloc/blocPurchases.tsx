import type { WrittenDate } from '@/core/unit/dates';
import React from 'react';
import type { BlocLine, BlocPurchase, BlocState, Distribution } from '@/api/records/purchasing/blocPurchases';
import { call, pagedAs } from '@/api/endpoint';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { ProductLine } from '@/components/card/KtProductItem';
import { periodField } from '@/components/form/periodField';
import { getDistinctProductName, getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { type Amount, isKnown, knownCurrency } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import { DocumentBody } from '@/documents/DocumentBody';
import { type BodyProps, tab } from '@/documents/kind';
import { adding, editing } from '@/documents/usual';
import { getPayTerm } from '@/vocabulary/orders';
import { AccessoryPreview } from '@/components/viewer/AccessoryPreview';
import { BlocDialog } from './BlocDialog';
import { checkLines } from './blocLines';

const add = adding({
  needed: 'never',
  ask: () => dialog(BlocDialog, {}),
  send: (detailDTOList, { pageId: moduleId }) => {
    checkLines(detailDTOList);
    return call(vodidiOrder.addOrderBlocPurchase, { moduleId, detailDTOList });
  },
});

const edit = editing({
  needed: 'never',
  stays: false,
  ask: (purchase: BlocPurchase) => dialog(BlocDialog, { purchase }),
  send: ({ applyNo = '' }, detailDTOList, { pageId: moduleId }) => {
    checkLines(detailDTOList);
    return call(vodidiOrder.updateOrderBlocPurchase, { moduleId, detailDTOList, applyNo });
  },
});

const toLine = (line: BlocLine): ProductLine => ({
  productName: getDistinctProductName(line),
  picture: unit.getUploadUrl(line.pic1),
  quantity: `${isKnown(line.planPurchaseQuantity) ? Number(line.planPurchaseQuantity) : '--'}${getUnitName(line)}`,
});

const total = (count: number): string => `共有${count}条下单信息`;
const search = () => [periodField];
const dateOf = (date?: WrittenDate): string | undefined => (date ? unit.formatDate(date, 'YYYY-MM-DD HH:mm') : undefined);

const inState = (title: string, state: BlocState) =>
  tab({
    title,
    value: state,
    list: call(vodidiOrder.pageQueryBlocPurchaseInfo, { blocPurchaseStatus: state }),
    detail: ({ applyNo, dispatchNo }) => call(vodidiOrder.queryBlocPurchaseInfoByApplyNo, { applyNo: applyNo ?? dispatchNo ?? '' }),
    search,
    total,
    owner: ({ applicantName, applicantNo, modifyDate }) => ({
      company: { name: unit.getFormatShowName([applicantName || '--', applicantNo]), date: dateOf(modifyDate) },
    }),
    caption: ({ applyNo }) => ({ left: `申请单号：${applyNo ?? ''}` }),
    lines: ({ detailDTOList }) => (detailDTOList ?? []).map(toLine),
    approvals: ({ applyNo }) => ({ billNo: applyNo, approvalType: 'ORDER_BLOC_PURCHASE_APPROVAL' }),
    showsRow: true,
  });

const auditStates: Record<string, string> = { Already_Ratify: 'ALREADY_RATIFY', Already_Fail: 'ALREADY_FAIL' };

/** A distribution with the course of its approval. */
function DistributionBody(props: BodyProps<Distribution>): React.ReactNode {
  const steps = (props.doc.approvalDTOList ?? []).map(({ realStaffName, approvalStatus = '', approvalDate }) => ({
    staffName: realStaffName,
    auditTime: approvalDate,
    auditState: auditStates[approvalStatus] ?? 'WAIT_AUDIT',
  }));
  return <DocumentBody {...props} steps={steps} />;
}

const money = (amount: Amount): string | undefined => knownCurrency(amount, { fixed: 2 });

const distributed = call(vodidiOrder.findDistributeFinish, { status: 'EFFECTIVE', sysId: 1 });

const purchased = tab({
  title: '已采购',
  value: 'Purchased',
  // The server has two names for the period, and gets both.
  list: {
    ...distributed,
    method: pagedAs(distributed.method, (asked) => distributed.method({ startTime: asked.startDate, endTime: asked.endDate, ...asked })),
  },
  paging: { pageSize: 10 },
  detail: ({ id }) => call(vodidiOrder.findDistributeFinishDetail, { id: id ?? '' }),
  search,
  total,
  searchNames: { date: ['startDate', 'endDate'] },
  owner: ({ suppierName, modifyDate }) => ({ company: { name: suppierName || '--', date: dateOf(modifyDate) } }),
  lines: ({ detailDTOList }) => (detailDTOList ?? []).map(toLine),
  facts: ({ payCategory, totalMoney }) => [
    ['付款条件', getPayTerm(payCategory)],
    ['金额', money(totalMoney)],
  ],
  onDetail: {
    facts: ({ payCategory, comments, appendix, totalMoney, totalTax }) => [
      ['付款条件', getPayTerm(payCategory)],
      ['备注', comments],
      { label: '附件', ...(appendix ? { render: () => <AccessoryPreview files={[appendix]} /> } : { value: '-' }) },
      ['金额', money(totalMoney)],
      ['含进项税额', money(totalTax)],
    ],
  },
  Body: DistributionBody,
  showsRow: true,
});

/** Goods that the group buys for all of its companies. */
export const blocPurchases = approvedKind({
  title: '集中采购',
  paging: { pageSize: 10 },
  tabs: [inState('待审批', 'Wait_Approval'), inState('已审批', 'Approved'), purchased, inState('已失效', 'Already_Fail')],
  stateName: 'blocPurchaseStatus',
  states: { waiting: 'Wait_Approval', passed: 'Approved', failed: 'Already_Fail' },
  steps: { all: { needed: 'never' } },
  add,
  cancel: ({ applyNo = '', blocPurchaseStatus = 'Wait_Approval' }) =>
    call(vodidiOrder.cancelOrderBlocPurchase, { applyNo, blocPurchaseStatus }),
  approve: ({ applyNo = '' }, { result, remark }, { pageId: moduleId }) =>
    call(vodidiOrder.approvalOrderBlocPurchase, {
      applyNoList: [applyNo],
      moduleId,
      approvalResult: result === 'Already_Ratify',
      approvalRemark: remark,
    }),
  remove: ({ applyNo = '' }) => call(vodidiOrder.deleteOrderBlocPurchase, { applyNoList: [applyNo] }),
  operations: ({ cancel, approve }) => ({ Wait_Approval: [cancel, edit, approve], Approved: [cancel && { ...cancel, type: undefined }] }),
});
