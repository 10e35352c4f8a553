import React from 'react';
import type { DismantlingProduct, DismantlingTask } from '@/api/records/production/rework';
import { vodidiTechnology } from '@/api/vodidiTechnology';
import type { TableColumn } from '@/components/card/KtTable';
import { LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { choiceField, choices } from '@/components/form/lookup';
import { getUnitName } from '@/core/productTexts';
import { isSame } from '@/core/trees';
import type { Asked } from '@/documents/ask';
import { ReadLeft } from '@/documents/changes';
import { type DismantledEntry, type DismantledHead, leftOf } from './dismantled';
import { addGoods, labelOf, type WorkEntry, type WorkLine } from './workGoods';

interface Props extends Asked<DismantledEntry> {
  /** What is to be taken apart next. */
  next: DismantlingProduct;
  readTask: () => Promise<DismantlingTask>;
}

const columns: TableColumn<WorkLine>[] = [
  { name: '货品信息', align: 'left', render: ({ row }) => labelOf(row) },
  { name: '数量', width: 90, render: ({ row }) => `${row.quantity}${getUnitName(row)}` },
];

/** Asks how much scrap was taken apart, and which parts came out of it. */
export function DismantleDialog({ next, readTask, onSubmit, close }: Props): React.ReactNode {
  const [scrap, setScrap] = React.useState(next);
  const { productId } = scrap;
  const parts = choices(vodidiTechnology.getAllProductListByProductId, labelOf, 'productId', { productId });
  const unitName = getUnitName(scrap);
  return (
    <LinesDialog<DismantledHead, WorkLine, WorkEntry>
      title="拆解"
      head={() => [
        { type: 'text', title: '废品', name: 'scrap', value: labelOf(scrap) },
        { type: 'text', title: '可拆解量', name: 'left', value: `${leftOf(scrap)}${unitName}` },
        { type: 'input', title: '拆解量', name: 'produceNum', isMarked: true, number: 'byScreen', attr: { suffix: unitName } },
      ]}
      fields={({ begun }) => [
        { ...choiceField('拆出货品', 'product', 'productName', parts), required: true, empties: ['planNum'] },
        {
          type: 'input',
          title: '数量',
          name: 'planNum',
          required: true,
          number: 'byScreen',
          attr: { placeholder: '请填写', suffix: getUnitName(begun.product) },
        },
      ]}
      add={addGoods}
      renderLines={(lines, remove) => <LinesTable columns={columns} lines={lines} onRemove={remove} />}
      onSubmit={(entered) => onSubmit({ ...entered, scrap })}
      close={close}
    >
      <ReadLeft
        read={readTask}
        onRead={({ product }) => setScrap(product?.find(({ dismantlingProductId: id }) => isSame(id, scrap.dismantlingProductId)) ?? scrap)}
      />
    </LinesDialog>
  );
}
