import React from 'react';
import type { Call } from '@/api/endpoint';
import type { Order, OrderEntry } from '@/api/records/ordering/orders';
import { noteRefused } from '@/components/base/typed';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import type { TextRow } from '@/components/card/KtTextItem';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { offeredFirst } from '@/components/form/lookup';
import { onlyRow } from '@/components/list/readPage';
import { waitFor } from '@/components/overlay/waitFor';
import { unitPriceDecimal } from '@/components/page/companySettings';
import { type PermissionRecords, ungranted, withRel } from '@/components/page/permissions';
import { tellUnread } from '@/core/overlay/unread';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { failureText } from '@/core/unit/texts';
import type { Asked } from '@/documents/ask';
import { documentsChanged } from '@/documents/changes';
import type { OrderRow } from '../goods/orderLines';
import type { Partner } from '../goods/orderRecords';
import { type Doubt, Submission } from '../goods/Submission';
import { markupFacts } from '../orderGoods';
import type { LineValues, NewLine } from './draftRecords';
import { lineFields, partnerFields, type StartValues } from './entryFields';
import { entryQuestions } from './entryQuestions';
import { NewLineForm, toNewLine } from './NewLineForm';
import { OrderDraft } from './OrderDraft';
import { type InfoActions, MoneyNotice, OrderInfo, orderInfoRows } from './OrderInfo';
import { OrderLines, stockAndDemand } from './OrderLines';
import type { OrderSide, Product, WithRel } from './orderSide';
import { partnerOfOrder, warehouseOfOrder } from './partnerOfOrder';
import { PolicySummary } from './PolicySummary';
import { loadOffer, type ProductOffer } from './productOffer';
import { purchaseSide } from './purchaseSide';
import { VoucherRows } from './VoucherRows';

export interface OrderEntryFormProps extends Asked<void> {
  /** With whom orders are placed, and how the server prices them. */
  side?: (withRel: WithRel) => OrderSide;
  /** The opener's permissions, and its page. */
  rel: PermissionRecords;
  pageId?: number;
  /** An existing order, to be changed. */
  order?: Order;
  /** Whether these goods may have been ordered already. */
  doubt?: Doubt;
  /** Leads to the list where a placed order stands. An opener that is that list needs only to reload. */
  showOrders?: () => void;
  /** Offers 取消 beside the other buttons, and is told before the form is left. */
  onCancel?: () => void;
}

export type PageIds = Pick<OrderEntry, 'purchasePageId' | 'salePageId'>;

/**
 * The dialog in which an order is entered or changed. What the order is made of stands in its `draft`. It sends for itself: when no
 * answer comes, it has to say that the order may have been placed.
 */
export class OrderEntryForm<Props extends OrderEntryFormProps = OrderEntryFormProps> extends React.Component<Props> {
  protected draft = this.createDraft();
  private submission = new Submission(() => this.showOrders(), this.props.doubt, this.props.checkAsRead);
  protected dialogListOneRefs: KtDialogPageList<StartValues> | null = null;
  protected dialogListTwoRefs: Pick<NewLineForm, 'leave' | 'resume' | 'settle'> | null = null;
  protected lines: OrderLines | null = null;

  // What its sisters replace

  protected titles = { add: '新增', edit: '修改' };
  protected couponName = '抵用券';
  /** The goods were taken from a cart, where they lie until they are ordered. */
  protected isCart = false;
  /** In so many instalments an order can be paid. */
  protected maxPayCount = 5;

  protected get side(): OrderSide {
    const { side = purchaseSide, rel } = this.props;
    return side((params) => withRel(params, rel.perSearchRel));
  }

  protected createDraft(): OrderDraft {
    return new OrderDraft(this.side);
  }

  protected editListOne(): FormField<StartValues>[] {
    return partnerFields(this.draft);
  }

  protected editListTwo(offer: ProductOffer): FormField<LineValues>[] {
    return lineFields(this.draft, offer);
  }

  protected loadOffer(product: Product): Promise<ProductOffer> {
    return loadOffer(this.draft, product);
  }

  protected toNewLine(values: LineValues, offer: ProductOffer): NewLine {
    return toNewLine(values, offer);
  }

  protected getOrderInfoList(actions: InfoActions): TextRow[] {
    return orderInfoRows(this.draft, actions);
  }

  /** The pages under whose permissions the order falls. Refuses, with a text, who may not place it. */
  protected getPageIds(): PageIds {
    const { pageId } = this.props;
    return this.draft.side.orderType === 'Sale' ? { salePageId: pageId } : { purchasePageId: pageId };
  }

  /** Further facts of a line. */
  protected expandLine(row: OrderRow): { label: string; value: string }[] {
    return stockAndDemand(row, this.draft.unitOf(row));
  }

  /** What a line costs more from another warehouse: whatever is ordered, the total contains it. */
  protected surcharge(row: OrderRow): { label: string; value: string }[] {
    return markupFacts(row);
  }

  /** Another partner has other terms: the line that was begun holds no more. Whoever comes back to the last one finds it again. */
  private async changeTerms(change: () => Promise<void> | void): Promise<void> {
    const { draft } = this;
    // An agent's customer may buy from several companies.
    const terms = (): string => [draft.partner.principal?.value, draft.partner.companyId, draft.warehouse?.value].join(' ');
    this.dialogListTwoRefs?.leave(terms());
    await change();
    this.forceUpdate(() => this.dialogListTwoRefs?.resume(terms()));
  }

  /** With whom the order is placed, and from where. */
  protected renderPartner(): React.ReactNode {
    const { draft } = this;
    const takePartner = async (held: StartValues) => {
      await this.changeTerms(() => draft.changeCustomer(this.partnerIn(held)));
      return { warehouse: draft.warehouse };
    };
    const takeWarehouse = async ({ warehouse }: StartValues): Promise<void> => {
      if (isSame(warehouse?.value, draft.warehouse?.value)) return;
      await this.changeTerms(() => void (draft.warehouse = warehouse));
    };
    return (
      <KtDialogPageList<StartValues>
        ref={(form) => void (this.dialogListOneRefs = form)}
        list={this.editListOne().map((row) => ({ ...row, follow: row.name === 'warehouse' ? takeWarehouse : takePartner }))}
      />
    );
  }

  /** The fields of partner, warehouse and next line. */
  protected renderEntry(): React.ReactNode {
    return (
      <>
        {this.renderPartner()}
        <NewLineForm
          ref={(form) => void (this.dialogListTwoRefs = form)}
          load={(product) => this.loadOffer(product)}
          lastPrice={(product) => this.side.lastPrice(this.draft.partner, product)}
          // A price that was typed before holds for no product of a supplier whose prices can't be typed.
          given={() => (this.draft.typesPrice ? {} : { price: undefined })}
          fields={(offer) => this.editListTwo(offer)}
          toLine={(values, offer) => this.toNewLine(values, offer)}
          onAdd={this.addLine}
          // Buyers mostly want all goods on the same day.
          kept={this.draft.side.orderType === 'Purchase' ? ['demandDeliveryTime'] : []}
        >
          {this.draft.tellsMoneyByLine && <MoneyNotice text={this.draft.moneyText} />}
        </NewLineForm>
      </>
    );
  }

  protected renderLines(): React.ReactNode {
    const { draft } = this;
    return (
      <OrderLines
        ref={(lines) => void (this.lines = lines)}
        draft={draft}
        change={this.change}
        expand={(row) => [...this.expandLine(row), ...this.surcharge(row)]}
        isCart={this.isCart}
      >
        {draft.isConnected && (
          <VoucherRows
            coupons={draft.coupons}
            redEnvelopes={draft.redEnvelopes}
            couponName={this.couponName}
            onOpen={this.questions.onVouchers}
          />
        )}
      </OrderLines>
    );
  }

  /** What was ordered when the user began, and what is by now. */
  private given = this.entered;

  protected get entered(): unknown[] {
    const { rows, details, instalments, coupons, redEnvelopes } = this.draft;
    const quantities = rows.map(({ materialId, orderQuantity }) => [materialId, String(orderQuantity)]);
    return [[quantities, this.lines?.isUnsaved ?? false], details, instalments, coupons.chosen, redEnvelopes.chosen];
  }

  private holds = (): boolean => !unit.isEqual(this.entered, this.given);

  // Opening and closing

  override componentDidMount(): void {
    void this.begin().then(() => void (this.given = this.entered));
  }

  /** Begins a new order, or takes up an existing one. */
  protected begin(): Promise<void> {
    const { order } = this.props;
    if (!order) return this.start();
    const { orderId, orderNo } = order;
    return this.start(
      async () => ({ customer: await this.partnerOf(order), warehouse: warehouseOfOrder(order) }),
      () => this.change(() => this.draft.edit({ orderId, orderNo })),
    );
  }

  protected partnerOf(order: Order): Partner | Promise<Partner> {
    return partnerOfOrder(order, this.draft.side.orderType);
  }

  /** Closes it before the order was placed. */
  protected close = (): void => this.props.close();

  private showOrders(): void {
    this.close();
    (this.props.showOrders ?? documentsChanged)();
  }

  /** Fills in partner and warehouse, as far as they are known. `takeUp` answers false when it failed. */
  protected async start(known?: () => Promise<StartValues>, takeUp?: () => Promise<boolean>): Promise<void> {
    const { draft } = this;
    const isFilled = await this.wait('正在加载中...', async () => {
      draft.priceDecimals = await unitPriceDecimal(this.props.rel.perSearchRel);
      const { customer, warehouse } = (await known?.()) ?? {};
      if (customer) await draft.changeCustomer(customer);
      else await this.autoFillDialog();
      if (warehouse) draft.warehouse = warehouse;
    });
    this.showPartner();
    // Left open without its lines, an order that exists would be placed a second time.
    if (takeUp && !(isFilled && (await takeUp()))) this.close();
  }

  /** A partner that is the only one is chosen at once, and so is its only warehouse. */
  private async autoFillDialog(): Promise<void> {
    const { draft } = this;
    const partner = await this.onlyPartner();
    if (!partner) return;
    await draft.changeCustomer(partner);
    if (draft.warehouses.length > 1) draft.warehouse = undefined;
  }

  protected async onlyPartner(): Promise<Partner | undefined> {
    return onlyRow<Partner>(await offeredFirst(this.draft.side.partners, ungranted));
  }

  private showPartner(): void {
    const { partner, warehouse } = this.draft;
    this.dialogListOneRefs?.replace({ authCustomer: partner.principal, customer: partner.companyId ? partner : undefined, warehouse });
  }

  /** With whom the order is placed, as the fields tell it. */
  protected partnerIn({ customer = {} }: StartValues): Partner {
    return customer;
  }

  // Changes

  private get questions() {
    const { draft, change, settleLines: settle, couponName, maxPayCount, props } = this;
    return entryQuestions({ draft, rel: props.rel, couponName, maxPayCount, change, settle, onUpdate: () => this.forceUpdate() });
  }

  protected wait = async (text: string, step: () => Promise<unknown>): Promise<boolean> => {
    const isDone = await waitFor(text, step);
    this.forceUpdate();
    return isDone;
  };

  /** Has the order priced after a change, and then looks up what it may be paid with. */
  protected change = async (step: () => Promise<void>): Promise<boolean> => {
    const isDone = await this.wait('数据加载中...', step);
    if (!isDone) noteRefused();
    this.countVouchers();
    return isDone;
  };

  private countVouchers(): void {
    this.draft.countVouchers().then(() => this.forceUpdate(), tellUnread);
  }

  protected addLine = async (line: NewLine): Promise<boolean> => {
    void this.lines?.leaveQuantity();
    return this.change(() => this.draft.addLine(line));
  };

  private showTyingModal = (): void => {
    const checked = this.lines?.checked ?? -1;
    if (checked < 0) unit.Toast.show('请至少勾选一项搭售');
    else this.questions.onTying(checked);
  };

  /** Whether the lines hold all changes, among them a quantity that is still being typed. Whoever made one tells why it was refused. */
  private settleLines = async (): Promise<boolean> => {
    try {
      await this.draft.settle();
      const isTaken = (await this.lines?.settle()) ?? true;
      // A second press finds no typed quantity, but the first one's may be under way.
      await this.draft.settle();
      return isTaken && ((await this.lines?.priceHeld()) ?? true);
    } catch {
      return false;
    }
  };

  private submit = async (): Promise<void> => {
    const { draft, props } = this;
    // A line that was entered but not added belongs to the order, too.
    if (!(await this.settleLines()) || !((await this.dialogListTwoRefs?.settle()) ?? true)) return;
    const isChange = Boolean(draft.editing);
    const permission = isChange ? props.rel.perEditRel : props.rel.perAddRel;
    const place = (): Call => {
      const { method, body } = draft.side.submit(withRel({ ...draft.body(), ...this.getPageIds() }, permission), isChange);
      return { method: (sent) => method(sent).catch(this.afterRefusal), body };
    };
    await this.submission.send(place, () => {
      props.onSubmit();
      unit.Toast.show('操作成功');
    });
  };

  /** A colleague may have used a coupon meanwhile. The user reads what the order costs without it, and can place that. */
  private afterRefusal = async (refusal: unknown): Promise<never> => {
    const { draft } = this;
    const { total } = draft;
    await draft.dropVouchers(failureText(refusal));
    this.countVouchers();
    // A quick second press was meant for the last total.
    if (draft.total !== total) noteRefused();
    throw refusal;
  };

  override render(): React.ReactNode {
    const { draft, props } = this;
    const { onCancel } = props;
    const cancel = (): void => {
      onCancel?.();
      this.close();
    };
    const buttons = [
      ...(onCancel ? [{ title: '取消', type: 'white' as const, goesBack: true }] : []),
      ...(draft.hasTying ? [{ title: '搭售', type: 'white' as const, onPress: this.showTyingModal }] : []),
      { title: draft.side.isDraft ? '确定' : '提交', onPress: () => void this.submit() },
    ];
    const notice = draft.tellsMoneyByLine ? '' : draft.moneyText;
    return (
      <KtDialog
        title={props.order ? this.titles.edit : this.titles.add}
        holds={this.holds}
        close={cancel}
        BottomComponent={() => <KtDetailButton list={buttons} />}
      >
        {this.renderEntry()}
        {this.renderLines()}
        <PolicySummary groups={draft.policies} />
        <OrderInfo rows={this.getOrderInfoList(this.questions)} notice={notice} />
      </KtDialog>
    );
  }
}
