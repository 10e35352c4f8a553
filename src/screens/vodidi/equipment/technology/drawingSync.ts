import { call } from '@/api/endpoint';
import { account } from '@/api/account';
import type { DrawingSync, DrawingSyncEntry } from '@/api/records/equipment/drawingSync';
import { vodidiTechnology } from '@/api/vodidiTechnology';
import { namedChoice } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { approvedKind, confirmedBySwitch } from '@/documents/approvedKind';
import { approvalResult, form } from '@/documents/ask';
import { adding, editing } from '@/documents/usual';
import { byName, stateTabs } from '../kit/stateTabs';
import { customerOwner } from '@/documents/owners';

const idsOf = ({ drawingSyncId }: DrawingSync) => ({ idList: [drawingSyncId] });

const drawingKinds = ['二维', '三维', '简图'];

interface DrawingSyncForm {
  supplierName?: Choice;
  sheetType?: { label?: string; value?: Choice[] };
}

const rows = (): FormField<DrawingSyncForm>[] => {
  const suppliers = choices(account.getSupplierCompanyInfoPage, 'companyName', 'companyId');
  const paging = { placeholder: '请选择外协厂商名称' };
  return [
    { ...choiceField('外协厂商名称', 'supplierName', 'companyName', suppliers, paging), required: true },
    {
      type: 'select',
      title: '同步图纸类型',
      name: 'sheetType',
      required: true,
      attr: { list: drawingKinds.map((kind) => ({ label: kind, value: kind })), multiple: true, showSearchBar: false },
    },
  ];
};

const entryOf = ({ supplierName, sheetType }: DrawingSyncForm): DrawingSyncEntry => ({
  supplierId: supplierName?.value,
  supplierName: supplierName?.label,
  sheetTypes: (sheetType?.value ?? []).map(({ value }) => value),
});

const add = adding({
  needed: 'never',
  ask: () => form('新增', rows()),
  send: (entered, { pageId: moduleId }) => call(vodidiTechnology.drawingSyncAdd, { ...entryOf(entered), moduleId }),
});

const edit = editing({
  needed: 'never',
  ask: ({ supplierName, supplierId, sheetTypes }: DrawingSync) =>
    form('修改', rows(), { supplierName: namedChoice(supplierName, supplierId), sheetType: sheetTypes ?? [] }),
  send: ({ drawingSyncId }, entered, { pageId: moduleId }) =>
    call(vodidiTechnology.drawingSyncEdit, { ...entryOf(entered), drawingSyncId, moduleId }),
});

/** Requests to give drawings to suppliers who make something for the company. */
export const drawingSync = approvedKind({
  title: '图纸同步',
  detailTitle: '详情',
  canReject: true,
  tabs: stateTabs({
    states: { 待提交: 'WAIT_SUBMIT', 待审批: 'PENDING', 已批准: 'Approved', 已失效: 'EXPIRED' },
    list: vodidiTechnology.drawingSyncPage,
    id: 'drawingSyncId',
    number: 'applyNo',
    approvalType: 'DRAWING_SYNC',
    owner: ({ supplierName, createDate }) => customerOwner(supplierName, createDate),
    search: byName('外协厂商名称', 'supplierName'),
    facts: ({ applyNo, approvalNo, sheetTypes, staffName }, _page, state) => [
      state === 'Approved' ? ['批准单号', approvalNo] : ['申请单号', applyNo],
      ['同步图纸类型', (sheetTypes ?? []).join('、')],
      ['操作员', staffName],
    ],
  }),
  stateName: 'status',
  states: { waiting: 'PENDING', above: 'PENDING', passed: 'Approved', failed: 'EXPIRED' },
  steps: { all: { needed: 'never' }, submit: { ask: confirmedBySwitch.submit.ask } },
  add,
  edit,
  submit: (request, { pageId: moduleId }) => call(vodidiTechnology.drawingSyncSubmit, { ...idsOf(request), moduleId }),
  cancel: (request) => call(vodidiTechnology.drawingSyncCancel, idsOf(request)),
  approve: (request, { result, remark }) =>
    call(vodidiTechnology.drawingSyncApprove, { ...idsOf(request), approvalEnum: approvalResult[result], approvalRemark: remark }),
  remove: (request) => call(vodidiTechnology.drawingSyncDelete, idsOf(request)),
  operations: ({ cancel }) => ({ Approved: [cancel] }),
});
