import { type Call, prepared } from '@/api/endpoint';
import { yavelAccount } from '@/api/yavelAccount';
import { type SentEnvelope, yavelCommon } from '@/api/yavelCommon';
import { type Person, yavelFriend } from '@/api/yavelFriend';
import { yavelGroup } from '@/api/yavelGroup';
import { chatTypes, messageTypes } from '@/chat/chatTypes';
import { loadChat } from '@/chat/loadChat';
import { recallOf } from '@/chat/recalls';
import type { ChatMessageItem, ChatPage } from '@/chat/records';
import type { NewMessage, Target } from '@/chat/send';
import { type UnsentText, unsentIn } from '@/components/chat/UnsentText';
import { ListLoader } from '@/components/list/ListLoader';
import { events } from '@/core/events';
import { isYes } from '@/core/flags';
import { unit } from '@/core/unit';
import { chatUser } from '../people/people';

const refused = 2;
const pageSize = 20;

/** A group has a new name. */
export interface Renaming {
  message?: string;
  groupId?: string;
}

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
    private onChange: () => void,
    /** As the screen before shows them. */
    private peer?: Target['peer'],
  ) {
    this.messages = new ListLoader<ChatMessageItem>(
      {
        load: async ({ current }) => {
          const index = Number(current);
          // A new message moves all others. What is loaded already is read anew, as one page, so that a reader stays where they are.
          const pages = index === 1 ? Math.ceil(this.messages.rows.length / pageSize) || 1 : 1;
          const { data, total } = await this.read(index, pages * pageSize);
          return { itemList: data, currentPage: index === 1 ? pages : index, totalPage: total * pages };
        },
        onError: (message) => unit.warn(['getMsgDetailList', message]),
      },
      onChange,
    );
  }

  private async read(index: number, size: number): Promise<ChatPage<ChatMessageItem>> {
    const { chatDb } = await loadChat();
    const { uid, id: friend, type: msgType, busType } = this;
    return chatDb.getMsgDetailList({ index, size, uid, friend, msgType, busType: busType || undefined });
  }

  private get uid(): string {
    return String(chatUser().chatUserId);
  }

  get isGroup(): boolean {
    return this.type === chatTypes.GROUP;
  }

  /** The server says that the peer is no friend. In a temporary chat they get the messages all the same. */
  get isWithStranger(): boolean {
    return this.type === chatTypes.SINGLE && this.isFriend === false;
  }

  /** Who tells of a new name without the group means the one that is open. */
  isRenamedBy({ message, groupId = this.id }: Renaming = {}): boolean {
    return this.isGroup && typeof message === 'string' && String(groupId) === this.id;
  }

  get unsent(): UnsentText {
    return unsentIn(`${this.type}/${this.id}`);
  }

  /** Whom a red envelope is for. */
  get receiver(): Pick<SentEnvelope, 'groupId' | 'chatUserId'> {
    return this.isGroup ? { groupId: this.id } : { chatUserId: this.id };
  }

  /** Notices are only read. */
  get isNotice(): boolean {
    return this.type > chatTypes.TEMPORARY;
  }

  /** Whoever is no longer in a group can read what was said there, but would write to nobody. */
  get isReadOnly(): boolean {
    return this.isNotice || (this.isGroup && this.isFriend === false);
  }

  /** Shows what has changed among the newest messages. News of other conversations changes nothing here. */
  refresh = async (): Promise<void> => {
    const { phase, rows, reload } = this.messages;
    // oxlint-disable-next-line local/unknown-is-not-none -- then all is read again.
    const newest = phase === 'after' && (await this.read(1, pageSize).catch(() => undefined));
    if (newest && JSON.stringify(newest.data) === JSON.stringify(rows.slice(0, pageSize))) return;
    await reload();
    // The user may have been removed, and of a group that was dissolved nothing is left.
    const { chat_msg_type = messageTypes.system } = this.messages.rows[0] ?? {};
    if (newest && this.isGroup && chat_msg_type === messageTypes.system) await this.learnFriend();
  };

  async setRead(): Promise<void> {
    await yavelCommon.messageRead({ chatType: String(this.type), readObjectId: this.id });
    const { chatDb } = await loadChat();
    await chatDb.setRead({ uid: this.uid, friend: this.id, msgType: this.type });
    events.post('msgListRead', '');
  }

  /** The same while it is being read. Most news is of other conversations: the server need not hear of it, nor the user that it could not. */
  async readNews(): Promise<void> {
    const { chatDb } = await loadChat();
    if (await chatDb.hasUnread({ uid: this.uid, friend: this.id, msgType: this.type })) await this.setRead();
  }

  async getFriend(): Promise<void> {
    const answer = this.isGroup
      ? await yavelGroup.checkGroupUser({ groupId: this.id })
      : await yavelFriend.checkUserIsFriends({ chatUserId: this.id });
    this.isFriend = isYes(answer);
    const { chatDb } = await loadChat();
    await chatDb.updateFriend({ uid: this.id, isFriend: this.isFriend ? 1 : 0, type: this.isGroup ? 2 : 1 });
  }

  /** The same where nobody waits for the answer, and the old one will do. */
  async learnFriend(): Promise<void> {
    if (this.isNotice) return;
    await this.getFriend().catch((message) => unit.warn(['getFriend', message]));
    this.onChange();
  }

  /** The name under which this device knows the peer. */
  async storedName(): Promise<string> {
    const { chatDb } = await loadChat();
    const peer = this.isGroup ? await chatDb.getGroupExists(this.id) : await chatDb.getSender(this.id);
    return (peer && peer.chat_nickname) || '';
  }

  /** Gives the id of the message's row, once it is on its way. */
  async send(message: NewMessage): Promise<number> {
    const { send } = await loadChat();
    const { cid } = await send(message, { id: this.id, type: this.type, peer: this.peer });
    await this.refresh();
    return cid;
  }

  /** Strangers do not get a message, whatever the server answers. On a slow line that is known long after it was sent. */
  async checkReceiver(cid: number): Promise<void> {
    try {
      if (!this.isFriend) await this.getFriend();
    } finally {
      const { chatDb } = await loadChat();
      if (!this.isFriend && this.type !== chatTypes.TEMPORARY) await chatDb.setChatStatus({ uid: this.uid, cid, status: refused });
      await this.refresh();
      this.onChange();
    }
  }

  /** A refusal may be the first that is heard of a friendship's end. */
  async afterAnswer(isTaken: boolean): Promise<void> {
    await this.refresh();
    if (!isTaken && this.isFriend) await this.learnFriend();
  }

  async remove(id: number): Promise<void> {
    const { chatDb } = await loadChat();
    await chatDb.delMsgById({ id });
    await this.messages.reload();
  }

  /** Takes back what the server has not answered yet. True if that has to wait for the answer. */
  async withdraw(id: number): Promise<boolean> {
    const { withdraw } = await loadChat();
    return withdraw(id);
  }

  /** Takes a message back, from everybody. */
  recalling = (msgId: string): Call => prepared(() => recallOf({ uid: this.uid, msgId, friend: this.id, msgType: this.type }));
}

/** The messaging user of a phone number; rejects for a number that has none. */
export async function findByPhone(phone: string, chatName: string): Promise<Person> {
  const person = await yavelAccount.queryUserInfo({ phone });
  if (!person?.chatUserId) throw `当前用户没有开通${chatName}账户`;
  return person;
}
