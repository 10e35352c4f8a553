import { noticeTypeMaps } from '@/vocabulary/noticeTypes';
import type { Database, SqlValue } from '@/platform/database';
import { parseRecord } from '../previews';
import type { ChatMessageItem, ChatPage } from '../records';
import { getPage, type PageAsked, withTemplate } from './paging';
import { companyNotices } from './schema';
import { getChatUserId, read, write, writeQuietly } from './storage';

/** A conversation, given by its peer and the chat type. */
export interface Chat {
  uid: string;
  friend: string | number;
  msgType: number;
}

/** Whether the message is stored. Answers after all earlier work, which may be saving the same message. */
export const checkChatMsgExist = async ({ msgId, uid }: { msgId: string; uid: string }): Promise<boolean> => {
  const sql = "SELECT 1 FROM chat_message WHERE chat_uuid = ? AND chat_sid = ? AND chat_sid <> ''";
  const rows = await read((db) => db.run(sql, [uid, msgId]));
  return rows.length > 0;
};

/** Sets the status of a sent message: 2 if the peer can't receive it. */
export const setChatStatus = ({ uid, cid, status }: { uid: string; cid: number; status: number }): Promise<void> =>
  writeQuietly((db) =>
    db.run('UPDATE chat_message SET chat_status = max(chat_status, ?) WHERE chat_id = ? AND chat_uuid = ?', [status, cid, uid]),
  );

const noticeChatTypes = Object.entries(noticeTypeMaps.chatNoticeBusTypes).map(([busType, chatType]) => `WHEN ${busType} THEN ${chatType}`);

/** Moves rows of earlier versions to the current layout: they kept the message type in the column of the chat type. */
async function moveChat(db: Database, uid: string, friend: string): Promise<void> {
  const isGroup = `EXISTS (SELECT 1 FROM chat_list l WHERE l.chat_uuid = m.chat_uuid AND l.chat_sid = m.chat_sender AND l.chat_type = 2)`;
  await db.run(
    `UPDATE chat_message AS m SET chat_ver = 5, chat_msg_type = chat_type, chat_type = CASE chat_bus_type ${noticeChatTypes.join(' ')}
       ELSE CASE
         WHEN chat_des = 0 AND NOT ${isGroup} THEN 1
         WHEN chat_sender = (SELECT chat_uid FROM chat_friend f WHERE f.chat_id = m.friend) THEN 1
         ELSE 2
       END
     END
     WHERE chat_uuid = ? AND chat_sender = ? AND chat_ver < 5`,
    [uid, friend],
  );
}

type Row = Omit<ChatMessageItem, 'template'> & { friend: number; template: string | null };

/** The newest messages come first. Of messages in the same second, the one that was stored last comes first. */
async function getMessages(db: Database, asked: PageAsked, where: string, values: SqlValue[]): Promise<ChatPage<ChatMessageItem>> {
  const amounts = await db.run<{ amount: number | null }>(`SELECT sum(amount) AS amount FROM chat_tally m WHERE ${where}`, values);
  const page = await getPage<Row>(
    db,
    asked,
    amounts[0]?.amount ?? 0,
    `SELECT m.*, f.chat_nickname, f.chat_avatar, f.chat_friend, f.chat_uid, f.chat_id AS flid,
       EXISTS (SELECT 1 FROM chat_session WHERE session_cid = m.chat_id) AS chat_waits
     FROM chat_message m LEFT JOIN chat_friend f ON f.chat_id = m.friend
     WHERE ${where} ORDER BY m.chat_date DESC, m.chat_id DESC`,
    values,
  );
  return { ...page, data: page.data.map(({ friend: _friend, ...row }) => withTemplate(row)) };
}

export type MessagesAsked = Chat & PageAsked & { busType?: number | string };

/** The messages of a conversation. With `busType`, only those of that business type. */
export const getMsgDetailList = ({ uid, friend, msgType, busType, ...asked }: MessagesAsked): Promise<ChatPage<ChatMessageItem>> =>
  write(async (db) => {
    await moveChat(db, uid, String(friend));
    const kind = busType ? 'm.chat_bus_type' : 'm.chat_type';
    const where = `m.chat_uuid = ? AND m.chat_sender = ? AND ${kind} = ?`;
    return getMessages(db, asked, where, [uid, String(friend), Number(busType || msgType)]);
  });

/** All notices of one category. 440 means company, department, meeting and system notices together. */
export const getNoticeList = ({
  uid,
  busType,
  ...asked
}: PageAsked & { uid: string; busType: number }): Promise<ChatPage<ChatMessageItem>> =>
  read((db) => {
    if (busType === 440) return getMessages(db, asked, `m.chat_uuid = ? AND m.${companyNotices}`, [uid]);
    return getMessages(db, asked, 'm.chat_uuid = ? AND m.chat_bus_type = ?', [uid, busType]);
  });

interface Envelope {
  groupId: string;
  /** The business type of red envelopes. */
  type: number;
  redEnvelopeCreateId: string;
}

/** Marks a red envelope as used up. */
export const updateEnvelope = ({ groupId, type, redEnvelopeCreateId }: Envelope): Promise<void> =>
  writeQuietly(async (db) => {
    const rows = await db.run<{ chat_id: number; chat_msg: string }>(
      `SELECT chat_id, chat_msg FROM chat_message
       WHERE chat_uuid = ? AND chat_sender = ? AND chat_bus_type = ? AND instr(chat_msg, ?) > 0`,
      [getChatUserId(), String(groupId), type, String(redEnvelopeCreateId)],
    );
    for (const { chat_id, chat_msg } of rows) {
      const template = parseRecord<{ body: { key: string; value: string }[] }>(chat_msg);
      const has = (key: string, value: unknown): boolean =>
        template?.body?.some((entry) => entry.key === key && String(entry.value) === String(value)) ?? false;
      if (!has('redEnvelopesCreateId', redEnvelopeCreateId) || has('isFinishReceived', 1)) continue;
      const body = [...template!.body!, { key: 'isFinishReceived', value: '1' }];
      await db.run('UPDATE chat_message SET chat_msg = ? WHERE chat_id = ?', [JSON.stringify({ ...template, body }), chat_id]);
    }
  });
