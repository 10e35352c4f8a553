import React from 'react';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { waitFor } from '@/components/overlay/waitFor';
import type { Asked } from '@/documents/ask';
import type { DeliveryForm, DeliveryValues } from './deliveryForm';

interface Props extends Asked<DeliveryValues> {
  title: '新增' | '修改';
  form: DeliveryForm;
  values: DeliveryValues;
}

/** Which vehicle carries what. */
export class DeliveryDialog extends React.Component<Props> {
  private dialog: KtDialog<DeliveryValues> | null = null;

  private show = (values: DeliveryValues): void => this.forceUpdate(() => this.dialog?.setValues(values));

  private change = ({ item, itemValues }: FormChange<DeliveryValues>): void => {
    const { form } = this.props;
    // What belonged to another choice goes, even if the look-up of what belongs to this one fails.
    this.show(form.clearAfter(item.name, itemValues));
    void waitFor('正在加载中...', async () => this.show(await form.choose(item.name, itemValues)));
  };

  override render(): React.ReactNode {
    const { title, form, values, onSubmit, close } = this.props;
    return (
      <KtDialog<DeliveryValues>
        ref={(dialog) => void (this.dialog = dialog)}
        title={title}
        list={form.fields}
        values={values}
        onChange={this.change}
        onSubmit={onSubmit}
        close={close}
      />
    );
  }
}
