import { Listeners } from '@/core/Listeners';
import { appStore } from '@/core/store/appStore';

export interface Member {
  chatUserId: string;
  groupNickName?: string;
  nikeName?: string;
}

const nameOf = ({ groupNickName, nikeName }: Member): string => `@${groupNickName || nikeName || ''}`;

/** A text on its way, with the members of the group whom it names. */
export interface WrittenText {
  content: string;
  aitList: Member[];
}

/**
 * What was typed in a chat and not sent, and whom it names. It belongs to the chat, not to a screen: whoever comes back finds it, and
 * each input of the chat shows it.
 */
export class UnsentText {
  text = '';
  aitList: Member[] = [];
  /** Where the "@" stands that asked for members. */
  private asked = -1;
  /** The inputs that show it. */
  readonly inputs = new Listeners<[]>();

  private set(text: string): void {
    this.text = text;
    this.inputs.tell();
  }

  /**
   * Follows what the user types. Who deletes the blank behind the last name means the whole name. A name that is no longer in the text is
   * not a mention any more.
   */
  change(typed: string): void {
    const last = this.aitList.at(-1);
    const isCut = last && this.text === `${typed} ` && typed.endsWith(nameOf(last));
    const text = isCut ? typed.slice(0, -nameOf(last).length) : typed;
    this.aitList = this.aitList.filter((member) => text.includes(nameOf(member)) && !(isCut && member === last));
    this.asked = this.placeIn(text);
    this.set(text);
  }

  /** Where the "@" stands in a changed text, if it is still there. */
  private placeIn(text: string): number {
    const isBehind = text.startsWith(this.text.slice(0, this.asked + 1));
    const place = isBehind ? this.asked : this.asked + text.length - this.text.length;
    return text[place] === '@' ? place : -1;
  }

  /** Adds what was not typed, behind what stands there by now. */
  add(more: string): void {
    this.change(this.text + more);
  }

  /** The last character is an "@" that asks for members. */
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

  /** What could not be sent stands there again, before what has been typed since. */
  putBack({ content, aitList }: WrittenText): void {
    const isNamed = ({ chatUserId }: Member): boolean => aitList.some((member) => member.chatUserId === chatUserId);
    this.aitList = [...aitList, ...this.aitList.filter((member) => !isNamed(member))];
    this.asked = this.asked < 0 ? -1 : this.asked + content.length;
    this.set(content + this.text);
  }
}

const texts = new Map<string, UnsentText>();

/**
 * The unsent text of a chat, until the application ends. Each account has its own. On a weak network people write before the messaging
 * side knows who they are, so only whoever is signed in there alone goes by that.
 */
export function unsentIn(chat: string): UnsentText {
  const { account, yavel } = appStore.getState();
  const key = `${account.userInfo.uname ?? yavel.userInfo.chatUserId}/${chat}`;
  const text = texts.get(key) ?? new UnsentText();
  texts.set(key, text);
  return text;
}
