import React from 'react';
import { QuantityLines } from '@/components/business/QuantityLines';
import { LinesDialog } from '@/components/form/LinesDialog';
import type { Named } from '@/components/form/lookup';
import { getUnitName } from '@/core/productTexts';
import type { Asked } from '@/documents/ask';
import { addGoods, enteredGoods, faultOf, type WorkEntry, type WorkLine } from './workGoods';

interface Props extends Asked<WorkLine[]> {
  title: '新增' | '修改';
  /** The row for a product. */
  product: Named<'product'>;
  given?: WorkLine[];
  /** The message if no goods were entered. */
  refusal: string;
}

/** Asks for goods that are to be reworked or taken apart, and for their quantities. */
export const WorkGoodsDialog = ({ title, product, given, refusal, onSubmit, close }: Props): React.ReactNode => (
  <LinesDialog<object, WorkLine, WorkEntry>
    title={title}
    head={() => []}
    fields={({ begun }) => [
      { ...product, required: true, empties: ['planNum'] },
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
    given={given && { head: {}, lines: given }}
    refusal={refusal}
    renderLines={(lines, _remove, replace) => (
      <QuantityLines<WorkLine> lines={lines} show={enteredGoods} unitOf={getUnitName} faultOf={faultOf} onChange={replace} />
    )}
    onSubmit={({ lines }) => onSubmit(lines)}
    close={close}
  />
);
