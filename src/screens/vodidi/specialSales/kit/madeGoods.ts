import type { AttributeTitle, ClassAttributeValues, MadeLine, MadeOrderEntry } from '@/api/records/specialSales/madeGoods';
import type { Order } from '@/api/records/ordering/orders';
import type { ProductClass } from '@/api/records/ordering/trade';
import type { Chosen, FormField, GivenValues } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { isAmount, orderQuantityFault } from '@/orders/goods/quantityChecks';

/** The attributes by which goods are described: the rows of the form, and their usual names. */
const attributes = { brand: '品牌', stard: '规格', model: '型号', size: '尺寸', color: '颜色', material: '材质' } as const;
type Attribute = keyof typeof attributes;
const rows = Object.keys(attributes) as Attribute[];
/** The title for attributes that only some classes have. */
const others = '其他';

/** The values of the form. Attributes that only some classes have stand under their own names. */
export type MadeGoodsValues = Partial<Record<Attribute, Choice>> & {
  customer?: Choice;
  className?: Chosen<ProductClass>;
  price?: Choice;
  number?: Choice;
  demandDeliveryTime?: Choice;
  /** The possible attributes of the chosen class. They have no row of their own. */
  offer?: ClassOffer;
  /** The line that is being changed. */
  line?: MadeLine;
};

/** The possible attributes of the goods of a class. */
export interface ClassOffer {
  choices: Partial<Record<Attribute, Choice[]>>;
  features: string[];
}

export const noClass: ClassOffer = { choices: {}, features: [] };

/** The possible attributes of a class. If the server names none, there are no choices, and the rows stay. */
export function offerOf(titles: AttributeTitle[], values: ClassAttributeValues[], before: ClassOffer): ClassOffer {
  if (!values.length) return { choices: {}, features: before.features };
  const under = (wanted: string): ClassAttributeValues[] => {
    const title = titles.find(({ name }) => name === wanted);
    return title ? values.filter(({ attrId }) => isSame(attrId, title.value)) : [];
  };
  const choicesOf = (attribute: Attribute): Choice[] =>
    (under(attributes[attribute])[0]?.attrs ?? []).map(({ attrName, attrValueId }) => ({ label: attrName ?? '', value: attrValueId }));
  return {
    choices: Object.fromEntries(rows.map((attribute) => [attribute, choicesOf(attribute)])),
    features: under(others).flatMap(({ featureName }) => featureName ?? []),
  };
}

interface Form {
  titles: AttributeTitle[];
  customers: ChoiceLoader;
  classes: ChoiceLoader;
  /** Reads the possible attributes of a class. */
  offerFor: (classId: MadeLine['classId']) => Promise<ClassOffer>;
  /** The line that is changed, as it was agreed on. */
  agreed?: MadeLine;
}

/** Attributes for which a company may have names of its own. */
const renamed: Attribute[] = ['brand', 'stard', 'model'];

export function madeGoodsFields(held: MadeGoodsValues, { titles, customers, classes, offerFor, agreed }: Form): FormField<any>[] {
  const { customer, offer = noClass, line } = held;
  const unitName = line?.unitName || '单位';
  const titleOf = (attribute: Attribute): string => {
    const usual = attributes[attribute];
    return (renamed.includes(attribute) && titles.find(({ name }) => name === usual)?.replaceName) || usual;
  };
  return [
    {
      type: 'select',
      title: '客户名称',
      name: 'customer',
      required: true,
      disabled: Boolean(line),
      attr: { placeholder: '请选择客户名称', searchName: 'customerName', list: customers },
      empties: ['className', 'price', 'number', 'demandDeliveryTime'],
    },
    {
      type: 'select',
      title: '产品类别',
      name: 'className',
      required: true,
      attr: {
        placeholder: '请选择产品类别',
        searchName: 'className',
        list: classes,
        refusal: () => (customer?.value ? undefined : '请先选择客户名称'),
      },
      // Entries for one class don't hold for another, whose goods may also have another unit.
      empties: [...rows, ...offer.features, 'offer', 'price', 'number'],
      follow: async ({ className }: MadeGoodsValues) => ({
        // Its unit and size only hold for the goods that were agreed on.
        line: agreed && (isSame(agreed.classId, className?.value) ? agreed : { id: agreed.id, itemId: agreed.itemId }),
        ...(className?.value && { offer: await offerFor(className.value) }),
      }),
    },
    ...rows.map((attribute): FormField => {
      const items = offer.choices[attribute] ?? [];
      const title = titleOf(attribute);
      return {
        type: 'picker',
        title,
        name: attribute,
        disabled: !items.length,
        attr: { placeholder: items.length ? '请选择' : '无', items },
      };
    }),
    ...offer.features.map((name): FormField => ({ type: 'input', title: name, name, attr: { placeholder: '请输入' } })),
    { type: 'input', title: '单价', name: 'price', required: true, number: 'byScreen', attr: { suffix: `元/${unitName}` } },
    { type: 'input', title: '业务量', name: 'number', required: true, number: 'byScreen', attr: { suffix: unitName } },
    { type: 'date', title: '需求交期', name: 'demandDeliveryTime', attr: { placeholder: '请选择需求交期', minDate: new Date() } },
  ];
}

/** An attribute of a line as a choice. If it is no longer offered, its name alone. */
const named = (name: string | undefined, choices: Choice[] = []): Choice | undefined =>
  name ? (choices.find(({ label }) => label === name) ?? { label: name, value: name }) : undefined;

/** The values of the form for an order that is changed. */
export function valuesOfOrder({ customerId, customerName }: Order, line: MadeLine, offer: ClassOffer): GivenValues<MadeGoodsValues> {
  const { choices } = offer;
  const { customBaseSize, sizeId, sizeType } = line;
  const size = sizeId && customBaseSize ? { label: customBaseSize, value: sizeId, attrName: customBaseSize, sizeType } : undefined;
  const features = (line.customFeatureList ?? []).map(({ featureName = '', attrValueName }) => [featureName, attrValueName ?? '']);
  return {
    ...Object.fromEntries(features),
    customer: { label: customerName ?? '', value: customerId },
    className: { label: line.className ?? '', value: line.classId },
    brand: named(line.brandName, choices.brand),
    stard: named(line.stardName, choices.stard),
    model: named(line.modelName, choices.model),
    size: size ?? named(customBaseSize, choices.size),
    color: named(line.colorName, choices.color),
    material: named(line.customMateriaName, choices.material),
    price: line.unitPrice,
    number: line.businessQuantity,
    demandDeliveryTime: line.demandDeliveryTime,
    offer,
    line,
  };
}

const dayOf = (day: MadeLine['demandDeliveryTime']): string | null => (day ? unit.formatDate(day, 'YYYY-MM-DD 00:00:00') : null);

/** The order as it is sent. The `further` lines are not changed. Throws what is wrong with it. */
export function madeOrderEntry(values: MadeGoodsValues, further: MadeLine[] = []): MadeOrderEntry {
  const { offer = noClass, line = {} } = values;
  const { customer, className, brand, stard, model, size, color, material, price, number, demandDeliveryTime: day } = values;
  const unitPrice = String(price?.value ?? '');
  const businessQuantity = String(number?.value ?? '');
  if (!isAmount(unitPrice)) throw '单价格式不正确';
  const fault = orderQuantityFault(businessQuantity, line.unitType);
  if (fault) throw fault;
  const described = values as Record<string, Choice | undefined>;
  // The product may be made in another size than the listed one.
  const agreedSize = size?.label === line.customBaseSize && { sizeType: line.sizeType, customDriftSizeTwo: line.customDriftSizeTwo };
  // Agreed features stay, even if the class no longer offers them.
  const agreed = (line.customFeatureList ?? []).filter(({ featureName = '' }) => !offer.features.includes(featureName));
  return {
    customerId: customer?.value,
    customerName: customer?.label,
    orderMerchandiseDTO: [
      {
        ...(line.id !== undefined && { id: line.id, itemId: line.itemId }),
        classId: className?.value,
        className: className?.label,
        brandName: brand?.label,
        stardName: stard?.label,
        modelName: model?.label,
        sizeId: size?.value,
        customBaseSize: size?.label,
        sizeType: (size as Chosen<MadeLine> | undefined)?.sizeType,
        ...agreedSize,
        colorName: color?.label,
        customMateriaName: material?.label,
        customFeatureList: [
          ...offer.features.map((featureName) => ({ featureName, attrValueName: String(described[featureName]?.value ?? '') })),
          ...agreed,
        ],
        unitPrice,
        businessQuantity,
        demandDeliveryTime: dayOf(day?.value),
      },
      ...further.map((other) => ({ ...other, demandDeliveryTime: dayOf(other.demandDeliveryTime) })),
    ],
  };
}
