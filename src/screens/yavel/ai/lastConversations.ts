import type { Agent } from '@/api/vodidiAi';
import { appStore } from '@/core/store/appStore';
import { AiConversation } from './AiConversation';

const conversations = new Map<string, AiConversation>();

/** The key includes the token, so that each sign-in starts with new conversations. */
const keyOf = (agentType = ''): string => `${appStore.getState().account.token} ${agentType}`;

/** The user's last conversation with an agent since signing in. */
export const lastSession = (agentType?: string): string | undefined => conversations.get(keyOf(agentType))?.sessionId;

/** The last conversation if it is the wanted one, as it may still wait for an answer. Otherwise a new one, which becomes the last. */
export function conversationWith(agent: Agent, sessionId?: string, chatId?: string): AiConversation {
  const key = keyOf(agent.agentType);
  const last = conversations.get(key);
  if (last && last.sessionId === sessionId && !chatId) return last;
  const conversation = new AiConversation(agent, sessionId, chatId);
  conversations.set(key, conversation);
  return conversation;
}
