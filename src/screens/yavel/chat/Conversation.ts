import { yavelAccount } from '@/api/yavelAccount';
import { yavelCommon } from '@/api/yavelCommon';
import { type Person, yavelFriend } from '@/api/yavelFriend';
import { yavelGroup } from '@/api/yavelGroup';
import { chatTypes } from '@/chat/chatTypes';
import { loadChat } from '@/chat/loadChat';
import type { ChatMessageItem } from '@/chat/records';
import type { NewMessage } from '@/chat/send';
import { ListLoader } from '@/components/list/ListLoader';
import { events } from '@/core/events';
import { unit } from '@/core/unit';
import { chatUser } from '../people/people';

const refused = 2;

/** One conversation: its messages, and what can be done with them. What a method rejects with is for the user. */
export class Conversation {
  /** Whether the peer is a friend, or the user a member of the group; unknown until it has been asked. */
  isFriend?: boolean;
  readonly messages: ListLoader<ChatMessageItem>;

  constructor(
    readonly id: string,
    readonly type: number,
    /** Of a conversation of notices. */
    private busType: number | string,
    onChange: () => void,
  ) {
    this.messages = new ListLoader<ChatMessageItem>(
      {
        pageNames: ['index', 'size'],
        pageSize: 20,
        load: async (asked) => {
          const { chatDb } = await loadChat();
          const { data, page, total } = await chatDb.getMsgDetailList({
            ...(asked as { index: number; size: number }),
            uid: this.uid,
            friend: id,
            msgType: type,
            busType: this.busType || undefined,
          });
          return { itemList: data, currentPage: page, totalPage: total };
        },
        onError: (message) => unit.warn(['getMsgDetailList', message]),
      },
      onChange,
    );
  }

  private get uid(): string {
    return String(chatUser().chatUserId);
  }

  get isGroup(): boolean {
    return this.type === chatTypes.GROUP;
  }

  /** Notices are only read. */
  get isNotice(): boolean {
    return this.type > chatTypes.TEMPORARY;
  }

  /** Nothing is shown twice or left out: a new message moves all others, so what is loaded is read anew. */
  refresh = async (): Promise<void> => {
    await this.messages.reload();
  };

  async setRead(): Promise<void> {
    await yavelCommon.messageRead({ chatType: String(this.type), readObjectId: this.id });
    const { chatDb } = await loadChat();
    await chatDb.setRead({ uid: this.uid, friend: this.id, msgType: this.type });
    events.post('msgListRead', '');
  }

  async getFriend(): Promise<void> {
    const answer = this.isGroup
      ? await yavelGroup.checkGroupUser({ groupId: this.id })
      : await yavelFriend.checkUserIsFriends({ chatUserId: this.id });
    this.isFriend = answer === true;
    const { chatDb } = await loadChat();
    await chatDb.updateFriend({ uid: this.id, isFriend: this.isFriend ? 1 : 0, type: this.isGroup ? 2 : 1 });
  }

  /** The name under which this device knows the peer. */
  async storedName(): Promise<string> {
    const { chatDb } = await loadChat();
    const peer = this.isGroup ? await chatDb.getGroupExists(this.id) : await chatDb.getSender(this.id);
    return (peer && peer.chat_nickname) || '';
  }

  async send(message: NewMessage): Promise<void> {
    const { send, chatDb } = await loadChat();
    const { cid, answered } = await send(message, { id: this.id, type: this.type });
    // Strangers do not get it, whatever the server answers.
    if (!this.isFriend && this.type !== chatTypes.TEMPORARY) await chatDb.setChatStatus({ uid: this.uid, cid, status: refused });
    void answered.then(this.refresh);
    await this.refresh();
  }

  async remove(id: number): Promise<void> {
    const { chatDb } = await loadChat();
    await chatDb.delMsgById({ id });
    await this.refresh();
  }

  /** Takes a message back, from everybody. */
  async recall(sid: string): Promise<void> {
    if ((await yavelCommon.messageRecallCheck({ msgId: sid })) !== true) throw '手机时间未同步';
    const peer = this.isGroup ? { groupId: this.id } : { reviewUserId: this.id };
    await yavelCommon.messageRecall({ msgId: sid, sendUserId: this.uid, ...peer });
    await this.refresh();
  }
}

/** The messaging user of a phone number; rejects for a number that has none. */
export async function findByPhone(phone: string, chatName: string): Promise<Person> {
  const person = await yavelAccount.queryUserInfo({ phone });
  if (!person?.chatUserId) throw `当前用户没有开通${chatName}账户`;
  return person;
}
