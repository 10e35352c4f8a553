import { call } from '@/api/endpoint';
import type { CutBill } from '@/api/records/marketing/subsidies';
import { vodidiSale } from '@/api/vodidiSale';
import { labelOf, textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { knownCurrency } from '@/core/unit/money';
import { form } from '@/documents/ask';
import { type Kind, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { adding, deleting, editing } from '@/documents/usual';
import { customerPicker } from '../policies/pickers';
import { customerField, type CustomerForm, customerOf, moneyField, recordTab } from './customerRecords';

interface CutBillForm extends CustomerForm {
  natureCnValue?: Choice;
  price?: Choice;
  cutBillComments?: Choice;
}

export const natures = [
  { label: '提成', value: 'Royalty' },
  { label: '佣金', value: 'Commission' },
  { label: '返利', value: 'Rebate' },
  { label: '其它', value: 'Other' },
];

/** Only the amount of an entry can be changed. */
const editPrice: FormField<CutBillForm>[] = [moneyField('金额', 'price')];

const addList = (): FormField<CutBillForm>[] => [
  customerField(customerPicker('companyId').list),
  { type: 'picker', title: '性质', name: 'natureCnValue', required: true, attr: { items: natures } },
  ...editPrice,
  { type: 'input', title: '备注', name: 'cutBillComments', attr: { numberOfLines: 3, maxLen: 50 } },
];

const add = adding({
  ask: () => form('新增', addList()),
  send: ({ natureCnValue, price, cutBillComments, ...values }) =>
    call(vodidiSale.saveCutBill, {
      ...customerOf(values),
      natureCnValue: natureCnValue?.value as string,
      price: textOf(price),
      cutBillComments: textOf(cutBillComments),
    }),
});

const edit = editing({
  ask: ({ price }: CutBill) => form('修改', editPrice, { price }),
  send: ({ id }, { price }) => call(vodidiSale.updateCutBill, { id, price: textOf(price) }),
});

const remove = operation({ ...deleting, type: 'white', send: ({ id }: CutBill) => call(vodidiSale.deleteCutBill, { id }) });

/** Amounts that the company owes to customers, who can pay with them. */
export const cutBills: Kind<CutBill> = {
  title: '割账登记',
  detailTitle: '详情',
  add,
  tabs: [
    tab({
      title: '全部',
      list: call(vodidiSale.getCutBillPage, {}),
      detail: ({ id }) => call(vodidiSale.getCutBillDetail, { id }),
      ...recordTab,
      facts: ({ natureCnValue, price, cutBillComments }) => [
        ['性质', labelOf(natures, natureCnValue)],
        ['金额', knownCurrency(price)],
        ['备注', cutBillComments],
      ],
      operations: [remove, edit],
    }),
  ],
};
