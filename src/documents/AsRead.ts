import { isSessionOver } from '@/core/requests/sessionEnd';
import { isUnanswered } from '@/core/requests/requestClient';
import { changed } from './OpenedDocument';
import { isUnchanged } from './unchanged';

/** What the user reads once, before what a colleague has changed meanwhile is taken back. */
const overwritten = '同事刚修改过此单据，再次提交可能会覆盖或重复其修改';

/** A document as the user has read it, before something is sent for it: colleagues may have changed it since, also while a form was open. */
export class AsRead<Doc> {
  /** The document that the page shows by now. */
  latest: Doc;
  /** The user knows that it may have changed, and goes on all the same. */
  isKnown = false;

  constructor(
    private readonly before: Doc,
    /** Undefined if it doesn't matter what colleagues have done. */
    private readonly readAgain: (() => Promise<Doc>) | undefined,
    /** A verdict on another document than the user has read is never sent. Whoever changes one is told, and decides. */
    private readonly isVerdict = false,
  ) {
    this.latest = before;
  }

  /** Throws if it was changed since. */
  check = async (): Promise<void> => {
    if (!this.readAgain || this.isKnown) return;
    const now = await this.readNow(this.readAgain);
    // Some fields differ with each answer, such as an address that expires: two different answers in a row are no change.
    if (isUnchanged(now, this.before) || !isUnchanged(now, await this.readNow(this.readAgain))) return;
    this.isKnown = !this.isVerdict;
    throw this.isVerdict ? changed : overwritten;
  };

  /** Without an answer, or a session, the user goes on with the document as it was: the server checks it. */
  private async readNow(readAgain: () => Promise<Doc>): Promise<Doc> {
    this.latest = await readAgain().catch((reason: unknown) => {
      if (this.isVerdict && !isUnanswered(reason) && !isSessionOver()) throw changed;
      return this.before;
    });
    return this.latest;
  }
}
