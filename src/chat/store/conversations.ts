import { noticeTypeMaps } from '@/vocabulary/noticeTypes';
import type { Database, SqlValue } from '@/platform/database';
import { groupTypes } from '../chatTypes';
import type { BusinessGroupItem, ChatListItem, ChatPage } from '../records';
import type { Chat } from './messages';
import { getPage, type PageAsked, withTemplate } from './paging';
import { read, write } from './storage';

/** Notices and shipment groups are shown in lists of their own. */
const isListed = `l.chat_type NOT IN (${Object.keys(noticeTypeMaps.chatNoticeTypes).join(', ')}) AND l.chat_group_type <> ${groupTypes.shipment}`;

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
    `SELECT l.*, f.chat_nickname, f.chat_avatar ${from} ORDER BY l.chat_top DESC, l.chat_last_msg_date DESC, l.chat_lid DESC`,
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

/** The number of unread messages in the conversations that the list shows. */
export const getMsgCount = async ({ uid }: { uid: string }): Promise<number> => {
  const sql = `SELECT sum(l.chat_num) AS count FROM chat_list l WHERE l.chat_uuid = ? AND ${isListed}`;
  const rows = await read((db) => db.run<{ count: number | null }>(sql, [uid]));
  return rows[0]?.count ?? 0;
};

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

export const setRead = ({ uid, friend, msgType }: Chat): Promise<void> =>
  write(async (db) => {
    await db.run('UPDATE chat_list SET chat_num = 0 WHERE chat_uuid = ? AND chat_sid = ? AND chat_type = ?', [
      uid,
      String(friend),
      msgType,
    ]);
    await db.run('UPDATE chat_message SET chat_read = 1 WHERE chat_uuid = ? AND chat_sender = ? AND chat_read = 0', [uid, String(friend)]);
  });
