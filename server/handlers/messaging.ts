import { yavelBusiness } from '../chat/business';
import { yavelCollection } from '../chat/collections';
import { yavelCommon } from '../chat/common';
import { yavelGroup } from '../chat/groups';
import { yavelEmail } from '../chat/mails';
import { yavelAccount, yavelFriend } from '../chat/people';
import type { Handlers } from './handler';

/** The HTTP side of messaging. Messages themselves go through the chat server. */
export const messaging = {
  yavelAccount,
  yavelBusiness,
  yavelCollection,
  yavelCommon,
  yavelEmail,
  yavelFriend,
  yavelGroup,
} satisfies Handlers;
