import type { NextProcedure, ShelfItem, ShelfPlace, WorkTransfer } from '@/api/records/mom/shelves';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { isKnown } from '@/core/unit/money';
import { fitsQuantity, isCounted } from '@/vocabulary/quantities';
import { procedureOf } from '../../kit/rows';

/** "2层 007号" */
export const placeText = ({ layerNumber, warehouseLocation }: ShelfPlace): string =>
  `${layerNumber ?? '0'}层 ${unit.serialNumber(warehouseLocation ?? '-', { bits: 3 })}号`;

/** Several orders of a line go through the same procedure, so its name includes the product and the order. */
export const nextProcedureText = (procedure: NextProcedure): string =>
  [procedureOf(procedure), procedure.productName, procedure.manufactureSn, procedure.orderSn].filter(Boolean).join(' ');

export interface TransferForm {
  quantity?: Choice;
  /** Where half-finished goods go. */
  prodLineId?: Choice;
  procedureName?: Chosen<NextProcedure>;
}

/** The quantity that leaves the shelf. Throws what is wrong with it. */
export function transferred(
  { unitType, putawayQuantity, waitPutawayQuantity }: ShelfItem,
  { quantity }: TransferForm,
  stock?: string | number,
): string {
  const text = String(quantity?.value ?? '').trim();
  if (!text) throw '数量不能为空';
  if (!fitsQuantity(text, unitType, { wholes: [putawayQuantity, waitPutawayQuantity] }))
    throw isCounted(unitType) ? '数量请输入正整数' : '数量大于零11位以下的数字(最多4位小数)';
  if (isKnown(stock) && Number(text) > Number(stock)) throw '数量不能超过当前存量';
  return text;
}

export function workTransfer(item: ShelfItem, form: TransferForm): WorkTransfer {
  const { prodLineId: line, procedureName: procedure } = form;
  return {
    quantity: transferred(item, form),
    id: item.id,
    workshopShelvesItemId: item.workshopShelvesItemId ?? '',
    shelvesName: item.shelvesName ?? '',
    warehouseLocation: item.warehouseLocation ?? '',
    nextProdLineId: line?.value ?? '',
    nextProdLineName: line?.label ?? '',
    nextProcedureAttrId: procedure?.id ?? '',
    nextProcedureName: procedure?.procedureName ?? '',
    nextProcedureNo: procedure?.procedureNo ?? '',
    nextProcedureType: procedure?.procedureEnum ?? '',
    nextProdLineNodeId: procedure?.prodLineNodeId ?? '',
  };
}
