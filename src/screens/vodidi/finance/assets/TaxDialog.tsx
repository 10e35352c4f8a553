import React from 'react';
import type { SaleTax } from '@/api/records/finance/fixedAssets';
import { KtTable, type TableColumn } from '@/components/card/KtTable';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { plain } from '../kit/figures';

interface TaxForm {
  taxType?: Choice;
  departmentName?: Choice;
  taxMoney?: Choice;
}

const taxTypes = ['增值税', '城市维护建设税', '教育费附加', '地方教育附加', '土地增值税', '印花税'];

const fields: FormField<TaxForm>[] = [
  {
    type: 'picker',
    title: '税费类别',
    name: 'taxType',
    required: true,
    attr: { items: taxTypes.map((value) => ({ label: value, value })) },
  },
  { type: 'input', title: '收款部门名称', name: 'departmentName', required: true, attr: { maxLen: 50 } },
  {
    type: 'input',
    title: '金额',
    name: 'taxMoney',
    required: true,
    number: { decimals: 2, length: 11, fault: '金额请输入最多保留两位小数的正数' },
    attr: { suffix: '元' },
  },
];

/** The taxes with one more. The same amount of the same tax to the same office is listed once. */
export function addTax(taxes: SaleTax[], entered: TaxForm): SaleTax[] {
  const [taxType, departmentName, taxMoney] = [textOf(entered.taxType), textOf(entered.departmentName), textOf(entered.taxMoney)];
  const isThere = (tax: SaleTax): boolean =>
    tax.taxType === taxType && tax.departmentName === departmentName && Number(tax.taxMoney) === Number(taxMoney);
  return taxes.some(isThere) ? taxes : [...taxes, { taxType, departmentName, taxMoney: plain(taxMoney) }];
}

const columns: TableColumn<SaleTax>[] = [
  { name: '税费类别', key: 'taxType' },
  { name: '收款部门名称', key: 'departmentName' },
  { name: '金额', width: 96, align: 'right', render: ({ row }) => unit.currency(row.taxMoney, { prefix: '' }) },
];

export const TaxTable = ({ taxes }: { taxes: SaleTax[] }): React.ReactNode => <KtTable columns={columns} data={taxes} />;

interface Props extends Asked<SaleTax[]> {
  taxes: SaleTax[];
}

/** Asks for the taxes on a sale. */
export const TaxDialog = ({ taxes, onSubmit, close }: Props): React.ReactNode => (
  <LinesDialog<object, SaleTax, TaxForm>
    title={taxes.length ? '修改税费' : '添加税费'}
    head={() => []}
    fields={() => fields}
    add={addTax}
    given={{ head: {}, lines: taxes }}
    refusal={taxes.length ? undefined : '请添加税费'}
    renderLines={(lines, remove) => <LinesTable columns={columns} lines={lines} onRemove={remove} />}
    onSubmit={({ lines }) => onSubmit(lines)}
    close={close}
  />
);
