import type { FormField, FormValues } from './formField';
import { type CheckMode, type FormListProps, KtDialogPageList } from './KtDialogPageList';

interface Props<Values> extends FormListProps<Values> {
  /** The rows, or their names, that are checked apart from the submission. */
  columns?: (string | { name?: string })[];
}

/** The form that a dialog draws from its own list of rows. */
export class DialogFormList<Values extends object = FormValues> extends KtDialogPageList<Values, Props<Values>> {
  /** Here a row counts as filled once something was chosen, "全部" included. */
  protected override isFilled(field: FormField): boolean {
    const entry = this.entryOf(field);
    const isChosenAll = typeof entry === 'object' && entry !== null && !Array.isArray(entry) && !Object.keys(entry).length;
    return isChosenAll || super.isFilled(field);
  }

  protected override rowsToCheck(mode?: CheckMode): FormField[] {
    const { list, columns = [] } = this.props;
    const apart = columns.map((column) => (typeof column === 'string' ? column : column.name));
    return list.filter((field) => apart.includes(field.name) === (mode === 'list'));
  }

  protected override labelWidth(longest: number): number {
    return longest <= 4 ? 50 : 60 + 12 * (longest - 4);
  }

  override onSubmit(callback?: (values: Values) => void): void {
    super.onSubmit((values) => {
      callback?.(values);
      if (this.props.autoClose) this.setValues();
    });
  }
}
