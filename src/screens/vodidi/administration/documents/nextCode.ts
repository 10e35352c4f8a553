import type { Call } from '@/api/endpoint';
import { ownStaff } from '@/api/ownStaff';
import type { CodeQuery, IssuedCode } from '@/api/records/saleProjects/contracts';
import { vodidiControl } from '@/api/vodidiControl';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { isUnanswered } from '@/core/requests/requestClient';
import { unit } from '@/core/unit';

/** The next number by the company's rule. Without a rule, or if it cannot be read, the answer is empty, and the user types a number. */
export async function nextCode(query: CodeQuery, rel: PermissionRecord): Promise<IssuedCode> {
  try {
    // The number of a contract depends on the person who writes it.
    const publisher = query.codeType === 'CONTRACT_NUMBER' && { publisherName: (await ownStaff()).staffName };
    return (await vodidiControl.getFileCodeByCodeType(withRel({ ...query, ...publisher }, rel))) ?? {};
  } catch (message) {
    unit.Toast.show(message);
    // oxlint-disable-next-line local/unknown-is-not-none -- the number is only proposed.
    return {};
  }
}

/** The values of a form, one of which is a number that a rule may have given. */
export interface Renewable<Values> {
  values: Values;
  /** Fills in the next number, if a colleague has taken this one in the meantime. */
  renew: () => Promise<void>;
}

/** Fills in the next number after a refusal. A number from a rule cannot be typed over, so the user couldn't try again with it. */
export const renewing = (saving: Call, renew: Renewable<never>['renew']): Call => ({
  ...saving,
  method: async (body) => {
    try {
      return await saving.method(body);
    } catch (refusal) {
      if (!isUnanswered(refusal)) await renew();
      throw refusal;
    }
  },
});
