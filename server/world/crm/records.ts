import type {
  CommonCustomer,
  CustomerDefinition,
  CustomerSales,
  CustomerStaffRole,
  PlacedCustomer,
} from '@/api/records/crm/customerRecords';
import type { CrmProject, CrmProjectEntry } from '@/api/records/crm/projects';
import { distanceBetween, type Position } from '@/core/services/geography';
import { crmCustomers, type CrmRecord, leads, sellers } from './customers';
import { cooperating } from './lifeCycle';
import { inTenThousands, monthlyPlan, monthsBetween, sales } from './sales';
import { visits } from './visits';
import { dateTime, daysAgo, midnightIn } from '../dates';
import { goods } from '../goods';
import { findPartner } from '../partners';
import { at, idsAfter, refuse } from '../record';
import { staff } from '../staff';

// Definitions of customers, and their sales staff

export const customerTypes = ['经销商', '工程客户', '终端客户'];
export const identities: Record<string, string[]> = {
  企业客户: ['总代理', '区域代理', '施工单位', '设计院', '连锁门店'],
  个人客户: ['业主', '设计师', '包工头'],
};

const definitions = new Map<string, CustomerDefinition>();

/** The definition of a customer. Every seventh one has none. For new customers it may come from the form. */
export function definitionOf({ companyId }: CrmRecord): CustomerDefinition {
  const known = definitions.get(companyId);
  if (known) return known;
  const number = Number(companyId);
  const { customerIdentityType } = (findPartner(companyId) ?? {}) as CustomerDefinition;
  if (number % 7 === 3 || number > 4900) return { crmCustomerType: undefined, customerIdentityType };
  return { crmCustomerType: at(customerTypes, number), customerIdentityType: at(identities['企业客户']!, number) };
}

export const defineCustomer = ({ companyId }: CrmRecord, definition: CustomerDefinition): void =>
  void definitions.set(companyId, definition);

const roles = new Map<string, CustomerStaffRole[]>();

/** The sales staff of a customer, and one helper. */
export function rolesFor({ companyId, saleSupervisorDTOS }: CrmRecord): CustomerStaffRole[] {
  const known = roles.get(companyId);
  if (known) return known;
  const inPost = (saleSupervisorDTOS ?? []).filter(({ staffStatusEnum }) => staffStatusEnum === 'INCUMBENCY');
  const people = [...inPost.map(({ saleSupervisorId }) => saleSupervisorId), at(sellers, Number(companyId) + 1).staffId];
  const serving = staff
    .filter(({ staffId }) => people.includes(staffId))
    .map(({ staffId, staffName, departmentName: departName }, index) => ({
      staffId,
      staffName,
      departName,
      staffRoleId: `${companyId}${index}`,
      businessRoleType: index ? undefined : '销售',
    }));
  roles.set(companyId, serving);
  return serving;
}

export function changeRole({ staffRoleId, businessRoleType }: CustomerStaffRole): void {
  const role = [...roles.values()].flat().find((each) => each.staffRoleId === staffRoleId) ?? refuse('该记录不存在或已被删除');
  role.businessRoleType = businessRoleType;
}

// Sales in units of ten thousand yuan

/** The amount that each customer has bought, by default within a year. The returned function takes a customer. */
function boughtIn(startTime = midnightIn(-365), endTime?: string): (customer: CrmRecord) => number {
  const sold = sales({ startTime, endTime });
  const amounts = new Map<string, number>();
  for (const { customerId, money } of sold) amounts.set(customerId, (amounts.get(customerId) ?? 0) + money);
  return ({ companyId }) => inTenThousands([{ money: amounts.get(companyId) ?? 0 }]);
}

/** The sales to customers with a plan. A fifth of them has none. */
export function plansFor(startTime: string, endTime: string): CustomerSales[] {
  const bought = boughtIn(startTime, endTime);
  const months = monthsBetween(startTime, endTime).length;
  return crmCustomers()
    .filter(({ companyId }) => monthlyPlan(companyId))
    .map((customer) => {
      const [planMoney, realityMoney] = [months * monthlyPlan(customer.companyId), bought(customer)];
      const { companyName: customerName, logoUrl } = customer;
      return { customerName, logoUrl, planMoney, realityMoney, salesRate: Math.round((realityMoney / planMoney) * 10_000) / 100 };
    });
}

/** The date until which orders are invoiced. Invoices are written a week after the order. */
const invoicedUntil = (endTime = dateTime()): string => [endTime, dateTime(daysAgo(7))].sort()[0]!;

/** The customers by amount, the largest first. */
export function ranked(field: 'recMoney' | 'saleTotalMoney', startTime?: string, endTime?: string): CustomerSales[] {
  const bought = boughtIn(startTime, field === 'saleTotalMoney' ? invoicedUntil(endTime) : endTime);
  return crmCustomers()
    .map((customer) => ({ customer, money: bought(customer) }))
    .sort((one, other) => other.money - one.money)
    .map(({ customer: { companyName: customerName, logoUrl }, money }, index) => ({
      customerName,
      logoUrl,
      ranking: index + 1,
      [field]: money,
    }));
}

// Lists and maps

/** Whether somebody has visited the customer, and signed out again. */
const wasVisited = ({ companyId }: CrmRecord): boolean =>
  visits.some(({ customerId, status }) => status === 'FINISH' && String(customerId) === companyId);

type Common = CommonCustomer & Pick<CrmRecord, 'province' | 'city' | 'area'>;

const toCommon = (customer: CrmRecord, bought: (customer: CrmRecord) => number): Common => {
  const { companyId, crmCompanyId, companyName: customerName, logoUrl, concatName, phone, province, city, area } = customer;
  const { address, latitude, longitude } = customer;
  return {
    companyId,
    crmCompanyId,
    customerName,
    logoUrl,
    concatName,
    phone,
    province,
    city,
    area,
    address,
    latitude,
    longitude,
    businessDealTotalPrice: leads.includes(customer) ? undefined : bought(customer),
    isVisit: wasVisited(customer),
  };
};

/** Customers or leads for the map, the visited ones first. */
export function commonCustomers(type: string): Common[] {
  const bought = boughtIn();
  const tracked = (status?: string): boolean => (type === 'CLUE_HIGH_SEAS' ? status === 'TO_BE_ASSIGNED' : status === 'TRACKING');
  const found = type === 'HAS_COOPERATION' ? cooperating() : leads.filter(({ status }) => tracked(status));
  return found.map((customer) => toCommon(customer, bought)).sort((one, other) => Number(other.isVisit) - Number(one.isVisit));
}

/** The customers within this radius, in metres. */
export const customersAround = (place: Position, radius: number, name = ''): PlacedCustomer[] =>
  crmCustomers()
    .filter((customer) => customer.companyName.includes(name) && distanceBetween(place, customer) <= radius)
    .map(({ companyId, companyName, address, latitude, longitude }) => ({
      companyId,
      shortname: findPartner(companyId)?.shortname ?? companyName,
      address: address ?? '',
      latitude,
      longitude,
    }));

// Projects of customers

const nextProject = idsAfter(8300);

const titles = ['大堂翻新', '二期交付', '门店统一改造', '办公楼外立面', '样板间'];
const demands = ['分三批交货，每批附检测报告', '颜色须与一期一致', undefined];

export const projects: CrmProject[] = Array.from({ length: 26 }, (_project, index) => {
  const customer = at(crmCustomers(), index * 2);
  const { provinceName: province, cityName: city, areaName: area } = findPartner(customer.companyId)!;
  const { staffId, staffName, staffNo, departmentId, departmentName } = at(sellers, index);
  const { companyId: customerId, companyName: customerName, concatName, phone, address, latitude, longitude } = customer;
  const designer = { customerId: at(crmCustomers(), index * 2 + 1).companyId, customerName: at(crmCustomers(), index * 2 + 1).companyName };
  return {
    projectId: nextProject(),
    projectName: `${customerName.slice(0, 6)}${at(titles, index)}`,
    createDate: daysAgo(index * 6).getTime(),
    staffId,
    staffName,
    staffNo,
    departmentId,
    departmentName,
    province,
    city,
    area,
    address,
    latitude,
    longitude,
    provinceCode: customer.province,
    cityCode: customer.city,
    areaCode: customer.area,
    demand: at(demands, index),
    projectCustomerList: [
      {
        customerId,
        customerName,
        customerRole: 'BUYER',
        staffName: concatName ?? '前台',
        staffPhone: phone ?? '0571-88886666',
        staffRole: '采购',
      },
      ...(index % 3
        ? []
        : [{ ...designer, customerRole: 'STAKEHOLDER' as const, staffName: '罗设计', staffPhone: '13800002299', staffRole: '设计' }]),
    ],
    projectProductList: [at(goods, index), at(goods, index + 3)].map(({ productId, productName, baseUnitName: unitName }) => ({
      productId,
      productName,
      unitName,
    })),
    projectProposalList:
      index % 4 ? undefined : [{ proposalAddress: 'files/proposal.pdf', proposalName: '立项书.pdf', proposalNameEdit: '立项申请书' }],
  };
});

export const addProject = (entry: CrmProjectEntry): void =>
  void projects.unshift({ projectProposalList: undefined, ...entry, projectId: nextProject(), createDate: Date.now() });
