import { isYes } from '@/core/flags';
import type { SaleGroup } from '@/api/records/marketing/saleGroups';
import type { PolicyParty, PolicyProduct } from '@/api/records/marketing/salePolicies';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { getDistinctProductName } from '@/core/productTexts';

/** The values for one group, and for several products or customers. */
export const GROUP = '0';
export const SEVERAL = '1';

/** The next choice: its kind, and one group or several records. */
export interface ChoiceForm {
  kind?: Choice;
  chosen?: Choice;
}

/** The settings in which the products and the customers of a policy differ. */
export interface Side<Line> {
  noun: '商品' | '客户';
  /** The title above the lines. */
  title: string;
  nameOf: (line: Line) => string;
  /** The field with the id of a line. */
  id: keyof Line & string;
  isGroup: (line: Line) => boolean;
  ofGroup: (group: SaleGroup) => Line;
  ofRecord: (record: Chosen<Line>) => Line;
}

/** The id that means all products, or all customers. */
export const everything = '-1';

export const products: Side<PolicyProduct> = {
  noun: '商品',
  title: '商品信息',
  nameOf: (product) =>
    product.productGroupName || (String(product.productId) === everything ? '全部商品' : getDistinctProductName(product)),
  id: 'productId',
  isGroup: ({ productGroupId }) => Boolean(productGroupId),
  ofGroup: ({ groupId, groupName }) => ({ productGroupId: groupId, productGroupName: groupName }),
  ofRecord: ({ label: _label, value: _value, ...product }) => product,
};

export const parties: Side<PolicyParty> = {
  noun: '客户',
  title: '客户名称',
  nameOf: ({ customerInfoName }) => customerInfoName ?? '-',
  id: 'customerInfoId',
  isGroup: ({ isCustomer }) => !isYes(isCustomer),
  ofGroup: ({ groupId, groupName }) => ({ customerInfoId: groupId, customerInfoName: groupName }),
  ofRecord: ({ customerInfoId, customerInfoName, companyId }) => ({ customerInfoId, customerInfoName, companyId, isCustomer: true }),
};

/** The kind of the lines. Undefined if there are none. */
export const kindOf = <Line>({ isGroup }: Side<Line>, lines: Line[]): string | undefined =>
  lines.length ? (lines.some(isGroup) ? GROUP : SEVERAL) : undefined;

export const noneChosen = ({ noun }: Pick<Side<never>, 'noun'>): string => `请选择类型和${noun}`;

/** The lines with the chosen ones. Throws what is wrong. */
export function addChosen<Line extends object>(side: Side<Line>, lines: Line[], { kind, chosen }: ChoiceForm): Line[] {
  const { noun, id, isGroup, ofGroup, ofRecord } = side;
  if (!kind?.value || !chosen?.value || chosen.value.length === 0) throw noneChosen(side);
  if (lines.some(isGroup)) throw `${noun}群主只能添加一个`;
  if (kind.value === GROUP) return [ofGroup(chosen as Chosen<SaleGroup>)];
  return unit.objectArrayReduce([...lines, ...(chosen.value as Chosen<Line>[]).map(ofRecord)], id);
}
