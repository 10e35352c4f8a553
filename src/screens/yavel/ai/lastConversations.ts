import type { Agent } from '@/api/vodidiAi';
import { appStore } from '@/core/store/appStore';
import { AiConversation } from './AiConversation';

const conversations = new Map<string, AiConversation>();

/** Whoever signs in anew begins anew. */
const keyOf = (agentType = ''): string => `${appStore.getState().account.token} ${agentType}`;

/** The conversation that the user last had with an agent since signing in. */
export const lastSession = (agentType?: string): string | undefined => conversations.get(keyOf(agentType))?.sessionId;

/** That conversation if it is the one asked for, since an answer may still be on its way to it; else another one, which is the last from now on. */
export function conversationWith(agent: Agent, sessionId?: string, chatId?: string): AiConversation {
  const key = keyOf(agent.agentType);
  const last = conversations.get(key);
  if (last && last.sessionId === sessionId && !chatId) return last;
  const conversation = new AiConversation(agent, sessionId, chatId);
  conversations.set(key, conversation);
  return conversation;
}
