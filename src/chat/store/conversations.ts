import { MessageCentreList, noticeTypeMaps } from '@/vocabulary/noticeTypes';
import type { Database, SqlValue } from '@/platform/database';
import { isBusinessGroup, messageTypes } from '../chatTypes';
import type { BusinessGroupItem, ChatListItem, ChatPage } from '../records';
import type { Chat } from './messages';
import { getPage, type PageAsked, withTemplate } from './paging';
import { companyCategories, isNotice, isShipment, isUnread, withdrawn } from './schema';
import { read, write } from './storage';

/** The conversations that the list of conversations shows. */
const isListed = `NOT l.${isNotice} AND NOT l.${isShipment}`;

const unreadReminders = `(SELECT json_group_array(m.chat_msg) FROM chat_message m
  WHERE m.chat_uuid = l.chat_uuid AND m.chat_sender = l.chat_sid AND m.chat_read = 0
    AND m.chat_type = l.chat_type AND m.chat_msg_type = ${messageTypes.reminder})`;

/**
 * Whether a message to them still waits on the device, and wasn't taken back. CROSS JOIN: begins with the few that wait, not with the whole
 * history.
 */
const waits = `EXISTS (SELECT 1 FROM chat_session s CROSS JOIN chat_message m ON m.chat_id = s.session_cid
  WHERE m.chat_uuid = l.chat_uuid AND m.chat_sender = l.chat_sid AND m.chat_type = l.chat_type AND m.chat_status <> ${withdrawn})`;

type Row = Omit<ChatListItem, 'template'> & { template: string | null };
type Asked = PageAsked & { uid: string; name?: string };

/** Pinned conversations come first, then the latest ones. With `name`, only conversations whose peer's name contains it. */
async function getConversations(db: Database, { uid, name, ...asked }: Asked, where: string, values: SqlValue[]): Promise<ChatPage<Row>> {
  const from = `FROM chat_list l LEFT JOIN chat_friend_list f
    ON f.chat_uuid = l.chat_uuid AND f.chat_uid = l.chat_sid AND f.chat_type = iif(l.chat_type = 2, 2, 1)
    WHERE l.chat_uuid = ? AND ${where} ${name ? 'AND instr(f.chat_nickname, ?) > 0' : ''}`;
  const all = [uid, ...values, ...(name ? [name] : [])];
  const amounts = await db.run<{ amount: number }>(`SELECT count(*) AS amount ${from}`, all);
  return getPage<Row>(
    db,
    asked,
    amounts[0]?.amount ?? 0,
    `SELECT l.*, f.chat_nickname, f.chat_avatar, ${unreadReminders} AS chat_reminders, ${waits} AS chat_waits ${from}
     ORDER BY l.chat_top DESC, l.chat_last_msg_date DESC, l.chat_lid DESC`,
    all,
  );
}

export const getMsgList = (asked: Asked): Promise<ChatPage<ChatListItem>> =>
  read(async (db) => {
    const page = await getConversations(db, asked, isListed, []);
    return { ...page, data: page.data.map(withTemplate) };
  });

/** The business groups of one type. */
export const getBusGroupList = ({ gourpType, ...asked }: Asked & { gourpType: number }): Promise<ChatPage<BusinessGroupItem>> =>
  read(async (db) => {
    const page = await getConversations(db, asked, 'l.chat_group_type = ?', [gourpType]);
    const data = page.data.map((row) => ({
      ...withTemplate(row),
      groupId: row.chat_sid,
      groupName: row.chat_nickname,
      customerLogo: row.chat_avatar,
      chatMsgType: row.chat_last_msg_type,
      content: row.chat_last_msg,
    }));
    return { ...page, data };
  });

/** Which conversations lie behind a row of the message centre, by its `sourceType`. Some lie behind two rows. */
function liesBehind(row: number): string {
  if (row === 0) return isListed;
  if (isBusinessGroup(row)) return `l.chat_group_type = ${row}`;
  const categories = row === 440 ? companyCategories : [row];
  return `l.chat_type IN (${categories.map((category) => noticeTypeMaps.chatNoticeBusTypes[category]).join(', ')})`;
}

const countsByRow = MessageCentreList.map(
  ({ params: { sourceType } }) => `total(iif(${liesBehind(sourceType)}, chat_num, 0)) AS "${sourceType}"`,
);

type Unread = Record<number | 'all', number>;

/** The numbers of unread messages: `all` of them, and those behind each row of the message centre, by its `sourceType`. */
export const getUnread = async ({ uid }: { uid: string }): Promise<Unread> => {
  const sql = `SELECT total(chat_num) AS "all", ${countsByRow.join(', ')} FROM chat_list l WHERE chat_uuid = ?`;
  const rows = await read((db) => db.run<Unread>(sql, [uid]));
  return rows[0]!;
};

/** The number of unread messages in the conversations that the list shows. */
export const getMsgCount = async (owner: { uid: string }): Promise<number> => (await getUnread(owner))[0]!;

/** The number of unread messages in each of these groups. */
export const getGroupListCount = async (groupIds: string[], uid: string): Promise<{ groupId: string; count: number }[]> => {
  const sql = 'SELECT chat_sid, chat_num FROM chat_list WHERE chat_uuid = ? AND chat_type = 2 AND chat_num > 0';
  const rows = await read((db) => db.run<{ chat_sid: string; chat_num: number }>(sql, [uid]));
  const counts = new Map(rows.map(({ chat_sid, chat_num }) => [chat_sid, chat_num]));
  return groupIds.map((groupId) => ({ groupId, count: counts.get(String(groupId)) ?? 0 }));
};

export const hasUnread = async ({ uid, friend, msgType }: Chat): Promise<boolean> => {
  const sql = 'SELECT 1 FROM chat_list WHERE chat_uuid = ? AND chat_sid = ? AND chat_type = ? AND chat_num > 0';
  const rows = await read((db) => db.run(sql, [uid, String(friend), msgType]));
  return rows.length > 0;
};

/** The id of the message that was stored last. */
export const getLastId = async (): Promise<number> => {
  const rows = await read((db) => db.run<{ id: number | null }>('SELECT max(chat_id) AS id FROM chat_message'));
  return rows[0]?.id ?? 0;
};

/** Marks a conversation as read. With `upTo`, messages that were stored after this one stay unread. */
export const setRead = ({ uid, friend, msgType, upTo = Number.MAX_SAFE_INTEGER }: Chat & { upTo?: number }): Promise<void> =>
  write(async (db) => {
    const chat = [uid, String(friend), msgType];
    const ofChat = 'chat_uuid = ? AND chat_sender = ? AND chat_type = ?';
    await db.run(`UPDATE chat_message SET chat_read = 1 WHERE ${ofChat} AND chat_read = 0 AND chat_id <= ?`, [...chat, upTo]);
    const left = `SELECT count(*) FROM chat_message WHERE ${ofChat} AND ${isUnread}`;
    await db.run(`UPDATE chat_list SET chat_num = (${left}) WHERE chat_uuid = ? AND chat_sid = ? AND chat_type = ?`, [...chat, ...chat]);
  });

/** Marks the notices behind a row of the message centre as read, as `setRead` does. True if there were unread ones. */
export async function setNoticesRead({ uid, busType, upTo }: { uid: string; busType: number; upTo?: number }): Promise<boolean> {
  const sql = `SELECT chat_sid AS friend, chat_type AS msgType FROM chat_list l WHERE chat_uuid = ? AND chat_num > 0 AND ${liesBehind(busType)}`;
  const unread = await read((db) => db.run<Omit<Chat, 'uid'>>(sql, [uid]));
  for (const chat of unread) await setRead({ uid, upTo, ...chat });
  return unread.length > 0;
}
