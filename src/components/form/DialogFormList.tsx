import type { FormEntry, FormField, FormValues } from './formField';
import { KtDialogPageList } from './KtDialogPageList';

/** The form that a dialog draws from its own list of rows. */
export class DialogFormList<Values extends object = FormValues> extends KtDialogPageList<Values> {
  /** Here a row counts as filled once something was chosen, "全部" included. */
  override isFilled(row: FormField, entry: FormEntry): boolean {
    const isChosenAll = typeof entry === 'object' && entry !== null && !Array.isArray(entry) && !Object.keys(entry).length;
    return isChosenAll || super.isFilled(row, entry);
  }

  protected override labelWidth(longest: number): number {
    return longest <= 4 ? 50 : 60 + 12 * (longest - 4);
  }
}
