import type { SecretKey } from '@/core/store/records';
import { byPage, called, change, form, group, json, type Typed } from './endpoint';

/** A message that waits at the server: the protocol's record, or its JSON text. The chat layer reads it. */
type WaitingMessage = object | string;

export interface RedEnvelope {
  title?: string;
  subTitle?: string;
  totalMoney?: number;
  products?: string[];
  receivers?: { staffName?: string; receiveDate?: string }[];
}

/** A red envelope: money for the members of a group, or for a friend. */
export interface SentEnvelope {
  groupId?: string;
  chatUserId?: string;
  count: number;
  money: Typed;
  title: string;
}

/** The server needs a list, even if it is empty. */
const aList = (ids: string[] = []): [string[]] => [ids];

export const yavelCommon = group('yavelCommon', {
  getRsaKey: form('/chat/secret/getRsaKey'),
  getMessageSecretKey: json<object, SecretKey>('/chat/secret/getMessageSecretKey'),

  messageRead: json<{ chatType: string; readObjectId: string }, void>('/chat/message/messageRead'),
  /** `groupId` or `reviewUserId` is the group or the user that got the message. */
  messageRecall: change<{ msgId: string; sendUserId: string; groupId?: string; reviewUserId?: string }>('chat/message/messageRecall'),
  messageRecallCheck: json<{ msgId: string }, boolean | undefined>('chat/message/messageRecallCheck'),
  /** `offset` is where the next page begins. */
  pullOfflineMessage: json<{ pullCount: number; offset: string }, { msgContent?: WaitingMessage[]; offset?: string }>(
    '/chat/message/pullOfflineMessage',
  ),
  offlineSuccess: called(json<string[], void>('/chat/message/offlineSuccess'), aList),

  queryRedEnvelopeDetail: json<{ redEnvelopesCreateId?: string }, RedEnvelope | undefined>('chat/red/envelope/queryRedEnvelopeDetail'),
  sendRedEnvelope: change<SentEnvelope>('chat/red/envelope/sendRedEnvelope'),
  getRedEnvelopeSystemMessage: byPage<object, { records?: WaitingMessage[]; pages?: number }>(
    'chat/red/envelope/getRedEnvelopeSystemMessage',
  ),
  redEnvelopeOfflineSuccess: json<{ msgIds: string[] }, void>('chat/red/envelope/redEnvelopeOfflineSuccess'),
});
