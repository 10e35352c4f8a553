import React from 'react';
import { filePaths } from '@/components/form/uploads';
import { unit } from '@/core/unit';
import { DepositModal, depositFault, depositOf, type DepositValues } from '../goods/dialogs/DepositModal';
import { RemarksModal, type RemarksValues } from '../goods/dialogs/RemarksModal';
import { UploadFile, type UploadValues } from '../goods/dialogs/UploadFile';
import type { OrderDetails } from './draftRecords';

interface Props {
  details: OrderDetails;
  /** Takes what was entered. */
  onEnter: (details: Partial<OrderDetails>) => void;
}

/** Deposit, remarks and attachment of the order that is being entered. */
export class OrderDetailDialogs extends React.Component<Props> {
  private deposit: DepositModal | null = null;
  private remarks: RemarksModal | null = null;
  private file: UploadFile | null = null;

  showDeposit = (): void => this.deposit?.show({ deposit: this.props.details.earnestMoney || undefined });

  showRemarks = (): void => this.remarks?.show({ remarks: this.props.details.orderRemarks });

  showUploadFile = (): void => {
    const { orderAccessory, orderAccessoryName } = this.props.details;
    this.file?.show({ file: orderAccessory, orderAccessoryName });
  };

  private depositSure = (values: DepositValues): void => {
    const earnestMoney = depositOf(values);
    const fault = depositFault(earnestMoney);
    if (fault) unit.Toast.show(fault);
    else {
      this.props.onEnter({ earnestMoney });
      this.deposit?.close();
    }
  };

  private remarksSure = ({ remarks }: RemarksValues): void => {
    this.props.onEnter({ orderRemarks: String(remarks?.value ?? '') });
    this.remarks?.close();
  };

  private uploadFileSure = ({ file, orderAccessoryName }: UploadValues): void => {
    const orderAccessory = filePaths(file);
    if (!orderAccessory.length) unit.Toast.show('请上传附件后提交');
    else {
      this.props.onEnter({ orderAccessory, orderAccessoryName: String(orderAccessoryName?.value ?? '') });
      this.file?.close();
    }
  };

  override render(): React.ReactNode {
    return (
      <>
        <DepositModal ref={(dialog) => void (this.deposit = dialog)} onSubmit={this.depositSure} />
        <RemarksModal ref={(dialog) => void (this.remarks = dialog)} onSubmit={this.remarksSure} />
        <UploadFile ref={(dialog) => void (this.file = dialog)} onSubmit={this.uploadFileSure} />
      </>
    );
  }
}
