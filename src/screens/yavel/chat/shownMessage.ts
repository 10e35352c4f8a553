import { messageTypes } from '@/chat/chatTypes';
import { parseRecord, type Reminder, showSystemMsg } from '@/chat/previews';
import type { ChatMessageItem } from '@/chat/records';
import { portrait } from '../people/people';

export type MessageKind = 'text' | 'image' | 'file' | 'card' | 'collection' | 'template' | 'system';

/** A stored message in the form in which the conversation draws it. */
export interface ShownMessage {
  message: {
    /** The id of the row in the store. */
    id: number;
    /** The server's id. */
    sid: string;
    msgType: MessageKind;
    /** The business type of a template. */
    msgSubType?: number;
    /** The text, or a template as JSON text. */
    content: string;
    /** The time in Unix seconds. */
    date: number;
    /** Whether the time stands above the message. */
    showTime: boolean;
    address?: string;
    fileName?: string;
    /** The person on a contact card. */
    chatUserId?: string;
  };
  user: { self: boolean; id: string; name: string; avatar: string };
  /** 0: not sent yet, 1: accepted by the server, 2: sent to somebody who may be no friend, 3: taken back before the server had it. */
  status: number;
  /** Whether the server has not answered yet. */
  isWaiting: boolean;
}

const kinds: Record<number, MessageKind | undefined> = {
  [messageTypes.text]: 'text',
  [messageTypes.image]: 'image',
  [messageTypes.file]: 'file',
  [messageTypes.template]: 'template',
  [messageTypes.card]: 'card',
  [messageTypes.collection]: 'collection',
  [messageTypes.reminder]: 'text',
  [messageTypes.system]: 'system',
};

interface Fields {
  fileName: string;
  address: string;
  chatUserId: string;
  nickName: string;
}

function contentOf({ chat_msg: text, chat_msg_type: type }: ChatMessageItem): Partial<ShownMessage['message']> {
  if (type === messageTypes.reminder) return { content: parseRecord<Reminder>(text)?.reminderContent ?? text };
  if (type === messageTypes.system) return { content: showSystemMsg(text) };
  if (type === messageTypes.file || type === messageTypes.card) {
    const { fileName, address, chatUserId, nickName } = parseRecord<Fields>(text) ?? {};
    return {
      content: fileName ?? nickName ?? '',
      fileName,
      address,
      chatUserId: chatUserId === undefined ? undefined : String(chatUserId),
    };
  }
  return { content: text };
}

const pause = 300;
const quarterOf = (seconds: number): number => Math.floor(seconds / 900);

/** The time is shown after a pause. In a chat that never pauses, it stands above the first message of each quarter of an hour. */
const showsTime = (date: number, before: number): boolean => date - before >= pause || quarterOf(date) !== quarterOf(before);

/** `row` comes from the store, which lists the newest messages first. `older` is the message before it. */
export function toShown(row: ChatMessageItem, older?: ChatMessageItem): ShownMessage {
  return {
    message: {
      id: row.chat_id,
      sid: row.chat_sid,
      msgType: kinds[row.chat_msg_type] ?? 'text',
      msgSubType: row.chat_bus_type ?? undefined,
      content: '',
      date: row.chat_date,
      showTime: !older || showsTime(row.chat_date, older.chat_date),
      ...contentOf(row),
    },
    user: { self: row.chat_des === 0, id: row.chat_uid, name: row.chat_nickname ?? '', avatar: portrait(row.chat_avatar) },
    status: row.chat_status,
    isWaiting: Boolean(row.chat_waits),
  };
}
