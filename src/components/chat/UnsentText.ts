import { Listeners } from '@/core/Listeners';
import { appStore } from '@/core/store/appStore';

export interface Member {
  chatUserId: string;
  groupNickName?: string;
  nikeName?: string;
}

const nameOf = ({ groupNickName, nikeName }: Member): string => `@${groupNickName || nikeName || ''}`;

/** A text to send, with the members of the group whom it names. */
export interface WrittenText {
  content: string;
  aitList: Member[];
}

/**
 * The text that was typed in a chat and not sent yet, with the members whom it names. It belongs to the chat, not to a screen: it is
 * still there when the user comes back, and each input of the chat shows it.
 */
export class UnsentText {
  text = '';
  aitList: Member[] = [];
  /** The place of the "@" after which the user is choosing members; −1 if there is none. */
  private asked = -1;
  /** The inputs that show the text. */
  readonly inputs = new Listeners<[]>();

  private set(text: string): void {
    this.text = text;
    this.inputs.tell();
  }

  /**
   * Takes the text that the user has typed. If they delete the blank behind the last name, the whole name is removed. A member whose name
   * is no longer in the text is not mentioned any more.
   */
  change(typed: string): void {
    const last = this.aitList.at(-1);
    const isCut = last && this.text === `${typed} ` && typed.endsWith(nameOf(last));
    const text = isCut ? typed.slice(0, -nameOf(last).length) : typed;
    this.aitList = this.aitList.filter((member) => text.includes(nameOf(member)) && !(isCut && member === last));
    this.asked = this.placeIn(text);
    this.set(text);
  }

  /** The place of that "@" in a changed text; −1 if it is gone. */
  private placeIn(text: string): number {
    const isBehind = text.startsWith(this.text.slice(0, this.asked + 1));
    const place = isBehind ? this.asked : this.asked + text.length - this.text.length;
    return text[place] === '@' ? place : -1;
  }

  /** Adds text that was not typed, behind the present text. */
  add(more: string): void {
    this.change(this.text + more);
  }

  /** Has to be called when the user has typed an "@" and chooses members. */
  askForMembers(): void {
    this.asked = this.text.length - 1;
  }

  /** The chosen members take the place of the "@" that asked for them, and join those whom the text names already. */
  mention(members: Member[]): void {
    const place = this.asked < 0 ? this.text.length : this.asked;
    const isChosen = ({ chatUserId }: Member): boolean => members.some((member) => member.chatUserId === chatUserId);
    this.aitList = [...this.aitList.filter((member) => !isChosen(member)), ...members];
    const rest = this.text.slice(this.asked < 0 ? place : place + 1);
    this.asked = -1;
    this.set(` ${this.text.slice(0, place)}${members.map(nameOf).join(' ')} ${rest}`);
  }

  /** Takes the text out, to be sent. */
  take(): WrittenText {
    const { text: content, aitList } = this;
    this.change('');
    return { content, aitList };
  }

  /** Puts back a text that could not be sent, before the text that was typed since. */
  putBack({ content, aitList }: WrittenText): void {
    const isNamed = ({ chatUserId }: Member): boolean => aitList.some((member) => member.chatUserId === chatUserId);
    this.aitList = [...aitList, ...this.aitList.filter((member) => !isNamed(member))];
    this.asked = this.asked < 0 ? -1 : this.asked + content.length;
    this.set(content + this.text);
  }
}

const texts = new Map<string, UnsentText>();

/**
 * The unsent text of a chat, until the application ends. Each account has its own. The messaging account counts only if there is no
 * other: on a weak network, people write before messaging has signed them in.
 */
export function unsentIn(chat: string): UnsentText {
  const { account, yavel } = appStore.getState();
  const key = `${account.userInfo.uname ?? yavel.userInfo.chatUserId}/${chat}`;
  const text = texts.get(key) ?? new UnsentText();
  texts.set(key, text);
  return text;
}
