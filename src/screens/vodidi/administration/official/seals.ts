import { call } from '@/api/endpoint';
import type { SealState, SealStep, SealUse, SealUseEntry } from '@/api/records/administration/seals';
import { vodidiControl } from '@/api/vodidiControl';
import { knownText, textOf } from '@/components/form/entries';
import type { FormField, UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { pathOf } from '@/components/form/uploads';
import { switchPoints } from '@/components/page/permissions';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import { type Fact, firstOf, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { operation, type Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { documentUpload } from '@/components/form/uploadFields';
import { fileFact } from '../../people/kit/fileFact';
import { adminRules, deletedBySwitch } from '../kit/adminRules';

// Entering

interface SealForm {
  sealType?: { value?: Choice[] };
  useInfo?: Choice;
  useExplain?: Choice;
  file?: UploadEntry[];
}

const rows = (): FormField<SealForm>[] => {
  const seals = choices(vodidiControl.sealTypeList, 'sealType', 'sealType');
  const purposes = choices(vodidiControl.sealUseInfoList, 'useInfo', 'useInfo');
  return [
    { ...choiceField('公章类型', 'sealType', 'sealType', seals, { multiple: true }), required: true },
    { ...choiceField('用途', 'useInfo', 'useInfo', purposes), required: true },
    { type: 'input', title: '用途描述', name: 'useExplain', required: true, attr: { numberOfLines: 3, maxLen: 200 } },
    { type: 'upload', title: '附件', name: 'file', attr: documentUpload },
  ];
};

const sealsOf = ({ sealApprovalTypeList }: SealUse): string[] =>
  (sealApprovalTypeList ?? []).flatMap(({ sealType }) => (sealType ? [sealType] : []));

/** An application as the server takes it. An unchanged file keeps its name. */
export function sealEntry({ sealType, useInfo, useExplain, file = [] }: SealForm, pageId: number, changed?: SealUse): SealUseEntry {
  const [first = ''] = file;
  const fileUrl = pathOf(first);
  const isOld = Boolean(fileUrl) && fileUrl === changed?.fileUrl;
  return {
    pageId,
    sealApprovalTypeList: (sealType?.value ?? []).map(({ value }) => value),
    useInfo: textOf(useInfo),
    useExplain: textOf(useExplain),
    fileUrl,
    fileName: (isOld ? changed?.fileName : typeof first === 'object' && first.filename) || '',
  };
}

const add = adding({
  needed: 'never',
  ask: () => form<SealForm>('新增', rows()),
  send: (values, { pageId }) => call(vodidiControl.sealApprovalAdd, sealEntry(values, pageId)),
});

const edit = editing({
  ask: (seal: SealUse) =>
    form<SealForm>('修改', rows(), {
      sealType: sealsOf(seal).map((name) => ({ label: name, value: name })),
      useInfo: knownText(seal.useInfo),
      useExplain: seal.useExplain,
      file: seal.fileUrl ? [{ url: seal.fileUrl, filename: seal.fileName ?? '' }] : [],
    }),
  send: (seal, values, { pageId }) => {
    const { approvalState, sealApprovalId, sqBillNo } = seal;
    return call(vodidiControl.updateSeal, { ...sealEntry(values, pageId, seal), approvalState, sealApprovalId, sqBillNo });
  },
});

// What is shown

/** The number of an application: how it is called, and where it stands. An approved one has another number. */
const numberIn = (state?: SealState): { title: string; name: 'gzsyBillNo' | 'sqBillNo' } =>
  state === 'Already_Audit' || state === 'Use' ? { title: '公章使用单号', name: 'gzsyBillNo' } : { title: '申请单号', name: 'sqBillNo' };

function facts(seal: SealUse, { isDetail }: Page): Fact[] {
  const { title, name } = numberIn(seal.approvalState);
  return [
    [title, seal[name]],
    ['公章类型', sealsOf(seal).join(' / ')],
    ['用途', seal.useInfo],
    ...(isDetail ? [['用途描述', seal.useExplain] satisfies Fact, fileFact('附件', seal.fileUrl, seal.fileName)] : []),
  ];
}

const inState = (title: string, approvalState: SealState) =>
  tab<SealUse>({
    title,
    value: approvalState,
    list: call(vodidiControl.sealApprovalList, { approvalState }),
    complete: withMakers,
    search: () => [{ type: 'input', ...numberIn(approvalState) }, periodField],
    detail: ({ sealApprovalId, dispatchNo }) =>
      firstOf(call(vodidiControl.sealApprovalList, sealApprovalId ? { sealApprovalId } : { sqBillNo: dispatchNo })),
    approvals: ({ sqBillNo }) => ({ billNo: sqBillNo ?? '', approvalType: 'SEAL_APPROVAL' }),
    owner: makerOf,
    facts,
  });

// Operations

/** The record for the next step. The server expects the application as it has sent it, but without its times. */
function stepOf(seal: SealUse & { staff?: unknown }, approvalStateFinal: SealStep['approvalStateFinal']): SealStep {
  const { createDate: _createDate, updateDate: _updateDate, staff: _staff, ...record } = seal;
  return { ...record, approvalStateFinal };
}

const use = operation({
  point: switchPoints,
  title: '使用',
  ask: '您确定要使用吗',
  send: (seal: SealUse) => call(vodidiControl.approvalSealInfo, stepOf(seal, 'Use')),
});

const verdicts = { Already_Ratify: 'PASS_APPROVE', Already_Fail: 'EXPIRE', ALREADY_REJECT: 'ALREADY_REJECT' } as const;

/** Requests to use the company's seals. */
export const seals = approvedKind({
  ...adminRules,
  steps: { ...adminRules.steps, ...deletedBySwitch },
  title: '公章使用',
  tabs: [
    inState('待提交', 'WAIT_SUBMIT'),
    inState('待审批', 'Wait_Audit'),
    inState('待使用', 'Already_Audit'),
    inState('已使用', 'Use'),
    inState('已失效', 'Invalid'),
  ],
  stateName: 'approvalState',
  states: { waiting: 'Wait_Audit', passed: 'Already_Audit', failed: 'Invalid' },
  add,
  edit,
  submit: ({ sealApprovalId }, { pageId }) => call(vodidiControl.sealApprovalSubmit, { ids: [sealApprovalId], moduleId: pageId }),
  cancel: (seal) => call(vodidiControl.cancelSealInfo, stepOf(seal, 'Invalid')),
  approve: ({ sealApprovalId }, { result, remark }) =>
    call(vodidiControl.approvalSealInfoBatch, { stateEnum: verdicts[result], idList: [sealApprovalId], approvalRemark: remark }),
  remove: ({ sealApprovalId }) => call(vodidiControl.deleteSeal, { deleteFlag: 'INVALID', approvalState: 'Invalid', sealApprovalId }),
  operations: ({ cancel, approve }) => ({
    Already_Audit: [cancel, use],
    // The record only tells whether the first approver can decide.
    Wait_Up_Audit: [cancel, approve && { ...approve, allows: undefined }],
  }),
});
