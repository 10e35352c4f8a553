import { yavelFriend } from '@/api/yavelFriend';
import { yavelGroup } from '@/api/yavelGroup';
import { warn } from '@/core/unit/warn';
import { systemUser } from './chatTypes';
import type { ChatFriendRow, Peer, Person } from './records';
import { chatDb } from './store/chatDb';

const stored = ({ chat_uid, chat_nickname, chat_avatar, chat_friend }: ChatFriendRow): Person => ({
  id: chat_uid,
  name: chat_nickname,
  avatar: chat_avatar,
  isFriend: chat_friend,
});

/** Messages only have their sender's id. Name and picture come from the store, or from the server for a new sender. */
async function findUser(id: string): Promise<Person> {
  if (id === systemUser.id) return systemUser;
  const row = await chatDb.getSender(id);
  if (row?.chat_nickname) return stored(row);
  try {
    const [user] = (await yavelFriend.queryUserBatch({ chatUserIds: [id] })) ?? [];
    return { id, name: user?.nikeName ?? '', avatar: user?.headPortrait ?? '' };
  } catch (error) {
    // The message is also shown without a name. The next message asks for the name again.
    warn('queryUserBatch err', error);
    return { id, name: '', avatar: '' };
  }
}

async function findGroup(id: string): Promise<Peer> {
  const row = await chatDb.getGroupExists(id);
  if (row && row.chat_nickname) return { ...stored(row), isExist: true };
  try {
    const [group] = await yavelGroup.queryGroupInfoByBatch({ groupIds: [id] });
    if (!group) return { id, name: '', avatar: '', isExist: false };
    const { groupName, groupUserNames = [], headPortrait: avatar = '', groupType } = group;
    // A group without a name is called by its members' names.
    return { id, name: groupName || groupUserNames.join('、').slice(0, 50), avatar, groupType, isExist: true };
  } catch (error) {
    warn('queryGroupInfoByBatch err', error);
    return { id, name: '', avatar: '', isExist: true };
  }
}

/** The peer of a conversation: a group if the chat type is 2, otherwise a user. */
export const findPeer = async (id: string, chatType: number): Promise<Peer> =>
  chatType === 2 ? findGroup(id) : { ...(await findUser(id)), isExist: true };

export interface Friendship {
  /** The sender. */
  userD: Person;
  /** The conversation's peer. If the server doesn't know a group for this user, its `isExist` is false. */
  userL: Peer;
}

/** `uid` is the sender, `lid` the peer. */
export async function getFriendship({ uid, lid, chatType }: { uid: string; lid: string; chatType: number }): Promise<Friendship> {
  const userD = await findUser(uid);
  const isSelf = chatType !== 2 && lid === uid;
  return { userD, userL: isSelf ? { ...userD, isExist: true } : await findPeer(lid, chatType) };
}
