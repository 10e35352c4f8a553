import type { TaxRateType } from '@/api/records/finance/fixedAssets';
import { call } from '@/api/endpoint';
import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Page } from '@/documents/operation';
import { toPercent } from '../../kit/figures';

/** Whether the tax is calculated in the simple way, and its rate. */
export interface Taxed {
  simpleTax?: Choice;
  taxRate?: Choice;
}

const yesOrNo = [
  { label: '是', value: '1' },
  { label: '否', value: '0' },
];

/** The fields for the tax. A rate can only be entered for simple taxation. `usual` proposes one. */
export const taxFields = (
  { simpleTax }: Taxed,
  usual: (simpleTax: unknown) => Promise<string | undefined>,
  { isRateNeeded = simpleTax?.value === '1', isChoiceNeeded = true } = {},
): FormField<Taxed>[] => [
  {
    type: 'picker',
    title: '简易计税',
    name: 'simpleTax',
    required: isChoiceNeeded,
    attr: { items: yesOrNo },
    // The former rate belongs to the other way of taxation.
    empties: ['taxRate'],
    propose: async (held) => (held.simpleTax?.value ? { taxRate: await usual(held.simpleTax.value) } : undefined),
  },
  {
    type: 'input',
    title: '税率',
    name: 'taxRate',
    required: isRateNeeded,
    disabled: simpleTax?.value !== '1',
    number: isRateNeeded ? { decimals: 2, most: 100, length: 11, fault: '税率为大于0小于100的浮点型' } : undefined,
    attr: { suffix: '%' },
  },
];

/** The usual rate, in percent. */
export const usualRate = async ({ read }: Page, type: TaxRateType): Promise<string | undefined> =>
  toPercent((await read(call(vodidiFixedAssets.assets.getTaxRate, { type })))?.rate);
