import type { Database, SqlValue } from '@/platform/database';
import { systemUser } from '../chatTypes';
import type { Chat } from './messages';
import { getChatUserId, write, writeQuietly } from './storage';

const ofChat = 'chat_uuid = ? AND chat_sid = ? AND chat_type = ?';
const messagesOfChat = 'chat_uuid = ? AND chat_sender = ? AND chat_type = ?';
const valuesOf = ({ uid, friend, msgType }: Chat): SqlValue[] => [uid, String(friend), msgType];

/** After a message was deleted, the list of conversations shows the last one that is left. */
const showLast = `UPDATE chat_list SET (chat_last_msg, chat_last_msg_type, chat_last_msg_date) =
    (SELECT coalesce(max(chat_msg), ''), coalesce(max(chat_msg_type), 0), coalesce(max(chat_date), chat_last_msg_date) FROM
      (SELECT * FROM chat_message WHERE ${messagesOfChat} ORDER BY chat_date DESC, chat_id DESC LIMIT 1))
  WHERE ${ofChat}`;

/** Deletes one message on this device. */
export const delMsgById = ({ id }: { id: number }): Promise<void> =>
  writeQuietly(async (db) => {
    const uid = getChatUserId();
    const deleted = await db.run<{ friend: string; msgType: number }>(
      'DELETE FROM chat_message WHERE chat_id = ? AND chat_uuid = ? RETURNING chat_sender AS friend, chat_type AS msgType',
      [id, uid],
    );
    for (const chat of deleted) await db.run(showLast, [...valuesOf({ uid, ...chat }), ...valuesOf({ uid, ...chat })]);
  });

/** Deletes all messages of a conversation. The conversation stays in the list. */
export const delMsgAll = (chat: Chat): Promise<string> =>
  write(async (db) => {
    await db.run(`UPDATE chat_list SET chat_last_msg = '', chat_last_msg_type = 0, chat_num = 0 WHERE ${ofChat}`, valuesOf(chat));
    await db.run(`DELETE FROM chat_message WHERE ${messagesOfChat}`, valuesOf(chat));
    return '';
  });

/** Deletes the peer's row if it has no other conversation. The row of the system user stays, because all notices share it. */
async function removePeer(db: Database, { uid, friend, msgType }: Chat): Promise<void> {
  const isGroup = msgType === 2;
  await db.run(
    `DELETE FROM chat_friend_list WHERE chat_uuid = ?1 AND chat_uid = ?2 AND chat_type = ?3 AND NOT EXISTS
       (SELECT 1 FROM chat_list WHERE chat_uuid = ?1 AND chat_sid = ?2 AND (chat_type = 2) = ?4)`,
    [uid, String(friend), isGroup ? 2 : 1, isGroup ? 1 : 0],
  );
}

/** Deletes a conversation with its messages. A user and a group with the same id have separate conversations. */
export const delMsgList = ({ lid, ...chat }: Chat & { lid?: number }): Promise<void> =>
  write(async (db) => {
    const [where, values] = lid ? ['chat_uuid = ? AND chat_lid = ?', [chat.uid, lid]] : [ofChat, valuesOf(chat)];
    await db.run(`DELETE FROM chat_list WHERE ${where}`, values);
    if (String(chat.friend) !== systemUser.id) await removePeer(db, chat);
    await db.run(`DELETE FROM chat_message WHERE ${messagesOfChat}`, valuesOf(chat));
  });

const owners: Record<string, string> = {
  chat_message: 'chat_uuid',
  chat_list: 'chat_uuid',
  chat_friend: 'chat_uuid',
  chat_friend_list: 'chat_uuid',
  chat_session: 'session_uuid',
  chat_statistics: 'count_uid',
};

/** Deletes everything that the store keeps for a user. */
export const delMsgUserAll = ({ uid }: { uid: string }): Promise<string> =>
  write(async (db) => {
    for (const [table, owner] of Object.entries(owners)) await db.run(`DELETE FROM ${table} WHERE ${owner} = ?`, [uid]);
    return '';
  });
