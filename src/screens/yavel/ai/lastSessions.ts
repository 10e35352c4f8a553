import { appStore } from '@/core/store/appStore';

const sessions = new Map<string, string>();

/** Whoever signs in anew begins anew. */
const keyOf = (agentType = ''): string => `${appStore.getState().account.token} ${agentType}`;

/** The conversation that the user last had with an agent since signing in. */
export const lastSession = (agentType?: string): string | undefined => sessions.get(keyOf(agentType));

export const keepSession = (sessionId: string, agentType?: string): void => void sessions.set(keyOf(agentType), sessionId);
