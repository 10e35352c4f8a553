import React from 'react';
import type { ChangedGoods, DeliveryChange, OrderChange } from '@/api/records/saleProjects/orderChanges';
import { KtPolicyTable } from '@/components/card/KtPolicyTable';
import type { TableColumn } from '@/components/card/KtTable';
import { KtTextList } from '@/components/card/KtTextList';
import { unit } from '@/core/unit';
import { toRow } from '@/documents/facts';
import type { Page } from '@/documents/operation';
import { getTextData, goodsText, statesOf, withUnit } from './changeFacts';

interface Props {
  doc: OrderChange;
  page: Page;
}

const goods = { name: '商品信息', align: 'left' as const, render: ({ row }: { row: ChangedGoods | DeliveryChange }) => goodsText(row) };

/** The changed lines as they stand in the order. */
const columns: TableColumn<ChangedGoods>[] = [
  goods,
  { name: '订单量', width: 90, render: ({ row }) => withUnit(row.orderQuantity, row.unitName) },
  { name: '当前订单状态', width: 120, render: ({ row }) => statesOf(row).join('\n') },
];

const operations: Record<string, string | undefined> = { ADD: '新增', DELETE: '取消' };

/** Products that are added or removed. */
const columnsProduct: TableColumn<ChangedGoods>[] = [
  goods,
  { name: '数量', width: 90, render: ({ row }) => withUnit(row.businessQuantity, row.unitName) },
  { name: '变更', width: 60, render: ({ row }) => operations[row.operateStatus ?? ''] ?? '' },
];

/** The new delivery dates of lines. */
export const columnsDelivery: TableColumn<DeliveryChange>[] = [
  goods,
  { name: '原交期', width: 92, render: ({ row }) => unit.formatDate(row.preDeliveryDate) },
  { name: '现交期', width: 92, render: ({ row }) => unit.formatDate(row.sufDeliveryDate) },
];

function Lines<Row>({ title, list, of }: { title: string; list?: Row[]; of: TableColumn<Row>[] }): React.ReactNode {
  return (
    Boolean(list?.length) && (
      <KtTextList title={title}>
        <KtPolicyTable<Row> columns={of} data={list ?? []} />
      </KtTextList>
    )
  );
}

/** The term that changes, and the lines for which it changes. */
export function ChangedTerms({ doc, page }: Props): React.ReactNode {
  const texts = getTextData(doc, page);
  return (
    <>
      {texts.length > 0 && <KtTextList title="变更内容" list={texts.map(toRow)} />}
      <Lines title="商品信息" list={doc.merchandiseList} of={columns} />
    </>
  );
}

export const ChangedProducts = ({ doc }: Props): React.ReactNode => (
  <Lines title="商品信息" list={doc.merchandiseList} of={columnsProduct} />
);

export const ChangedDates = ({ doc }: Props): React.ReactNode => (
  <>
    <Lines title="变更内容" list={doc.orderChangeDeliveryList} of={columnsDelivery} />
    <Lines title="商品信息" list={doc.merchandiseList} of={columns} />
  </>
);
