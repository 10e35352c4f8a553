export interface Member {
  chatUserId: string | number;
  groupNickName?: string;
  nikeName?: string;
}

const nameOf = ({ groupNickName, nikeName }: Member): string => `@${groupNickName || nikeName || ''}`;

/** The members of a group that an unsent text names. */
export class Mentions {
  aitList: Member[] = [];
  sendText = '';

  /** The chosen members take the place of the "@" that asked for them, and join those whom the text names already. Gives the new text. */
  add(members: Member[]): string {
    const start = this.sendText.slice(0, Math.max(0, this.sendText.lastIndexOf('@')));
    const isChosen = ({ chatUserId }: Member): boolean => members.some((member) => member.chatUserId === chatUserId);
    this.aitList = [...this.aitList.filter((member) => !isChosen(member)), ...members];
    this.sendText = ` ${start}${members.map(nameOf).join(' ')} `;
    return this.sendText;
  }

  /**
   * Follows what the user types. Who deletes the blank behind the last name means the whole name: then the text without it is
   * given back. A name that is no longer in the text is not a mention any more.
   */
  change(text: string): string | undefined {
    const last = this.aitList.at(-1);
    const isCut = last && this.sendText === `${text} ` && text.endsWith(nameOf(last));
    this.sendText = isCut ? text.slice(0, -nameOf(last).length) : text;
    this.aitList = this.aitList.filter((member) => this.sendText.includes(nameOf(member)) && !(isCut && member === last));
    return isCut ? this.sendText : undefined;
  }

  /** What was sent leaves the text; what has been typed since stays. Gives the rest. */
  sent(text: string): string {
    if (this.sendText.startsWith(text)) void this.change(this.sendText.slice(text.length));
    return this.sendText;
  }
}
