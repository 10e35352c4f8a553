import React from 'react';
import type { AgedProduct, OffcutEntry, OffcutReform, ReformProduct } from '@/api/records/production/reforms';
import { vodidiProduction } from '@/api/vodidiProduction';
import { textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices, select } from '@/components/form/lookup';
import { KtDialog } from '@/components/form/KtDialog';
import { getBaseUnitName } from '@/core/productTexts';
import { isKnown } from '@/core/unit/money';
import type { Asked } from '@/documents/ask';
import { quantityFault } from '@/vocabulary/quantities';

export interface OffcutValues {
  offcutProductId?: Chosen<AgedProduct>;
  planReformQuantity?: Choice;
  reformProductId?: Chosen<ReformProduct>;
  planStorageQuantity?: Choice;
}

interface Props extends Asked<OffcutValues> {
  /** The document that is changed. */
  reform?: OffcutReform;
}

const entered = (reform: OffcutReform): OffcutValues => {
  const { offcutProductId, offcutProductName, unitId, unitName, unitType, planReformQuantity, planStorageQuantity } = reform;
  const [quantity, stored] = [planReformQuantity, planStorageQuantity].map((amount) => String(amount || 0)) as [string, string];
  return {
    offcutProductId: { label: offcutProductName ?? '', value: offcutProductId, unitId, unitName, unitType },
    planReformQuantity: { label: quantity, value: quantity },
    reformProductId: {
      label: reform.reformProductName ?? '',
      value: reform.reformProductId,
      unitId: reform.reformUnitId,
      unitName: reform.reformUnitName,
      unitType: reform.reformUnitType,
    },
    planStorageQuantity: { label: stored, value: stored },
  };
};

/** The document as the server takes it. Throws what is wrong. */
export function offcutBody({
  offcutProductId: offcut,
  planReformQuantity,
  reformProductId: made,
  planStorageQuantity,
}: OffcutValues): OffcutEntry {
  const [quantity, stored] = [textOf(planReformQuantity), textOf(planStorageQuantity)];
  const fault =
    quantityFault(quantity, offcut?.unitType, '改制量', { wholes: [offcut?.stockQuantity] }) ??
    quantityFault(stored, made?.unitType, '改制后计划入库量');
  if (fault) throw fault;
  // The stock of an offcut that was chosen earlier is unknown here. The server checks it.
  const stock = offcut?.stockQuantity;
  if (isKnown(stock) && Number(quantity) > Number(stock)) throw `改制量不能大于库存量${stock}${getBaseUnitName(offcut)}`;
  return {
    offcutProductId: offcut?.value,
    offcutProductName: offcut?.label,
    planReformQuantity: quantity,
    unitId: offcut?.baseUnitId ?? offcut?.unitId,
    unitName: getBaseUnitName(offcut),
    unitType: offcut?.unitType,
    reformProductId: made?.value,
    reformProductName: made?.label,
    planStorageQuantity: stored,
    reformUnitId: made?.baseUnitId ?? made?.unitId,
    reformUnitName: getBaseUnitName(made),
    reformUnitType: made?.unitType,
  };
}

const quantityRow = (
  title: string,
  name: 'planReformQuantity' | 'planStorageQuantity',
  counted?: ReformProduct,
): FormField<OffcutValues> => ({
  type: 'input',
  title,
  name,
  required: true,
  number: 'byScreen',
  attr: { suffix: getBaseUnitName(counted) },
});

const rows = (held: OffcutValues): FormField<OffcutValues>[] => [
  {
    ...select('边角料名称', 'offcutProductId', 'productName', choices(vodidiProduction.offcutProductPull, 'productName', 'productId')),
    required: true,
    empties: ['planReformQuantity'],
    // Proposes the whole stock.
    propose: ({ offcutProductId: offcut }) => offcut && { planReformQuantity: String(offcut.stockQuantity ?? 0) },
  },
  quantityRow('改制量', 'planReformQuantity', held.offcutProductId),
  {
    ...select('改制后产品', 'reformProductId', 'productName', choices(vodidiProduction.outGetProductByType, 'productName', 'productId')),
    required: true,
    empties: ['planStorageQuantity'],
  },
  quantityRow('改制后计划入库量', 'planStorageQuantity', held.reformProductId),
];

/** Asks for an offcut, and for the product that is made from it. */
export const OffcutDialog = ({ reform, onSubmit, close }: Props): React.ReactNode => (
  <KtDialog<OffcutValues>
    title={reform ? '修改' : '新增'}
    list={rows}
    values={reform && entered(reform)}
    onSubmit={onSubmit}
    close={close}
  />
);
