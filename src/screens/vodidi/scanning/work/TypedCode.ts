/** Nobody needs so little from one key to the next. A terminal's reader types a code at once. */
const pause = 200;
const isCode = (text: string): boolean => /^[!-~]{4,}$/.test(text);

/** While a field has the focus, the reader's next code lands behind what the user has typed there. This tells the two apart. */
export class TypedCode {
  /** What stood there before the last keys that came without a pause. */
  private before?: string;
  private text = '';
  private time = 0;

  /** `shown` is what stood there at first. */
  type(text: string, shown: string): void {
    const time = Date.now();
    if (this.before === undefined) this.before = shown;
    else if (time - this.time > pause) this.before = this.text;
    this.text = text;
    this.time = time;
  }

  /** Takes apart what was entered. */
  split(text: string): [typed: string, code?: string] {
    const { before = '' } = this;
    this.before = undefined;
    const code = text.startsWith(before) ? text.slice(before.length).trim() : '';
    return isCode(code) ? [before, code] : [text];
  }
}
