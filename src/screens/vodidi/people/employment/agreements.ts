import React from 'react';
import { isSame } from '@/core/trees';
import { call } from '@/api/endpoint';
import type { Agreement } from '@/api/records/people/employment';
import type { IssuedCode } from '@/api/records/saleProjects/contracts';
import { vodidiHuman } from '@/api/vodidiHuman';
import type { KtDialog } from '@/components/form/KtDialog';
import { unit } from '@/core/unit';
import { approvedKind } from '@/documents/approvedKind';
import { dialog, form } from '@/documents/ask';
import { operation } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { nextCode, type Renewable, renewing } from '../../administration/documents/nextCode';
import { prolonging } from '../../administration/kit/adminRules';
import { fileFact } from '../kit/fileFact';
import { approvalTabs, recordTabs } from '../kit/staffRecords';
import { AgreementDialog, periodRows } from './AgreementDialog';
import { agreementEntry, type AgreementForm, dayAfter, type Period, renewal } from './agreementEntry';

const numbering = { codeType: 'CONTRACT_NUMBER', codeCategory: 'LABOUR', codeCategoryName: '劳动合同编码规则' } as const;

interface NewAgreement extends Renewable<AgreementForm> {
  code: IssuedCode;
}

const add = adding<NewAgreement>({
  ask: async ({ permissions: { perSearchRel: rel } }) => {
    let code = await nextCode(numbering, rel);
    const shown = React.createRef<KtDialog<AgreementForm>>();
    const renew = async (): Promise<void> => {
      const next = code.serialNumber ? await nextCode(numbering, rel) : {};
      if (!next.serialNumber) return;
      code = next;
      shown.current?.set({ contractNumber: next.serialNumber });
    };
    const asked = { contractNumber: code.serialNumber, shown };
    return ({ onSubmit, close }) => dialog(AgreementDialog, asked)({ onSubmit: (values) => onSubmit({ values, code, renew }), close });
  },
  send: ({ values, code: { serialNumber, codeRuleId, currentPlaces }, renew }, { pageId }) => {
    const rule = serialNumber ? { codeRuleId, currentPlaces } : undefined;
    return renewing(call(vodidiHuman.agreementListAdd, agreementEntry(values, pageId, rule)), renew);
  },
});

const edit = editing({
  ask: (agreement: Agreement) => dialog(AgreementDialog, { agreement }),
  send: ({ agreementId }, values, { pageId }) => call(vodidiHuman.agreementUpdate, { ...agreementEntry(values, pageId), agreementId }),
});

const renew = operation({
  ...prolonging,
  point: '续签',
  stays: true,
  allows: ({ endTime }: Agreement) => Boolean(endTime),
  ask: ({ endTime }) => form<Period>('续签', periodRows(dayAfter(endTime)), { startDate: dayAfter(endTime) }),
  send: (agreement, values) => call(vodidiHuman.agreementRenew, { ...renewal(values, agreement), agreementId: agreement.agreementId }),
});

const day = (date: Agreement['endTime']): string => unit.formatDate(date) || '-';

/** The contracts of the company with its staff. */
export const agreements = approvedKind({
  title: '劳动合同',
  pageId: 1527,
  tabs: recordTabs<Agreement, 'agreementId'>({
    list: vodidiHuman.agreementList,
    id: 'agreementId',
    approvalType: 'AgreementApproval',
    tabs: approvalTabs('ADOPT'),
    facts: ({ contractNumber, staTime, endTime, contractName, version, signTime, signAddress, agreementImg, sourceType }, { isDetail }) => [
      ['合同编号', contractNumber],
      ['有效期', `${day(staTime)} 至 ${day(endTime)}`],
      ...(isDetail
        ? [
            { label: '版本号', value: unit.getFormatShowName([contractName, version]) },
            { label: '签订日期', value: unit.formatDate(signTime) },
            { label: '签订地点', value: signAddress },
            ...(isSame(sourceType, 1) ? [] : [fileFact('合同文件', agreementImg)]),
          ]
        : []),
    ],
  }),
  stateName: 'status',
  states: { waiting: 'CONDUCT', passed: 'ADOPT', failed: 'ABATE' },
  canReject: true,
  add,
  edit,
  submit: ({ agreementId }, { pageId }) => call(vodidiHuman.staffBatchSubmit, { ids: [agreementId], pageId }),
  cancel: ({ agreementId }) => call(vodidiHuman.agreementGeneralCancel, { agreementId }),
  approve: ({ agreementId }, { next, remark }) =>
    call(vodidiHuman.agreementBatchUpdateStatus, { ids: [agreementId], status: next, approvalRemark: remark }),
  remove: ({ agreementId }) => call(vodidiHuman.agreementDelete, { agreementId }),
  operations: () => ({ ADOPT: [renew] }),
});
