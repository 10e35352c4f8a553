import type { SampledCustomer, SampledProduct } from '@/api/records/equipment/samples';
import { vodidiControl } from '@/api/vodidiControl';
import { textChoice, textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices, type Named, select } from '@/components/form/lookup';
import { getUnitName } from '@/core/productTexts';
import { quantityFault } from '@/vocabulary/quantities';

/** The customer, the product and the quantity of a sample. */
export interface SampleValues {
  customerName?: Chosen<SampledCustomer>;
  productName?: Chosen<SampledProduct>;
  sampleQuantity?: Choice;
}

export const customerField = (): Named<'customerName'> => ({
  ...select('客户名称', 'customerName', 'customerName', choices(vodidiControl.listSampleCustomerPage, 'customerName', 'customerId')),
  required: true,
});

export const productField = (): Named<'productName'> => ({
  ...select('产品信息', 'productName', 'productName', choices(vodidiControl.listSampleProductPage, 'productName', 'productId')),
  required: true,
  empties: ['sampleQuantity'],
});

/** The field for the quantity, in the unit of the product. */
export const quantityField = ({ productName: product }: SampleValues): Named<'sampleQuantity'> => ({
  type: 'input',
  title: '样品量',
  name: 'sampleQuantity',
  required: true,
  number: 'byScreen',
  attr: { suffix: getUnitName(product) },
});

/** The typed quantity. Throws if the product cannot have it. */
export function sampleQuantity({ productName: product, sampleQuantity: entry }: SampleValues): string {
  const text = textOf(entry);
  const fault = quantityFault(text, product?.unitType, '样品量');
  if (fault) throw fault;
  return text;
}

/** A field with a few texts to choose from, which the record keeps as they are. */
export const wordField = <Name extends string>(title: string, name: Name, words: string[]): Named<Name> => ({
  type: 'picker',
  title,
  name,
  required: true,
  attr: { items: words.map(textChoice) },
});

export const sampleSearch = (): FormField[] => [
  { type: 'input', title: '客户名称', name: 'customerName' },
  { type: 'input', title: '产品信息', name: 'productName' },
];
