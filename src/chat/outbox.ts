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

/** A bad connection gets on in small steps: what it takes with it was not much. */
const mostUnanswered = 50;
let unanswered = new Set<string>();
/** Told once the server has answered a message, which may be after a reconnect. */
const listeners = new Map<string, () => void>();
/** Stored since the start, and written to no connection yet: the server can't have them. */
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
 * Writes what waits for the server, in order and once per connection. A message waits until it is acknowledged, so one whose
 * acknowledgement got lost is written again after a reconnect; the server knows it by the id of its frame.
 */
export const sendWaiting = (): Promise<void> => inOrder(writeWaiting).catch((error: unknown) => warn('send error', error));

/** The server's answer to a sent message: it has taken it, or refuses it. */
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

/** To be told before the message is stored, since it may be written at once. */
export const isNew = (session: string): void => void unwritten.add(session);

const recallsInOrder = inTurn();

async function recallWithdrawn(): Promise<void> {
  for (const { id, ...message } of await chatDb.getWithdrawn()) {
    try {
      const { method, body } = await recallOf(message);
      await method(body);
    } catch (refusal) {
      // The next connection asks again.
      if (isUnanswered(refusal)) return;
      Toast.show(refusal);
    }
    await chatDb.setWithdrawn(id, false);
    events.post('messageAnswered', { isTaken: true });
  }
}

/** Takes back, from everybody, what the server has by now and the user wanted back before that, maybe at an earlier start. */
export const recallSent = (): Promise<void> => recallsInOrder(recallWithdrawn).catch((error: unknown) => warn('recall error', error));

/**
 * Takes back a message that the server has not answered. It is deleted if the server can't have it yet. Otherwise it is only known
 * there once it has been answered, and is taken back then. True if that has to be waited for.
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
