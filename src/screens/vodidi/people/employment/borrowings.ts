import { isYes } from '@/core/flags';
import { isSame } from '@/core/trees';
import { call } from '@/api/endpoint';
import type { Borrowing, BorrowingEntry } from '@/api/records/people/employment';
import type { NamedStaff } from '@/api/records/people/hrRecord';
import type { StockedProduct } from '@/api/records/receiving/collarUse';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiStorage } from '@/api/vodidiStorage';
import { departmentField, staffChoice, staffField } from '@/components/business/staffFields';
import { namedChoice, textOf } from '@/components/form/entries';
import type { Chosen, FormField, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices, select } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { ungranted } from '@/components/page/permissions';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { fitsQuantity, isCounted } from '@/vocabulary/quantities';
import { getDistinctProductName } from '@/core/productTexts';
import { approvalTabs, recordTabs } from '../kit/staffRecords';

interface BorrowingForm {
  departmentName?: Choice;
  staffName?: Chosen<NamedStaff>;
  productName?: Chosen<StockedProduct>;
  number?: Choice;
}

const goods = choices(vodidiStorage.getProductSelect, getDistinctProductName, 'productCode');

const rows = ({ productName: product }: Partial<BorrowingForm>): FormField<BorrowingForm>[] => [
  departmentField('部门', 'departmentName'),
  staffField('员工姓名', 'staffName', { department: 'departmentName' }),
  { ...select('物品名称', 'productName', 'productName', goods, { permission: ungranted }), required: true, empties: ['number'] },
  { type: 'input', title: '数量', name: 'number', required: true, number: 'byScreen', attr: { suffix: product?.unitName ?? '' } },
];

const ask = (title: string, values?: GivenValues<BorrowingForm>) => form<BorrowingForm>(title, rows, values);

export function borrowingEntry(values: BorrowingForm, { pageId }: Pick<Page, 'pageId'>): BorrowingEntry {
  const { departmentName: department, staffName: person, productName: product, number } = values;
  const quantity = textOf(number);
  if (!fitsQuantity(quantity, product?.unitType)) {
    throw isCounted(product?.unitType) ? '数量：大于零11位以下的正整数' : '数量：大于零11位以下的数字(四位小数)';
  }
  return {
    departmentId: department?.value,
    departmentName: department?.label ?? '',
    staffId: person?.value,
    staffName: person?.staffName ?? '',
    staffNo: person?.staffNo ?? '',
    productCodeStr: product?.value,
    productName: product?.productName || product?.label || '',
    unitName: product?.unitName ?? '',
    number: Number(quantity),
    pageId,
  };
}

const add = adding({ ask: () => ask('新增'), send: (values, page) => call(vodidiHuman.borrowAdd, borrowingEntry(values, page)) });

const edit = editing({
  ask: async (borrowing: Borrowing, { read }) => {
    const { departmentName, departmentId, productName, productCodeStr, unitName, number } = borrowing;
    // Only the product tells whether it is counted in pieces.
    const { rows: found } = readPage(await read(call(vodidiStorage.getProductSelect, { productName })));
    const { unitType } = found.find(({ productCode }) => isSame(productCode, productCodeStr)) ?? {};
    return ask('修改', {
      departmentName: namedChoice(departmentName, departmentId),
      staffName: staffChoice(borrowing),
      productName: namedChoice(productName, productCodeStr, { productName, unitName, unitType }),
      number,
    });
  },
  send: ({ borrowId }, values, page) => call(vodidiHuman.borrowUpdate, { ...borrowingEntry(values, page), borrowId }),
});

/** The states of borrowed things. */
const handedOut = { 未归还: 'NOTPAID', 已归还: 'REVERT' };

/** Things that staff borrow from the company. */
export const borrowings = approvedKind({
  title: '物品借用',
  pageId: 1526,
  tabs: recordTabs<Borrowing, 'borrowId'>({
    list: vodidiHuman.borrowList,
    id: 'borrowId',
    approvalType: 'BorrowApproval',
    tabs: approvalTabs('RATIFY', handedOut),
    staff: (status) =>
      Object.values(handedOut).includes(status ?? '')
        ? call(vodidiHuman.selectBorrowNameListSearch, { status })
        : call(vodidiHuman.borrowNameListSearch, { status }),
    facts: ({ productName, number, unitName }) => [
      ['物品名称', productName],
      ['数量', `${number ?? '-'}${unitName ?? ''}`],
    ],
  }),
  stateName: 'status',
  states: { waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' },
  canReject: true,
  add,
  edit,
  submit: ({ borrowId }, { pageId }) => call(vodidiHuman.borrowBatchSubmit, { borrowIds: [borrowId], pageId }),
  cancel: ({ borrowId }) => call(vodidiHuman.borrowGeneralCancel, { borrowId }),
  approve: ({ borrowId }, { next, remark }) =>
    call(vodidiHuman.borrowApprovalStatus, { borrowIds: [borrowId], status: next, approvalRemark: remark }),
  remove: ({ borrowId }) => call(vodidiHuman.borrowDelete, { borrowId }),
  operations: ({ cancel }) => ({ RATIFY: [cancel && { ...cancel, isFor: ({ isDefault }) => isYes(isDefault) }] }),
});
