/*
 * Defines land purchases as an approved document: its tabs, facts, dialogs and requests, plus the
 * two operations that follow approval, paying fees and certifying area. The forms here just
 * collect text; the functions in landFees.ts check it, throw on a fault and build the request
 * body. Which fees are open is worked out from the record each time, and both the payment form and
 * its request rely on getting the same fees in the same order. Both operations run through
 * `unlessOpen`, which turns one particular answer into an error.
 */
import type { Land, LandAnswer } from '@/api/records/administration/land';
import { type Call, call } from '@/api/endpoint';
import { vodidiControl } from '@/api/vodidiControl';
import type { FormField, FormValues } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import { yuan } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { dialog, form } from '@/documents/ask';
import type { Fact } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { withUnitName } from '@/vocabulary/quantities';
import { adminRules } from '../kit/adminRules';
import { ownedTabs } from '../kit/ownedTabs';
import { certificateBody, type CertificateForm, feeRow, landBody, leftOf, nameOf, openFees, paymentBody } from './landFees';
import { LandDialog } from './LandDialog';

/**
 * Detail, update, cancel and delete requests carry the id in this form, while submitting and
 * approving take it in a list called `ids`.
 */
const idOf = ({ landId }: Land) => ({ landId });

/** Throws if a payment is still open. The server answers that as if the operation had succeeded. */
const unlessOpen = (step: '申请付款' | '办证', { method, body }: Call<LandAnswer>): Call<void> => ({
  // Just the exact answer `flag_false` counts as a refusal. Any other answer is dropped, and an
  // error from the request itself passes through unchanged.
  method: async (asked) => {
    if ((await method(asked)) === 'flag_false') throw `有未完成的付款单，无法${step}!`;
  },
  body,
});

const pay = operation({
  point: '修改',
  title: '申请付款',
  // Without an open fee the form would have no amount rows, and `paymentBody` would refuse
  // whatever is entered.
  allows: (land: Land) => openFees(land).length > 0,
  ask: (land: Land) => {
    // Rows are named by their place among the open fees, not by a fee id. `paymentBody` filters
    // the same land again and reads the amounts by place, so both must use `openFees`. If three
    // fees have 500, 0 and 200 left, the rows are `name0` and `name1`, and `name1` belongs to the
    // third fee.
    const rows: FormField<FormValues>[] = openFees(land).map((fee, place) => ({
      type: 'input',
      title: nameOf(fee),
      name: feeRow(place),
      number: 'byScreen',
      attr: { suffix: '元', maxLen: 11, placeholder: `剩余金额${leftOf(fee)}元` },
    }));
    // `landBody` sends an empty name, so the land gets its name here, with a payment.
    const name: FormField<FormValues> = {
      type: 'input',
      title: '土地名称',
      name: 'landName',
      required: true,
      attr: { maxLen: 11, placeholder: '请填写' },
    };
    return form<FormValues>('申请付款', [name, ...rows], { landName: land.landName ?? '' });
  },
  send: (land, values) => unlessOpen('申请付款', call(vodidiControl.landBuy, paymentBody(land, values))),
});

/**
 * `certificateBody` sends these under other names: `landNumber` as `assetsCode`, `area` as
 * `useAcreage` and `revocationPeriod` as `landTerm`.
 */
const certificateRows: FormField<CertificateForm>[] = [
  { type: 'input', title: '资产编号', name: 'landNumber', required: true },
  {
    type: 'input',
    title: '办证面积',
    name: 'area',
    required: true,
    number: { from0: true, length: 11, fault: '办证面积为0以上11位以下的整数' },
    attr: { suffix: '平方米' },
  },
  {
    type: 'input',
    title: '摊销期限',
    name: 'revocationPeriod',
    required: true,
    number: { from0: true, length: 11, fault: '摊销期限为0以上11位以下的整数' },
    attr: { suffix: '月' },
  },
];

const certify = operation({
  point: '修改',
  title: '办证',
  // The area starts as the whole uncertified rest, which is also the most that `certificateBody`
  // accepts. With 300 left, 300 or 100 passes and 301 throws.
  ask: ({ residualAcreage }: Land) => form<CertificateForm>('办证', certificateRows, { area: residualAcreage }),
  send: (land, values) => unlessOpen('办证', call(vodidiControl.landCertificate, certificateBody(land, values))),
});

/**
 * The amount applied for and the uncertified area appear for approved or certified land. The fees
 * are listed in the detail view alone, each with amount, standard and payee on lines of their own;
 * `filter(Boolean)` keeps a missing part from leaving a blank line.
 */
function facts(land: Land, state: string, { isDetail }: { isDetail: boolean }): Fact[] {
  const { billNo, landName, acreage, landSaleFees, modal, moneySum, moneyPay, residualAcreage, assetsCode, landTerm } = land;
  const isApproved = state === 'Already_Audit' || state === 'Certificate';
  return [
    ['申请单号', billNo],
    ...(landName ? [['土地名称', landName] satisfies Fact] : []),
    ['面积', withUnitName(acreage, '平方米')],
    ['土地出让金', yuan(landSaleFees)],
    ['税费合计', yuan(moneySum)],
    ...(isApproved
      ? [['已申请付款', yuan(moneyPay)] satisfies Fact, ['未办证面积', withUnitName(residualAcreage, '平方米')] satisfies Fact]
      : []),
    ...(assetsCode ? [['资产编号', assetsCode] satisfies Fact, ['摊销期限', withUnitName(landTerm, '个月')] satisfies Fact] : []),
    ...(isDetail
      ? (modal ?? []).map((fee): Fact => [nameOf(fee), [yuan(fee.money), fee.receiptStandard, fee.businessName].filter(Boolean).join('\n')])
      : []),
  ];
}

/** Land that the company buys. Its fees are applied for one by one, then it is certified. */
export const land = approvedKind({
  ...adminRules,
  title: '土地购置',
  detailTitle: '详情',
  tabs: ownedTabs<Land>({
    list: (status) => call(vodidiControl.landList, { status }),
    read: (named, billNo) => call(vodidiControl.landDetail, { ...idOf(named), billNo }),
    approvalType: 'LAND_PURCHASE',
    tabs: { 待提交: 'WAIT_SUBMIT', 待审批: 'Wait_Audit', 已审批: 'Already_Audit', 已办证: 'Certificate', 已失效: 'Invalid' },
    search: () => () => [{ type: 'input', title: '土地名称', name: 'landName' }, periodField],
    facts,
  }),
  stateName: 'status',
  states: { waiting: 'Wait_Audit', passed: 'Already_Audit', failed: 'Invalid' },
  add: adding({
    needed: 'never',
    ask: () => dialog(LandDialog, {}),
    // `landBody` calculates the amounts again from the final area and price, so a fee entered
    // before the price changed is still sent correctly. For 200 square metres at 1000000, a
    // `Custom` fee of 3 becomes 30000.00 and a `System` fee of 2.5 becomes 500.00.
    send: ({ head, lines }, { pageId }) => call(vodidiControl.landAddVersionOne, landBody(head, lines, pageId)),
  }),
  edit: editing({
    ask: (entered: Land) => dialog(LandDialog, { land: entered }),
    // The body is built as for new land; the added `landId` ties it to the existing record.
    send: (entered, { head, lines }, { pageId }) => call(vodidiControl.landUpdate, { ...landBody(head, lines, pageId), ...idOf(entered) }),
  }),
  submit: ({ landId }, { pageId }) => call(vodidiControl.landSubmit, { ids: [landId], moduleId: pageId }),
  cancel: (entered) => call(vodidiControl.landCancel, idOf(entered)),
  approve: ({ landId }, { next, remark }) => call(vodidiControl.landAuditBatch, { flag: next, ids: [landId], approvalRemark: remark }),
  remove: (entered) => call(vodidiControl.landDel, idOf(entered)),
  // The spread makes a copy of `pay` with a condition of its own, so the operation listed for
  // approved land stays as it is.
  operations: ({ cancel }) => ({
    Already_Audit: [cancel, pay, certify],
    // Land may be certified before all of its fees were applied for.
    Certificate: [{ ...pay, isFor: (certified) => openFees(certified).length > 0 }],
  }),
});
