import React from 'react';
import type { DefinedProduct, ProductDefinition } from '@/api/records/scanning/productDefinitions';
import { vodidiBarcode } from '@/api/vodidiBarcode';
import { vodidiSale } from '@/api/vodidiSale';
import type { TableColumn } from '@/components/card/KtTable';
import type { FieldSettings, FormField } from '@/components/form/formField';
import { LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { choices } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import type { Choice } from '@/components/picker/choice';
import { isSame } from '@/core/trees';
import type { Asked } from '@/documents/ask';
import { partnerName } from '@/vocabulary/partners';
import { shownQuantity } from '@/vocabulary/quantities';
import { addProduct, type Entry, type Source, toDefinition } from './definedProducts';

interface Props extends Asked<ProductDefinition> {
  title: '新增' | '修改';
  given?: { head: Source; lines?: DefinedProduct[] };
  rel: PermissionRecord;
}

const codeTypes = ['产品码', '包装码', '周转箱码'].map((name) => ({ label: name, value: name }));

const columns: TableColumn<DefinedProduct>[] = [
  { name: '产品名称', key: 'productName', align: 'left' },
  { name: '数量', width: 80, render: ({ row }) => shownQuantity(row.quantity, row.unitName) },
  { name: '码类型', width: 72, key: 'unitBarcodeName' },
];

const distinct = (values: (string | undefined)[]): Choice[] =>
  [...new Set(values)].flatMap((value) => (value ? [{ label: value, value }] : []));

const select = <Name extends string>(title: string, name: Name, attr: FieldSettings) =>
  ({ type: 'select', title, name, required: true, attr: { placeholder: `请选择${title}`, ...attr } }) as const;

function sourceRows({ orderNo, jobs = [] }: Source, rel: PermissionRecord): FormField<Source>[] {
  const customers = choices(vodidiSale.getAuthSupplierNew, partnerName, 'companyId', { resourceType: 'NOT_AGENT' });
  const ofOrder = jobs.filter((job) => job.orderNo === orderNo?.value);
  const numbers = ofOrder.map((job) => ({ ...job, label: job.manufactureNo ?? '', value: job.manufactureNo }));
  return [
    {
      ...select('客户', 'customerName', { searchName: 'shortname', list: customers }),
      empties: ['jobs'],
      follow: async ({ customerName }) =>
        customerName?.value ? { jobs: await vodidiBarcode.listBarcodeJobs(withRel({ customerId: customerName.value }, rel)) } : undefined,
    },
    {
      ...select('订单号', 'orderNo', { list: distinct(jobs.map((job) => job.orderNo)) }),
      within: { row: 'customerName', as: 'customerId', isNeeded: true },
    },
    { ...select('制令单号', 'orderNumber', { list: numbers }), within: { row: 'orderNo', as: 'orderNo', isNeeded: true } },
  ];
}

function entryRows({ orderNumber, jobs = [] }: Source, { productInformation }: Partial<Entry>): FormField<Entry>[] {
  const waitsFor = !orderNumber?.value && '制令单号';
  const products = jobs.find(({ barcodeJobId }) => isSame(barcodeJobId, orderNumber?.barcodeJobId))?.products ?? [];
  const list = products.map((product) => ({ ...product, label: product.productName ?? '', value: product.productId }));
  const suffix = productInformation?.baseUnitName ?? '单位';
  return [
    { ...select('产品信息', 'productInformation', { list }), waitsFor },
    { type: 'input', title: '数量', name: 'quantity', required: true, waitsFor, number: 'byScreen', attr: { suffix } },
    { ...select('码类型', 'codeType', { list: codeTypes }), within: { row: 'productInformation', as: 'productId', isNeeded: true } },
  ];
}

/** Says which products of an order are not to its standard, and how their codes are made. */
export const DefinitionDialog = ({ title, given, rel, onSubmit, close }: Props): React.ReactNode => (
  <LinesDialog<Source, DefinedProduct, Entry>
    title={title}
    head={({ head, lines }) => sourceRows(head, rel).map((row) => ({ ...row, disabled: lines.length > 0 }))}
    decisive={['customerName', 'orderNo', 'orderNumber']}
    fields={({ head, begun }) => entryRows(head, begun)}
    add={addProduct}
    given={given}
    renderLines={(lines, remove) => <LinesTable title="产品信息" columns={columns} lines={lines} onRemove={remove} />}
    refusal="请添加产品信息"
    onSubmit={({ head, lines }) => onSubmit(toDefinition(head, lines))}
    close={close}
  />
);
