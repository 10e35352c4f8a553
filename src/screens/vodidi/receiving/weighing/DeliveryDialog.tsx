import React from 'react';
import type { Params } from '@/api/endpoint';
import type { FormValues } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { waitFor } from '@/components/overlay/waitFor';
import type { PermissionRecord } from '@/components/page/permissions';
import { deliveryBody, DeliveryForm } from './deliveryForm';
import type { WeighType } from './weighTabs';
import type { Weighing } from './weights';

interface Props {
  type: WeighType;
  rel: PermissionRecord;
  /** Gets the request's body, and the record that is changed. */
  onSubmit: (body: Params, weighing?: Weighing) => void;
}

/** "新增" and "修改": which vehicle brings what. */
export class DeliveryDialog extends React.Component<Props, { weighing?: Weighing }> {
  override state: { weighing?: Weighing } = {};
  private form = new DeliveryForm(this.props.type, this.props.rel);
  private dialog: KtDialog | null = null;

  show = async (weighing?: Weighing): Promise<void> => {
    let values: FormValues = {};
    const isLoaded = await waitFor('正在加载中...', async () => void (values = await this.form.start(weighing)));
    if (isLoaded) this.setState({ weighing }, () => this.dialog?.show(() => this.dialog?.setValues(values)));
  };

  close = (): void => this.dialog?.close();

  private change = ({ item, itemValues }: FormChange): void =>
    void waitFor('正在加载中...', async () => {
      const values = await this.form.choose(item.name, itemValues);
      this.forceUpdate(() => this.dialog?.setValues(values));
    });

  override render(): React.ReactNode {
    const { weighing } = this.state;
    return (
      <KtDialog
        ref={(dialog) => void (this.dialog = dialog)}
        title={weighing ? '修改' : '新增'}
        list={this.form.fields}
        onChange={this.change}
        onSubmit={(values) => this.props.onSubmit(deliveryBody(this.props.type, values), weighing)}
      />
    );
  }
}
