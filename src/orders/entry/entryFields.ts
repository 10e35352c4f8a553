import type { FormField } from '@/components/form/formField';
import { getBaseUnitName, yuanPer } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { warehouseOf } from '@/vocabulary/orders';
import type { Partner } from '../goods/orderRecords';
import { anyPacking } from '../goods/packing';
import type { LineValues } from './draftRecords';
import type { OrderDraft } from './OrderDraft';
import { policyText } from './policyOptions';
import type { Warehouse } from './orderSide';
import { type ProductOffer, unitOfOffer } from './productOffer';

/** What an order is started with. */
export interface StartValues {
  /** Whose goods are sold, where an agent orders for the customer. */
  authCustomer?: Partner['principal'];
  customer?: Partner;
  warehouse?: Warehouse;
}

/** With whom the order is placed, and from which warehouse. Both are settled once the order has lines; an existing one keeps its partner. */
export function partnerFields(
  { side, partner, warehouses, rows, editing }: OrderDraft,
  warehouseTitle = '仓库',
): [FormField<StartValues>, FormField<StartValues>] {
  const isSettled = rows.length > 0;
  return [
    {
      type: 'select',
      title: side.partnerTitle,
      name: 'customer',
      required: true,
      disabled: isSettled || Boolean(editing),
      attr: { placeholder: `请选择${side.partnerTitle}`, list: side.partners, showSearchBar: true, searchName: 'shortname' },
    },
    {
      type: 'picker',
      title: warehouseTitle,
      name: 'warehouse',
      required: true,
      waitsFor: !partner.companyId && side.partnerTitle,
      disabled: isSettled,
      attr: { placeholder: '请选择仓库', items: warehouses },
    },
  ];
}

export function productField({ side, partner, warehouse }: OrderDraft): FormField<LineValues> {
  const { warehouseType, warehouseId } = warehouseOf(warehouse);
  const query = { warehouseType, ...(warehouseId && { warehouseId }) };
  return {
    type: 'select',
    title: '商品信息',
    name: 'product',
    required: true,
    waitsFor: partner.companyId ? !warehouse && '仓库' : side.partnerTitle,
    attr: { placeholder: '请选择商品信息', list: side.products(partner, query), showSearchBar: true, searchName: 'condition' },
  };
}

export const packingField = ({ product, packings }: ProductOffer, title = '包装规格'): FormField<LineValues> => ({
  type: 'cascader',
  title,
  name: 'packageName',
  required: packings.length > 0,
  unitFor: 'orderNum',
  waitsFor: !product && '商品信息',
  disabled: !packings.length,
  attr: { placeholder: `请选择${title}`, ...anyPacking(packings) },
});

export const numberField = (title: string, name: keyof LineValues, suffix: string, disabled = false): FormField<LineValues> => ({
  type: 'input',
  title,
  name,
  required: !disabled,
  number: 'byScreen',
  disabled,
  attr: { placeholder: disabled ? '' : `请填写${title}`, suffix },
});

/** A price is that of a single piece, whatever it is packed in. */
export const priceField = ({ product }: ProductOffer, title = '单价', disabled = false): FormField<LineValues> =>
  numberField(title, 'price', yuanPer(getBaseUnitName(product)), disabled);

/** What a line is made of. */
export function lineFields(draft: OrderDraft, offer: ProductOffer): FormField<LineValues>[] {
  const { policies } = offer;
  const choices = policies.map(({ facePrice, rebate, label, isChoice, ...policy }) => ({
    ...policy,
    label: `${facePrice}*${unit.percent(rebate)} ${label}`,
    disabled: !isChoice,
  }));
  const policy: FormField<LineValues> = {
    type: 'select',
    title: '促销政策',
    name: 'policy',
    disabled: !choices.length,
    attr: { placeholder: policyText(policies) || '无', list: choices, showSearchBar: false },
  };
  return [
    productField(draft),
    ...(draft.hasPolicies ? [policy] : []),
    priceField(offer, '单价', !draft.typesPrice),
    packingField(offer),
    numberField('业务量', 'orderNum', unitOfOffer(offer)),
    { type: 'date', title: '需求到达时间', name: 'demandDeliveryTime', attr: { placeholder: '请选择需求到达时间', minDate: new Date() } },
  ];
}
