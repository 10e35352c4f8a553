import type { DecodedMessage } from '@/chat/records';

/** A message on its way to one user. It waits until the user's client has acknowledged or reported it. */
export interface Waiting {
  /** Grows with every message: the order of delivery. */
  place: number;
  msgId: string;
  /** The protocol message's type, of a chat message or of a system message. */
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

/** Keeps a message for a user and pushes it to whatever of the user's devices is connected. */
export function deliver(userId: string, type: number, message: DecodedMessage): void {
  const { waiting, receivers } = mailboxOf(userId);
  const { msgId = '' } = { ...message.commMessage, ...message.systemMessage };
  const entry = { place: ++lastPlace, msgId, type, message };
  waiting.push(entry);
  receivers.forEach((push) => push(entry));
}

export const waitingFor = (userId: string): readonly Waiting[] => mailboxOf(userId).waiting;

/** The user has these messages for good. */
export function handOver(userId: string, isHandled: (waiting: Waiting) => boolean): void {
  const mailbox = mailboxOf(userId);
  mailbox.waiting = mailbox.waiting.filter((waiting) => !isHandled(waiting));
}

/** From now on the user's messages are pushed as well. Returns what ends that. */
export function connect(userId: string, push: Push): () => void {
  const { receivers } = mailboxOf(userId);
  receivers.add(push);
  return () => void receivers.delete(push);
}
