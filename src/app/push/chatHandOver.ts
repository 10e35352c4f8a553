import type { HandOver } from '@/documents/opening/handOver';

/** The chat part of a notification. */
export interface ChatMessage {
  chatId?: string;
  chatName?: string;
  chatType?: string;
  groupType?: string;
}

interface ChatKind {
  type: number;
  title?: string;
  /** The business type of a notice. All notices are in the company's notice group. */
  busType?: number;
}

const chatKinds: Record<string, ChatKind | undefined> = {
  SINGLE: { type: 1 },
  GROUP: { type: 2, title: '群聊' },
  COMPANY_NOTICE: { type: 5, title: '公司通知', busType: 441 },
  DEPT_NOTICE: { type: 6, title: '部门通知', busType: 442 },
  WARNING_NOTICE: { type: 9, title: '预警通知', busType: 443 },
  MEETING_NOTICE: { type: 10, title: '会议通知', busType: 444 },
  SYSTEM_NOTICE: { type: 11, title: '系统消息', busType: 445 },
  TASK_NOTICE: { type: 12, title: '任务通知', busType: 446 },
  CLOCK_NOTICE: { type: 13, title: '打卡', busType: 447 },
};

const groupKinds: Record<string, number | undefined> = {
  COMPANY_NOTICE_GROUP: 2,
  SEND_GOODS_GROUP: 4,
  COMMON_GROUP: 5,
  PRE_SALES: 6,
  AFTER_SALES: 7,
};

/** The way to the conversation that contains the message. */
export function chatHandOver({ chatId, chatName, chatType = '', groupType = '' }: ChatMessage): HandOver {
  const { type = '', title = '', busType = '' } = chatKinds[chatType] ?? {};
  const name = (chatType === 'GROUP' && chatName) || title;
  const conversation = busType ? { id: '99', groupType: 'COMPANY_NOTICE_GROUP' } : { id: chatId, groupType };
  return {
    pushType: 'alipush',
    pushPath: 'YavelChatDetail',
    pushJumpParams: { id: conversation.id, type, title: name, name, groupType: groupKinds[conversation.groupType] ?? '', busType },
  };
}
