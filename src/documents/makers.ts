import { accountHelpers } from '@/api/accountHelpers';
import { unit } from '@/core/unit';

/**
 * Gives documents their makers, whom the server names by login name only, in a field of that name. They are shown without them
 * rather than not at all.
 */
export const withMakersFrom =
  (name: string) =>
  <Doc extends object>(docs: Doc[]): Promise<Doc[]> =>
    accountHelpers.account.getUserInfoList(docs, name as keyof Doc).catch((message: unknown) => {
      unit.Toast.show(message);
      return docs;
    });

export const withMakers = withMakersFrom('createUser');
