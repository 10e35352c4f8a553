import dayjs from 'dayjs';
import type { Agent, AiRecord } from '@/api/vodidiAi';
import { unit } from '@/core/unit';

/** A record in a conversation on this device. */
export interface KeptRecord extends AiRecord {
  /** The local id of a record that the server does not know yet. */
  id?: string;
  thinking?: boolean;
  /** The record only tells why no answer came. */
  hasFailed?: boolean;
}

/** The texts that place or drop the last proposal of the order agent. */
export const confirmOrder = '确认下单';
const dropOrder = '取消';

export interface AiButton {
  name: string;
  disabled: boolean;
  active: boolean;
  show: boolean;
}

export interface AiMessage extends KeptRecord {
  type: 'user' | 'assistant';
  message: { showTime: boolean; date: string; content: string; thinking: boolean };
  btnList: AiButton[];
  /** Tables with the same columns are drawn as one table. */
  tableMerge: boolean;
  user: { avatar: string; showName: string; self: boolean };
}

const buttons = [
  { name: dropOrder, power: 'cancelOrderPower' },
  { name: '查看详细', power: 'viewDetailsPower' },
  { name: confirmOrder, power: 'confirmOrderPower', active: true },
] as const;

const decides = (name: string): boolean => name === confirmOrder || name === dropOrder;

const buttonsOf = (record: AiRecord, isPast: boolean): AiButton[] =>
  buttons.map(({ name, power, ...rest }) => ({
    name,
    active: 'active' in rest,
    disabled: record[power] === 1 || (isPast && decides(name)),
    show: record[power] === 0,
  }));

/** Whether a record ends the earlier proposals: a decision, or a new proposal. A failed decision doesn't, and may be sent again. */
const endsEarlier = ({ chatObj, contentStr = '', confirmOrderPower }: KeptRecord, answer?: KeptRecord): boolean =>
  chatObj === 0 ? decides(contentStr.trim()) && !answer?.hasFailed : confirmOrderPower === 0;

const indexOfNewest = (records: KeptRecord[]): number => records.findLastIndex((record, index) => endsEarlier(record, records[index + 1]));

/** The id of the order that a confirmation places. Undefined if no order is proposed. */
export function openProposal(records: KeptRecord[]): string | undefined {
  const newest = records[indexOfNewest(records)];
  return newest?.chatObj === 1 ? newest._id : undefined;
}

/** The time of a record in seconds. Local records have milliseconds, and the server's a text that `Date` can't read on phones. */
const secondsOf = ({ createDate }: AiRecord): number => dayjs(createDate).unix();

const pause = 300;

/** The records as they are drawn. The first record, the last one, and each one after a pause show their time. */
export function formatMsg(records: KeptRecord[], { agentType, name = '', avatar = '' }: Agent): AiMessage[] {
  let lastShown = 0;
  const newest = indexOfNewest(records);
  return records.map((record, index) => {
    const seconds = secondsOf(record);
    const showTime = index === 0 || index === records.length - 1 || seconds - lastShown >= pause;
    if (showTime) lastShown = seconds;
    const self = record.chatObj === 0;
    const thinking = record.thinking ?? false;
    return {
      ...record,
      type: self ? 'user' : 'assistant',
      message: { showTime, date: unit.getChatTime(seconds), content: record.contentHtml ?? record.contentStr ?? '', thinking },
      btnList: agentType === 'ORDER_AGENT' && !self ? buttonsOf(record, index < newest) : [],
      tableMerge: ['SALE_ASSISTANT', 'PURCHASE_ASSISTANT'].includes(agentType ?? ''),
      user: { avatar: self ? '' : avatar, showName: self ? '' : thinking ? '思考中' : name, self },
    };
  });
}
