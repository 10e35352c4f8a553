import { unit } from '@/core/unit';
import { behindWait } from '../overlay/waitFor';
import { isFilled, isKept, isTypedInto } from './entries';
import type { FormEntries } from './FormEntries';
import type { FormField, GivenValues } from './formField';

/** Looks up what follows from the choices in a form. Of several answers, the one to the last choice counts. */
export class Following<Values extends object> {
  /** The last look-up for each row. */
  private asked = new Map<string, object>();
  /** Rows whose proposals could not be loaded. */
  private failed = new Set<string>();

  constructor(private form: FormEntries<Values>) {}

  /** The form is gone: no answer counts any more. */
  stop(): void {
    this.asked.clear();
  }

  /** The same choice was made again. Its proposals are loaded again only if that failed. */
  again(row: FormField): void {
    if (this.failed.has(row.name)) void this.follow(row);
  }

  async follow(row: FormField): Promise<void> {
    const { name, follow, propose } = row;
    const { form } = this;
    const chosen = form.entryOf(row);
    const isChosen = isFilled(row, chosen);
    const request = {};
    this.asked.set(name, request);
    this.failed.delete(name);
    const stands = (): boolean => this.asked.get(name) === request && isKept(row, chosen, form.entryOf(row));
    const take = async (look: NonNullable<typeof follow>, isProposal = false): Promise<void> => {
      const answer = look(form.values);
      const isAwaited = isChosen && (!isProposal || row.isAwaited);
      const found = answer instanceof Promise ? await (isAwaited ? behindWait('正在加载中...', () => answer) : answer) : answer;
      // The filled-in choices have rows that follow from them, too.
      if (found && stands()) form.fillIn(row, found as GivenValues<Values>, isProposal).forEach((other) => void this.follow(other));
    };
    try {
      if (follow) await take(follow);
    } catch (fault) {
      if (!stands()) return;
      unit.Toast.show(fault);
      if (isChosen && !isTypedInto(row)) form.takeBack(row);
      return;
    }
    try {
      if (propose && stands()) await take(propose, true);
    } catch (fault) {
      if (!stands()) return;
      unit.Toast.show(fault);
      this.failed.add(name);
    }
  }
}
