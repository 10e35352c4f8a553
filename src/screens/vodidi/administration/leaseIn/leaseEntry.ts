import { account } from '@/api/account';
import type { Lease, LeaseEntry } from '@/api/records/administration/leases';
import type { Department } from '@/api/records/people/departments';
import type { FeeUnit } from '@/api/records/trade/foreignTrade';
import { departmentField } from '@/components/business/staffFields';
import { namedChoice, knownText, textOf } from '@/components/form/entries';
import type { Chosen, FormField, TypedNumber } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { unit } from '@/core/unit';
import { money } from '../kit/money';

/** The ways to pay rent. `label` is the title of the amount, `text` the name of the way. */
export const rentMethods = [
  { label: '月租金', value: 'Month', text: '月租' },
  { label: '单次租金', value: 'Single', text: '单次租入' },
] as const;

/** The way to pay the rent. If the record doesn't name it, it is monthly if there is a cycle or a term. */
export const rentMethodOf = ({ rentType, rentCycle, rentTerm }: Pick<Lease, 'rentType' | 'rentCycle' | 'rentTerm'>) =>
  rentMethods.find(({ value }) => value === (rentType || (rentCycle || rentTerm ? 'Month' : 'Single')));

export interface LeaseForm {
  depart?: Chosen<Department>;
  customer?: Chosen<FeeUnit>;
  /** The kind of the rented object. */
  sort?: Choice;
  type?: Choice;
  monthlyRent?: Choice;
  cashDeposit?: Choice;
  payCycleRent?: Choice;
  time?: Choice;
  tenancyTerm?: Choice;
}

const parties = () => choices(account.feeUnitListByCost, 'unitName', 'unitId');

const months = (noun: string): TypedNumber => ({ decimals: 0, fault: `${noun}请输入正整数` });

export const termField = {
  type: 'input',
  title: '租期',
  name: 'tenancyTerm',
  number: months('租期'),
  attr: { suffix: '个月' },
} as const satisfies FormField;

/** The fields for monthly rent. */
const monthly: FormField<LeaseForm>[] = [
  { type: 'input', title: '押金', name: 'cashDeposit', required: true, number: money, attr: { suffix: '元' } },
  { type: 'input', title: '租金支付周期', name: 'payCycleRent', required: true, number: months('租金支付周期'), attr: { suffix: '个月' } },
  { type: 'date', title: '起租时间', name: 'time', required: true },
  { ...termField, required: true },
];

export const leaseFields = ({ type }: Partial<LeaseForm>): FormField<LeaseForm>[] => [
  departmentField('租用部门', 'depart'),
  { ...choiceField('出租方', 'customer', 'unitName', parties()), required: true },
  { type: 'input', title: '租入物品', name: 'sort', required: true, attr: { maxLen: 50 } },
  {
    type: 'picker',
    title: '租赁方式',
    name: 'type',
    required: true,
    empties: ['monthlyRent'],
    attr: { items: rentMethods.map(({ text: label, value }) => ({ label, value })) },
  },
  {
    type: 'input',
    title: rentMethods.find(({ value }) => value === type?.value)?.label ?? '租金',
    name: 'monthlyRent',
    required: true,
    number: money,
    attr: { suffix: '元' },
  },
  ...(type?.value === 'Month' ? monthly : []),
];

export function leaseOf(entered: LeaseForm, moduleId: number): LeaseEntry {
  const { depart, customer, sort, type, monthlyRent, cashDeposit, payCycleRent, time, tenancyTerm } = entered;
  return {
    deptId: depart?.value,
    deptName: depart?.label,
    deptNature: depart?.departmentProperty,
    customerId: customer?.value,
    customerName: customer?.label,
    addTaxRate: customer?.rate,
    type: textOf(sort),
    rentType: type?.value,
    moneyMonth: textOf(monthlyRent) || undefined,
    moduleId,
    ...(type?.value === 'Month' && {
      moneyBond: textOf(cashDeposit) || undefined,
      rentCycle: textOf(payCycleRent),
      leaseStartTime: time?.value,
      rentTerm: textOf(tenancyTerm),
    }),
  };
}

export function toForm(lease: Lease): LeaseForm {
  const { deptId, deptName, deptNature, deptNatureApp, customerId, customerName, addTaxRate, type, moneyMonth } = lease;
  const method = rentMethodOf(lease);
  return {
    depart: namedChoice(deptName, deptId, { departmentProperty: deptNatureApp ?? deptNature }),
    customer: namedChoice(customerName, customerId, { rate: addTaxRate }),
    sort: { value: type ?? '' },
    type: method && { label: method.text, value: method.value },
    monthlyRent: { value: String(moneyMonth ?? '') },
    ...(method?.value === 'Month' && {
      cashDeposit: { value: String(lease.moneyBond ?? '') },
      payCycleRent: { value: String(lease.rentCycle ?? '') },
      time: knownText(unit.formatDate(lease.leaseStartTime)),
      tenancyTerm: { value: String(lease.rentTerm ?? '') },
    }),
  };
}
