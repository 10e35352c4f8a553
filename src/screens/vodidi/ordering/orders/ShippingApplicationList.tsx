/*
 * Fills in the seller's side of the shared order operations. `getBtnList` combines the state of a
 * row with the user's rights to choose the buttons, and cancelling takes a different request
 * depending on how far the goods have come. Each request ends in `operate`, which reads the orders
 * again. After mounting, the page also asks whether amounts are to be hidden from the user, and
 * `getSecrecyFlag` applies the answer to a text.
 */
import React from 'react';
import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiSale } from '@/api/vodidiSale';
import type { ButtonProps } from '@/components/base/Button';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { SaleOrderEntryForm } from '../entry/SaleOrderEntryForm';
import { SaleSendModal } from '../shipping/SendModal';
import { saleCalls } from './orderCalls';
import { OrderOperations } from './OrderOperations';
import { linesOf, type OrderRowRecord } from './orderRow';

/** What a seller does with the orders of customers: approve them, send the goods on the customer's behalf, cancel. */
export class ShippingApplicationList<Props = object, More = object> extends OrderOperations<Props, More> {
  override detailRoute = 'VodidiSaleOrderDetail';
  override calls = saleCalls;
  entryRef: SaleOrderEntryForm | null = null;
  /** Money is hidden from this user. */
  secrecyFlag = Boolean(this.routeParams['secrecyFlag']);

  override componentDidMount(): void {
    // The parent sets up the search and the page first; the question about secrecy then runs
    // beside it without being awaited.
    super.componentDidMount();
    void this.checkUserSecrecy();
  }

  checkUserSecrecy = async (): Promise<void> => {
    const query = { secrecyType: 'MONEY', secrecyModule: 'SALE_ORDER' };
    try {
      // The server's answer replaces the value that the route brought along.
      this.secrecyFlag = Boolean(await vodidiSale.checkUserSecrecy(withRel(query, this.perSearchRel)));
    } catch (message) {
      this.secrecyFlag = false;
      unit.Toast.show(message);
    }
    // `secrecyFlag` is a plain field, so a change is visible only after a forced drawing.
    this.forceUpdate();
  };

  /** Money as this user may see it. */
  getSecrecyFlag(text: string): string {
    return this.secrecyFlag ? '***' : text;
  }

  override partnerOf({ customerName, supplierName }: OrderRowRecord) {
    // The supplier's name stands in when the order has no customer name.
    return { label: '客户名称', name: customerName ?? supplierName };
  }

  override getBtnList(row: OrderRowRecord): ButtonProps[] {
    const { cancelDisabled, approvalDisabled, editDisabled } = this.getBtnBusAuth(row);
    // Despite its name, a true result means that the user lacks the right: it is used directly to
    // disable buttons.
    const mayNotSearch = this.getBtnPageAuth('查询');
    // Orders of this category can be neither changed nor cancelled while they wait for review,
    // though they can still be approved.
    const isPricedFreely = row.sourceOrderEnum === 'OrderCategory_Autonomous_Pricing_Order';
    // One button with three possible actions: by default it cancels the order's lines, while the
    // later states pass in a method that fits goods in the warehouse or on a consignment.
    const cancel = (disabled: boolean, onPress = () => this.cancel(row)): ButtonProps => ({
      title: '取消',
      type: 'white',
      disabled,
      onPress,
    });
    switch (row.tabValue) {
      case 'PENDING_REVIEW_ORDER_STATUS': {
        const edit: ButtonProps = {
          title: '修改',
          disabled: this.getBtnPageAuth('修改') || editDisabled || isPricedFreely,
          onPress: () => this.showEditList(row),
        };
        return [
          cancel(mayNotSearch || cancelDisabled || isPricedFreely),
          // A connected customer changes the order in its own system.
          ...(row.zezevaDemandConnection === 'no_connect' ? [edit] : []),
          { title: '审批', disabled: mayNotSearch || approvalDisabled, onPress: () => this.showBmApproval(row) },
        ];
      }
      case 'ACCEPT_ORDER_STATUS':
        return [cancel(false)];
      case 'IN_THE_WAREHOUSE_ORDER_STATUS':
      case 'In_Local_Warehouse':
        // A row whose `flag` is set can't be shipped, but it can still be cancelled.
        return [
          { title: '代客发货', disabled: Boolean(row.flag), onPress: () => this.showSendModal(row) },
          cancel(false, () => this.cancelOrderMerchandiseByStorage(row)),
        ];
      case 'TO_BE_DELIVERED_ORDER_STATUS':
        // Unlike a buyer, a seller can change only the driver here, not the delivery address.
        // Cancelling takes back the consignment, not just order lines.
        return [
          { title: '修改司机', type: 'white', onPress: () => this.showEditDriverName(row) },
          cancel(false, () => this.cancelSure(row)),
        ];
      default:
        return [];
    }
  }

  showEditList = (row: OrderRowRecord): void => {
    this.gestureEnabled(false);
    this.entryRef?.showEdit(row);
  };

  private cancelWith(send: (body: any) => Promise<unknown>, body: object): void {
    // The body is copied and given the rights of the '取消' button before the question is asked, so
    // later changes to its top-level fields have no effect.
    const sent = this.getParamsRel({ ...body }, '取消');
    ktOperateBtn.cancel(() => void this.operate(send, sent, 'perSearchRel'));
  }

  cancelOrderMerchandiseByStorage = (row: OrderRowRecord): void =>
    this.cancelWith(vodidiOrder.cancelOrderMerchandiseByStorage, { idList: linesOf(row).map(({ id }) => id) });

  /** Takes a whole consignment back. */
  cancelSure = (row: OrderRowRecord): void => {
    // A consignment's lines are in `orderMerchandiseDTOS`; without any, an empty list is sent.
    const { deliveryApplyNo, connectionFlag, orderMerchandiseDTOS = [] } = row;
    // Every entry repeats the data of the consignment. Bills 31 and 32 of one consignment become
    // two entries with the same `deliveryApplyNo` and `connectionFlag`.
    const orderConsignmentBillDTOList = orderMerchandiseDTOS.map(({ orderConsignmentBillId }) => ({
      orderType: 'Sale',
      orderConsignmentBillId,
      deliveryApplyNo,
      connectionFlag,
      customerEnterpriseId: row['customerEnterpriseId'],
    }));
    this.cancelWith(vodidiOrder.cancelShippingOrderNew, { orderConsignmentBillDTOList });
  };

  override showAdd(): void {
    // Without the right to add, it returns before the gesture is turned off, as no form would open
    // to turn it on again.
    if (!this.getBtnRelTips()) return;
    this.gestureEnabled(false);
    this.entryRef?.showAdd();
  }

  override renderSendModal(): React.ReactNode {
    const dialog = { rel: this.permissions, close: () => this.gestureEnabled(true) };
    // The ref is kept in `sendRef` of the parent, through which `openSend` shows the dialog and
    // `sendSure` closes it.
    return <SaleSendModal {...dialog} ref={(modal) => void (this.sendRef = modal)} title="代客发货" onSubmit={this.sendSure} />;
  }

  override renderEntryForms(): React.ReactNode {
    const form = { rel: this.permissions, pageId: this.pageId, close: () => this.gestureEnabled(true), onDone: () => this.getListFun() };
    return <SaleOrderEntryForm {...form} ref={(entry) => void (this.entryRef = entry)} />;
  }
}
