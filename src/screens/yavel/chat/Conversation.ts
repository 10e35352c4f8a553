import { type Call, prepared } from '@/api/endpoint';
import { yavelAccount } from '@/api/yavelAccount';
import type { SentEnvelope } from '@/api/yavelCommon';
import { type Person, yavelFriend } from '@/api/yavelFriend';
import { yavelGroup } from '@/api/yavelGroup';
import { chatTypes, messageTypes } from '@/chat/chatTypes';
import { loadChat } from '@/chat/loadChat';
import { recallOf } from '@/chat/recalls';
import type { ChatMessageItem, ChatPage } from '@/chat/records';
import type { NewMessage, Target } from '@/chat/send';
import { type UnsentText, unsentIn } from '@/components/chat/UnsentText';
import { ListLoader } from '@/components/list/ListLoader';
import { isYes } from '@/core/flags';
import { unit } from '@/core/unit';
import { chatUser } from '../people/people';

const refused = 2;
const pageSize = 20;

/** The news that a group was renamed. `message` is the new name. */
export interface Renaming {
  message?: string;
  groupId?: string;
}

/** One conversation: its messages, and the operations on them. If a method rejects, the reason is a text for the user. */
export class Conversation {
  /** Whether the peer is a friend, or the user a member of the group. Undefined until the server was asked. */
  isFriend?: boolean;
  readonly messages: ListLoader<ChatMessageItem>;

  constructor(
    readonly id: string,
    readonly type: number,
    /** The kind of notices, if this is a conversation of notices. */
    private busType: number | string,
    private onChange: () => void,
    /** The peer, as the screen before this one shows them. */
    private peer?: Target['peer'],
  ) {
    this.messages = new ListLoader<ChatMessageItem>(
      {
        load: async ({ current }) => {
          const index = Number(current);
          // A new message shifts all pages. So the loaded pages are read again as a single one, and the reader's place stays the same.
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

  /** Whether the peer is a stranger, who gets no messages. In a temporary chat, strangers do get them. */
  get isWithStranger(): boolean {
    return this.type === chatTypes.SINGLE && this.isFriend === false;
  }

  /** Whether this group was renamed. News without a group's id is about the open group. */
  isRenamedBy({ message, groupId = this.id }: Renaming = {}): boolean {
    return this.isGroup && typeof message === 'string' && String(groupId) === this.id;
  }

  get unsent(): UnsentText {
    return unsentIn(`${this.type}/${this.id}`);
  }

  /** The receiver of a red envelope. */
  get receiver(): Pick<SentEnvelope, 'groupId' | 'chatUserId'> {
    return this.isGroup ? { groupId: this.id } : { chatUserId: this.id };
  }

  /** Whether the conversation only has notices, which can't be answered. */
  get isNotice(): boolean {
    return this.type > chatTypes.TEMPORARY;
  }

  /** Whether the user can only read. A former member can read a group's messages, but nobody would get new ones from them. */
  get isReadOnly(): boolean {
    return this.isNotice || (this.isGroup && this.isFriend === false);
  }

  /** Reads the newest messages, and shows them if they have changed. News of other conversations changes nothing. */
  refresh = async (): Promise<void> => {
    const { phase, rows, reload } = this.messages;
    // oxlint-disable-next-line local/unknown-is-not-none -- then all messages are read again.
    const newest = phase === 'after' && (await this.read(1, pageSize).catch(() => undefined));
    if (newest && JSON.stringify(newest.data) === JSON.stringify(rows.slice(0, pageSize))) return;
    await reload();
    // A system message, or an empty list, may mean that the user was removed or the group dissolved.
    const { chat_msg_type = messageTypes.system } = this.messages.rows[0] ?? {};
    if (newest && this.isGroup && chat_msg_type === messageTypes.system) await this.learnFriend();
  };

  async setRead(): Promise<void> {
    const { markRead } = await loadChat();
    await markRead({ uid: this.uid, friend: this.id, msgType: this.type });
  }

  /** Marks new messages as read while the conversation is open. If the news is about other conversations, the server isn't called. */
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

  /** Asks the server again whether the peer is a friend. If that fails, the last answer stays, and the user isn't told. */
  async learnFriend(): Promise<void> {
    if (this.isNotice) return;
    await this.getFriend().catch((message) => unit.warn(['getFriend', message]));
    this.onChange();
  }

  /** The peer's name, as it is stored on this device. */
  async storedName(): Promise<string> {
    const { chatDb } = await loadChat();
    const peer = this.isGroup ? await chatDb.getGroupExists(this.id) : await chatDb.getSender(this.id);
    return (peer && peer.chat_nickname) || '';
  }

  /** Sends a message. Returns the id of its stored row, before the server has answered. */
  async send(message: NewMessage): Promise<number> {
    const { send } = await loadChat();
    const { cid } = await send(message, { id: this.id, type: this.type, peer: this.peer });
    await this.refresh();
    return cid;
  }

  /** Marks a message to a stranger as refused, as strangers get no messages. The server's answer may come too late or not tell that. */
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

  /** A refused message may mean that the peer is no friend any more. */
  async afterAnswer(isTaken: boolean): Promise<void> {
    await this.refresh();
    if (!isTaken && this.isFriend) await this.learnFriend();
  }

  async remove(id: number): Promise<void> {
    const { chatDb } = await loadChat();
    await chatDb.delMsgById({ id });
    await this.messages.reload();
  }

  /** Takes back a message that the server has not answered yet. True if it is only taken back after the answer. */
  async withdraw(id: number): Promise<boolean> {
    const { withdraw } = await loadChat();
    return withdraw(id);
  }

  /** Takes a message back, so that nobody sees it any more. */
  recalling = (msgId: string): Call => prepared(() => recallOf({ uid: this.uid, msgId, friend: this.id, msgType: this.type }));
}

/** The messaging user with this phone number. Rejects if there is none. */
export async function findByPhone(phone: string, chatName: string): Promise<Person> {
  const person = await yavelAccount.queryUserInfo({ phone });
  if (!person?.chatUserId) throw `当前用户没有开通${chatName}账户`;
  return person;
}
