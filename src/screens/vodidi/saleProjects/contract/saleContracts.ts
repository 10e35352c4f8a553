import { account } from '@/api/account';
import type { ContractPartner } from '@/api/records/saleProjects/contracts';
import { choices, unpaged } from '@/components/form/lookup';
import { contractsOf } from './contracts';

/** A customer's short name, marked where the company is abroad. */
export function customerLabel({ customerType, shortName, companyName }: ContractPartner): string {
  const name = shortName || companyName || '';
  return name && customerType === 'INTERNATIONAL' ? `${name}(G)` : name;
}

export const saleContracts = contractsOf({
  title: '销售合同',
  type: 'Sales_Contract',
  partner: '客户',
  partners: () => unpaged(choices(account.getSaleOrSupplierPeopleInfo, customerLabel, ({ companyId }) => companyId ?? '')),
});
