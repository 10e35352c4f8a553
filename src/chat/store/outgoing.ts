import type { Database } from '@/platform/database';
import type { Recalled } from '../recalls';
import type { ChatRecord } from '../records';
import { insert } from './insert';
import { placeOf, saveRecord } from './saving';
import { withdrawn } from './schema';
import { getChatUserId, read, write, writeQuietly } from './storage';

/** A message that waits for the server, in the form of the protocol. */
export interface Outgoing {
  /** The id of the message's frame, by which the server acknowledges it. */
  session: string;
  type: number;
  message: object;
}

/** Stores a message of the user, which then waits until the server has accepted it. Returns the id of the message's row. */
export const saveOutgoing = (record: ChatRecord, { session, type, message }: Outgoing): Promise<number> =>
  write(async (db) => {
    const { uid, peer, type: chatType } = placeOf(record);
    const chats = await db.run<{ chat_last_msg_date: number }>(
      'SELECT chat_last_msg_date FROM chat_list WHERE chat_uuid = ? AND chat_sid = ? AND chat_type = ?',
      [uid, peer, chatType],
    );
    // If the phone's clock is slow, the message would stand above the one that it answers.
    const date = Math.max(record.date, chats[0]?.chat_last_msg_date ?? 0);
    const id = await saveRecord(db, { ...record, date });
    const row = { session_num: session, session_uuid: uid, session_cid: id, session_type: type, session_msg: JSON.stringify(message) };
    await insert(db, 'chat_session', row);
    return id;
  });

interface SessionRow {
  session_id: number;
  session_num: string;
  session_cid: number;
  session_type: number;
  session_msg: string;
}

/** The next waiting messages after row `after`, in the order of sending. */
export const getOutgoing = async (after: number, most: number): Promise<(Outgoing & { id: number })[]> => {
  const sql = 'SELECT * FROM chat_session WHERE session_uuid = ? AND session_id > ? ORDER BY session_id LIMIT ?';
  const rows = await read((db) => db.run<SessionRow>(sql, [getChatUserId(), after, most]));
  return rows.map((row) => ({
    id: row.session_id,
    session: row.session_num,
    type: row.session_type,
    message: JSON.parse(row.session_msg) as object,
  }));
};

/** The session of a waiting message. Undefined if the server has answered. */
export const getSession = async (cid: number): Promise<string | undefined> => {
  const rows = await read((db) => db.run<SessionRow>('SELECT * FROM chat_session WHERE session_cid = ?', [cid]));
  return rows[0]?.session_num;
};

interface SentRow {
  chat_id: number;
  chat_sender: string;
  chat_type: number;
  chat_date: number;
}

async function endSession(db: Database, session: string): Promise<SentRow | undefined> {
  const sessions = await db.run<SessionRow>('DELETE FROM chat_session WHERE session_uuid = ? AND session_num = ? RETURNING *', [
    getChatUserId(),
    session,
  ]);
  if (!sessions[0]) return undefined;
  const rows = await db.run<SentRow>('SELECT * FROM chat_message WHERE chat_id = ?', [sessions[0].session_cid]);
  return rows[0];
}

/** Stores the server's id and time for a message that the server has accepted. */
export const updateMsgId = (msgId: string, date: number, session: string): Promise<void> =>
  writeQuietly(async (db) => {
    const sent = await endSession(db, session);
    if (!sent) return;
    const { chat_id, chat_sender, chat_type, chat_date } = sent;
    const uid = getChatUserId();
    // The server may have sent the message to this device already, as to the user's other devices.
    await db.run("DELETE FROM chat_message WHERE chat_uuid = ? AND chat_sid = ? AND chat_sid <> '' AND chat_id <> ?", [
      uid,
      msgId,
      chat_id,
    ]);
    await db.run('UPDATE chat_message SET chat_sid = ?, chat_date = ?, chat_status = max(chat_status, 1) WHERE chat_id = ?', [
      msgId,
      date,
      chat_id,
    ]);
    await db.run(
      'UPDATE chat_list SET chat_last_msg_date = ? WHERE chat_uuid = ? AND chat_sid = ? AND chat_type = ? AND chat_last_msg_date = ?',
      [date, uid, chat_sender, chat_type, chat_date],
    );
  });

/** The server doesn't deliver a message: it isn't sent again, and the status shows that the peer can't receive it. */
export const refuseOutgoing = (session: string): Promise<void> =>
  writeQuietly(async (db) => {
    const sent = await endSession(db, session);
    if (sent) await db.run('UPDATE chat_message SET chat_status = 2 WHERE chat_id = ?', [sent.chat_id]);
  });

/** Notes that the user has taken back a message, or that this is done. A message that was refused meanwhile stays refused. */
export const setWithdrawn = (cid: number, isWithdrawn: boolean): Promise<void> =>
  writeQuietly((db) =>
    db.run(
      `UPDATE chat_message SET chat_status = ? WHERE chat_id = ?
       AND (chat_sid <> '' OR EXISTS (SELECT 1 FROM chat_session WHERE session_cid = chat_id))`,
      [isWithdrawn ? withdrawn : 1, cid],
    ),
  );

/** Messages that the user has taken back, and that the server already has. */
export const getWithdrawn = (): Promise<(Recalled & { id: number })[]> =>
  read((db) =>
    db.run<Recalled & { id: number }>(
      `SELECT chat_id AS id, chat_uuid AS uid, chat_sid AS msgId, chat_sender AS friend, chat_type AS msgType FROM chat_message
       WHERE chat_uuid = ? AND chat_status = ${withdrawn} AND chat_sid <> ''`,
      [getChatUserId()],
    ),
  );
