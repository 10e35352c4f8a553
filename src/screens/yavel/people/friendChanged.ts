import { loadChat } from '@/chat/loadChat';
import type { FriendChange } from '@/chat/store/people';
import { events } from '@/core/events';

/** Tells all that shows friends: the contacts, and the conversations, which know people by what this device has stored. */
export async function friendChanged(change: Omit<FriendChange, 'type'>): Promise<void> {
  events.post('friendsChanged', change);
  const { chatDb } = await loadChat();
  await chatDb.updateFriend({ ...change, type: 1 });
  events.post('freshNewMessage', {});
}
