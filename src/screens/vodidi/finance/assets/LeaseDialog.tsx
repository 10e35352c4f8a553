import React from 'react';
import type { CompanyName, Lease, LeaseEntry, LeaseId, LedgerAsset, OfferedAsset } from '@/api/records/finance/fixedAssets';
import type { Department } from '@/api/records/people/departments';
import { account } from '@/api/account';
import { pagedAs } from '@/api/endpoint';
import { product } from '@/api/product';
import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import { departmentField } from '@/components/business/staffFields';
import { namedChoice, knownText, textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { KtDialog } from '@/components/form/KtDialog';
import { getFlatData } from '@/core/trees';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { providersOf } from './kit/providers';
import { given, plain, toPercent, toRatio } from '../kit/figures';
import { type Taxed, taxFields, usualRate } from './kit/taxRates';
import { askedOn, type EnteredTerms, type Rented, termRows, termsBody, termValues } from './leaseTerms';
import { nameAndNumber } from './ledger';

/** The kinds of leases: the company rents an asset, acquires one by paying rent, or lets one of its own. */
export type LeaseKind = 'ordinary' | 'finance' | 'letting';

export interface LeaseForm extends EnteredTerms, Taxed {
  assetsName?: Chosen<OfferedAsset & LedgerAsset>;
  customerName?: Chosen<CompanyName>;
  supplier?: Choice;
  department?: Chosen<Department>;
  deposit?: Choice;
  deadline?: Choice;
}

interface Props extends Asked<LeaseForm> {
  kind: LeaseKind;
  terms: Rented;
  page: Page;
  /** The lease that is changed. */
  lease?: Lease;
}

/** Products that can be rented: those whose accounting subject is one of fixed assets. */
const rentable = (): ChoiceLoader =>
  pagedAs(product.getProductBySubjectList, async (params) => {
    const subjects = (await vodidiFixedAssets.assets.findAssetsSubject({ rel: params.rel, pageId: params.pageId })) ?? [];
    const subjectIds = getFlatData(subjects).map(({ value }) => value);
    if (!subjectIds.length) return { itemList: [] };
    const idOf = ({ productId, otherProductId }: OfferedAsset): string => String(productId ?? otherProductId);
    return choices(product.getProductBySubjectList, 'productName', idOf, { subjectIds })(params);
  });

const companyId = (company: CompanyName | null): string => String(company?.companyId);

function rows({ kind, terms, lease, page }: Props, held: Partial<LeaseForm>): FormField<LeaseForm>[] {
  const own = choices(vodidiFixedAssets.assets.findCanRentAssets, nameAndNumber, ({ assetsNo, fixedId }) => String(assetsNo ?? fixedId));
  const customers = choices(account.getChildAndInternationalListPage, 'companyName', companyId);
  const lessors = choices(product.getSupplierListById, 'companyName', companyId);
  const isLetting = kind === 'letting';
  // An existing lease doesn't name the product of its asset. No supplier can be offered until the asset is chosen again.
  const isLocked = Boolean(lease) && !isLetting && !held.assetsName?.productId && !held.assetsName?.otherProductId;
  const fields: (FormField<LeaseForm> | false)[] = [
    {
      ...choiceField('资产名称', 'assetsName', isLetting ? 'assetsName' : 'productName', isLetting ? own : rentable()),
      required: true,
      empties: ['monthRent'],
    },
    {
      ...choiceField('客户名称', 'customerName', 'companyName', isLetting ? customers : lessors),
      required: true,
      disabled: isLocked,
      ...(!isLetting && { within: { row: 'assetsName', as: 'productId', isNeeded: true } }),
    },
    kind === 'finance' && {
      ...choiceField('供应商名称', 'supplier', 'providerName', providersOf(vodidiFixedAssets.financeLease.findProviderInfo)),
      required: true,
    },
    kind === 'ordinary' && departmentField('使用部门', 'department'),
    ...termRows(terms),
    {
      type: 'input',
      title: '押金',
      name: 'deposit',
      number: { decimals: 2, from0: true, length: 11, fault: '押金为1-11位的数字(最多两位小数)' },
      attr: { suffix: '元' },
    },
    { type: 'date', title: '租赁起始日', name: 'deadline', required: true },
    // An existing letting doesn't say how it is taxed. Terms that aren't chosen again stay as they are.
    ...(isLetting
      ? taxFields(held, async (simpleTax) => (simpleTax === '1' ? usualRate(page, 'Simple_Tax') : undefined), { isChoiceNeeded: !lease })
      : []),
  ];
  const shown = askedOn(
    page,
    fields.filter((field) => field !== false),
  );
  if (lease?.continueRent !== 'CONTINUERENT') return shown;
  const open = termRows(terms).map(({ name }) => name as string);
  // Locked rows cannot be filled in, so they aren't required.
  return shown.map((field) => (open.includes(field.name) ? field : { ...field, disabled: true, required: false }));
}

const valuesOf = (lease: Lease, terms: Rented) => ({
  ...termValues(lease, terms),
  assetsName: namedChoice(nameAndNumber(lease), lease.assetsNo ?? lease.productId ?? lease.assetsName),
  customerName: namedChoice(lease.customerName, lease.customerId),
  supplier: knownText(lease.providerName),
  department: lease.departmentName
    ? { label: lease.departmentName, value: lease.departmentId, departmentType: lease.departmentType }
    : undefined,
  deposit: given(lease.deposit),
  deadline: lease.rentStartTime ? unit.formatDate(lease.rentStartTime) : undefined,
  simpleTax: lease.simpleTax,
  taxRate: toPercent(lease.taxRate),
});

/** Asks for an asset that is to be rented or let. */
export function LeaseDialog(props: Props): React.ReactNode {
  const { terms, lease, onSubmit, close } = props;
  return (
    <KtDialog<LeaseForm>
      title={lease ? '修改' : '新增'}
      list={(held) => rows(props, held)}
      values={lease && valuesOf(lease, terms)}
      onSubmit={onSubmit}
      close={close}
    />
  );
}

/** The entered lease as it is sent. Throws what is wrong. */
export function leaseBody(
  kind: LeaseKind,
  rented: Rented,
  entered: LeaseForm,
  on: LeaseId & { pageId: number },
  lease?: Lease,
): LeaseEntry {
  const { assetsName: asset, customerName: customer, department, supplier, simpleTax } = entered;
  const [deposit, rate] = [textOf(entered.deposit), textOf(entered.taxRate)];
  const terms = termsBody(entered, rented);
  const isTaxed = kind === 'letting' && simpleTax?.value === '1';
  // An asset that was not chosen again has only its name, so the lease's own fields are sent.
  const leased = asset?.fixedId || asset?.productId || asset?.otherProductId ? asset : lease;
  return {
    ...on,
    ...terms,
    deposit: deposit && plain(deposit),
    rentStartTime: textOf(entered.deadline),
    customerId: customer?.value,
    customerName: customer?.label,
    ...(kind === 'letting'
      ? {
          fixedId: leased?.fixedId,
          assetsNo: leased?.assetsNo,
          ...(simpleTax?.value && { simpleTax: simpleTax.value }),
          ...(isTaxed && { taxRate: toRatio(rate) }),
        }
      : { productId: leased === lease ? lease?.productId : asset?.value }),
    assetsName: leased === lease ? lease?.assetsName : (asset?.productName ?? asset?.assetsName),
    ...(kind === 'finance' && { providerName: supplier?.label }),
    ...(kind === 'ordinary' && {
      departmentId: department?.value,
      departmentName: department?.label,
      departmentType: department?.departmentProperty ?? department?.departmentType,
    }),
  };
}
