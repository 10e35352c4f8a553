import React from 'react';
import { account } from '@/api/account';
import type { AssetSale, CompanyName, SaleApplication, TaxRateType } from '@/api/records/finance/fixedAssets';
import { namedChoice, textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { KtDialog } from '@/components/form/KtDialog';
import { isKnown } from '@/core/unit/money';
import type { Asked } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { given, toPercent, toRatio } from '../kit/figures';
import { type Taxed, taxFields, usualRate } from './kit/taxRates';

export interface ApplicationForm extends Taxed {
  customerName?: Chosen<CompanyName>;
  sellPrice?: Choice;
}

interface Props extends Asked<ApplicationForm> {
  title: '出售申请' | '修改';
  sale: AssetSale;
  page: Page;
}

/** Houses have a rate of their own, unless they are taxed in the simple way. */
export function rateTypeOf({ assetsCategory }: AssetSale, simpleTax: unknown): TaxRateType {
  if (simpleTax === '1') return 'Simple_Tax';
  return assetsCategory === 'HOUSE' ? 'SALE_HOUSE' : 'GENERAL_RATE';
}

const rows = (held: Partial<ApplicationForm>, sale: AssetSale, page: Page): FormField<ApplicationForm>[] => [
  {
    ...choiceField(
      '客户名称',
      'customerName',
      'companyName',
      choices(account.getChildAndInternationalListPage, 'companyName', (company) => String(company.companyId)),
    ),
    required: true,
  },
  {
    type: 'input',
    title: '出售价格',
    name: 'sellPrice',
    required: true,
    number: { decimals: 2, length: 11, fault: '出售价格为1-11位的数字(最多两位小数)' },
    attr: { suffix: '元' },
  },
  ...taxFields(held, (simpleTax) => usualRate(page, rateTypeOf(sale, simpleTax)), { isRateNeeded: true }),
];

const valuesOf = ({ sellInfo }: AssetSale) => ({
  customerName: namedChoice(sellInfo?.customerName, sellInfo?.customerId),
  sellPrice: given(sellInfo?.sellPrice),
  simpleTax: isKnown(sellInfo?.simpleTax) ? String(sellInfo?.simpleTax) : undefined,
  taxRate: toPercent(sellInfo?.taxRate),
});

/** Asks for the buyer of an asset, its price, and the tax. */
export const SaleApplicationDialog = ({ title, sale, page, onSubmit, close }: Props): React.ReactNode => (
  <KtDialog<ApplicationForm>
    title={title}
    list={(held) => rows(held, sale, page)}
    values={title === '修改' ? valuesOf(sale) : undefined}
    onSubmit={onSubmit}
    close={close}
  />
);

/** The entered application as it is sent. Throws what is wrong. */
export function applicationBody(
  { sellId, sellType }: AssetSale,
  { customerName: customer, sellPrice, simpleTax, taxRate }: ApplicationForm,
  pageId: number,
): SaleApplication {
  return {
    sellId,
    sellType,
    pageId,
    customerId: customer?.value,
    customerName: customer?.label,
    sellPrice: textOf(sellPrice),
    simpleTax: simpleTax?.value,
    taxRate: toRatio(textOf(taxRate)),
  };
}
