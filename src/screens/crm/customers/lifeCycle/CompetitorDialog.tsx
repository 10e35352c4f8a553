import React from 'react';
import { crmCompany } from '@/api/crmCompany';
import { pagedAs } from '@/api/endpoint';
import { product as productApi } from '@/api/product';
import type { CompetingProduct, CustomerSize } from '@/api/records/crm/lifeCycle';
import type { TableColumn } from '@/components/card/KtTable';
import type { ChoiceLoader, Choice } from '@/components/picker/choice';
import { LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { choiceField, choices } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import type { Asked } from '@/documents/ask';
import { addCompetitor, type CompetitorValues, customerSizes } from './definitions';

interface Head {
  customerSizeType?: Choice;
}

export interface Competitors {
  customerSizeType?: CustomerSize;
  products: CompetingProduct[];
}

interface Props extends Asked<Competitors> {}

/** Each product class once. The look-up lists products, and many of them have the same class. */
function classesAmong(load: ChoiceLoader): ChoiceLoader {
  let known = new Set<unknown>();
  return pagedAs(load, async (params) => {
    const { rows, page = 1, pages } = readPage(await load(params));
    if (page === 1) known = new Set();
    const isNew = ({ value }: Choice): boolean => Boolean(value) && !known.has(value) && Boolean(known.add(value));
    return { itemList: rows.filter(isNew), currentPage: page, totalPage: pages };
  });
}

const columns: TableColumn<CompetingProduct>[] = [
  { name: '竞品厂商信息', key: 'customerSupplierName' },
  { name: '竞品产品名称', key: 'className' },
  { name: '单位估算', render: ({ row }) => `${row.sales}元/${row.unitName || '单位'}` },
];

/** Asks how large a customer is, and what competitors sell to them. */
export function CompetitorDialog({ onSubmit, close }: Props): React.ReactNode {
  const suppliers = choices(crmCompany.getCustomerSupplierForPage, 'customerSupplierName', 'customerSupplierName');
  const [classes] = React.useState(() => classesAmong(choices(productApi.getDealListPlus, 'className', 'classId')));
  return (
    <LinesDialog<Head, CompetingProduct, CompetitorValues>
      title="新增竞品分析"
      head={({ lines }) => [
        {
          type: 'picker',
          title: '客户规模',
          name: 'customerSizeType',
          required: true,
          disabled: lines.length > 0,
          attr: { items: customerSizes },
        },
      ]}
      fields={({ begun: { className } }) => [
        { ...choiceField('竞品厂商信息', 'customerSupplierName', 'customerSupplierName', suppliers), required: true, empties: ['sales'] },
        { ...choiceField('竞品产品名称', 'className', 'className', classes), required: true, empties: ['sales'] },
        {
          type: 'input',
          title: '单价估算',
          name: 'sales',
          number: { decimals: 2, fault: '请输入数字（大于0，可保留2位小数）' },
          required: true,
          attr: { maxLen: 10, suffix: `元/${className?.unitName || '单位'}` },
        },
      ]}
      add={addCompetitor}
      renderLines={(lines, remove) => <LinesTable title="以下为添加的竞品信息" columns={columns} lines={lines} onRemove={remove} />}
      refusal="请先添加竞品信息"
      onSubmit={({ head, lines }) => onSubmit({ customerSizeType: head.customerSizeType?.value, products: lines })}
      close={close}
    />
  );
}
