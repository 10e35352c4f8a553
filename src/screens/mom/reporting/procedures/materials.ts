import { call } from '@/api/endpoint';
import { momCommon } from '@/api/momCommon';
import type { LineProcedureRow, LoadedMaterial } from '@/api/records/mom/lineProcedures';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { confirmation, form, type Question } from '@/documents/ask';
import { operation } from '@/documents/operation';
import { measured } from './measured';
import { numberField } from './steps/fields';

/** A material that was loaded into a procedure. */
export interface Loaded extends LoadedMaterial {
  row: LineProcedureRow;
  /** Its `customValve`, which tells it from another material of its name. */
  sizeValue?: string;
}

interface Remainder {
  productName?: Choice;
  theoryRemainingQuantity?: Choice;
  quantity: Choice;
}

export const canPrint = ({ codeEffectiveState }: LoadedMaterial): boolean => codeEffectiveState === 'YES';

/** The quantity that is really left of a material. Throws what is wrong with it. */
export function remainderOf(text: string): string {
  if (!text) throw '实际剩余量不能为空';
  measured(text, '实际剩余量');
  return text;
}

const remainderRows = ({ baseUnitName }: LoadedMaterial): FormField<Remainder>[] => [
  { type: 'text', title: '原料名称', name: 'productName' },
  { type: 'text', title: '理论剩余量', name: 'theoryRemainingQuantity', attr: { suffix: baseUnitName ?? '' } },
  numberField('实际剩余量', 'quantity', baseUnitName),
];

/** Prints the code for the rest of a material. A new code may have been made for it already. */
export const printMaterial = operation({
  title: '打码',
  point: '查询',
  needed: 'never',
  wait: '正在加载中...',
  ask: (material: Loaded): Question<Remainder | void> => {
    if (material.newLoadingBarcodeNum) return confirmation('您确定要打码吗?') as Question<Remainder | void>;
    const { productName, theoryRemainingQuantity } = material;
    return form<Remainder>('原料信息', remainderRows(material), { productName, theoryRemainingQuantity }) as Question<Remainder | void>;
  },
  send: ({ row, newLoadingBarcodeNum, loadingBarcodeNum, productId }, remainder) => {
    const { procedureAttributeId, lineManufactureOrderId: manufactureOrderId } = row;
    if (!remainder)
      return call(momCommon.printNonStandardBarcodeNew, {
        barcodeNum: newLoadingBarcodeNum ?? '',
        techProcedureAttributeId: procedureAttributeId,
      });
    return call(momCommon.procedureReportBarcodePrint, {
      barcodeNum: loadingBarcodeNum ?? '',
      manufactureOrderId,
      procedureAttributeId,
      productId,
      quantity: remainderOf(textOf(remainder.quantity)),
    });
  },
});
