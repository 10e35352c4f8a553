import type { Call } from '@/api/endpoint';
import { ownStaff } from '@/api/ownStaff';
import type { CodeQuery, IssuedCode } from '@/api/records/saleProjects/contracts';
import { vodidiControl } from '@/api/vodidiControl';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { isUnanswered } from '@/core/requests/requestClient';
import { unit } from '@/core/unit';

/** The next number by the company's rule. Without a rule, or when none can be had now, there is none, and the user types one. */
export async function nextCode(query: CodeQuery, rel: PermissionRecord): Promise<IssuedCode> {
  try {
    // Contracts are numbered for whoever makes them out.
    const publisher = query.codeType === 'CONTRACT_NUMBER' && { publisherName: (await ownStaff()).staffName };
    return (await vodidiControl.getFileCodeByCodeType(withRel({ ...query, ...publisher }, rel))) ?? {};
  } catch (message) {
    unit.Toast.show(message);
    // oxlint-disable-next-line local/unknown-is-not-none -- only proposed.
    return {};
  }
}

/** What was entered under a number that a rule may have given. */
export interface Renewable<Values> {
  values: Values;
  /** Fills in the next number: somebody else may have taken this one meanwhile. */
  renew: () => Promise<void>;
}

/** Nobody can type over a number that a rule has given, so it must not stand in the way of a second attempt. */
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
