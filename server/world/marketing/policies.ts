/*
 * Holds the policies in one list in memory, newest first, and moves them between draft, waiting,
 * valid and expired. toPolicy turns an entry into stored fields, add gives it an approval number,
 * and then it is submitted and decided, with the approvals module told at each step. A type may
 * have no draft state; it then begins as waiting. paymentOf reads the valid payment policies to
 * find a supplier's terms. The calls at the end fill the list through the same steps.
 */
import type { PolicyApproval, PolicyEntry, PolicyParty, PolicyProduct, SalePolicy } from '@/api/records/marketing/salePolicies';
import { payTerms } from '@/vocabulary/orders';
import { policyStates, type PolicyType } from '@/vocabulary/policies';
import { approver, askFor, decide, requireAsked, tellAsked, withhold } from '../approvals';
import { billNumber, daysAgo } from '../dates';
import { findGoods, plainGoods } from '../goods';
import { customers, findPartner, type PartnerRecord, suppliers } from '../partners';
import { idsAfter, refuse } from '../record';
import { customersOf, findGroup } from './groups';

interface StoredPolicy extends SalePolicy {
  policyId: string;
  policyType: PolicyType;
  approveNo: string;
  basePolicyName: string;
}

/** Policies for the company's customers, and for the payment of its suppliers. */
export const salePolicies: StoredPolicy[] = [];
const nextId = idsAfter(68_000);

const everybody: PolicyParty = { customerInfoId: '-1', customerInfoName: '全部客户' };
const allSuppliers: PolicyParty = { customerInfoId: '-1', customerInfoName: '全部供应商' };
const everything: PolicyProduct[] = [{ productId: '-1' }];

export const toParty = ({ relationId, companyId, shortname }: PartnerRecord): PolicyParty => ({
  customerInfoId: relationId,
  customerInfoName: shortname,
  companyId,
  isCustomer: true,
});

const groupParty = (id: unknown): PolicyParty => ({
  customerInfoId: String(id),
  customerInfoName: findGroup(id)?.groupName,
  isCustomer: false,
});

/**
 * Clears the fields of a single party by setting them to undefined. The result is laid over a
 * stored policy with Object.assign, which would otherwise keep the old customer next to the new
 * list.
 */
const several = (partners: PartnerRecord[]): Partial<SalePolicy> => ({
  customerInfoId: undefined,
  customerInfoName: undefined,
  companyId: undefined,
  isCustomer: undefined,
  companyInfoDtos: partners.map(({ relationId, companyId, shortname }) => ({ customerId: relationId, companyId, companyName: shortname })),
});

/**
 * Picks the party in a fixed order: a group, then a single customer, then a list, and everybody if
 * none is named. Each branch sets the fields of the other kinds to undefined, so that a policy
 * changed from a list to one customer loses its companyInfoDtos.
 */
function partiesOf({ customer, customerGroup, customerDTOList = [] }: PolicyEntry): Partial<SalePolicy> {
  const groupId = customerGroup?.customerGroupId ?? customerDTOList[0]?.customerGroupId;
  if (groupId) return { ...groupParty(groupId), companyId: undefined, companyInfoDtos: undefined };
  const partners = [customer ?? {}, ...customerDTOList].flatMap(({ customerId }) => findPartner(customerId) ?? []);
  if (customer) return { ...partners.map(toParty)[0], companyInfoDtos: undefined };
  return partners.length ? several(partners) : { ...everybody, companyId: undefined, isCustomer: undefined, companyInfoDtos: undefined };
}

function productsOf({ productList = [], productGroupList = [] }: PolicyEntry): PolicyProduct[] {
  const groupId = productGroupList[0]?.productGroupId ?? productList[0]?.productGroupId;
  if (groupId) return [{ productGroupId: groupId, productGroupName: findGroup(groupId)?.groupName }];
  return productList.length ? productList : everything;
}

/** Whether this supplier or group already has another policy for payments. */
export const isTaken = ({ policyId, ...entry }: PolicyEntry): boolean =>
  salePolicies.some(
    (policy) =>
      policy.policyType === 'Payment' &&
      policy.authorizationStatus !== policyStates.Payment.expired &&
      policy.policyId !== String(policyId) &&
      policy.customerInfoId === partiesOf(entry).customerInfoId,
  );

/**
 * An entry that names no supplier gets the party id -1 from partiesOf, so isTaken also refuses a
 * second general policy while the first has not expired. When a policy is changed, its own id is
 * left out of that check.
 */
function toPaymentPolicy(entry: PolicyEntry): Partial<SalePolicy> {
  if (isTaken(entry)) throw '该供应商已有付款条件政策';
  const { payTerms: condition, delayDays } = entry;
  // A null delay becomes undefined but keeps its key, so a change clears an old delay.
  // allSuppliers is spread last to replace the name for all customers that partiesOf gives.
  return { payTerms: condition, delayDays: delayDays ?? undefined, ...partiesOf(entry), ...(entry.isAllCustomer && allSuppliers) };
}

function toPolicy(entry: PolicyEntry): Partial<SalePolicy> {
  if (entry.policyType === 'Payment') return toPaymentPolicy(entry);
  const { policyType, rebate, profitCustomerId, cashEnum, startDate, endDate } = entry;
  if (!rebate) throw '请添加满折的下单金额和折扣率';
  return {
    policyType,
    rebate,
    profitCustomerId,
    cashEnum,
    startDate,
    endDate,
    profitCustomerName: findPartner(profitCustomerId)?.shortname,
    productList: productsOf(entry),
    ...partiesOf(entry),
  };
}

/** Adds a policy. Refused if its number or its name is already used. */
function add(policy: Partial<SalePolicy> & { policyType: PolicyType }, date = new Date()): StoredPolicy {
  const policyId = nextId();
  const approveNo = billNumber('ZC', policyId.slice(-4), date);
  // The bill number and the name both come from the new id: 68012 gives 8012 for the number, and
  // 第012号政策 after the date for the name.
  const names = { policyId, approveNo, basePolicyName: `${date.toLocaleDateString('sv')}第${policyId.slice(-3)}号政策` };
  const { draft, waiting } = policyStates[policy.policyType];
  const added = { authorizationStatus: draft ?? waiting, createDate: date.getTime(), ...policy, ...names };
  withhold(approveNo);
  salePolicies.unshift(tellAsked(added, approveNo));
  return added;
}

export const enterPolicy = (entry: PolicyEntry): void => void add({ ...toPolicy(entry), policyType: entry.policyType });

const changed = '政策不存在或状态已变更，请刷新后重试';

export function findPolicy(id: unknown): StoredPolicy {
  return salePolicies.find(({ policyId }) => policyId === String(id)) ?? refuse(changed);
}

/** Changes a policy, which then needs a new approval. */
export function changePolicy(entry: PolicyEntry): void {
  const policy = findPolicy(entry.policyId);
  const { draft, waiting } = policyStates[policy.policyType];
  if (policy.authorizationStatus === waiting) throw '政策正在审批，不能修改';
  // A policy for payments can only be changed before it is submitted.
  if (policy.policyType === 'Payment' && policy.authorizationStatus !== draft) throw changed;
  // toPolicy runs before anything is assigned, so an entry that it refuses leaves the policy
  // untouched. A policy that is back in draft has to go through submitPolicy again.
  Object.assign(policy, toPolicy(entry), { authorizationStatus: draft });
  withhold(policy.approveNo);
}

export function submitPolicy(number: unknown): void {
  const policy = salePolicies.find(({ approveNo }) => approveNo === number);
  if (!policy || policy.authorizationStatus !== policyStates[policy.policyType].draft) throw changed;
  policy.authorizationStatus = policyStates[policy.policyType].waiting;
  askFor(policy.approveNo);
}

const decisions = { '0': 'Already_Ratify', '1': 'Already_Fail', '2': 'ALREADY_REJECT' } as const;

/**
 * Only a waiting policy can be decided. 0 makes it valid, 1 expires it and marks it as deleted,
 * and 2 sends it back to draft, or expires it if its type has no draft. A full discount for a
 * group that is not sent back then swaps the group for its members: 67002 becomes a list of its
 * customers, so later changes to the group do not reach the policy.
 */
export function approvePolicy(id: unknown, result: PolicyApproval['approvalResult'], userName: string, remark = '', date?: Date): void {
  const policy = findPolicy(id);
  const { draft, waiting, valid, expired } = policyStates[policy.policyType];
  if (policy.authorizationStatus !== waiting) throw changed;
  requireAsked(policy);
  policy.authorizationStatus = { '0': valid, '1': expired, '2': draft ?? expired }[result];
  if (result === '1') policy.deleteSign = true;
  decide(policy.approveNo, userName, decisions[result], date, remark);
  // After the decision, a full discount for a group keeps the customers that the group has at this time.
  if (result !== '2' && policy.policyType === 'Full_Discount' && findGroup(policy.customerInfoId))
    Object.assign(policy, several(customersOf(policy.customerInfoId)));
}

/** Cancels a policy, or ends it. */
export function endPolicy(id: unknown): void {
  const policy = findPolicy(id);
  const { expired } = policyStates[policy.policyType];
  if (policy.authorizationStatus === expired) throw changed;
  Object.assign(policy, { authorizationStatus: expired, deleteSign: true });
}

/** The payment terms of a partner. For a supplier, they come from its own policy, its group's, or the general one, in this order. */
export function paymentOf(partner: PartnerRecord): PartnerRecord['payment'] {
  const { relationId, companyId, payment } = partner;
  // includes compares objects, so the partner must be the very record from the suppliers list. A
  // copy would count as no supplier and get its stored payment.
  if (!suppliers.includes(partner)) return payment;
  const approved = salePolicies.filter(
    ({ policyType, authorizationStatus }) => policyType === 'Payment' && authorizationStatus === policyStates.Payment.valid,
  );
  const isMember = ({ customerInfoId }: SalePolicy): boolean =>
    customersOf(customerInfoId).some((member) => member.companyId === companyId);
  // The list is newest first and find takes the first match, so of several valid policies on one
  // level, the one added last counts.
  const policy =
    approved.find(({ customerInfoId }) => customerInfoId === relationId) ??
    approved.find(isMember) ??
    approved.find(({ customerInfoId }) => customerInfoId === allSuppliers.customerInfoId);
  // Only the code and label of the terms replace the partner's values; the rest of its payment is
  // kept. If no policy fits, or the terms have no code, the partner's own payment is returned
  // unchanged.
  const term = payTerms.find(({ payTerm }) => payTerm === policy?.payTerms);
  return term && 'code' in term ? { ...payment, codeListId: term.code, codeListName: term.label } : payment;
}

export function removePolicy(id: unknown): void {
  const policy = findPolicy(id);
  const { waiting, valid } = policyStates[policy.policyType];
  // Drafts and expired policies may go, but a valid one has to be ended first.
  if ([waiting, valid].includes(policy.authorizationStatus ?? '')) throw changed;
  salePolicies.splice(salePolicies.indexOf(policy), 1);
}

const products = (ids: string): PolicyProduct[] => ids.split(' ').map((id) => plainGoods(findGoods(id)!));

const period = { startDate: daysAgo(20).getTime(), endDate: daysAgo(-160).getTime() };

/** Enters a policy, and moves it on to the given state. */
function seed(
  state: 'draft' | 'waiting' | 'valid' | 'expired',
  days: number,
  policy: Partial<SalePolicy> & { policyType: PolicyType },
): void {
  // The record is made with its past date and then taken through the real functions, so it gets
  // the same marks as one from a user. The state expired is reached by a refusal, which also sets
  // deleteSign. The decision falls one day after the entry: a policy from 60 days ago is decided
  // 59 days ago.
  const { policyId, approveNo, policyType } = add(policy, daysAgo(days, '10:20'));
  if (state === 'draft') return;
  // submitPolicy accepts only drafts, so a type that begins as waiting is put up for approval
  // directly.
  if (policyStates[policyType].draft) submitPolicy(approveNo);
  else askFor(approveNo);
  if (state !== 'waiting') approvePolicy(policyId, state === 'valid' ? '0' : '1', approver, '', daysAgo(days - 1));
}

const spring = toParty(customers[0]!);
const hotel = toParty(customers[2]!);

/** Policies that are entered elsewhere: the type, a description, and the products. */
const described: [PolicyType, string, string][] = [
  ['Base_Authorization', '可按标准价下单', '7001 7002 7003'],
  ['Base', '标准价的98%', '7001 7300'],
  ['Tying', '每20千克可搭购滚筒刷1把，每把9.90元', '7003'],
  ['Quantity', '满400片，按标准价的95%', '7001'],
  ['Come_Account', '来款满50,000元，按标准价的97%', '7002 7003'],
  ['Check_In', '连续签到7天，可按优惠价购买1次', '7004'],
  ['Sec_Kill_Group_Purchase', '每客户限购200片，每片15.80元', '7001'],
];
for (const [policyType, policyDesc, ids] of described) {
  const policy = { policyType, policyDesc, productList: products(ids), ...period };
  seed('expired', 60, { ...policy, ...hotel });
  seed('valid', 20, { ...policy, ...everybody, productList: everything });
  seed('waiting', 3, { ...policy, ...groupParty('67001') });
  if (policyStates[policyType].draft) seed('draft', 1, { ...policy, ...spring });
}

const ladder = { policyType: 'Full_Discount', rebate: '1000,0.98;5000,0.95;20000,0.9' } as const;
seed('expired', 70, { ...ladder, ...spring, productList: products('7001') });
seed('valid', 30, { ...ladder, ...hotel, productList: products('7001 7002') });
// Approval turns this group into a list of its customers, while the waiting policy below still
// names its group.
seed('valid', 25, { ...ladder, ...groupParty('67002'), productList: products('7003') });
seed('waiting', 4, { ...ladder, ...groupParty('67001'), productList: [{ productGroupId: '67006', productGroupName: '瓷砖系列' }] });
seed('draft', 2, { ...ladder, ...several(customers.slice(3, 6)), productList: products('7004 7005') });
seed('draft', 1, { ...ladder, ...everybody, productList: everything });

const commission = { policyType: 'Commission', rebate: 3.5, cashEnum: 'CASH', ...period } as const;
const profit = { profitCustomerId: customers[1]!.companyId, profitCustomerName: customers[1]!.shortname };
seed('expired', 80, { ...commission, ...profit, ...hotel, productList: products('7001') });
seed('valid', 28, { ...commission, ...profit, ...hotel, productList: products('7002 7003') });
seed('waiting', 5, { ...commission, ...profit, ...groupParty('67001'), productList: products('7001') });
seed('draft', 2, { ...commission, ...profit, ...hotel, productList: [{ productGroupId: '67008', productGroupName: '酒店专供' }] });
// The platform leaves out empty fields.
seed('draft', 1, {
  policyType: 'Commission',
  rebate: 2,
  cashEnum: undefined,
  startDate: undefined,
  endDate: undefined,
  ...spring,
  isCustomer: true,
  profitCustomerId: undefined,
  profitCustomerName: undefined,
  productList: undefined,
});

/**
 * The supplier must exist under exactly this short name, as toParty takes the record apart and
 * would throw on undefined.
 */
const paying = (name: string): PolicyParty => toParty(suppliers.find(({ shortname }) => shortname === name)!);
// These go to add without toPaymentPolicy, so isTaken does not run, and the calls themselves must
// name each supplier only once.
seed('valid', 90, { policyType: 'Payment', payTerms: 'CashShip', ...paying('青禾建材') });
seed('valid', 40, { policyType: 'Payment', payTerms: 'CashOnDelivery', delayDays: 30, ...paying('石桥五金') });
seed('waiting', 6, { policyType: 'Payment', payTerms: 'CashOnDelivery', delayDays: 45, ...groupParty('67011') });
seed('waiting', 4, { policyType: 'Payment', payTerms: 'CashPay', ...paying('顺达物流'), addType: 1 });
// A record that another user has to approve
seed('waiting', 3, { policyType: 'Payment', payTerms: 'Installment', ...paying('宏图管业'), isStart: false, isAudit: false });
seed('draft', 2, { policyType: 'Payment', payTerms: 'CashOnDelivery', delayDays: 60, ...paying('南溪贸易') });
seed('expired', 50, { policyType: 'Payment', payTerms: 'CashPay', ...paying('白塔包装') });
// The platform leaves out empty fields.
seed('expired', 30, {
  policyType: 'Payment',
  payTerms: undefined,
  delayDays: undefined,
  customerInfoName: undefined,
  customerInfoId: undefined,
});
// The newest policy is first, so this is the one just entered. Its fields are cleared afterwards
// because add and the refusal have set them.
Object.assign(salePolicies[0]!, { deleteSign: undefined, createDate: undefined });
