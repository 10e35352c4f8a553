import type { WrittenDate } from '@/core/unit/dates';
import { accountHelpers } from '@/api/accountHelpers';
import type { CardPerson } from '@/components/card/KtUserCard';
import { tellUnread } from '@/core/overlay/unread';
import { unit } from '@/core/unit';
import type { Owner } from './kind';

/**
 * Gives documents their makers, whom the server names by login name only, in a field of that name. They are shown without them
 * rather than not at all.
 */
export const withMakersFrom =
  (name: string) =>
  <Doc extends object>(docs: Doc[]): Promise<Doc[]> =>
    accountHelpers.account.getUserInfoList(docs, name as keyof Doc).catch((message: unknown) => {
      tellUnread(message);
      return docs;
    });

export const withMakers = withMakersFrom('createUser');

interface Made {
  staff?: (CardPerson & { phone?: string }) | null;
  createDate?: WrittenDate;
}

/** A document's maker as its owner, with the time at which it was made. */
export const makerOf = ({ staff, createDate }: Made): Owner => ({
  person: { ...staff, staffName: staff?.staffName || '-', tel: staff?.phone, date: unit.formatDate(createDate, 'YYYY-MM-DD HH:mm') },
});
