import type { DecodedMessage } from '@/chat/records';

/** A message on its way to one user. It waits until the user's client has acknowledged or reported it. */
export interface Waiting {
  /** A number that grows with every message, and gives the order of delivery. */
  place: number;
  msgId: string;
  /** The protocol's type of the chat message or system message. */
  type: number;
  message: DecodedMessage;
}

type Push = (waiting: Waiting) => void;

class Mailbox {
  waiting: Waiting[] = [];
  /** The user's connections. */
  receivers = new Set<Push>();
}

const mailboxes = new Map<string, Mailbox>();
let lastPlace = 0;

function mailboxOf(userId: string): Mailbox {
  const mailbox = mailboxes.get(userId) ?? new Mailbox();
  mailboxes.set(userId, mailbox);
  return mailbox;
}

/** Keeps a message for a user, and pushes it to all connected devices of this user. */
export function deliver(userId: string, type: number, message: DecodedMessage): void {
  const { waiting, receivers } = mailboxOf(userId);
  const { msgId = '' } = { ...message.commMessage, ...message.systemMessage };
  const entry = { place: ++lastPlace, msgId, type, message };
  waiting.push(entry);
  receivers.forEach((push) => push(entry));
}

export const waitingFor = (userId: string): readonly Waiting[] => mailboxOf(userId).waiting;

/** Removes the messages that the user's client has received. */
export function handOver(userId: string, isHandled: (waiting: Waiting) => boolean): void {
  const mailbox = mailboxOf(userId);
  mailbox.waiting = mailbox.waiting.filter((waiting) => !isHandled(waiting));
}

/** Pushes the user's messages to a device from now on. The returned function ends this. */
export function connect(userId: string, push: Push): () => void {
  const { receivers } = mailboxOf(userId);
  receivers.add(push);
  return () => void receivers.delete(push);
}
