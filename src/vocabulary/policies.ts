/** The states of a policy, in the order of its life. Some kinds are entered elsewhere, and come here to be approved. */
interface States {
  draft?: string;
  waiting: string;
  valid: string;
  expired: string;
}

const usual: States = { draft: '6', waiting: '0', valid: '3', expired: '5' };

/** The kinds of policies, with the server's codes for their states. All but the last are for sales. */
export const policyStates = {
  Base_Authorization: usual,
  Base: usual,
  Tying: usual,
  Quantity: usual,
  Full_Discount: usual,
  Come_Account: usual,
  Commission: usual,
  Check_In: { draft: '3', waiting: '0', valid: '1', expired: '2' } as States,
  Sec_Kill_Group_Purchase: { waiting: 'WAIT_AUDIT', valid: 'ALREADY_VALID', expired: 'ALREADY_FAIL' } as States,
  /** How suppliers are paid. */
  Payment: { draft: 'Wait_Edit', waiting: 'Wait_Audit', valid: 'Already_Ratify', expired: 'Already_Fail' } as States,
} as const;

export type PolicyType = keyof typeof policyStates;

/** The server's name for the approval of such a policy. */
export const policyApproval = (type: PolicyType): string => `${type === 'Payment' ? 'PURCHASE' : 'SALE'}_POLICY_${type.toUpperCase()}`;
