import React from 'react';
import type { Params } from '@/api/endpoint';
import type { Order } from '@/api/orders';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormValues } from '@/components/form/formField';
import { filePaths } from '@/components/form/uploads';
import { type PermissionRecords, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { DepositModal, depositFault, depositOf } from '../kit/dialogs/DepositModal';
import { RemarksModal } from '../kit/dialogs/RemarksModal';
import { UploadFile } from '../kit/dialogs/UploadFile';
import type { OrderDetails } from './draftRecords';

type Edited = Partial<Pick<OrderDetails, 'earnestMoney' | 'orderRemarks' | 'orderAccessory' | 'orderAccessoryName'>>;

interface Props {
  orderType: 'Purchase' | 'Sale';
  /** The opener's permissions. */
  rel: PermissionRecords;
  /** Takes what was entered for an order that does not exist yet. */
  onEnter?: (details: Edited) => void;
  /** An existing order has been changed. */
  onEdited?: () => void;
  close?: () => void;
}

/**
 * Deposit, remarks and attachment of an order. Without an order they are for the one that is being entered; those of an
 * existing order go to the server.
 */
export class OrderDetailDialogs extends React.Component<Props> {
  private deposit: DepositModal | null = null;
  private remarks: RemarksModal | null = null;
  private file: UploadFile | null = null;
  private order?: Order;

  showDeposit = (deposit?: string | number, order?: Order): void => {
    this.order = order;
    this.deposit?.show({ deposit: deposit || undefined });
  };

  showRemarks = (remarks?: string, order?: Order): void => {
    this.order = order;
    this.remarks?.show({ remarks });
  };

  showUploadFile = ({ orderAccessory = [], orderAccessoryName }: Edited, order?: Order): void => {
    this.order = order;
    this.file?.show({ file: orderAccessory, orderAccessoryName });
  };

  private async take(
    details: Edited,
    save: (body: Params) => Promise<unknown>,
    body: Params,
    dialog: { close: () => void } | null,
  ): Promise<void> {
    const { order } = this;
    const { rel, onEnter, onEdited } = this.props;
    if (!order) {
      onEnter?.(details);
      dialog?.close();
      return;
    }
    try {
      await save(withRel({ orderNo: order.orderNo, ...body }, rel.perEditRel));
      dialog?.close();
      onEdited?.();
      unit.Toast.show('操作成功');
    } catch (message) {
      unit.Toast.show(message);
    }
  }

  private depositSure = (values: FormValues): void => {
    const earnestMoney = depositOf(values);
    const fault = depositFault(earnestMoney);
    if (fault) unit.Toast.show(fault);
    else void this.take({ earnestMoney }, vodidiOrder.orderAddDeposit, { orderDeposit: earnestMoney }, this.deposit);
  };

  private remarksSure = (values: FormValues): void => {
    const orderRemarks = String(values['remarks']?.value ?? '');
    const { orderType } = this.props;
    void this.take({ orderRemarks }, vodidiOrder.updateOrderRemarks, { orderRemarks, orderType }, this.remarks);
  };

  private uploadFileSure = (values: FormValues): void => {
    const orderAccessory = filePaths(values['file']);
    const orderAccessoryName = String(values['orderAccessoryName']?.value ?? '');
    const { orderType } = this.props;
    const body = { orderAccessory: orderAccessory[0], orderAccessoryName, orderType };
    if (!orderAccessory.length) unit.Toast.show('请上传附件后提交');
    else void this.take({ orderAccessory, orderAccessoryName }, vodidiOrder.updateOrderAccessory, body, this.file);
  };

  override render(): React.ReactNode {
    const { close } = this.props;
    return (
      <>
        <DepositModal ref={(dialog) => void (this.deposit = dialog)} onSubmit={this.depositSure} close={close} />
        <RemarksModal ref={(dialog) => void (this.remarks = dialog)} onSubmit={this.remarksSure} close={close} />
        <UploadFile ref={(dialog) => void (this.file = dialog)} onSubmit={this.uploadFileSure} close={close} />
      </>
    );
  }
}
