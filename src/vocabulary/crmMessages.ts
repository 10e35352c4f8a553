/** What a message of customer relations is about, as the server says it. */
export type MessageType = 'ORDER' | 'VISIT' | 'TRACK' | 'TASK' | 'CLUE' | 'CUSTOMER' | 'RECEIPT';

export interface MessageKind {
  name: string;
  /** The character on the kind's badge. `color` is the colour of the badge. */
  letter: string;
  color: string;
}

const kinds: Record<MessageType, MessageKind> = {
  ORDER: { name: '客户订单', letter: '订', color: '#00bdab' },
  VISIT: { name: '客户拜访', letter: '访', color: '#7577eb' },
  TRACK: { name: '客户跟踪', letter: '跟', color: '#da7f7f' },
  TASK: { name: '活动消息', letter: '任', color: '#e58445' },
  CLUE: { name: '线索消息', letter: '消', color: '#328cf0' },
  CUSTOMER: { name: '客户消息', letter: '消', color: '#328cf0' },
  RECEIPT: { name: '客户收款', letter: '收', color: '#e58445' },
};

export const messageKind = (type?: MessageType | null): MessageKind => kinds[type!] ?? { name: '消息', letter: '', color: '#00bdab' };
