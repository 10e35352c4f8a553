import type { BoxedProduct } from '@/api/records/mom/traces';
import type { FormField } from '@/components/form/formField';
import { type Choice, type ChoiceLoader, matching } from '@/components/picker/choice';
import { unit } from '@/core/unit';

export interface BoxForm {
  productId: Choice;
  manufactureSn: Choice;
  orderSn?: Choice;
}

/** The content of the box that fits the choices in the rows above. */
const offered =
  (box: BoxedProduct[], value: keyof BoxedProduct, label: keyof BoxedProduct): ChoiceLoader =>
  async ({ text, collectProductId, manufactureSn }) => {
    const fits = (row: BoxedProduct): boolean =>
      (!collectProductId || row.collectProductId === collectProductId) && (!manufactureSn || row.manufactureSn === manufactureSn);
    const named = box.filter((row) => row[value] && fits(row));
    const itemList = unit.objectArrayReduce(named, value).map((row) => ({ ...row, label: row[label] ?? '', value: row[value] }));
    return { itemList: matching(itemList, text) };
  };

const ofProduct = { row: 'productId', as: 'collectProductId', isNeeded: true } as const;

/** The rows that tell which of the products in a box is meant. */
export const boxFields = (box: BoxedProduct[], caption: string): FormField<BoxForm>[] => [
  {
    type: 'select',
    title: '产品名称',
    name: 'productId',
    required: true,
    attr: { searchName: 'text', list: offered(box, 'collectProductId', 'productName') },
  },
  {
    type: 'select',
    title: caption,
    name: 'manufactureSn',
    required: true,
    within: ofProduct,
    attr: { searchName: 'text', list: offered(box, 'manufactureSn', 'manufactureSn') },
  },
  {
    type: 'select',
    title: '订单编号',
    name: 'orderSn',
    within: [ofProduct, { row: 'manufactureSn', as: 'manufactureSn', isNeeded: true }],
    attr: { searchName: 'text', list: offered(box, 'orderSn', 'orderSn') },
  },
];
