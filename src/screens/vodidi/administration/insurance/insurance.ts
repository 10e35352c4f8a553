import { call } from '@/api/endpoint';
import type { Insurance, InsuranceState } from '@/api/records/administration/insurance';
import { vodidiControl } from '@/api/vodidiControl';
import { vodidiHuman } from '@/api/vodidiHuman';
import { departmentField } from '@/components/business/staffFields';
import { textOf } from '@/components/form/entries';
import type { DateRange, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { RenderTextTips } from '@/components/extras/RenderTextTips';
import { unit } from '@/core/unit';
import { yuan } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { dialog, form } from '@/documents/ask';
import { type Fact, firstOf, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { operation, type Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { adminRules, prolonging } from '../kit/adminRules';
import { payment } from '../kit/money';
import { insuranceOf, moneyRow, periodRow } from './insuranceEntry';
import { InsuranceDialog } from './InsuranceDialog';

const idOf = ({ insuranceManageId }: Insurance) => ({ insuranceManageId });

// Entering

const add = adding({
  needed: 'never',
  ask: () => dialog(InsuranceDialog, {}),
  send: ({ head, lines }, { pageId }) => call(vodidiControl.insuranceManagerAdd, insuranceOf(head, lines, pageId)),
});

const edit = editing({
  ask: (insurance: Insurance) => dialog(InsuranceDialog, { insurance }),
  send: (insurance, { head, lines }, { pageId }) =>
    call(vodidiControl.insuranceManagerUpdate, { ...insuranceOf(head, lines, pageId), ...idOf(insurance) }),
});

// Operations of approved insurances

const handle = operation({
  point: '修改',
  title: '办理保险',
  ask: () =>
    form<{ insuranceNumber: Choice }>('办理保险', [
      { type: 'input', title: '保险单号', name: 'insuranceNumber', required: true, attr: { maxLen: 50 } },
    ]),
  send: (insurance: Insurance, { insuranceNumber }) =>
    call(vodidiControl.insuranceManagerHandle, { ...idOf(insurance), contractNo: textOf(insuranceNumber) }),
});

/** Whether an insurance can be renewed. The server says so in a text, or in a code with a text beside it. */
export const canRenew = ({ optionState, optionStateName }: Insurance): boolean =>
  (/^[\u4e00-\u9fa5]+$/.test(optionState ?? '') ? optionState : optionStateName) !== '不可以续约';

const renew = operation({
  ...prolonging,
  title: '续保',
  allows: canRenew,
  ask: ({ insuranceEndTime }: Insurance) =>
    form<{ insuranceMoney?: Choice; insuranceTime?: DateRange }>('续保', [
      moneyRow('insuranceMoney'),
      { ...periodRow, attr: { minDate: insuranceEndTime } },
    ]),
  send: (insurance, { insuranceMoney, insuranceTime }) =>
    call(vodidiControl.insuranceManagerRenewal, {
      ...idOf(insurance),
      insuranceMoney: textOf(insuranceMoney) || undefined,
      insuranceStartTime: insuranceTime?.startTime,
      insuranceEndTime: insuranceTime?.endTime,
    }),
});

const claim = operation({
  point: '修改',
  title: '索赔',
  // Nobody can take it back.
  ask: () =>
    form<{ insuranceMoney?: Choice }>('索赔', [{ ...moneyRow('insuranceMoney', '索赔额'), required: true, number: payment('索赔额') }]),
  send: (insurance: Insurance, { insuranceMoney }) =>
    call(vodidiControl.insuranceManagerCompensate, { ...idOf(insurance), compensateMoneySum: textOf(insuranceMoney) || undefined }),
});

// What is shown

const numberLabels: Partial<Record<InsuranceState, string>> = {
  Already_Audit: '保险单号',
  Already_Insurance: '保险单号',
  Be_Overdue: '保险单号',
  Wait_Compensate: '索赔单号',
  Already_Compensate: '收款单号',
};

/** The first insured asset. On details, a press shows all. */
function assetFact({ assetsList }: Insurance, isDetail: boolean): Fact {
  const assets = (assetsList ?? []).map(({ assetsInfo, assetsCode }) => unit.getFormatShowName([assetsInfo, assetsCode]));
  const [first] = assets;
  if (!isDetail || assets.length < 2) return ['资产信息', first];
  const tips = assets.map((text) => ({ text }));
  return { label: '资产信息', value: first, render: () => RenderTextTips(first, tips, { placement: 'top-end' }) };
}

function facts(state: InsuranceState, insurance: Insurance, { isDetail }: Page): Fact[] {
  const { billNo, sourceNo, insuranceName, contractNo, insuranceType, insuranceCompanyName, insuranceMoney } = insurance;
  const { insuranceStartTime, insuranceEndTime, compensateMoneySum, compensateMoneyPayment } = insurance;
  const number: Fact = [numberLabels[state] ?? '申请单号', billNo];
  const assets = assetFact(insurance, isDetail);
  const name: Fact = ['保险名称', unit.getFormatShowName([insuranceName, contractNo])];
  const premium: Fact = ['保险费', yuan(insuranceMoney)];
  const isPaid = state === 'Already_Compensate';
  const isClaim = isPaid || state === 'Wait_Compensate';
  const paid: Fact = [isPaid ? '金额' : '已赔额', yuan(compensateMoneyPayment)];
  if (!isDetail) return [number, assets, name, isPaid ? paid : premium];
  const terms: Fact[] = [
    ['保险类别', insuranceType],
    ['保险公司', insuranceCompanyName],
    ['保险期限', [insuranceStartTime, insuranceEndTime].map((time) => unit.formatDate(time)).join(' ～ ')],
  ];
  if (!isClaim) return [number, assets, name, ...terms, premium];
  const source: Fact = [isPaid ? '索赔单号' : '保单号', sourceNo];
  const claimed: Fact[] = isPaid ? [] : [['索赔额', yuan(compensateMoneySum)]];
  return [number, source, assets, name, ...terms, ...claimed, paid];
}

const inState = (title: string, state: InsuranceState) =>
  tab<Insurance>({
    title,
    value: state,
    list: call(vodidiControl.insuranceManagerList, { state }),
    complete: withMakers,
    search: (): FormField[] => {
      const names = choices(vodidiControl.getInsuranceNameSelect, 'insuranceName', 'insuranceManageId', { state });
      const departments = call(vodidiHuman.getMainDepartmentInOrganizationStructure, {});
      return [
        choiceField('保险名称', 'insuranceManageId', 'insuranceName', names),
        departmentField('部门', 'deptId', departments),
        periodField,
      ];
    },
    detail: ({ insuranceManageId, dispatchNo }) =>
      firstOf(call(vodidiControl.insuranceManagerList, insuranceManageId ? { insuranceManageId } : { billNo: dispatchNo })),
    approvals: ({ billNo }) => ({ billNo: billNo ?? '', approvalType: 'INSURANCE_MANAGE' }),
    owner: makerOf,
    facts: (insurance, page) => facts(state, insurance, page),
  });

/** Insurances for the company's assets, and claims to the insurers. */
export const insurance = approvedKind({
  title: '资产保险',
  tabs: [
    inState('待提交', 'WAIT_SUBMIT'),
    inState('待审批', 'Wait_Audit'),
    inState('待办理', 'Already_Audit'),
    inState('已投保', 'Already_Insurance'),
    inState('已逾期', 'Be_Overdue'),
    inState('待赔付', 'Wait_Compensate'),
    inState('已赔付', 'Already_Compensate'),
    inState('已失效', 'Invalid'),
  ],
  stateName: 'state',
  states: { waiting: 'Wait_Audit', passed: 'Already_Audit', failed: 'Invalid' },
  ...adminRules,
  add,
  edit,
  submit: ({ insuranceManageId }, { pageId }) => call(vodidiControl.insuranceManagerSubmit, { ids: [insuranceManageId], moduleId: pageId }),
  cancel: (given) => call(vodidiControl.insuranceManagerCancel, idOf(given)),
  approve: ({ insuranceManageId, parentInsuranceManageId }, { next, remark }) =>
    call(vodidiControl.insuranceManagerAudit, {
      state: next,
      insuranceManageId,
      approvalRemark: remark,
      ...(next === 'Invalid' && parentInsuranceManageId && { parentInsuranceManageId }),
    }),
  remove: (given) => call(vodidiControl.insuranceManagerDel, idOf(given)),
  operations: ({ cancel }) => ({ Already_Audit: [cancel, handle], Already_Insurance: [renew, claim], Be_Overdue: [renew] }),
});
