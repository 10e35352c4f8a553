import { noticeTypeMaps } from '@/vocabulary/noticeTypes';
import { groupTypes, messageTypes } from '../chatTypes';

/** Company, department, meeting and system notices, which are shown together in one list. */
export const companyCategories = [441, 442, 444, 445];
export const companyNotices = `chat_bus_type IN (${companyCategories.join(', ')})`;

/** Which conversations are shown in lists of their own: notices, and shipment groups. */
export const isNotice = `chat_type IN (${Object.keys(noticeTypeMaps.chatNoticeTypes).join(', ')})`;
export const isShipment = `chat_group_type = ${groupTypes.shipment}`;

/** The messages that `chat_num` counts. */
export const isUnread = 'chat_read = 0 AND chat_des = 1';

/** The status of a sent message that the user took back before the server answered. */
export const withdrawn = 3;

const person = `
  chat_id INTEGER PRIMARY KEY,
  chat_uuid TEXT NOT NULL,
  chat_uid TEXT NOT NULL,
  chat_nickname TEXT NOT NULL,
  chat_avatar TEXT NOT NULL,
  chat_type INTEGER NOT NULL,
  chat_friend INTEGER NOT NULL,
  chat_update_date INTEGER NOT NULL,
  UNIQUE (chat_uuid, chat_uid, chat_type)`;

const sameTally = (row: string): string =>
  ['chat_uuid', 'chat_sender', 'chat_type', 'chat_bus_type'].map((column) => `${column} IS ${row}.${column}`).join(' AND ');
const removeFromTally = `UPDATE chat_tally SET amount = amount - 1 WHERE ${sameTally('OLD')};`;
const addToTally = `
  INSERT INTO chat_tally SELECT NEW.chat_uuid, NEW.chat_sender, NEW.chat_type, NEW.chat_bus_type, 0
    WHERE NOT EXISTS (SELECT 1 FROM chat_tally WHERE ${sameTally('NEW')});
  UPDATE chat_tally SET amount = amount + 1 WHERE ${sameTally('NEW')};`;

/**
 * The tables for messages, conversations, senders, peers, waiting messages and counters. Each row has an owner.
 *
 * The indexes match the lists' queries, and `chat_tally` holds the numbers of messages, so that a long history opens as fast as a short
 * one.
 */
export const schema = `
CREATE TABLE IF NOT EXISTS chat_message (
  chat_id INTEGER PRIMARY KEY,
  chat_uuid TEXT NOT NULL,
  chat_sid TEXT NOT NULL,
  chat_sender TEXT NOT NULL,
  chat_msg TEXT NOT NULL,
  chat_date INTEGER NOT NULL,
  chat_type INTEGER NOT NULL,
  chat_msg_type INTEGER NOT NULL,
  chat_bus_type INTEGER,
  chat_status INTEGER NOT NULL,
  chat_read INTEGER NOT NULL,
  chat_des INTEGER NOT NULL,
  chat_ver INTEGER NOT NULL,
  friend INTEGER NOT NULL,
  template TEXT
);
CREATE UNIQUE INDEX IF NOT EXISTS message_once ON chat_message (chat_uuid, chat_sid) WHERE chat_sid <> '';
CREATE INDEX IF NOT EXISTS message_by_chat ON chat_message (chat_uuid, chat_sender, chat_type, chat_date);
CREATE INDEX IF NOT EXISTS message_by_subject ON chat_message (chat_uuid, chat_sender, chat_bus_type, chat_date) WHERE chat_bus_type IS NOT NULL;
CREATE INDEX IF NOT EXISTS notice_by_category ON chat_message (chat_uuid, chat_bus_type, chat_date) WHERE chat_bus_type IS NOT NULL;
CREATE INDEX IF NOT EXISTS company_notice ON chat_message (chat_uuid, chat_date) WHERE ${companyNotices};
CREATE INDEX IF NOT EXISTS message_unread ON chat_message (chat_uuid, chat_sender) WHERE chat_read = 0;
CREATE INDEX IF NOT EXISTS reminder_unread ON chat_message (chat_uuid, chat_sender, chat_type) WHERE chat_read = 0 AND chat_msg_type = ${messageTypes.reminder};
CREATE INDEX IF NOT EXISTS message_withdrawn ON chat_message (chat_uuid) WHERE chat_status = ${withdrawn};
CREATE INDEX IF NOT EXISTS message_outdated ON chat_message (chat_uuid, chat_sender) WHERE chat_ver < 5;

CREATE TABLE IF NOT EXISTS chat_list (
  chat_lid INTEGER PRIMARY KEY,
  chat_uuid TEXT NOT NULL,
  chat_sid TEXT NOT NULL,
  chat_type INTEGER NOT NULL,
  chat_group_type INTEGER NOT NULL,
  chat_last_msg TEXT NOT NULL,
  chat_last_msg_type INTEGER NOT NULL,
  chat_last_msg_date INTEGER NOT NULL,
  chat_num INTEGER NOT NULL DEFAULT 0,
  chat_top INTEGER NOT NULL DEFAULT 0,
  template TEXT,
  UNIQUE (chat_uuid, chat_sid, chat_type)
);
CREATE INDEX IF NOT EXISTS list_in_order ON chat_list (chat_uuid, chat_top, chat_last_msg_date);

CREATE TABLE IF NOT EXISTS chat_friend (${person});
CREATE TABLE IF NOT EXISTS chat_friend_list (${person});

CREATE TABLE IF NOT EXISTS chat_session (
  session_id INTEGER PRIMARY KEY AUTOINCREMENT,
  session_num TEXT NOT NULL,
  session_uuid TEXT NOT NULL,
  session_cid INTEGER NOT NULL UNIQUE,
  session_type INTEGER NOT NULL,
  session_msg TEXT NOT NULL,
  UNIQUE (session_uuid, session_num)
);
CREATE TRIGGER IF NOT EXISTS session_ends AFTER DELETE ON chat_message BEGIN
  DELETE FROM chat_session WHERE session_cid = OLD.chat_id;
END;

CREATE TABLE IF NOT EXISTS chat_statistics (
  count_id INTEGER PRIMARY KEY,
  count_uid TEXT NOT NULL,
  count_type TEXT NOT NULL,
  count_num INTEGER NOT NULL,
  UNIQUE (count_uid, count_type)
);

CREATE TABLE IF NOT EXISTS chat_tally (
  chat_uuid TEXT NOT NULL,
  chat_sender TEXT NOT NULL,
  chat_type INTEGER NOT NULL,
  chat_bus_type INTEGER,
  amount INTEGER NOT NULL
);
CREATE INDEX IF NOT EXISTS tally_by_chat ON chat_tally (chat_uuid, chat_sender);
CREATE TRIGGER IF NOT EXISTS tally_added AFTER INSERT ON chat_message BEGIN ${addToTally} END;
CREATE TRIGGER IF NOT EXISTS tally_removed AFTER DELETE ON chat_message BEGIN ${removeFromTally} END;
CREATE TRIGGER IF NOT EXISTS tally_moved AFTER UPDATE OF chat_type, chat_bus_type ON chat_message BEGIN ${removeFromTally} ${addToTally} END;
`;

/**
 * Runs once on each device. Earlier versions never marked notices as read, so nobody knows which ones were seen: all count as read. Of the
 * shipment groups, which were counted nowhere, those stay unread in which something was said within a week. Messages of the earlier layout
 * tell only by their business type that they are notices.
 */
export const startCounting = `
UPDATE chat_message SET chat_read = 1 WHERE chat_read = 0 AND chat_bus_type IN (${Object.keys(noticeTypeMaps.chatNoticeBusTypes).join(', ')});
UPDATE chat_list SET chat_num = 0
  WHERE ${isNotice} OR (${isShipment} AND chat_last_msg_date < strftime('%s', 'now') - 604800);
PRAGMA user_version = 1;
`;
