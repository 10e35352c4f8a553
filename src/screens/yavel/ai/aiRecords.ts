import dayjs from 'dayjs';
import type { Agent, AiRecord } from '@/api/vodidiAi';
import { unit } from '@/core/unit';

/** A record as the conversation keeps it. */
export interface KeptRecord extends AiRecord {
  /** Of a record that the server does not know yet. */
  id?: string;
  thinking?: boolean;
  /** It says why no answer came. */
  hasFailed?: boolean;
}

/** What places the order that the order agent has proposed last, and what drops it. */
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
  /** Tables with the same columns are drawn as one. */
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

/** A proposal is open until it is decided on, or another one takes its place. A decision that failed may be sent again. */
const endsEarlier = ({ chatObj, contentStr = '', confirmOrderPower }: KeptRecord, answer?: KeptRecord): boolean =>
  chatObj === 0 ? decides(contentStr.trim()) && !answer?.hasFailed : confirmOrderPower === 0;

const indexOfNewest = (records: KeptRecord[]): number => records.findLastIndex((record, index) => endsEarlier(record, records[index + 1]));

/** The order that a confirmation places; nothing if there is none to decide on. */
export function openProposal(records: KeptRecord[]): string | undefined {
  const newest = records[indexOfNewest(records)];
  return newest?.chatObj === 1 ? newest._id : undefined;
}

/** A local record has milliseconds, the server's a date text, which phones' own dates do not read. */
const secondsOf = ({ createDate }: AiRecord): number => dayjs(createDate).unix();

const pause = 300;

/** What a batch of records looks like. The first and the last show their time, and each that comes after a pause. */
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
