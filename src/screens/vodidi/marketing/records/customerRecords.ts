import { isYes } from '@/core/flags';
import type { PolicyParty } from '@/api/records/marketing/salePolicies';
import type { AdSubsidy, CutBill, Gift } from '@/api/records/marketing/subsidies';
import { vodidiSale } from '@/api/vodidiSale';
import { namedChoice } from '@/components/form/entries';
import type { Chosen, FieldSettings } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import type { Named } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { readPage } from '@/components/list/readPage';
import { companyOwner } from '@/documents/owners';
import type { Tab } from '@/documents/kind';
import { pagedAs } from '@/api/endpoint';
import { partyPicker } from '../policies/pickers';

/** The customer of a record that isn't an order. */
export interface CustomerForm {
  customerName?: Chosen<PolicyParty>;
}

/** Customers who can get a subsidy. */
export const getBasePolicyCustomerInfo = (): ChoiceLoader =>
  pagedAs(vodidiSale.getBasePolicyCustomerInfo, async (params) => {
    const asked = { ...params, authorizationStatus: '0' } as const;
    const answer = await vodidiSale.getBasePolicyCustomerInfo(asked);
    const customers = readPage(answer).rows.filter(({ isCustomer }) => isYes(isCustomer));
    return { ...answer, itemList: customers.map(({ customerInfoName, companyId }) => ({ label: customerInfoName, value: companyId })) };
  });

export const customerField = (list: FieldSettings['list']): Named<'customerName'> => ({
  type: 'select',
  title: '客户名称',
  name: 'customerName',
  required: true,
  attr: { ...partyPicker, placeholder: '请选择', list },
});

export const moneyField = <Name extends string>(title: string, name: Name): Named<Name> => ({
  type: 'input',
  title,
  name,
  required: true,
  number: { decimals: 2, length: 11, fault: `${title}请输入大于0的数字，最多保留2位小数` },
  attr: { suffix: '元' },
});

type CustomerRecord = AdSubsidy | CutBill | Gift;

export const customerOf = ({ customerName }: CustomerForm) => ({
  customerId: customerName?.value as string,
  customerName: customerName?.label,
});

/** The customer of an existing record, as its form holds it. */
export const namedCustomer = ({ customerId, customerName }: CustomerRecord) => namedChoice(customerName, customerId);

/** The settings that the tabs of all these records share. */
export const recordTab: Pick<Tab<CustomerRecord>, 'search' | 'owner'> = {
  search: () => [{ type: 'input', title: '客户名称', name: 'customerName' }, periodField],
  owner: ({ customerName, createDate }) => companyOwner(customerName, createDate),
};
