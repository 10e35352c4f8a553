import type {
  BomMaterial,
  DeviatingProduct,
  DeviationEntry,
  DeviationLine,
  DeviationType,
  Indicator,
} from '@/api/records/equipment/changes';
import { labelOf, textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Entered } from '@/components/form/LinesDialog';
import type { LineFact } from '@/components/form/EnteredLine';
import { quantityFault, shownQuantity } from '@/vocabulary/quantities';

/** The order that deviates, and its product. */
export interface DeviationHead {
  customerId?: Choice;
  orderSn?: Choice;
  manufactureSn?: Choice;
  productId?: Chosen<DeviatingProduct>;
  productDealMethod?: Choice;
  subjectType?: Choice;
}

/** The values for one difference. Its type decides which of them are entered. */
export interface DeviationValues {
  changeType?: Choice;
  replaceMaterialsName?: Chosen<BomMaterial>;
  replaceMaterialsNameNumber?: Choice;
  afterMaterialsName?: Chosen<BomMaterial>;
  afterMaterialsNameNumber?: Choice;
  supplierId?: Choice;
  target?: Chosen<Indicator>;
  beforeChangeIndicators?: Choice;
  standardValue?: Choice;
}

export const changeTypes: { label: string; value: DeviationType }[] = [
  { label: '物料变更', value: 'MATERIAL_CHANGE' },
  { label: '供应商变更', value: 'SUPPLIER_CHANGE' },
  { label: '检验指标变更', value: 'INDICATOR_CHANGE' },
];

// Indicators

export const indicatorLabel = ({ inspectProject, inspectIndicatorType }: Indicator): string =>
  `${inspectProject ?? ''}(${inspectIndicatorType ?? ''})`;

/** The standard before the change. */
export function standardBefore({ inspectIndicatorType, inspectIndicatorTye, standardValues, unit, standardValueList }: Indicator): string {
  if (inspectIndicatorType === '定性') return (standardValueList ?? []).join(',');
  return inspectIndicatorType === '定量' ? [inspectIndicatorTye, standardValues, unit].map((part) => part ?? '').join('') : '定量';
}

/** The possible standards after the change. If there are none, the standard is typed. */
export const standardsAfter = (indicator?: Indicator): string[] =>
  indicator?.inspectIndicatorType === '定性'
    ? ([...new Set(indicator.standardValueList)].filter((value) => value !== null && value !== '') as string[])
    : [];

// Lines

function quantityOf(entry: Choice | undefined, { unitType }: BomMaterial, noun: string): string {
  const text = textOf(entry);
  const fault = quantityFault(text, unitType, noun);
  if (fault) throw fault;
  return text;
}

function lineOf(values: DeviationValues): DeviationLine {
  const { replaceMaterialsName: before = {}, afterMaterialsName: after = {}, supplierId: supplier, target = {} } = values;
  const changeType: DeviationType = values.changeType?.value;
  const replaced = { replaceMaterialsId: before.value, replaceMaterialsName: before.label };
  const supplied = { supplierId: supplier?.value ?? '', supplierName: supplier?.label ?? '' };
  switch (changeType) {
    case 'MATERIAL_CHANGE':
      return {
        changeType,
        ...replaced,
        replaceUnitName: before.unitName,
        replaceMaterialsNameNumber: quantityOf(values.replaceMaterialsNameNumber, before, '变更前用量'),
        afterMaterialsId: after.value,
        afterMaterialsName: after.label,
        afterUnitName: after.unitName,
        afterMaterialsNameNumber: quantityOf(values.afterMaterialsNameNumber, after, '变更后用量'),
        ...supplied,
      };
    case 'SUPPLIER_CHANGE':
      return { changeType, ...replaced, ...supplied };
    case 'INDICATOR_CHANGE':
      return {
        changeType,
        target: target.label,
        beforeChangeIndicators: standardBefore(target),
        standardValue: textOf(values.standardValue),
      };
  }
}

/** The lines with one more difference. Throws if the same thing changes already. */
export function addDeviation(lines: DeviationLine[], values: DeviationValues): DeviationLine[] {
  const line = lineOf(values);
  const isSame = (other: DeviationLine): boolean =>
    other.changeType === line.changeType && other.replaceMaterialsId === line.replaceMaterialsId && other.target === line.target;
  if (lines.some(isSame)) throw `${line.replaceMaterialsName ?? line.target ?? ''}不能重复添加`;
  return [...lines, line];
}

export const deviationBody = ({ head, lines }: Entered<DeviationHead, DeviationLine>): DeviationEntry => {
  const { customerId: customer, orderSn, manufactureSn, productId: product } = head;
  return {
    // The order can be chosen without its customer, whom the product then names.
    customerId: customer?.value ?? product?.customerId,
    customerName: customer?.label ?? product?.customerName,
    orderSn: orderSn?.value,
    manufactureSn: manufactureSn?.value,
    productId: product?.value,
    productName: product?.label,
    itemList: lines,
  };
};

/** A difference in words. */
export function deviationFacts(line: DeviationLine): LineFact[] {
  const type = { label: '变更类型', value: labelOf(changeTypes, line.changeType) };
  const amount = (name?: string, quantity?: string | number, unitName?: string): string =>
    `${name ?? '-'} ${shownQuantity(quantity, unitName)}`;
  if (line.changeType === 'INDICATOR_CHANGE') {
    return [
      type,
      { label: '检验指标', value: line.target ?? '-' },
      { label: '变更前标准', value: line.beforeChangeIndicators || '-' },
      { label: '变更后标准', value: line.standardValue || '-' },
    ];
  }
  const supplier = { label: '供应商', value: line.supplierName || '-' };
  return line.changeType === 'SUPPLIER_CHANGE'
    ? [type, { label: '物料', value: line.replaceMaterialsName ?? '-' }, supplier]
    : [
        type,
        { label: '变更前物料', value: amount(line.replaceMaterialsName, line.replaceMaterialsNameNumber, line.replaceUnitName) },
        { label: '变更后物料', value: amount(line.afterMaterialsName, line.afterMaterialsNameNumber, line.afterUnitName) },
        supplier,
      ];
}
