import type { SentEnvelope } from '@/api/yavelCommon';
import { chatTypes, systemTypes } from '@/chat/chatTypes';
import type { Handlers } from '../handlers/handler';
import { asUser } from './answers';
import { dateText, notify, sendTemplate } from './messages';
import { type ChatUser, findGroup, findUser, isMember } from './state';

interface RedEnvelope {
  id: string;
  sender: string;
  groupId: string;
  title: string;
  totalMoney: number;
  count: number;
  receivers: { chatUserId: string; staffName: string; receiveDate: string }[];
}

const envelopes: RedEnvelope[] = [];

function send(me: ChatUser, { groupId, count, money, title }: SentEnvelope): void {
  const group = findGroup(groupId);
  if (!group || !isMember(group, me.chatUserId)) throw '你已不在该群聊中';
  const envelope = {
    id: String(envelopes.length + 1),
    sender: me.chatUserId,
    groupId: group.groupId,
    title,
    totalMoney: Number(money),
    count,
    receivers: [],
  };
  envelopes.push(envelope);
  const place = { chatType: chatTypes.GROUP, from: me.chatUserId, groupId: group.groupId };
  const template = { templateMsgType: 'RED_ENVELOPE', title: envelope.title, body: [{ key: 'redEnvelopesCreateId', value: envelope.id }] };
  group.members.forEach(({ chatUserId }) => sendTemplate(chatUserId, place, template));
}

/** Whoever opens an envelope takes a share while there is one; the sender and the receiver hear of it. */
function take(me: ChatUser, envelope: RedEnvelope): void {
  const { receivers, count, sender, groupId } = envelope;
  if (receivers.length >= count || receivers.some(({ chatUserId }) => chatUserId === me.chatUserId)) return;
  receivers.push({ chatUserId: me.chatUserId, staffName: me.nikeName, receiveDate: dateText() });
  const news = {
    groupId,
    redEnvelopesCreateId: envelope.id,
    sendUserId: sender,
    sendUserName: findUser(sender)?.nikeName,
    receiveUserName: me.nikeName,
    isFinishReceive: receivers.length >= count ? 1 : 0,
  };
  new Set([sender, me.chatUserId]).forEach((reader) => notify(reader, systemTypes.RedEnvelopeReceive, news));
}

export const redEnvelopes = {
  sendRedEnvelope: asUser(send),
  queryRedEnvelopeDetail: asUser((me, { redEnvelopesCreateId }) => {
    const envelope = envelopes.find(({ id }) => id === redEnvelopesCreateId);
    if (!envelope) throw '红包不存在';
    take(me, envelope);
    const { title, totalMoney, receivers, count, sender } = envelope;
    return { title, subTitle: `${findUser(sender)?.nikeName}的红包，共${count}个`, totalMoney, receivers };
  }),
} satisfies Handlers['yavelCommon'];
