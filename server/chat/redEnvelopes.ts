/*
 * Sends red envelopes and records who opened them. `send` stores the envelope and posts a chat
 * message that carries little more than its id. Opening that message asks for the details, and
 * this query itself takes a share through `take` before it answers. The news of a taken share
 * waits in the mailboxes of sender and receiver, where it is pulled apart from ordinary messages.
 */
import type { SentEnvelope } from '@/api/yavelCommon';
import { chatTypes, systemTypes } from '@/chat/chatTypes';
import { type Handlers, refuse } from '../handlers/handler';
import { asUser } from './answers';
import { dateText, notify, sendTemplate } from './messages';
import { areFriends, type ChatUser, findGroup, findUser, isMember } from './state';

interface RedEnvelope {
  id: string;
  sender: string;
  /** Empty if the envelope was sent to a friend. */
  groupId?: string;
  title: string;
  totalMoney: number;
  count: number;
  /**
   * In the order of taking. Its length is compared with `count` to see whether shares are left.
   */
  receivers: { chatUserId: string; staffName: string; receiveDate: string }[];
}

const envelopes: RedEnvelope[] = [];

function send(me: ChatUser, { groupId, chatUserId, count, money, title }: SentEnvelope): void {
  const group = findGroup(groupId);
  // A given group decides the case: then membership counts, and friendship with `chatUserId` isn't
  // examined.
  if (groupId && !isMember(group, me.chatUserId)) throw '你已不在该群聊中';
  if (!groupId && !areFriends(me.chatUserId, String(chatUserId))) throw '对方还不是你的好友';
  const envelope = {
    id: String(envelopes.length + 1),
    sender: me.chatUserId,
    groupId,
    title,
    totalMoney: Number(money),
    count,
    receivers: [],
  };
  envelopes.push(envelope);
  // Readers' clients return this id in `redEnvelopesCreateId` when they ask for the details.
  const template = { templateMsgType: 'RED_ENVELOPE', title: envelope.title, body: [{ key: 'redEnvelopesCreateId', value: envelope.id }] };
  const from = me.chatUserId;
  // The sender gets a copy as well. Between friends, `to` names the friend in both copies, so the
  // sender's copy doesn't look addressed to the sender.
  if (group) group.members.forEach((member) => sendTemplate(member.chatUserId, { chatType: chatTypes.GROUP, from, groupId }, template));
  else [from, chatUserId!].forEach((reader) => sendTemplate(reader, { chatType: chatTypes.SINGLE, from, to: chatUserId }, template));
}

/** Takes a share of an envelope if one is left, and tells the sender and the receiver. */
function take(me: ChatUser, envelope: RedEnvelope): void {
  const { receivers, count, sender, groupId } = envelope;
  // The sender can't take an envelope that was sent to a friend.
  if (!groupId && me.chatUserId === sender) return;
  // Returns quietly instead of throwing, so that latecomers and people who look again still see
  // the details.
  if (receivers.length >= count || receivers.some(({ chatUserId }) => chatUserId === me.chatUserId)) return;
  receivers.push({ chatUserId: me.chatUserId, staffName: me.nikeName, receiveDate: dateText() });
  // Built after the push, so the count includes this share: with a `count` of 2, the second
  // taker's news says 1 for finished.
  const news = {
    groupId,
    redEnvelopesCreateId: envelope.id,
    sendUserId: sender,
    sendUserName: findUser(sender)?.nikeName,
    receiveUserName: me.nikeName,
    isFinishReceive: receivers.length >= count ? 1 : 0,
  };
  // The set merges both roles when senders take from their own group envelope, which then brings
  // one notice.
  for (const reader of new Set([sender, me.chatUserId])) {
    // Between friends, each reader is given the other one, which names the conversation. In a
    // group, `groupId` does that.
    const friendUserId = groupId ? undefined : reader === sender ? me.chatUserId : sender;
    notify(reader, systemTypes.RedEnvelopeReceive, { ...news, friendUserId });
  }
}

export const redEnvelopes = {
  sendRedEnvelope: asUser(send),
  queryRedEnvelopeDetail: asUser((me, { redEnvelopesCreateId }) => {
    const envelope = envelopes.find(({ id }) => id === redEnvelopesCreateId) ?? refuse('红包不存在');
    // Must precede the answer's use of the list, so that the caller appears among the receivers.
    take(me, envelope);
    const { title, totalMoney, receivers, count, sender } = envelope;
    return { title, subTitle: `${findUser(sender)?.nikeName}的红包，共${count}个`, totalMoney, receivers };
  }),
} satisfies Handlers['yavelCommon'];
