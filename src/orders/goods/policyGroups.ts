import { unit } from '@/core/unit';
import type { OrderRow } from './orderLines';

/** What the policies of a priced order bring, by kind. */
export interface PolicyGroup {
  type: 'discount' | 'integral' | 'commission' | 'rebate';
  /** Whether there is anything to show. */
  policyShow: boolean;
  total: number;
  list: { label: string }[];
  /** The entries are unfolded. */
  show: boolean;
}

const groupKinds: Record<PolicyGroup['type'], string[]> = {
  discount: ['Quantity', 'Come_Account', 'Full_Discount'],
  integral: ['Integral'],
  commission: ['Commission'],
  rebate: ['Buy_Rebate', 'Total_Buy_Rebate'],
};

/** Sums up what each kind of policy gives over all rows. */
export function getPolicyData(rows: OrderRow[]): PolicyGroup[] {
  return (Object.keys(groupKinds) as PolicyGroup['type'][]).map((type) => {
    const enjoyed = rows.flatMap((row) => groupKinds[type].flatMap((kind) => row.otherPolicyList?.[kind] ?? []));
    const labels = enjoyed.map(({ label, policyDesc, policyName }) => label ?? policyDesc ?? policyName ?? '').filter(Boolean);
    const total = enjoyed.reduce((sum, { orderEnjoymentValue = 0 }) => unit.math.add(sum, orderEnjoymentValue), 0);
    return { type, total, policyShow: total > 0 || labels.length > 0, list: labels.map((label) => ({ label })), show: false };
  });
}

/** The summary line of a group; discounts show their entries instead. */
export function policySummary({ type, total }: PolicyGroup): string {
  const money = (): string => unit.currency(total, { prefix: '' });
  switch (type) {
    case 'integral':
      return `您已获得${total}积分`;
    case 'commission':
      return `您已获得佣金为${money()}元`;
    case 'rebate':
      return `当前返利为${money()}元`;
    default:
      return '';
  }
}
