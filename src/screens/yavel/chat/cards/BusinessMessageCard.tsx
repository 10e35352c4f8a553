import React from 'react';
import { parseRecord } from '@/chat/previews';
import type { Template } from '@/chat/records';
import type { TouchProps } from '@/components/base/Touch';
import { noticeTypeMaps } from '@/vocabulary/noticeTypes';
import type { ShownMessage } from '../shownMessage';
import { approvalNotice, pageOf } from '../openBusiness';
import { ClockInCard } from './ClockInCard';
import { RedEnvelopeCard } from './RedEnvelopeCard';
import { TemplateCard } from './TemplateCard';

interface CardProps {
  item: Template;
  user: ShownMessage['user'];
  /** Answers the card with a message. */
  onSend: (text: string) => void;
  /** Opens the record that the card is about. */
  onBtnPress: (item: Template) => void;
  /** The long press of a card that can be pressed as a whole. */
  held?: Pick<TouchProps, 'onLongPress' | 'delayLongPress'>;
}

/** A card about an approval. Its button opens the approval. */
const approvalCard =
  (name: string, color?: string) =>
  ({ item, onBtnPress }: CardProps): React.ReactNode => (
    <TemplateCard item={item} name={name} color={color} action="查看详情" onPress={pageOf(item) && (() => onBtnPress(item))} />
  );

const noticeCard = (id: number) => {
  const { name, color } = noticeTypeMaps.templateNoticeMenu.find((category) => category.id === id)!;
  if (id === approvalNotice) return approvalCard(name, color);
  return ({ item }: CardProps): React.ReactNode => <TemplateCard item={item} name={name} color={color} />;
};

const OutPlanCard = ({ item, onSend }: CardProps): React.ReactNode => (
  <TemplateCard item={item} name="发货" action="询问进度" onPress={() => onSend(`请问托运单${item.billNo ?? ''}的发货进度如何？`)} />
);
const ComplainCard = ({ item, onSend }: CardProps): React.ReactNode => (
  <TemplateCard item={item} name="投诉" action="询问进度" onPress={() => onSend(`请问“${item.title ?? '投诉'}”处理得怎么样了？`)} />
);
const EnvelopeCard = ({ item, user, onBtnPress, held }: CardProps): React.ReactNode => (
  <RedEnvelopeCard item={item} user={user} onBtnPress={() => onBtnPress(item)} held={held} />
);
const ClockCard = ({ item, onBtnPress }: CardProps): React.ReactNode => <ClockInCard item={item} onBtnPress={() => onBtnPress(item)} />;

/** The card of each business type. Messages of other types are not drawn. */
const cards: Record<number, React.ComponentType<CardProps> | undefined> = {
  41: approvalCard('审批'),
  42: OutPlanCard,
  43: ComplainCard,
  44: EnvelopeCard,
  ...Object.fromEntries(noticeTypeMaps.templateNoticeMenu.map(({ id }) => [id, noticeCard(id)])),
  447: ClockCard,
};

interface Props extends Pick<CardProps, 'onSend' | 'held'> {
  msg: Pick<ShownMessage, 'message' | 'user'>;
  onBtnPress: (busType: number, item: Template) => void;
}

/** A business message, drawn as the card of its type. */
export function BusinessMessageCard({ msg: { message, user }, onSend, onBtnPress, held }: Props): React.ReactNode {
  const { msgSubType: busType = 0 } = message;
  const Card = cards[busType];
  const item = parseRecord<Template>(message.content) ?? {};
  return Card ? <Card item={item} user={user} onSend={onSend} onBtnPress={(about) => onBtnPress(busType, about)} held={held} /> : null;
}
