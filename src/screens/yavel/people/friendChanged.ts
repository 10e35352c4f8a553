import { loadChat } from '@/chat/loadChat';
import type { FriendChange } from '@/chat/store/people';
import { events } from '@/core/events';

/** Tells all screens with friends about a change. Conversations take names from this device, so the change is stored here, too. */
export async function friendChanged(change: Omit<FriendChange, 'type'>): Promise<void> {
  events.post('friendsChanged', change);
  const { chatDb } = await loadChat();
  await chatDb.updateFriend({ ...change, type: 1 });
  events.post('freshNewMessage', {});
}
