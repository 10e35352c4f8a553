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

  private change = ({ item, itemValues }: FormChange<DeliveryValues>): void =>
    void waitFor('正在加载中...', async () => {
      const values = await this.props.form.choose(item.name, itemValues);
      this.forceUpdate(() => this.dialog?.setValues(values));
    });

  override render(): React.ReactNode {
    const { title, form, values, onSubmit, close } = this.props;
    return (
      <KtDialog<DeliveryValues>
        ref={(dialog) => void (this.dialog = dialog)}
        opened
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
