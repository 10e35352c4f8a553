import { call } from '@/api/endpoint';
import type { SpecialDeduction } from '@/api/records/people/pay';
import { vodidiHuman } from '@/api/vodidiHuman';
import { labelOf } from '@/components/form/entries';
import { yuan } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import type { Fact, Kind } from '@/documents/kind';
import { adding, editing } from '@/documents/usual';
import { recordTabs } from '../kit/staffRecords';
import { DeductionDialog } from './DeductionDialog';
import { deductionEntry, deductionTypes, educationTypes, isEducation } from './deductionEntry';

const addFor = (type: string) =>
  adding({
    ask: () => dialog(DeductionDialog, { type }),
    send: (values, { pageId }) => call(vodidiHuman.specialDeductionAdd, deductionEntry(type, values, pageId)),
  });

const edit = editing({
  ask: (deduction: SpecialDeduction) => dialog(DeductionDialog, { type: deduction.type ?? '', deduction }),
  send: ({ specialDeductionId, type = '' }, values, { pageId }) =>
    call(vodidiHuman.specialDeductionUpdate, { ...deductionEntry(type, values, pageId), specialDeductionId }),
});

const inMonths = (period?: string): string => (/^\d+$/.test(period ?? '') ? `${period}个月` : (period ?? '-'));

const typeName = (type: string): string | undefined => Object.entries(deductionTypes).find(([, value]) => value === type)?.[0];

const approved = approvedKind({
  title: '专项扣除',
  tabs: recordTabs<SpecialDeduction, 'specialDeductionId'>({
    list: vodidiHuman.specialDeductionList,
    id: 'specialDeductionId',
    approvalType: 'SpecialDeductionApproval',
    tabs: deductionTypes,
    by: 'type',
    states: { 已生效: 'ADOPT' },
    staff: (type) => call(vodidiHuman.specialCompanyStaffNameSearch, { type }),
    facts: ({ type = '', money, educationType, timeLimit }, { isDetail }) => [
      ...(isDetail ? [['扣除类型', typeName(type)] satisfies Fact] : []),
      ...(isEducation(type)
        ? ([
            ['教育类型', labelOf(educationTypes, educationType)],
            ['期限', inMonths(timeLimit)],
          ] satisfies Fact[])
        : []),
      ['扣除金额', yuan(money)],
    ],
  }).map((tab) => ({ ...tab, add: addFor(tab.value ?? '') })),
  stateName: 'status',
  states: { waiting: 'CONDUCT', passed: 'ADOPT', failed: 'ABATE' },
  canReject: true,
  edit,
  submit: ({ specialDeductionId }, { pageId }) => call(vodidiHuman.specialDeductionBatchSubmit, { ids: [specialDeductionId], pageId }),
  cancel: ({ specialDeductionId }) => call(vodidiHuman.specialDeductionGeneralCancel, { specialDeductionId }),
  approve: ({ specialDeductionId }, { next, remark }) =>
    call(vodidiHuman.specialDeductionUpdateStatus, { ids: [specialDeductionId], status: next, approvalRemark: remark }),
  remove: ({ specialDeductionId }) => call(vodidiHuman.specialDeductionDelete, { specialDeductionId }),
});

/** Deductions from the taxes of the staff: a tab for each type, with records of all states. */
export const deductions: Kind<SpecialDeduction> = { ...approved, stateName: 'type', states: undefined };
