/*
 * Adds two linked choices, an outside customer and one of its orders, above the shipment's lines.
 * The customer decides which orders can be loaded, and the chosen order's product ids are compared
 * with the lines being shipped. A mismatch warns on choosing and blocks on submitting; otherwise
 * the base class submits and picks up both choices through `moreFields`.
 */
import React from 'react';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Choice, ChoiceLoader, FormField, FormValues } from '@/components/form/formField';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { alert } from '@/components/overlay/alert';
import { readPage } from '@/components/list/readPage';
import { ShipmentModal } from './ShipmentModal';

const mismatch = '该单号所需物料与现有物料不一致,请确认后再试';

interface OutsideOrder extends Choice {
  /**
   * Comes along from the server's record, since `loader` keeps the record's fields beside label
   * and value.
   */
  productIds?: (number | string | undefined)[];
}

/** "关联车辆": the vehicle that fetches an accepted order, and the outsourced processing that its goods may belong to. */
export class LinkVehicelModal extends ShipmentModal {
  private form: KtDialogPageList | null = null;
  private customer?: Choice;
  private order?: OutsideOrder;

  private loader(load: (params: any) => Promise<unknown>, toChoice: (record: any) => Choice): ChoiceLoader {
    return async (params) => {
      const page = readPage((await load(this.withRel(params, 'perSearchRel'))) as { records?: object[] } | undefined);
      // `toChoice` is spread last so that its label and value win over fields of the same name in
      // the record.
      return { itemList: page.rows.map((record) => ({ ...record, ...toChoice(record) })), currentPage: page.page, totalPage: page.pages };
    };
  }

  private get rows(): FormField[] {
    const { getPlanCustomerList, getPlanListByCustomer } = vodidiStorage.DeviceToolingExternal;
    const params = { size: 10 };
    const customers = this.loader(getPlanCustomerList, ({ supplierName, supplierId }) => ({
      label: supplierName,
      value: String(supplierId),
    }));
    // The customer is read when the list loads, and placed after the asked params so that it
    // cannot be overridden.
    const orders = this.loader(
      (asked) => getPlanListByCustomer({ ...asked, supplierId: this.customer?.value }),
      ({ entrustOrderNo }) => ({ label: entrustOrderNo, value: entrustOrderNo }),
    );
    return [
      {
        type: 'select',
        title: '关联客户名称',
        name: 'outsideAssistCname',
        attr: { list: customers, searchName: 'supplierName', currentPageName: 'current', params },
      },
      {
        type: 'select',
        title: '单据号',
        name: 'outsideAssistNo',
        attr: { list: this.customer ? orders : [], searchName: 'entrustOrderNo', currentPageName: 'current', params },
      },
    ];
  }

  private get isMismatched(): boolean {
    const { productIds = [] } = this.order ?? {};
    return Boolean(this.order) && this.lines.some((line) => !productIds.includes(line.purchaseProductId));
  }

  private onChangeInfo = ({ item, itemValues }: FormChange): void => {
    if (item.name === 'outsideAssistCname') {
      this.customer = itemValues['outsideAssistCname'];
      // The old order belongs to the previous customer, so it is dropped both here and in the
      // form; otherwise it would still be submitted.
      this.order = undefined;
      this.form?.clearValues(['outsideAssistNo']);
      // `customer` is a plain field, not state, so the order list would stay as it was without a
      // forced redraw.
      this.forceUpdate();
      return;
    }
    // The order is kept even when it does not match; `onSubmit` checks again and holds the request
    // back.
    this.order = itemValues['outsideAssistNo'];
    if (this.isMismatched) alert('', mismatch, [{ text: '我知道了' }]);
  };

  override onSubmit(): void {
    if (this.isMismatched) alert('', mismatch, [{ text: '我知道了' }]);
    else super.onSubmit();
  }

  protected override moreFields(): FormValues {
    // Both fields are sent as empty strings when nothing was chosen, so the link is optional.
    return { outsideAssistCname: this.customer?.label ?? '', outsideAssistNo: this.order?.value ?? '' };
  }

  override renderContent(): React.ReactNode {
    return (
      <>
        <KtDialogPageList ref={(form) => void (this.form = form)} list={this.rows} onChange={this.onChangeInfo} />
        {super.renderContent()}
      </>
    );
  }
}
