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

/** Updates the store's unread counts. A count that can't be read stays as it was. */
export async function getChatCount(): Promise<void> {
  const uid = await chatUserId();
  if (!uid) return;
  const { chatDb } = await loadChat();
  const messages = chatDb
    .getUnread({ uid })
    .then((unread) => appStore.dispatch({ type: 'GET_YAVEL_MSG_NOREAD_COUNT', count: unread.all, unread }));
  const friends = chatDb
    .getStatistics({ uid, type: 'contact_new_friend' })
    .then((count) => appStore.dispatch({ type: 'GET_YAVEL_MSG_CONTACT_COUNT', count: Number(count) || 0 }));
  await Promise.allSettled([messages, friends]);
}

async function connect(): Promise<void> {
  const key = await initYavelData();
  const { socket, chatMessage } = await loadChat();
  chatMessage.secretKey = key;
  await socket.conn().catch(() => undefined);
}

/** For the same user in a new session: the connection belongs to the one before. */
export async function reconnectMessaging(): Promise<void> {
  // With the key, a connection is tried until it holds.
  if (!appStore.getState().yavel.key.key) return connect();
  const { socket } = await loadChat();
  socket.close(App.client);
  await socket.conn().catch(() => undefined);
}

/**
 * Connects the signed-in user to the messaging side and keeps the unread counts up to date. Users without a messaging account are told
 * nothing; `onNoAccount` is called for them. The returned function ends the counting; the connection stays open until logout.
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
  // Without a network, the application starts all the same, and messaging is tried again later.
  const tryStart = (): void => {
    if (isEnded) return;
    start().catch((message) => {
      if (isEnded) return;
      if (isNoYavelAccount(message)) return onNoAccount?.();
      setTimeout(tryStart, 30_000);
      // The screens must show that new messages may be missing: the stored ones can be read, and look complete.
      events.post('freshNewMessage', { type: 'socket', value: 'failed' });
    });
  };
  // The first screen is drawn before messaging starts.
  setTimeout(tryStart, 300);
  return () => {
    isEnded = true;
    subscriptions.forEach((end) => end());
  };
}
