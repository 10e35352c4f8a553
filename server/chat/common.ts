/*
 * Serves a user's mailbox to the polling client. Pulling only reads: ordinary messages are paged
 * by place and red envelope news by page number, with `isRedEnvelope` splitting one mailbox
 * between the two. Entries leave through `handOver` once the client reports their ids, so a client
 * that fails after a pull can ask again.
 */
import { systemTypes } from '@/chat/chatTypes';
import type { Handlers } from '../handlers/handler';
import { page } from '../handlers/page';
import { asUser } from './answers';
import { handOver, type Waiting, waitingFor } from './mailboxes';
import { isRecallable, recall } from './messages';
import { redEnvelopes } from './redEnvelopes';
import { messageKey } from './state';

/** Messages about red envelopes are pulled separately. */
const isRedEnvelope = ({ message }: Waiting): boolean => message.systemMessage?.systemMsgType === systemTypes.RedEnvelopeReceive;

/**
 * Builds the set once, so `handOver` can test each waiting entry without searching the list again.
 */
const isOneOf = (ids: string[]) => {
  const handled = new Set(ids);
  return ({ msgId }: Waiting): boolean => handled.has(msgId);
};

export const yavelCommon = {
  getMessageSecretKey: asUser(() => messageKey),
  messageRead: asUser(() => undefined),
  messageRecallCheck: asUser((_, { msgId }) => isRecallable(msgId)),
  messageRecall: asUser((me, { msgId }) => recall(me.chatUserId, msgId)),

  /** Messages as JSON texts, the oldest first. Missing contents are null, as on the real server. */
  pullOfflineMessage: asUser((me, { pullCount, offset }) => {
    // Places start at 1, so an absent or empty offset reads from the beginning. With places 3, 5
    // and 9, offset "3" and a count of 1 give the message at 5 and the next offset "5".
    const rest = waitingFor(me.chatUserId).filter((waiting) => waiting.place > Number(offset || 0) && !isRedEnvelope(waiting));
    const page = rest.slice(0, pullCount);
    return {
      msgContent: page.map(({ message }) => JSON.stringify({ mainContent: null, body: null, ...message })),
      offset: String(page.at(-1)?.place ?? ''),
    };
  }),
  offlineSuccess: asUser((me, ids) => handOver(me.chatUserId, isOneOf(ids))),

  ...redEnvelopes,
  getRedEnvelopeSystemMessage: asUser((me, body) => {
    const { records, pages } = page(waitingFor(me.chatUserId).filter(isRedEnvelope), body);
    // An empty page reports 0 pages, whatever `page` calculated.
    return { records: records.map(({ message }) => message), pages: records.length && pages };
  }),
  redEnvelopeOfflineSuccess: asUser((me, { msgIds }) => handOver(me.chatUserId, isOneOf(msgIds))),
} satisfies Handlers['yavelCommon'];
