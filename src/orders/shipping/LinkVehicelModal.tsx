import React from 'react';
import type { OutsideOrder, Shipment } from '@/api/records/ordering/shipping';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { choices } from '@/components/form/lookup';
import { alert } from '@/components/overlay/alert';
import { ShipmentModal } from './ShipmentModal';

/** The outsourced processing to which the goods go: whose it is, and its number. */
interface Outside {
  outsideAssistCname?: Choice;
  outsideAssistNo?: Chosen<OutsideOrder>;
}

const { getPlanCustomerList, getPlanListByCustomer } = vodidiStorage.DeviceToolingExternal;

const warn = (): void => alert('', '该单号所需物料与现有物料不一致,请确认后再试', [{ text: '我知道了' }]);

/** "关联车辆": the vehicle that fetches an accepted order, and the outsourced processing that its goods may belong to. */
export class LinkVehicelModal extends ShipmentModal {
  private outside: Outside = {};

  private get rows(): FormField<Outside>[] {
    const { outsideAssistCname: customer } = this.outside;
    const permission = () => this.withRel({}, 'perSearchRel');
    const paging = { pageSize: 10 };
    const customers = choices(getPlanCustomerList, 'supplierName', ({ supplierId }) => supplierId, permission);
    const orders = choices(getPlanListByCustomer, 'entrustOrderNo', 'entrustOrderNo', () => ({
      ...permission(),
      supplierId: customer?.value,
    }));
    return [
      {
        type: 'select',
        title: '关联客户名称',
        name: 'outsideAssistCname',
        attr: { ...paging, list: customers, searchName: 'supplierName' },
        empties: ['outsideAssistNo'],
      },
      {
        type: 'select',
        title: '单据号',
        name: 'outsideAssistNo',
        attr: { ...paging, list: customer ? orders : [], searchName: 'entrustOrderNo' },
      },
    ];
  }

  /** The chosen processing needs products other than these. */
  private get isMismatched(): boolean {
    const { outsideAssistNo: order } = this.outside;
    const needed = (order?.productIds ?? []).map(String);
    return Boolean(order) && this.lines.some(({ purchaseProductId }) => !needed.includes(String(purchaseProductId)));
  }

  private onChangeInfo = ({ itemValues }: FormChange<Outside>): void => {
    this.outside = itemValues;
    this.forceUpdate();
    if (this.isMismatched) warn();
  };

  override onSubmit(): void {
    if (this.isMismatched) warn();
    else super.onSubmit();
  }

  protected override moreFields(): Partial<Shipment> {
    const { outsideAssistCname, outsideAssistNo } = this.outside;
    return { outsideAssistCname: outsideAssistCname?.label ?? '', outsideAssistNo: outsideAssistNo?.value ?? '' };
  }

  override renderContent(): React.ReactNode {
    return (
      <>
        <KtDialogPageList<Outside> list={this.rows} onChange={this.onChangeInfo} />
        {super.renderContent()}
      </>
    );
  }
}
