import { events } from '@/core/events';
import { Toast } from '@/core/overlay/Toast';
import { isUnanswered } from '@/core/requests/requestClient';
import { warn } from '@/core/unit/warn';
import { chatMessage } from './chatMessage';
import { chatSeconds } from './chatSeconds';
import { type Client, currentClient, isCurrent, patience } from './client';
import { inTurn } from './inTurn';
import { recallOf } from './recalls';
import type { Response } from './records';
import { chatDb } from './store/chatDb';

/** The most messages that are sent without an answer: on a bad connection, only these few must be sent again. */
const mostUnanswered = 50;
let unanswered = new Set<string>();
/** Called when the server has answered a message, which may be after a reconnect. */
const listeners = new Map<string, () => void>();
/** Messages that were stored since the start and not sent yet, so the server can't have them. */
const unwritten = new Set<string>();
let timer: ReturnType<typeof setTimeout> | undefined;

function watch(client: Client): void {
  clearTimeout(timer);
  if (unanswered.size) timer = setTimeout(() => isCurrent(client) && client.giveUp(), patience);
}

export function stopWatching(): void {
  clearTimeout(timer);
  unanswered = new Set();
}

async function writeWaiting(): Promise<void> {
  const client = currentClient();
  if (!client?.isBound) return;
  for (const { id, session, type, message } of await chatDb.getOutgoing(client.lastSent, mostUnanswered - unanswered.size)) {
    if (!isCurrent(client)) return;
    unwritten.delete(session);
    client.write(chatMessage.sendMessage(type, message, session));
    client.lastSent = id;
    unanswered.add(session);
  }
  watch(client);
}

const inOrder = inTurn();

/**
 * Sends the waiting messages in order, once per connection. A message waits until it is acknowledged. If the acknowledgement is lost, the
 * message is sent again after a reconnect, and the server recognises it by its frame's id.
 */
export const sendWaiting = (): Promise<void> => inOrder(writeWaiting).catch((error: unknown) => warn('send error', error));

/** Handles the server's answer to a sent message: the server has accepted or refused it. */
export async function receiveAnswer(client: Client, { data, recvDate }: Response, session: string): Promise<void> {
  unanswered.delete(session);
  watch(client);
  const msgId = typeof data === 'object' && data.msgId;
  if (msgId) await chatDb.updateMsgId(msgId, chatSeconds(recvDate), session);
  else await chatDb.refuseOutgoing(session);
  events.post('messageAnswered', { isTaken: Boolean(msgId) });
  listeners.get(session)?.();
  listeners.delete(session);
  void recallSent();
  if (!unanswered.size) await sendWaiting();
}

export const whenAnswered = (session: string): Promise<void> => new Promise((done) => listeners.set(session, done));

/** Call this before the message is stored, because a stored message may be sent at once. */
export const isNew = (session: string): void => void unwritten.add(session);

const recallsInOrder = inTurn();

async function recallWithdrawn(): Promise<void> {
  for (const { id, ...message } of await chatDb.getWithdrawn()) {
    try {
      const { method, body } = await recallOf(message);
      await method(body);
    } catch (refusal) {
      // The next connection tries again.
      if (isUnanswered(refusal)) return;
      Toast.show(refusal);
    }
    await chatDb.setWithdrawn(id, false);
    events.post('messageAnswered', { isTaken: true });
  }
}

/** Recalls messages that the user had taken back before the server answered, maybe before the last start. The server now has them. */
export const recallSent = (): Promise<void> => recallsInOrder(recallWithdrawn).catch((error: unknown) => warn('recall error', error));

/**
 * Takes back a message that the server has not answered. If it was not sent yet, it is deleted. Otherwise it is recalled once the server
 * has answered. Returns true if the user has to wait for that.
 */
export const withdraw = (cid: number): Promise<boolean> =>
  inOrder(async () => {
    const session = await chatDb.getSession(cid);
    if (session && unwritten.has(session)) {
      await chatDb.delMsgById({ id: cid });
      return false;
    }
    await chatDb.setWithdrawn(cid, true);
    void recallSent();
    return Boolean(session);
  });
