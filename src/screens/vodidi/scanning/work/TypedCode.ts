/** The milliseconds that a person needs at least from one key to the next. A terminal's reader types a whole code in less. */
const pause = 200;
const isCode = (text: string): boolean => /^[!-~]{4,}$/.test(text);

/** While a field has the focus, the reader's next code lands behind the text that the user has typed. This class separates the two. */
export class TypedCode {
  /** The text before the last keys that came without a pause. */
  private before?: string;
  private text = '';
  private time = 0;

  /** `shown` is the first text of the field. */
  type(text: string, shown: string): void {
    const time = Date.now();
    if (this.before === undefined) this.before = shown;
    else if (time - this.time > pause) this.before = this.text;
    this.text = text;
    this.time = time;
  }

  /** Separates the typed text from a code. */
  split(text: string): [typed: string, code?: string] {
    const { before = '' } = this;
    this.before = undefined;
    const code = text.startsWith(before) ? text.slice(before.length).trim() : '';
    return isCode(code) ? [before, code] : [text];
  }
}
