import React from 'react';
import type { OwnVehicle, VehiclePayment } from '@/api/records/administration/vehicles';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import type { Asked } from '@/documents/ask';
import { addPayment, type BoughtVehicle, boughtFields, type PaymentForm, paymentFields, toBought } from './vehiclePurchase';

interface Props extends Asked<Entered<BoughtVehicle, VehiclePayment>> {
  /** The vehicle whose purchase is changed. */
  vehicle?: OwnVehicle;
}

/** Asks for a vehicle that is to be bought, and for all payments. */
export const VehiclePurchaseDialog = ({ vehicle, onSubmit, close }: Props): React.ReactNode => (
  <LinesDialog<BoughtVehicle, VehiclePayment, PaymentForm>
    title={vehicle ? '修改' : '新增'}
    head={() => boughtFields}
    // The payments don't depend on the vehicle.
    fields={() => paymentFields()}
    given={vehicle && { head: toBought(vehicle), lines: vehicle.vehiclePurchaseList ?? [] }}
    add={addPayment}
    repeated="不能重复添加"
    titleOf={(index) => `付款${index + 1}`}
    refusal="请至少添加一项付款项目"
    describe={({ paymentItem, clientName, money }) => [
      { label: '付款项目', value: paymentItem },
      { label: '收款单位', value: clientName ?? '' },
      { label: '金额', value: `${money}元` },
    ]}
    onSubmit={onSubmit}
    close={close}
  />
);
