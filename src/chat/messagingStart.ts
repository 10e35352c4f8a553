import { loadChat } from '@/chat/loadChat';
import { findYavelUser, initYavelData, isNoYavelAccount, recallYavelUser } from '@/chat/initYavelData';
import { App } from '@/core/App';
import { events } from '@/core/events';
import { appStore } from '@/core/store/appStore';
import { warn } from '@/core/unit/warn';

async function chatUserId(): Promise<string | undefined> {
  const known = appStore.getState().yavel.userInfo.chatUserId;
  return known || (await findYavelUser().catch(() => undefined))?.chatUserId;
}

/** Brings the store's unread counts up to date. Counts that cannot be had stay as they were. */
export async function getChatCount(): Promise<void> {
  const uid = await chatUserId();
  if (!uid) return;
  const { chatDb } = await loadChat();
  const unread = chatDb.getMsgCount({ uid }).then((count) => appStore.dispatch({ type: 'GET_YAVEL_MSG_NOREAD_COUNT', count }));
  const friends = chatDb
    .getStatistics({ uid, type: 'contact_new_friend' })
    .then((count) => appStore.dispatch({ type: 'GET_YAVEL_MSG_CONTACT_COUNT', count: Number(count) || 0 }));
  await Promise.allSettled([unread, friends]);
}

async function connect(): Promise<void> {
  const key = await initYavelData();
  const { socket, chatMessage } = await loadChat();
  chatMessage.secretKey = key;
  await socket.conn().catch(() => undefined);
}

/** For the same user in a new session: the connection belongs to the one before. */
export async function reconnectMessaging(): Promise<void> {
  if (App.client) (await loadChat()).socket.close(App.client);
  await connect();
}

/**
 * Connects the signed-in user to the messaging side and keeps the unread counts. Silent: whoever has no messaging account
 * works on without, unless the caller knows better. Returns what ends the counting; the connection lives on until logout.
 */
export function startMessaging(onNoAccount?: () => void): () => void {
  const recount = (): void => void getChatCount().catch(() => undefined);
  const subscriptions = [events.subscribe('freshNewMessage', recount), events.subscribe('msgListRead', recount)];
  let isEnded = false;
  const start = async (): Promise<void> => {
    await recallYavelUser().catch((error: unknown) => warn('recallYavelUser error', error));
    await connect();
    if (!isEnded) recount();
  };
  // Without a network the application starts all the same; messaging follows as soon as there is one.
  const tryStart = (): void => {
    if (isEnded) return;
    start().catch((message) => {
      if (isEnded) return;
      if (isNoYavelAccount(message)) return onNoAccount?.();
      setTimeout(tryStart, 30_000);
      // What the device holds can be read, and looks as if it were all.
      events.post('freshNewMessage', { type: 'socket', value: 'failed' });
    });
  };
  // The screen that it is started with comes first.
  setTimeout(tryStart, 300);
  return () => {
    isEnded = true;
    subscriptions.forEach((end) => end());
  };
}
