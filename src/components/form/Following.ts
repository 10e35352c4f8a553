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
  /** Rows whose choice has proposed nothing, as that could not be had. */
  private failed = new Set<string>();

  constructor(private form: Form) {}

  /** The form is gone: no answer counts any more. */
  stop(): void {
    this.asked.clear();
  }

  /** The choice was made again: it is asked about once more only if that failed. */
  again(field: FormField): void {
    if (this.failed.has(field.name)) void this.follow(field);
  }

  async follow(field: FormField): Promise<void> {
    const { name, follow, propose } = field;
    const { form } = this;
    const chosen = form.entries()[name];
    const isChosen = isFilled(field, chosen);
    const request = {};
    this.asked.set(name, request);
    this.failed.delete(name);
    const stands = (): boolean => this.asked.get(name) === request && isKept(field, chosen, form.entries()[name]);
    const take = async (look: NonNullable<typeof follow>, isAwaited = false): Promise<void> => {
      const since = form.entries();
      const answer = look(since);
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
      this.failed.add(name);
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
