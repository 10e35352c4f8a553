/*
 * Fills in the buyer's side of the shared order operations. `getBtnList` turns the `tabValue` of a
 * row into buttons, and each button either opens a dialog by ref or asks a question first.
 * Whatever the user settles there goes to `operate`, which sends it and reads the orders again.
 * The requests for approving, cancelling, shipping and changing a consignment come from
 * `purchaseCalls`; those that only a buyer has are named here.
 */
import React from 'react';
import type { Params } from '@/api/endpoint';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { ButtonProps } from '@/components/base/Button';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { appStore } from '@/core/store/appStore';
import { OrderEntryForm } from '../entry/OrderEntryForm';
import { RandomLengthDialog } from '../entry/RandomLengthDialog';
import { LinkVehicelModal } from '../shipping/LinkVehicelModal';
import { PurchaseSendModal } from '../shipping/SendModal';
import { purchaseCalls } from './orderCalls';
import { OrderOperations } from './OrderOperations';
import { linesOf, type OrderRowRecord } from './orderRow';

/**
 * Compares without regard to case, so 'Buyer01' and 'buyer01' are the same user.
 */
const isOwn = ({ createUser = '' }: OrderRowRecord): boolean =>
  createUser.toLowerCase() === (appStore.getState().account.userInfo.uname ?? '').toLowerCase();

/** What a buyer does with purchase orders: approve, change, have them sent, take them back. */
export class PurchaseOrderOperations<Props = object, More = object> extends OrderOperations<Props, More> {
  override detailRoute = 'VodidiPurchaseDomesticDetail';
  override calls = purchaseCalls;
  entryRef: OrderEntryForm | null = null;
  randomLengthRef: RandomLengthDialog | null = null;
  linkRef: LinkVehicelModal | null = null;

  override partnerOf({ supplierName }: OrderRowRecord) {
    return { label: '供应商', name: supplierName };
  }

  override getBtnList(row: OrderRowRecord): ButtonProps[] {
    // Only the user who created the order may cancel it; for others the button is shown but
    // disabled.
    const cancel: ButtonProps = { title: '取消', type: 'white', disabled: !isOwn(row), onPress: () => this.cancel(row) };
    // Decides by `tabValue`, which the list and the detail set after loading, so a row that hasn't
    // passed through them gets no buttons.
    switch (row.tabValue) {
      case 'PENDING_REVIEW_ORDER_STATUS':
        // Approval needs at least one line with `approvalFlag`, because only such lines are sent
        // for approval. Orders for cars as fixed assets can't be changed here.
        return [
          cancel,
          { title: '修改', disabled: row.orderCategory === 'OrderCategory_FixedAssets_Car_Order', onPress: () => this.showEditList(row) },
          { title: '审批', disabled: !linesOf(row).some(({ approvalFlag }) => approvalFlag), onPress: () => this.showBmApproval(row) },
        ];
      case 'ACCEPT_ORDER_STATUS':
        // Once accepted, an order can be cancelled only if the server marks it with
        // `whetherCancle`; otherwise the button is left out, not disabled.
        return [
          ...(row.whetherCancle ? [cancel] : []),
          { title: '在库', onPress: () => this.putInStock(row) },
          { title: '关联车辆', onPress: () => void this.showLinkVehicelModal(row) },
        ];
      case 'IN_THE_WAREHOUSE_ORDER_STATUS':
      case 'In_Local_Warehouse':
        return [{ title: '申请发货', onPress: () => this.showSendModal(row) }];
      case 'TO_BE_DELIVERED_ORDER_STATUS':
        return [
          { title: '修改司机', type: 'white', onPress: () => this.showEditDriverName(row) },
          { title: '发货地址', type: 'white', onPress: () => this.showEditDelivery(row) },
          { title: '在途', onPress: () => this.showWayModal(row) },
        ];
      case 'THE_ARRIVAL_ORDER_STATUS':
        return [{ title: '退货', onPress: () => this.returnGoods(row) }];
      default:
        return [];
    }
  }

  /** Opens the order for a change, in the form that fits it. */
  showEditList = (row: OrderRowRecord): void => {
    this.gestureEnabled(false);
    // Orders with indefinite packing have a dialog of their own; all others use the general entry
    // form.
    const form = row.packingConfirm === 'Indefinite_Packing' ? this.randomLengthRef : this.entryRef;
    form?.showEdit(row);
  };

  private confirm(question: string, send: (body: any) => Promise<unknown>, body: Params): void {
    // Nothing is sent unless the user confirms. Every request made this way runs under
    // `perEditRel`, so an operation with another permission can't use this method.
    ktOperateBtn.confirm(question, [{ text: '取消' }, { text: '确认', onPress: () => void this.operate(send, body, 'perEditRel') }]);
  }

  private putInStock({ orderId, orderNo, orderMerchandiseDTO = [] }: OrderRowRecord): void {
    // An order without lines sends an empty id list.
    const body = { orderId, orderNo, orderMerchandiseIdList: orderMerchandiseDTO.map(({ id }) => id) };
    this.confirm('您确认货物已经在库了吗?', vodidiOrder.orderInStock, body);
  }

  showWayModal = (row: OrderRowRecord): void => {
    // For a connected consignment the user can't set the goods on their way by hand, so it stops
    // before the question.
    if (row.connectionFlag === 'connect') {
      unit.Toast.show('包含有链接订单,不能执行在途操作');
      return;
    }
    // The body is an array with one entry for each line: bills 5 and 6 become two objects with one
    // id each. That is why it needs the cast to `Params`.
    const bills = linesOf(row).map(({ orderConsignmentBillId }) => ({ orderConsignmentBillId }));
    this.confirm('您确定货物已经在途了吗?', vodidiOrder.manualChangeOnTheWay, bills as unknown as Params);
  };

  private returnGoods({ deliveryApplyNo, orderMerchandiseDTOS = [] }: OrderRowRecord): void {
    // The lines are read from `orderMerchandiseDTOS` here, whereas `putInStock` reads
    // `orderMerchandiseDTO`; the two fields are not interchangeable.
    const body = {
      deliveryApplyNo,
      orderConsignmentBillIdList: orderMerchandiseDTOS.map(({ orderConsignmentBillId }) => orderConsignmentBillId),
    };
    this.confirm('您确定要退货吗?', vodidiOrder.returnOrderGoods, body);
  }

  /** Orders that the supplier's own system ships cannot be fetched by a vehicle of ours. */
  showLinkVehicelModal = async (row: OrderRowRecord): Promise<void> => {
    try {
      const linked = ((await vodidiOrder.checkIsTrueBToA(withRel({ orderNo: row.orderNo }, this.perSearchRel))) ?? []) as {
        flag?: boolean;
      }[];
      // An order marked 'no_connect' passes whatever the flags say. Any other passes only if every
      // entry has its flag: [true, false] is refused, while [true, true] and an empty answer pass.
      // The throw shows its text through the catch below.
      if (row.zezevaDemandConnection !== 'no_connect' && !linked.every(({ flag }) => flag)) throw '包含有链接订单，不可以关联车辆';
      this.gestureEnabled(false);
      // The dialog works on a copy, so its changes don't reach the row in the list.
      this.linkRef?.show({ logistics: 'ECTOCYST' }, unit.cloneDeep(row));
    } catch (message) {
      unit.Toast.show(message);
    }
  };

  private linkVehicelSure = (body: Params): void =>
    void this.operate(vodidiOrder.unconnectedPurchaseOrderAssociatedVehicle, body, 'perEditRel', () => this.linkRef?.close());

  override showAdd(): void {
    // Stops before the gesture is turned off; otherwise it would stay off with no form open to
    // turn it on again.
    if (!this.getBtnRelTips()) return;
    this.gestureEnabled(false);
    this.entryRef?.showAdd();
  }

  /**
   * Linking a vehicle exists only for a buyer, so its dialog is mounted next to the one for
   * shipping.
   */
  override renderSendModal(): React.ReactNode {
    const dialog = { rel: this.permissions, close: () => this.gestureEnabled(true) };
    return (
      <>
        <PurchaseSendModal {...dialog} ref={(modal) => void (this.sendRef = modal)} title="申请发货" onSubmit={this.sendSure} />
        <LinkVehicelModal {...dialog} ref={(modal) => void (this.linkRef = modal)} title="关联车辆" onSubmit={this.linkVehicelSure} />
      </>
    );
  }

  override renderEntryForms(): React.ReactNode {
    // `onDone` wraps the call so that `getListFun` keeps its `this`; it reads the list or the
    // detail again, as after any operation.
    const form = { rel: this.permissions, pageId: this.pageId, close: () => this.gestureEnabled(true), onDone: () => this.getListFun() };
    return (
      <>
        <OrderEntryForm {...form} ref={(entry) => void (this.entryRef = entry)} />
        <RandomLengthDialog {...form} ref={(dialog) => void (this.randomLengthRef = dialog)} />
      </>
    );
  }
}
