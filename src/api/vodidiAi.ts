import { form, get, group, json } from './endpoint';

const ai = { url: 'aiApi' } as const;

export const vodidiAi = group('vodidiAi', {
  getAgentRights: get('agent/app/base/getAgentRights', ai),
  getChatPage: get('agent/app/order/getChatPage', ai),
  getBaseChatPage: get('agent/app/base/getChatPage', ai),
  getHistoryPage: get('agent/app/base/getHistoryPage', ai),

  chatSearch: json('agent/cs/search', ai),
  orderChat: json('agent/app/order/chat', ai),
  saleChat: json('agent/app/order/analysis/chat', ai),
  taskChat: json('agent/app/jobs/chat', ai),

  /** Answers the stored name of the spoken audio. */
  textToVideo: form<{ context: string; agentType: string }, string>('agent/file/textToVideo', ai),
  fileToText: form<FormData, { context?: string }>('agent/file/fileToText', { ...ai, file: true }),
});
