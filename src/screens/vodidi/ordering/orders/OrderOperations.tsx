/*
 * Carries the order operations that buying and selling share, either on a paged list of one state
 * or on the detail of one order. A subclass supplies `calls`, the buttons, the partner and the
 * dialogs. A button opens a dialog or asks a question, the answer goes through `operate`, and
 * `operate` ends in `getListFun`, which reads the list or the single order again depending on
 * `type`. Dialogs are reached through refs that are filled while drawing, so they have to be
 * mounted before a button can open them.
 */
import React from 'react';
import type { Params } from '@/api/endpoint';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { ButtonProps } from '@/components/base/Button';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import type { FormValues } from '@/components/form/formField';
import { ListPage } from '@/components/list/ListPage';
import { readPage } from '@/components/list/readPage';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { ToastLoading } from '@/components/overlay/ToastLoading';
import { type PermissionRecords, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { approvalOrderState, isPlatformLogistics } from '@/vocabulary/orders';
import { EditDelivery } from '../shipping/EditDelivery';
import { EditDriverName } from '../shipping/EditDriverName';
import type { ShipmentModal } from '../shipping/ShipmentModal';
import { OrderCard } from './OrderCard';
import { approvalBody, type OrderCalls } from './orderCalls';
import { OrderDetail } from './OrderDetail';
import type { OrderRowRecord } from './orderRow';
import { orderSearchFields, orderSearchNames } from './orderSearch';
import { isConsignmentTab, isInStockTab, stateQuery } from './orderTabs';
import { batchFault, linesFault, tickedLines } from './shippingRules';

interface State {
  /** Several orders are being chosen for one shipment. */
  isBatch: boolean;
  /** The order of a detail. */
  item?: OrderRowRecord;
  /**
   * The sum for the whole tab under the current search, not just for the loaded rows;
   * `headerTotal` divides it by 10000 for display.
   */
  totalMoney: number;
}

/**
 * What is done with orders, in their lists and on their details. The client sets no state itself: each operation is one
 * request, and after it the order is read again, in whatever state the server gave it. `calls` holds what differs
 * between buying and selling.
 */
export abstract class OrderOperations<Props = object, More = object> extends ListPage<OrderRowRecord, Props, More & State> {
  /**
   * Subclasses set this as a field, which happens only after this class has been constructed.
   * Field initialisers and the constructor here must not read it directly.
   */
  abstract calls: OrderCalls;
  /** The list of one state, or the detail of one order, of which lines are ticked. */
  type: 'list' | 'detail' = this.isTab ? 'list' : 'detail';
  unitPriceDecimal = 4;
  /**
   * The consignment whose driver or address is being changed. `changeConsignment` sets it before
   * the dialog opens, and `deliverySure` reads it when the dialog is submitted.
   */
  rowItem: OrderRowRecord = {};
  sendRef: ShipmentModal | null = null;
  driverRef: EditDriverName | null = null;
  deliveryRef: EditDelivery | null = null;

  constructor(props: any) {
    super(props);
    // Spreading keeps whatever the parent has already put into the state; a plain assignment would
    // drop it.
    this.state = { ...this.state, isBatch: false, totalMoney: 0 };
  }

  override list = this.createList({
    pageNames: ['currentPage', 'pageSize'],
    // A function, because `calls` is still unset when this field is initialised.
    params: () => ({ orderType: this.calls.orderType, ...stateQuery(this.tab) }),
    load: async (params) => {
      // Consignment tabs are read from a request of their own; both answers are brought into the
      // same page shape below.
      const load = isConsignmentTab(this.tab) ? vodidiOrder.queryConsignmentNoteInfoPage : vodidiOrder.getSaleOrderInfo;
      const page = readPage((await load(params)) as { itemList?: OrderRowRecord[] } | undefined);
      // `getBtnList` chooses its buttons by `tabValue`. On the 'all' tab it is the row's own
      // `orderStatus`, so rows of one page can have different buttons; on any other tab every row
      // gets the value of the tab.
      const itemList = page.rows.map((row) => ({ ...row, tabValue: this.tab === 'all' ? row['orderStatus'] : this.tab }));
      return { itemList, currentPage: page.page, totalPage: page.pages, totalNum: page.total };
    },
  });

  private get tab(): string {
    return String(this.props.tabValue ?? '');
  }

  /**
   * A detail has no list, so every request to read again leads to `getData`. The sum isn't
   * awaited, so it doesn't hold up the rows, and with `again` false the earlier sum stays.
   */
  override getList(again = true): Promise<void> {
    if (this.type === 'detail') return this.getData();
    if (again) void this.getSumOrderInfo();
    return super.getList(again);
  }

  /** What the orders of the tab are worth. The list does without it. */
  private async getSumOrderInfo(): Promise<void> {
    // State and search are those of the list, so that the sum covers the same orders. The search
    // comes last and wins where names coincide.
    const query = { orderType: this.calls.orderType, ...stateQuery(this.tab), ...this.list.searchParams };
    // A failed request becomes undefined, and the total shown before then stays without a message.
    const sum = (await vodidiOrder.getSumOrderInfo(withRel(query, this.perSearchRel)).catch(() => undefined)) as
      | { sumBusinessMoney?: number }
      | undefined;
    if (sum) this.setState({ totalMoney: sum.sumBusinessMoney ?? 0 } as Readonly<typeof this.state>);
  }

  override headerTotal(total: number): string {
    // A sum of 1234567 gives 123.4567 万元; with four decimals a single yuan still shows.
    const money = unit.currency(unit.math.divide(this.state.totalMoney, 10000), { prefix: '', fixed: 4 });
    return this.tab === 'all' ? `当前未交付订单${total}个,总金额为${money}万元` : `共有${total}条业务信息,总金额为${money}万元`;
  }

  /** Reads the order of a detail again. */
  getData = async (): Promise<void> => {
    const { orderNo, deliveryApplyNo, dispatchNo } = this.routeParams;
    // `dispatchNo` stands in when the route brings no `orderNo`.
    const query = { orderNo: orderNo ?? dispatchNo, deliveryApplyNo, orderType: this.calls.orderType };
    try {
      const order = ((await vodidiOrder.queryDetailByNo(withRel(query, this.perSearchRel))) ?? {}) as OrderRowRecord;
      // The status from the server wins. Only without one does `getTabState` work out a value from
      // the route, and the buttons of the detail follow from it.
      this.setState({ item: { ...order, tabValue: order['orderStatus'] ?? this.getTabState(order) } } as Readonly<typeof this.state>);
      // Started after the order is in the state and not awaited, so the detail needn't wait for
      // its approval steps. The type comes out as 'Purchase_Order_Approval' or
      // 'Sale_Order_Approval'.
      void this.auditStaffSearch({
        billNo: order.orderNo,
        approvalType: `${this.calls.orderType}_Order_Approval`,
        rel: this.perSearchRel.rel,
      });
    } catch (message) {
      unit.Toast.show(message);
    }
  };

  override getListFun(): void {
    void this.getList();
  }

  override componentDidMount(): void {
    const { orderType } = this.calls;
    // Search fields are needed on a list only. They and the names are set before the parent's
    // `componentDidMount`, so that they are there for whatever it starts.
    if (this.type === 'list') this.searchList = orderSearchFields(orderType, (params) => withRel(params, this.perSearchRel));
    this.searchNames = orderSearchNames(orderType, this.tab);
    super.componentDidMount();
    // The number goes into a plain field, which draws nothing by itself; cards take it up at the
    // next drawing. Until then prices use 4 decimals.
    this._unitPriceDecimal((decimals) => void (this.unitPriceDecimal = decimals));
  }

  /** Under which state the order is shown, also when an approval has led here. */
  override getTabState(record: OrderRowRecord = {}): string {
    const { _sourceType, auditState, tabValue } = this.routeParams;
    if (this.type === 'list') return String(this.props.tabValue ?? '');
    // The order's own status comes first, then the route's tab, then the tab of the props.
    const found = record['orderStatus'] ?? tabValue ?? this.props.tabValue;
    // Only a route from an approval or a work task that also has an `auditState` can change the
    // state found so far.
    if (!auditState || (_sourceType !== 'approval' && _sourceType !== 'workTasks')) return found;
    const isOpen = auditState === 'Wait_Audit' || auditState === 'Already_Fail';
    // From 'approval', a 'Wait_Audit' order gets the state that `approvalOrderState` gives, or
    // `found` if it gives none, while an `auditState` other than the two open ones leads to 'all'.
    // From 'workTasks' the mapping is used for every `auditState`.
    return _sourceType === 'approval' && !isOpen ? 'all' : (approvalOrderState(auditState) ?? found);
  }

  abstract getBtnList(row: OrderRowRecord): ButtonProps[];

  /** One request of an operation. Its dialog stays open until the server has accepted it. */
  protected async operate(
    send: (body: any) => Promise<unknown>,
    body: Params,
    permission: keyof PermissionRecords,
    done?: () => void,
  ): Promise<void> {
    ToastLoading.show('正在提交中...');
    try {
      // The permission is named by its key and looked up on the page, so `calls` can state it
      // without knowing the page.
      await send(withRel(body, this[permission]));
      ToastLoading.hide();
      // Runs only after the server has accepted, and before the orders are read again. Closing
      // dialogs and ending the choice of orders belong here.
      done?.();
      this.gestureEnabled(true);
      unit.Toast.show('操作成功');
      this.getListFun();
    } catch (message) {
      // `done` was skipped if the request failed, so the user's entries are still in the dialog
      // and can be sent again.
      ToastLoading.hide();
      unit.Toast.show(message);
    }
  }

  // Approving and cancelling

  override onBmApprovalSubmit({ approvalType, approvalRemark }: FormValues): void {
    const { send, permission } = this.calls.approve;
    // `approvalBody` keeps only the lines whose `approvalFlag` is set. For an instalment order it
    // sends the order number without lines.
    const body = approvalBody(this.bmApprovalData, this.pageId, approvalType?.value, approvalRemark?.value ?? '');
    void this.operate(send, body, permission, () => this.bmApprovalDialogRef?.close());
  }

  cancel = (row: OrderRowRecord): void => {
    const { send, permission, body } = this.calls.cancel;
    ktOperateBtn.cancel(() => void this.operate(send, body(row), permission));
  };

  // Shipping

  showSendModal = (row: OrderRowRecord): void => {
    // The copy keeps the row on the screen free of what the ticking rule or the dialog does to the
    // order.
    const copy = unit.cloneDeep(row);
    // A detail ships only its ticked lines, a card of the list ships the whole order.
    const shipped = this.type === 'detail' ? tickedLines(copy) : copy;
    const fault = linesFault(shipped);
    if (fault) unit.Toast.show(fault);
    else this.openSend([shipped]);
  };

  /**
   * Takes a list even for one order, so that single and batch shipments share a dialog. Callers
   * pass copies, never rows of the list.
   */
  private openSend(list: OrderRowRecord[]): void {
    this.gestureEnabled(false);
    this.sendRef?.show({}, { list, showCheck: true });
  }

  /** The bar's button: first it lets the user choose orders, then it ships the chosen ones. */
  openBtn = (): void => {
    // The first press only switches to choosing; nothing is checked or sent until the second.
    if (!this.state.isBatch) {
      this.setShow(true);
      return;
    }
    const chosen = this.list.rows.filter(({ check }) => check);
    // The rules differ by side: each pairs a field with the message to show, for example
    // `supplierId` for a buyer.
    const fault = batchFault(chosen, this.calls.batchRules);
    if (fault) unit.Toast.show(fault);
    else this.openSend(unit.cloneDeep(chosen));
  };

  setShow = (isBatch: boolean): void => {
    // Ticks are kept on the row objects, not in the state. Without clearing them, orders chosen
    // earlier would still be ticked when choosing starts again.
    if (!isBatch) this.list.rows.forEach((row) => void (row.check = false));
    this.setState({ isBatch } as Readonly<typeof this.state>);
  };

  /**
   * Single and batch shipments both end here, so success closes the dialog and also ends the
   * choosing.
   */
  protected sendSure = (body: Params): void => {
    const { send, permission } = this.calls.ship;
    void this.operate(send, body, permission, () => {
      this.sendRef?.close();
      this.setShow(false);
    });
  };

  // Driver and addresses of a consignment

  private async changeConsignment(row: OrderRowRecord, open: () => void): Promise<void> {
    // Consignments carried by the platform's logistics can't be changed here; the message sends
    // the user to the place where they can.
    if (isPlatformLogistics(row.logisticsCompanyType)) {
      unit.Toast.show('请到柯塔物流进行修改');
      return;
    }
    const isEarly = row.tabValue === 'TO_BE_DELIVERED_ORDER_STATUS' || row.tabValue === 'LOADING_ORDER_STATUS';
    try {
      // The server is asked only in the two early states, and for a buyer only if the consignment
      // is connected. The thrown text reaches the same toast as a failed request, and in both
      // cases the dialog stays shut.
      if (isEarly && this.calls.asksArrival(row) && (await this.getCarTurnoverStatus(row))) throw '车已到不能修改';
      this.rowItem = row;
      this.gestureEnabled(false);
      open();
    } catch (message) {
      unit.Toast.show(message);
    }
  }

  /** True once the consignment's vehicle has arrived. */
  protected async getCarTurnoverStatus({ deliveryApplyNo }: OrderRowRecord): Promise<boolean> {
    return Boolean(await vodidiOrder.getCarTurnoverStatus(withRel({ deliveryApplyNo }, this.perSearchRel)));
  }

  showEditDriverName = (row: OrderRowRecord): void => void this.changeConsignment(row, () => this.driverRef?.show({}, row));
  showEditDelivery = (row: OrderRowRecord): void => void this.changeConsignment(row, () => this.deliveryRef?.show({}, row));

  private driverSure = (body: Params): void => {
    const { send, permission } = this.calls.driver;
    void this.operate(send, body, permission, () => this.driverRef?.close());
  };

  private deliverySure = (body: Params): void => {
    const { send, permission } = this.calls.delivery;
    // The id comes from the row kept by `changeConsignment`. It is spread last, so it replaces one
    // that the dialog might send.
    const { remoteTransferId } = this.rowItem;
    void this.operate(send, { ...body, remoteTransferId }, permission, () => this.deliveryRef?.close());
  };

  // Drawing

  /** The dialog that ships orders of this side. */
  abstract renderSendModal(): React.ReactNode;
  /** The forms in which orders are entered and changed. */
  abstract renderEntryForms(): React.ReactNode;
  abstract partnerOf(row: OrderRowRecord): { label: string; name?: string };
  /** The route of an order's detail. */
  abstract detailRoute: string;

  // The same functions at every drawing: a card is drawn anew only when its order has changed.
  private openOrder = (row: OrderRowRecord): void => this.openDetail(row, this.tab, this.detailRoute);
  private partnerOfRow = (row: OrderRowRecord) => this.partnerOf(row);
  private buttonsOfRow = (row: OrderRowRecord) => this.getBtnList(row);

  private checkRow = (row: OrderRowRecord): void => {
    // The row is changed in place and no state changes, hence the forced drawing. `isChecked` is
    // passed to the card separately because the row object itself stays the same.
    row.check = !row.check;
    this.forceUpdate();
  };

  override renderItem({ item }: { item: OrderRowRecord }): React.ReactElement {
    return (
      <OrderCard
        row={item}
        isChecked={Boolean(item.check)}
        tabValue={this.tab}
        partnerOf={this.partnerOfRow}
        buttonsOf={this.buttonsOfRow}
        decimals={this.unitPriceDecimal}
        isBatch={this.state.isBatch}
        onOpen={this.openOrder}
        onCheck={this.checkRow}
      />
    );
  }

  private renderBottomBtn(): React.ReactNode {
    const { isBatch } = this.state;
    const cancel: ButtonProps[] = isBatch ? [{ title: '取消', type: 'white', onPress: () => this.setShow(false) }] : [];
    const send = { title: isBatch ? '申请发货' : '批量发货', onPress: this.openBtn };
    return <KtDetailButton list={[...cancel, send].map((button) => ({ ...button, font: 13, allowFontScaling: false }))} />;
  }

  /**
   * Dialogs and entry forms are mounted for list and detail alike, since the operations reach them
   * by ref. The bottom bar appears only on a list of an in-stock tab that has rows. Until a
   * detail's order has been read, it is drawn without partner and buttons.
   */
  override renderContent(): React.ReactNode {
    const { item } = this.state;
    return (
      <>
        {this.type === 'list' ? (
          super.renderContent()
        ) : (
          <OrderDetail
            order={item}
            partner={item && this.partnerOf(item)}
            buttons={item ? this.getBtnList(item) : []}
            decimals={this.unitPriceDecimal}
            steps={this.state.auditList}
            rel={this.perSearchRel}
            onChange={(order) => this.setState({ item: order } as Readonly<typeof this.state>)}
            onRefresh={this.getData}
            onBack={() => this.props.navigation.goBack()}
          />
        )}
        {this.type === 'list' && isInStockTab(this.tab) && this.list.rows.length > 0 && this.renderBottomBtn()}
        {this.renderOperationDialogs()}
        {this.renderEntryForms()}
      </>
    );
  }

  renderOperationDialogs(): React.ReactNode {
    // `close` turns the gesture back on when the user leaves a dialog without sending; after a
    // successful request `operate` does it.
    const dialog = { rel: this.permissions, close: () => this.gestureEnabled(true) };
    return (
      <>
        {this.renderSendModal()}
        <EditDriverName {...dialog} ref={(modal) => void (this.driverRef = modal)} title="修改司机" onSubmit={this.driverSure} />
        <EditDelivery {...dialog} ref={(modal) => void (this.deliveryRef = modal)} title="发货地址" onSubmit={this.deliverySure} />
      </>
    );
  }
}
