import React from 'react';
import type { FormField, FormValues } from '@/components/form/formField';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { unit } from '@/core/unit';

interface Props {
  list: FormField[];
  /** The current values by the names of the rows. */
  itemValue?: FormValues;
  /** Marks the rows without which nothing can be scanned. */
  validate?: boolean;
  /** Without it the rows only show their values. */
  onChange?: (change: FormChange) => void;
}

/** The document of a scanning job, and whose it is. */
export class StorageScannerInput extends React.Component<Props> {
  private form = React.createRef<KtDialogPageList>();

  override componentDidUpdate({ itemValue }: Props): void {
    if (!unit.isEqual(itemValue, this.props.itemValue)) this.replace(this.props.itemValue);
  }

  replace = (values?: FormValues): void => this.form.current?.replace(values);

  override render(): React.ReactNode {
    const { list, itemValue, validate, onChange } = this.props;
    const fields = list.map((field) => ({
      ...field,
      required: Boolean(validate && field.required),
      disabled: field.disabled || !onChange,
      // Another document can be chosen; without one there would be no work.
      attr: { canClear: false, ...field.attr },
    }));
    return <KtDialogPageList ref={this.form} list={fields} itemValue={itemValue} onChange={onChange} />;
  }
}
