import { unit } from '@/core/unit';
import { behindWait } from '../overlay/waitFor';
import { isFilled, isKept, isTypedInto, plainValue } from './entries';
import { isPicked } from './fieldEditors';
import type { FormEntry, FormField } from './formField';

type Entries = Record<string, FormEntry>;

/** The form whose choices are followed. */
interface Form {
  fields: () => FormField[];
  entries: () => Entries;
  /** Whether the user has typed or chosen it. */
  isOwn: (entry: FormEntry) => boolean;
  fillIn: (found: Partial<Entries>) => void;
  takeBack: (field: FormField) => void;
}

/** Looks up what follows from the choices in a form. Of several answers, the one to the last choice counts. */
export class Following {
  /** The last look-up for each row. */
  private asked = new Map<string, object>();
  /** Rows whose choice has proposed nothing, as that could not be had, with what the form held when it was made. */
  private failed = new Map<string, Entries>();

  constructor(private form: Form) {}

  /** The form is gone: no answer counts any more. */
  stop(): void {
    this.asked.clear();
  }

  /** The choice was made again: it is asked about once more only if that failed. */
  again(field: FormField): void {
    const since = this.failed.get(field.name);
    if (since) void this.follow(field, since);
  }

  /** `since`: what the form held when the choice was made. */
  async follow(field: FormField, since = this.form.entries()): Promise<void> {
    const { name, follow, propose } = field;
    const { form } = this;
    const chosen = form.entries()[name];
    const isChosen = isFilled(field, chosen);
    const request = {};
    this.asked.set(name, request);
    this.failed.delete(name);
    const stands = (): boolean => this.asked.get(name) === request && isKept(field, chosen, form.entries()[name]);
    const take = async (look: NonNullable<typeof follow>, isAwaited = false): Promise<void> => {
      const answer = look(form.entries());
      const found = answer instanceof Promise ? await (isAwaited ? behindWait('正在加载中...', () => answer) : answer) : answer;
      if (found && stands()) this.fill(field, found as Entries, since);
    };
    try {
      if (follow) await take(follow, isChosen);
    } catch (fault) {
      if (!stands()) return;
      unit.Toast.show(fault);
      if (isChosen && !isTypedInto(field)) form.takeBack(field);
      return;
    }
    try {
      if (propose && stands()) await take(propose);
    } catch (fault) {
      if (!stands()) return;
      unit.Toast.show(fault);
      this.failed.set(name, since);
    }
  }

  /** Fills in what was found, but for what the user has entered since. Choices among it are followed, too. */
  private fill(source: FormField, found: Entries, since: Entries): void {
    const { form } = this;
    const before = form.entries();
    const isEntered = (name: string): boolean =>
      name !== source.name && before[name] !== since[name] && form.isOwn(before[name]) && Boolean(plainValue(before[name]));
    form.fillIn(Object.fromEntries(Object.entries(found).filter(([name]) => !isEntered(name))));
    const filled = form.fields().filter((field) => field.name in found && field.name !== source.name && isPicked(field));
    const after = form.entries();
    filled.filter((field) => !isKept(field, before[field.name], after[field.name])).forEach((field) => void this.follow(field));
  }
}
