import React from 'react';
import { account } from '@/api/account';
import type { ReturnLogistics, StockInDocument } from '@/api/records/receiving/stockIn';
import type { FormField } from '@/components/form/formField';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { Toast } from '@/core/overlay/Toast';
import { ToastLoading } from '@/components/overlay/ToastLoading';
import { unit } from '@/core/unit';
import { getLogisticsOptions } from '@/vocabulary/orders';
import { type AddressBook, warehouseReceivers } from '@/orders/shipping/addressBooks';
import { EditAddressLogistics, type ShippingDialogProps } from '@/orders/shipping/EditAddressLogistics';
import { isFromCustomer, returnAddress, returnBody, returnFault } from './returnLogistics';

const arrivalFields = (): FormField[] => [
  { type: 'date', title: '预计到达时间', name: 'time', required: true, attr: { minDate: new Date() } },
];

interface Props extends ShippingDialogProps<ReturnLogistics> {
  order: StockInDocument;
}

/** "退回": how goods travel back to where they came from. */
export class ReturnLogisticsDialog extends EditAddressLogistics<Props> {
  override delivery = null;
  protected override receivers: AddressBook = {
    ...warehouseReceivers,
    // The contact at a partner's address is nobody of the own staff.
    contacts: undefined,
    toRecord: (address) => returnAddress(address, { ...this.partners, customerOrSupplierId: this.customerOrSupplierId }),
  };
  /** The relation with the company to which the goods go. */
  private customerOrSupplierId?: string | number;
  private loading = false;

  constructor(props: ReturnLogisticsDialog['props']) {
    super(props);
    this.vehicle = { ...this.vehicle, logisticsOptions: getLogisticsOptions() };
    this.ship = {
      ...this.ship,
      beforeEidt: (callback) => void this.beforeEidt(callback),
      params: { ...this.ship?.params, supplierId: props.order.customerId },
    };
  }

  protected override get partners(): StockInDocument {
    return this.props.order;
  }

  /** An address belongs to the relation with its company, which is looked up before the first change. */
  protected beforeEidt = async (callback: (allowed: boolean) => void): Promise<void> => {
    if (this.loading) return;
    this.loading = true;
    ToastLoading.show('正在加载中...');
    const { customerId } = this.props.order;
    const isCustomer = isFromCustomer(this.props.order);
    const look = isCustomer ? account.getCustomerRelationId({ customerId }) : account.getSupplierRelationId({ supplierId: customerId });
    // oxlint-disable-next-line local/unknown-is-not-none -- without the relation, nothing can be changed.
    const relationId = await look.catch((message: unknown) => {
      unit.Toast.show(message, { duration: Toast.durations.LONG });
    });
    ToastLoading.hide();
    this.loading = false;
    if (!relationId) return;
    this.customerOrSupplierId = relationId;
    callback(true);
  };

  override onSubmit(): void {
    this.vehicleRef?.onSubmit((form) => {
      const fault = returnFault(this.selected, form);
      if (fault) unit.Toast.show(fault);
      else this.props.onSubmit(returnBody(this.selected, form, this.partners));
    });
  }

  override renderContent(): React.ReactNode {
    return (
      <KtDialogPageList list={arrivalFields} onChange={({ item }) => void (this.selected = { ...this.selected, time: item['time'] })} />
    );
  }
}
