import { unit } from '@/core/unit';

export interface AiRecord {
  _id?: string;
  /** Of a record that the server does not know yet. */
  id?: string;
  /** 0 the user, 1 the agent. */
  chatObj: 0 | 1;
  createDate: string | number;
  contentHtml?: string;
  contentStr?: string;
  thinking?: boolean;
  /** 0 shows the order agent's button, 1 shows it disabled. */
  cancelOrderPower?: number;
  viewDetailsPower?: number;
  confirmOrderPower?: number;
}

export interface AiButton {
  name: string;
  disabled: boolean;
  active: boolean;
  show: boolean;
}

export interface AiMessage extends AiRecord {
  type: 'user' | 'assistant';
  message: { showTime: boolean; date: string; content: string; thinking: boolean };
  btnList: AiButton[];
  user: { avatar: string; showName: string; self: boolean };
}

export interface Agent {
  agentType?: string;
  name?: string;
  avatar?: string;
}

const buttons = [
  { name: '取消', power: 'cancelOrderPower' },
  { name: '查看详细', power: 'viewDetailsPower' },
  { name: '确认下单', power: 'confirmOrderPower', active: true },
] as const;

const buttonsOf = (record: AiRecord): AiButton[] =>
  buttons.map(({ name, power, ...rest }) => ({ name, active: 'active' in rest, disabled: record[power] === 1, show: record[power] === 0 }));

/** A local record has milliseconds, the server's a date text. */
const secondsOf = ({ createDate }: AiRecord): number => Math.floor(new Date(createDate).getTime() / 1000);

const pause = 300;

/** What a batch of records looks like. The first and the last show their time, and each that comes after a pause. */
export function formatMsg(records: AiRecord[], { agentType, name = '', avatar = '' }: Agent): AiMessage[] {
  let lastShown = 0;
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
      btnList: agentType === 'ORDER_AGENT' && !self ? buttonsOf(record) : [],
      user: { avatar: self ? '' : avatar, showName: self ? '' : thinking ? '思考中' : name, self },
    };
  });
}
