import { form, get, group, json, type PageQuery } from './endpoint';

const ai = { url: 'aiApi' } as const;

export interface Agent {
  agentType?: string;
  name?: string;
  avatar?: string;
}

/** A question, or an agent's answer. */
export interface AiRecord {
  _id?: string;
  /** 0: the user, 1: the agent. */
  chatObj: 0 | 1;
  createDate: string | number;
  contentHtml?: string;
  contentStr?: string;
  /** 0: the order agent's button is shown, 1: the button is disabled. */
  cancelOrderPower?: number;
  viewDetailsPower?: number;
  confirmOrderPower?: number;
}

export interface Question {
  content: string;
  contentType: 'TEXT' | 'PICTURE';
  sessionId: string;
}

/** Up: records that are older than the given one. Down: the given record, and newer ones. */
export interface HistoryQuery extends PageQuery<'current' | 'size'> {
  sessionId: string;
  direction: 'up' | 'down';
  orderChatId?: string;
}

type History = { records?: AiRecord[] } | undefined;
type Answer = Partial<AiRecord> | undefined;

export const vodidiAi = group('vodidiAi', {
  getAgentRights: get<object, Agent[] | undefined>('agent/app/base/getAgentRights', ai),
  getChatPage: get<HistoryQuery, History>('agent/app/order/getChatPage', ai),
  getBaseChatPage: get<HistoryQuery & { agentType?: string }, History>('agent/app/base/getChatPage', ai),
  getHistoryPage: get('agent/app/base/getHistoryPage', ai),

  /** The answer comes in a separate stream, with the given flag. */
  chatSearch: json<Question & { msgFlag: string }, void>('agent/cs/search', ai),
  orderChat: json<Question, Answer>('agent/app/order/chat', ai),
  saleChat: json<Question & { orderType: 'Sale' | 'Purchase' }, Answer>('agent/app/order/analysis/chat', ai),
  taskChat: json<Question, Answer>('agent/app/jobs/chat', ai),

  /** Returns the stored name of the spoken audio. */
  textToVideo: form<{ context: string; agentType: string }, string>('agent/file/textToVideo', ai),
  fileToText: form<FormData, { context?: string }>('agent/file/fileToText', { ...ai, file: true }),
});
