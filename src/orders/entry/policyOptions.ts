import type { MerchandisePolicies, PolicyId } from '@/api/records/ordering/trade';
import { unit } from '@/core/unit';
import { policyMap } from '@/vocabulary/orders';
import type { PolicyOption } from './orderSide';

interface PolicyKind {
  type: string;
  /** The policy's field that holds its id. */
  id: PolicyId;
  isChoice: boolean;
}

/** In the order in which they are offered. */
const kinds: PolicyKind[] = [
  { type: 'Tying', id: 'tyingId', isChoice: true },
  { type: 'Quantity', id: 'numId', isChoice: true },
  { type: 'Full_Discount', id: 'policyId', isChoice: true },
  { type: 'Buy_Rebate', id: 'basePolicyId', isChoice: false },
  { type: 'Total_Buy_Rebate', id: 'basePolicyId', isChoice: false },
  { type: 'Integral', id: 'pointId', isChoice: false },
  { type: 'Commission', id: 'commissionPolicyId', isChoice: false },
];

const nameOf = (type: string): string => (type === 'Full_Discount' ? '满折' : (policyMap[type] ?? ''));

/** The policies for one product, from the server's answer about it. */
export function formatPolicySearchByMerchandise(answer?: MerchandisePolicies | null): PolicyOption[] {
  const [entry] = answer ?? [];
  if (!entry?.merchandise) return [];
  const { unitPrice = 0, hidePolicyList, optionPolicyList, otherPolicyList } = { ...entry, ...entry.merchandise };
  const base = hidePolicyList?.['Base']?.[0];
  const price = { facePrice: unit.currency(unitPrice), rebate: String(base?.rebate || 1) };
  const baseOption: PolicyOption[] = hidePolicyList
    ? [{ ...price, type: 'Base', sub: '基础政策', label: '基础政策', value: 'Base', policyId: base?.initialPolicyId, isChoice: true }]
    : [];
  const others = kinds.flatMap(({ type, id, isChoice }) => {
    const found = (isChoice ? optionPolicyList : otherPolicyList)?.[type] ?? [];
    const policies = type === 'Tying' ? found.flatMap((policy) => policy.tyingPolicyDetailList ?? [policy]) : found;
    return policies.map((policy): PolicyOption => {
      const policyId = policy[id];
      return {
        ...price,
        type,
        sub: nameOf(type),
        label: policy.policyDesc || nameOf(type),
        value: `${type}${policyId}`,
        policyId,
        isChoice,
      };
    });
  });
  return [...baseOption, ...others];
}

/** The kinds of policy that a product has, in a line. */
export const policyText = (options: PolicyOption[]): string => [...new Set(options.map(({ sub }) => sub))].join('/');
