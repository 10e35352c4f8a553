import type { CustomerEntry, CustomerState, SaleCustomer } from '@/api/records/saleProjects/saleCustomers';
import {
  addCustomer,
  changeCustomer,
  customers,
  findPartner,
  type PartnerRecord,
  stoppedCustomers,
  switchCustomer,
} from '../../world/partners';
import { daysAgo } from '../../world/dates';
import { strangers } from '../../world/saleProjects/customers';
import { search } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

const toRow =
  (status: CustomerState) =>
  (partner: PartnerRecord): SaleCustomer => {
    const { companyId, shortname, customerType = 'COMPANY_CUSTOMER', logoUrl, linkmanName: concatName, phone } = partner;
    const { provinceCode: province, cityCode: city, areaCode: area, address } = partner;
    return {
      companyId,
      companyName: shortname,
      customerType,
      status,
      logoUrl,
      concatName,
      phone,
      province,
      city,
      area,
      address,
      createDate: partner.createDate ?? daysAgo(300 + (Number(companyId) % 60)).getTime(),
    };
  };

const all = (): SaleCustomer[] => [...customers.map(toRow('ENABLE')), ...stoppedCustomers.map(toRow('DISABLE'))];

const isStranger = ({ companyName }: SaleCustomer): boolean => !all().some((customer) => customer.companyName === companyName);

const toEntry = ({ companyName, concatName, phone, province, city, area, address }: SaleCustomer): CustomerEntry => ({
  companyName: companyName ?? '',
  concatName: concatName ?? '',
  phone: phone ?? '',
  province: province ?? '',
  city: city ?? '',
  area: area ?? '',
  address: address ?? '',
});

/** Customers: companies and people. */
export const saleCustomers = {
  account: {
    crmCompanyPageForCustomer: (body) => page(search(all(), body), body),
    crmCompanyDetailForCustomer: ({ companyId }) =>
      [...all(), ...strangers].find((customer) => String(customer.companyId) === String(companyId)),
    crmCompanySearchForCustomer: ({ companyName, ...body }) => page(search(strangers.filter(isStranger), { companyName }), body),
    crmCompanyImportForCustomer: ({ companyIds }) =>
      search(strangers, { companyId: companyIds }).forEach((stranger) => void addCustomer(toEntry(stranger))),
    crmCompanyUpdateForCustomer: changeCustomer,
    crmCompanySwitchForCustomer: ({ companyIds, status }) =>
      companyIds.forEach((id) => switchCustomer(findPartner(id)?.companyId, status === 'DISABLE')),
  },
} satisfies Handlers;
