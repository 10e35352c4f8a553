import type {
  CustomerRole,
  PoolProject,
  PoolProjectEntry,
  ProductNeed,
  ProjectCompany,
  ProjectCustomer,
  ProjectProduct,
} from '@/api/records/saleProjects/saleProjects';
import { basicBody, type BasicValues, basicValuesOf } from '@/components/business/ProjectForm';
import { labelOf } from '@/components/form/entries';
import type { Chosen, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Position } from '@/core/services/geography';
import { regexp } from '@/core/regexp';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { isQuantity } from '@/vocabulary/quantities';

// Customers

export const customerRoles: { label: string; value: CustomerRole }[] = [
  { label: '购买者', value: 'PURCHASER' },
  { label: '利益相关者', value: 'STAKEHOLDER' },
];

export const roleName = (role?: CustomerRole): string => labelOf(customerRoles, role);

export interface CustomerValues {
  customerName?: Chosen<ProjectCompany>;
  customerRole?: Choice;
  staffName?: Choice;
  phone?: Choice;
  staffRole?: Choice;
}

const isBuyer = ({ customerRole }: ProjectCustomer): boolean => customerRole === 'PURCHASER';

/** What is wrong with a company's role. Only one company buys. Each company has one role, but may have several contacts. */
function roleFault(customers: ProjectCustomer[], companyId: unknown, role: CustomerRole): string | undefined {
  const own = customers.filter(({ customerId }) => isSame(customerId, companyId));
  const hasBuyer = customers.some(isBuyer);
  if (own.some((customer) => isBuyer(customer) || (!hasBuyer && customer.customerRole !== role))) return '一个公司只有一个角色';
  return hasBuyer && role === 'PURCHASER' ? '购买者只能有一个' : undefined;
}

/** The customers with the entered one. Throws what is wrong with it. */
export function addCustomer(customers: ProjectCustomer[], values: CustomerValues): ProjectCustomer[] {
  const { customerName: company = {}, customerRole, staffName, staffRole } = values;
  const phone = String(values.phone?.value ?? '');
  if (!regexp.mobile.test(phone)) throw '手机号格式不正确';
  const fault = roleFault(customers, company.value, customerRole?.value);
  if (fault) throw fault;
  return [
    ...customers,
    {
      customerId: company.value,
      customerName: company.label,
      crmCompanyId: company.crmCompanyId,
      customerRole: customerRole?.value,
      liaisonMan: staffName?.value,
      phone,
      role: staffRole?.value,
    },
  ];
}

export function checkCustomers(customers: ProjectCustomer[]): void {
  if (!customers.length) throw '请添加客户信息';
  if (!customers.some(isBuyer)) throw '客户信息必须含有购买者';
}

/** The customer who buys. An empty record if there is none yet. */
export const buyerOf = (customers: ProjectCustomer[]): ProjectCustomer => customers.find(isBuyer) ?? {};

// Products

export interface NeedValues {
  product?: Chosen<ProjectProduct>;
  quantity?: Choice;
}

/** The needs with the entered one. A product stands in one line. Throws what is wrong. */
export function addNeed(needs: ProductNeed[], { product = {}, quantity }: NeedValues): ProductNeed[] {
  const text = String(quantity?.value ?? '');
  if (!isQuantity(text, product.unitType)) throw '数量请输入大于0的数（计件商品为整数，其他最多4位小数）';
  const { label: _label, value: _value, ...record } = product;
  const same = needs.find(({ productId }) => isSame(productId, record.productId));
  if (!same) return [...needs, { ...record, quantity: text }];
  return needs.map((need) => (need === same ? { ...need, quantity: unit.math.add(need.quantity, text) } : need));
}

/** A quantity with its unit. Empty if the quantity is unknown. */
export const quantityText = (quantity?: string | number, unitName?: string): string => (quantity ? `${quantity}${unitName ?? ''}` : '');

// The project

export interface DemandValues {
  otherDemand?: Choice;
}

/** What the dialog hands over. */
export interface EnteredProject {
  basic: BasicValues;
  demand: DemandValues;
  customers: ProjectCustomer[];
  products: ProductNeed[];
  /** The coordinates of the address, once they are found. */
  place: Partial<Position>;
}

/** A project of the pool, as the dialog's first form holds it. */
export const basicOf = (project: PoolProject): GivenValues<BasicValues> => {
  const { managerId: staffId, managerName: staffName, managerCode: staffNo, addressDetail } = project;
  return basicValuesOf(project, { staffId, staffName, staffNo }, addressDetail);
};

/** The project as it is sent. Throws what is missing. */
export function poolProjectEntry({ basic, demand, customers, products, place }: EnteredProject): PoolProjectEntry {
  if (!customers.length) throw '客户信息不能为空';
  if (!products.length) throw '商品信息不能为空';
  if (!demand.otherDemand?.value) throw '其他需求不能为空';
  const { staffName, detailAddress } = basic;
  const { customerId = '', customerName = '' } = buyerOf(customers);
  return {
    ...basicBody(basic, place),
    managerId: staffName?.value,
    managerName: staffName?.staffName,
    managerCode: staffName?.staffNo,
    addressDetail: detailAddress?.value,
    otherDemand: demand.otherDemand.value,
    customerId,
    customerName,
    poolCustomerDTOS: customers,
    poolProductDTOS: products,
  };
}
