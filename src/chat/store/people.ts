import type { Database, SqlValue } from '@/platform/database';
import { isBusinessGroup } from '../chatTypes';
import type { ChatFriendListRow, ChatFriendRow, Person } from '../records';
import { insert } from './insert';
import { getChatUserId, read, writeQuietly } from './storage';

/** The tables of senders and of conversations' peers. */
type PersonTable = 'chat_friend' | 'chat_friend_list';

interface NewPerson extends Person {
  uid: string;
  type: number;
  date: number;
}

/** Adds a person. If the row exists, only a missing name or picture is filled in. Returns the row's id. */
export async function savePerson(db: Database, table: PersonTable, person: NewPerson): Promise<number> {
  const { uid, id, name, avatar, type, isFriend = 1, date } = person;
  const row = {
    chat_uuid: uid,
    chat_uid: id,
    chat_nickname: name,
    chat_avatar: avatar,
    chat_type: type,
    chat_friend: isFriend,
    chat_update_date: date,
  };
  const rows = await insert<{ chat_id: number }>(
    db,
    table,
    row,
    `ON CONFLICT (chat_uuid, chat_uid, chat_type) DO UPDATE SET
       chat_nickname = iif(chat_nickname = '', excluded.chat_nickname, chat_nickname),
       chat_avatar = iif(chat_avatar = '', excluded.chat_avatar, chat_avatar)
     RETURNING chat_id`,
  );
  return rows[0]?.chat_id ?? 0;
}

export interface FriendAdded {
  uid: string | number;
  name?: string;
  avatar?: string;
  msgType: number;
  date: number;
  isFriend?: number | '';
}

/** Adds a sender. If the row exists, only a missing name or picture is filled in. */
export const setFriend = ({ uid, name, avatar, msgType, date, isFriend }: FriendAdded): Promise<void> =>
  writeQuietly((db) => {
    const friend = isFriend === '' ? undefined : isFriend;
    const person = { id: String(uid), name: name ?? '', avatar: avatar ?? '', isFriend: friend, type: msgType, date };
    return savePerson(db, 'chat_friend', { uid: getChatUserId(), ...person });
  });

export interface FriendChange {
  uid: string | number;
  /** 1: a user, 2: a group. */
  type: number;
  name?: string;
  avatar?: string;
  isFriend?: number | '';
}

async function changePerson(db: Database, table: PersonTable, { uid, type, name, avatar, isFriend }: FriendChange): Promise<void> {
  const values: SqlValue[] = [name ?? '', avatar ?? '', isFriend ?? ''];
  await db.run(
    `UPDATE ${table} SET
       chat_nickname = COALESCE(NULLIF(?, ''), chat_nickname),
       chat_avatar = COALESCE(NULLIF(?, ''), chat_avatar),
       chat_friend = COALESCE(NULLIF(?, ''), chat_friend)
     WHERE chat_uuid = ? AND chat_uid = ? AND chat_type = ?`,
    [...values, getChatUserId(), String(uid), type],
  );
}

/** Changes a conversation's peer. Business groups keep the name that the platform gave them. */
async function changePeer(db: Database, change: FriendChange): Promise<void> {
  if (change.type === 2) {
    const groups = await db.run<{ chat_group_type: number }>(
      'SELECT chat_group_type FROM chat_list WHERE chat_uuid = ? AND chat_sid = ? AND chat_type = 2',
      [getChatUserId(), String(change.uid)],
    );
    if (groups.some((group) => isBusinessGroup(group.chat_group_type))) return;
  }
  await changePerson(db, 'chat_friend_list', change);
}

export const updateFriendList = (change: FriendChange): Promise<void> => writeQuietly((db) => changePeer(db, change));

/** Changes the sender and the peer. Empty values change nothing. */
export const updateFriend = (change: FriendChange): Promise<void> =>
  writeQuietly(async (db) => {
    await changePerson(db, 'chat_friend', change);
    await changePeer(db, change);
  });

const findPerson = async <Row>(table: PersonTable, id: string, type: number): Promise<Row | undefined> => {
  const sql = `SELECT * FROM ${table} WHERE chat_uuid = ? AND chat_uid = ? AND chat_type = ?`;
  const rows = await read((db) => db.run<Row>(sql, [getChatUserId(), String(id), type]));
  return rows[0];
};

/** The stored peer. An empty text if there is none. */
export const getGroupExists = async (groupId: string, chatType = 2): Promise<ChatFriendListRow | ''> =>
  (await findPerson<ChatFriendListRow>('chat_friend_list', groupId, chatType)) ?? '';

export const getSender = (id: string): Promise<ChatFriendRow | undefined> => findPerson('chat_friend', id, 1);
