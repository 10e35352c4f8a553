import { call } from '@/api/endpoint';
import type { ExternalLoan, ExternalLoanEntry, ExternalLoanState, ToolingSupplier } from '@/api/records/equipment/tooling';
import { vodidiStorage } from '@/api/vodidiStorage';
import { namedChoice, knownText } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices, select } from '@/components/form/lookup';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import { tab } from '@/documents/kind';
import { adding, editing } from '@/documents/usual';
import { courseBy, productField, typeField } from './tooling';

const register = vodidiStorage.DeviceToolingExternal;

interface Values {
  supplier?: Chosen<ToolingSupplier>;
  toolType?: Choice;
  tooling?: Choice;
  toolNo?: Choice;
}

const rows = (): FormField<Values>[] => [
  { ...select('供应商', 'supplier', 'companyName', choices(register.getSupplierList, 'companyName', 'companyId')), required: true },
  typeField('toolType', 'frockAttributeTypeName'),
  { ...productField('tooling', 'toolType'), empties: ['toolNo'] },
  { type: 'input', title: '工装编号', name: 'toolNo', required: true, attr: { placeholder: '请填写', maxLen: 50 } },
];

const entryOf = ({ supplier, toolType, tooling, toolNo }: Values): ExternalLoanEntry => ({
  zezevaId: supplier?.value,
  zezevaName: supplier?.companyName,
  zezevaSocialCode: supplier?.customerNumber,
  frockType: toolType?.value,
  frockProductId: tooling?.value,
  productName: tooling?.label,
  frockProductNo: toolNo?.value,
});

const add = adding({
  needed: 'never',
  ask: () => form<Values>('借用', rows()),
  send: (values, { pageId }) => call(register.add, { ...entryOf(values), moduleId: pageId }),
});

const edit = editing({
  needed: 'never',
  stays: false,
  type: 'white',
  ask: (loan: ExternalLoan) =>
    form<Values>('修改', rows(), {
      supplier: loan.zezevaName && {
        ...namedChoice(loan.zezevaName, loan.zezevaId),
        companyName: loan.zezevaName,
        customerNumber: loan.zezevaSocialCode,
      },
      toolType: knownText(loan.frockType),
      tooling: namedChoice(loan.productName, loan.frockProductId),
      toolNo: loan.frockProductNo,
    }),
  send: ({ id }, values, { pageId }) => call(register.edit, { ...entryOf(values), id, moduleId: pageId }),
});

const inState = (title: string, status: ExternalLoanState) =>
  tab<ExternalLoan>({
    title,
    value: status,
    list: call(register.list, { status }),
    detail: ({ id, dispatchNo }) => call(register.detail, dispatchNo ? { billNo: dispatchNo } : { id }),
    approvals: ({ billNo }) => ({ billNo, approvalType: 'DeviceToolingExternal' }),
    search: () => [
      { type: 'input', title: '供应商', name: 'zezevaName' },
      { type: 'input', title: '工装名称', name: 'productName' },
    ],
    facts: ({ billNo, zezevaName, productName, frockProductNo }) => [
      ['申请单号', billNo],
      ['供应商', zezevaName],
      ['工装名称', productName],
      ['工装编号', frockProductNo],
    ],
    onDetail: {
      facts: (loan) => [
        ['申请单号', loan.billNo],
        ['供应商', loan.zezevaName],
        ['社会信用代码', loan.zezevaSocialCode],
        ['工装类型', loan.frockType],
        ['工装名称', loan.productName],
        ['工装编号', loan.frockProductNo],
      ],
    },
  });

/** Loans of tooling between the company and a supplier. */
export const externalLoans = approvedKind({
  title: '外部工装借用',
  detailTitle: '详情',
  tabs: [inState('待提交', 'WAIT_SUBMIT'), inState('审批中', 'PENDING'), inState('已生效', 'APPROVED'), inState('已失效', 'EXPIRED')],
  stateName: 'status',
  ...courseBy({ submit: register.submit, cancel: register.cancel, approve: register.approve, remove: register.remove }),
  add,
  edit,
});
