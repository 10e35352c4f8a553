import React from 'react';
import { product as productApi } from '@/api/product';
import type { ConvertedProduct, MeasureUnit, UnitConversion } from '@/api/records/equipment/unitConversions';
import { knownText, namedChoice, textChoice } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import { type Choice, matching } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { KtDialog } from '@/components/form/KtDialog';
import type { Asked } from '@/documents/ask';

const unitTypes: Choice[] = [
  { label: '数量单位', value: 'Quantity_Unit' },
  { label: '重量单位', value: 'Weight_Unit' },
  { label: '长度单位', value: 'Length_Unit' },
  { label: '面积单位', value: 'Area_Unit' },
];

export interface ConversionValues {
  productId?: Chosen<ConvertedProduct>;
  /** The type of the other unit. */
  leftType?: Choice;
  rightValue?: Chosen<MeasureUnit>;
  replaceValue?: Choice;
}

interface Props extends Asked<ConversionValues> {
  /** The conversion that is changed. */
  conversion?: UnitConversion;
}

const entered = (conversion: UnitConversion): ConversionValues => {
  const { productId, productName, replaceUnitId: unitId, replaceUnitName, replaceUnitType, replaceValue } = conversion;
  const [unitName, unitType] = [replaceUnitName, replaceUnitType];
  return {
    productId: namedChoice(productName, productId, conversion),
    leftType: unitTypes.find(({ value }) => value === unitType) ?? knownText(unitType),
    rightValue: unitName ? { ...knownText(unitName), unitId, unitName, unitType } : undefined,
    replaceValue: textChoice(String(replaceValue ?? '')),
  };
};

/** The unit of the ratio, such as "千克/片": how much of the other unit is one of the product's own. */
export const ratioUnit = ({ productId: product, rightValue: other }: ConversionValues): string =>
  product?.value && other ? `${other.value || '单位'}/${product.unitName ?? ''}` : '单位';

const rows = (held: ConversionValues): FormField<ConversionValues>[] => [
  {
    ...choiceField('产品信息', 'productId', 'productName', choices(productApi.unitConvertProductPage, 'productName', 'productId')),
    isMarked: true,
    empties: ['replaceValue'],
  },
  { type: 'select', title: '转换单位类型', name: 'leftType', isMarked: true, attr: { list: unitTypes, showSearchBar: false } },
  {
    type: 'select',
    title: '转换单位',
    name: 'rightValue',
    isMarked: true,
    // The ratio was that of another unit.
    empties: ['replaceValue'],
    within: { row: 'leftType', as: 'unitType', isNeeded: true },
    attr: {
      searchName: 'unitName',
      showSearchBar: true,
      list: async ({ rel, unitType, unitName }) => {
        const units = await productApi.getUnitName({ unitType: String(unitType), rel });
        return {
          itemList: matching(
            (units ?? []).map((each) => ({ ...each, ...knownText(each.unitName) })),
            unitName,
          ),
        };
      },
    },
  },
  { type: 'input', title: '转换比例', name: 'replaceValue', isMarked: true, number: 'byScreen', attr: { suffix: ratioUnit(held) } },
];

/** Asks for another unit of a product, and for the ratio between both. */
export const ConversionDialog = ({ conversion, onSubmit, close }: Props): React.ReactNode => (
  <KtDialog<ConversionValues>
    title={conversion ? '修改' : '新增'}
    list={(held) => rows(held)}
    values={conversion && entered(conversion)}
    onSubmit={onSubmit}
    close={close}
  />
);
