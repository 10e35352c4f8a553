import type { SparePart } from '@/api/records/afterSale/afterSale';
import type { SampleProduct } from '@/api/records/saleProjects/samples';
import { textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { getUnitName } from '@/core/productTexts';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { orderQuantityFault } from '@/orders/goods/quantityChecks';
import { productPicker } from '@/orders/tradeFields';
import { isNumber } from '@/vocabulary/quantities';

/** One part, as it is entered. */
export interface PartForm {
  productName?: Chosen<SampleProduct>;
  unitPrice?: Choice;
  orderQuantity?: Choice;
}

/** The rows for a part. The quantity has the unit of the chosen part. */
export function partFields({ productName: chosen }: PartForm, marks?: Pick<FormField, 'required'>): FormField<PartForm>[] {
  const suffix = chosen?.value ? getUnitName(chosen) : '单位';
  return [
    {
      type: 'select',
      title: '零配件',
      name: 'productName',
      ...marks,
      attr: { ...productPicker(), placeholder: '请选择零配件' },
      empties: ['unitPrice', 'orderQuantity'],
    },
    { type: 'input', title: '单价', name: 'unitPrice', ...marks, number: 'byScreen', attr: { suffix: '元' } },
    { type: 'input', title: '数量', name: 'orderQuantity', ...marks, number: 'byScreen', attr: { suffix } },
  ];
}

/** The parts with the entered one. Throws what is wrong with it. */
export function addPart<Part extends SparePart>(
  parts: Part[],
  { productName: chosen, unitPrice, orderQuantity }: PartForm,
  more: (product: SampleProduct) => Omit<Part, keyof SparePart>,
): Part[] {
  const price = textOf(unitPrice);
  const quantity = textOf(orderQuantity);
  if (!chosen?.value) throw '请选择零配件信息';
  if (!quantity) throw '请填写数量';
  if (!price) throw '请填写单价';
  if (!isNumber(price, { decimals: 4, from0: true, length: 11 })) throw '单价格式不正确';
  const fault = orderQuantityFault(quantity, chosen.unitType || undefined, '下单量');
  if (fault) throw fault;
  const isThere = ({ materialId, unitPrice: other }: Part): boolean => isSame(materialId, chosen.value) && String(other) === price;
  if (parts.some(isThere)) throw '请勿重复添加';
  const part: SparePart = {
    materialId: chosen.value,
    productName: chosen.label,
    unitPrice: price,
    orderQuantity: quantity,
    unitName: getUnitName(chosen),
    businessDealTotalPrice: unit.currency(unit.math.multiply(price, quantity), { prefix: '' }),
  };
  return [...parts, { ...more(chosen), ...part } as Part];
}
