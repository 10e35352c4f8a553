import type { YavelUser } from '@/core/store/records';
import { change, group, json, type PageOf, paged, type PageQuery } from './endpoint';

/** A messaging user as the signed-in one knows them: a friend, a stranger, or a member of a group. */
export interface Person extends YavelUser {
  friendsId?: string;
  /** The name that the user gave a friend. */
  friendsLabel?: string;
  companyName?: string;
  /** The letter under which a friend is listed. */
  sortKey?: string;
  mailNo?: string;
  /** A member's name in the group. */
  groupNickName?: string;
  phone?: string;
}

/** A user who wants to be the signed-in user's friend. */
export interface FriendRequest extends Person {
  id: string;
  /** "0" while it waits for an answer. */
  status?: string;
  message?: string;
}

interface FriendPage {
  currPage?: number;
  totalPage?: number;
  totalSize?: number;
  dataList?: Person[];
}

type FriendQuery = PageQuery<'currPage' | 'pageSize'>;

export const yavelFriend = group(
  'yavelFriend',
  {
    /** With `groupId`, only the friends who can join this group. */
    queryFriendList: paged(json<FriendQuery & { groupId?: string }, FriendPage | undefined>(), 'currPage', 'pageSize'),
    queryNewFriendList: paged(json<FriendQuery, PageOf<FriendRequest> | undefined>(), 'currPage', 'pageSize'),
    addToFriends: change<{ friendsId: string; applyMessage: string; friendSource?: string }>(),
    applyFriendAgree: change<{ id: string; friendsId?: string }>(),
    modifyFriendSet: change<{ friendsId: string; friendsLabel: string }>(),
    removeFriend: change<{ friendsId: string }>(),

    queryUserBatch: json<{ chatUserIds: string[] }, Person[] | undefined>('/chat/user/queryUserBatch'),
    checkUserIsFriends: json<{ chatUserId: string }, boolean | undefined>('/chat/user/checkUserIsFriends'),
  },
  '/chat/friend/',
);
