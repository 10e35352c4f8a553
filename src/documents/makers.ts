import { accountHelpers } from '@/api/accountHelpers';
import { unit } from '@/core/unit';

/** Gives documents their makers, whom the server names by login name only. They are shown without them rather than not at all. */
export const withMakers = <Doc extends object>(docs: Doc[]): Promise<Doc[]> =>
  accountHelpers.account.getUserInfoList(docs).catch((message: unknown) => {
    unit.Toast.show(message);
    return docs;
  });
