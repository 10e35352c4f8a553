import type { Order, OrderLine } from '@/api/records/ordering/orders';
import type { TextRow } from '@/components/card/KtTextItem';
import { getBaseUnitName, getDistinctProductName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { user } from '@/core/user';
import { noLines } from '@/orders/entry/draftRecords';
import { OrderDraft } from '@/orders/entry/OrderDraft';
import { OrderEntryForm, type OrderEntryFormProps } from '@/orders/entry/OrderEntryForm';
import { balanceRows, bonusRows, depositRow, type InfoActions, paymentRow } from '@/orders/entry/OrderInfo';
import { getShowLine, type OrderRow } from '@/orders/goods/orderLines';
import { getPackingUnit, packingFactor } from '@/orders/goods/packing';
import { orderQuantityFault } from '@/orders/goods/quantityChecks';
import { refusedVouchers } from '@/orders/goods/vouchers';
import { type MallSupplier, partnerOfMall, warehouseFact } from './mallRecord';

interface Props extends OrderEntryFormProps {
  com: MallSupplier;
  rows: OrderRow[];
  /** Gets the changed lines if the order is not placed. Without it, the changes are lost. */
  onLeave?: (rows: OrderRow[]) => void;
}

/**
 * Whether the supplier or its policies no longer allow the order: after such a refusal, no change can make it valid. If only a coupon
 * or a red packet has expired, the order is valid without it.
 */
function isExpired(message: unknown): boolean {
  const refusal = String(message);
  const { coupons, redEnvelopes } = refusedVouchers(refusal);
  return !coupons && !redEnvelopes && ['未授权', '已失效', '政策'].some((text) => refusal.includes(text));
}

class PlacementDraft extends OrderDraft {
  constructor(
    side: OrderDraft['side'],
    private onExpired: () => void,
  ) {
    super(side);
  }

  protected override readonly colon = '：';

  /** False until the draft has the lines of the cart. Before that, there is nothing to give back to the cart. */
  isPlacing = false;

  place(rows: OrderRow[]): Promise<void> {
    this.rows = rows;
    this.isPlacing = true;
    this.isUnpriced = true;
    return this.reprice();
  }

  /** Prices in the cart may be days old. The user has to read those of today before the order is placed. */
  override async priceHeld(): Promise<string | undefined> {
    const isFirst = this.answer === noLines.answer;
    const notice = await super.priceHeld();
    return notice ?? (isFirst ? '请核对总额后再提交' : undefined);
  }

  /** The lines as the cart can keep them. A faulty quantity is replaced, since it would stop the pricing of the whole cart. */
  get kept(): OrderRow[] {
    return this.rows.map((row) => {
      if (!row.isMain) return row;
      const perPack = packingFactor(row.packingUnitDTOList);
      const isWrong = orderQuantityFault(row.orderQuantity, row.unitType);
      const orderQuantity = isWrong ? unit.math.divide(row.businessQuantity, perPack) || 1 : row.orderQuantity;
      return { ...row, orderQuantity, businessQuantity: unit.math.multiply(orderQuantity, perPack) };
    });
  }

  /** A fault names its line, since several products are ordered together. */
  protected override nameInFaults(row: OrderLine): string {
    const { packingUnitDTOList: packings = [] } = row;
    return getShowLine([getDistinctProductName(row), getBaseUnitName(row), ...packings.map(getPackingUnit)]);
  }

  protected override async price(lines: OrderRow[]): Promise<Order> {
    try {
      return await super.price(lines);
    } catch (message) {
      if (isExpired(message)) this.onExpired();
      throw message;
    }
  }
}

/** Places an order in the mall. The products were chosen there; everything else is entered as in other orders. */
export class PlaceOrderModal extends OrderEntryForm<Props> {
  protected override titles = { add: '购物车', edit: '购物车' };
  protected override couponName = '抵扣券';
  protected override isCart = true;
  protected override maxPayCount = 3;

  protected override createDraft(): PlacementDraft {
    // If no change can make the order valid, its lines leave the cart as if they were ordered.
    return new PlacementDraft(this.side, () => this.props.onSubmit());
  }

  /** Lines from the cart don't count as entries, since they stay in the cart. */
  protected override get entered(): unknown[] {
    const [lines, ...others] = super.entered;
    return this.props.onLeave ? others : [lines, ...others];
  }

  protected override begin(): Promise<void> {
    const { com, rows } = this.props;
    const { warehouseId, warehouseName = '' } = com;
    const warehouse = { label: warehouseName, value: warehouseId ?? '0', warehouseName };
    return this.start(
      async () => ({ customer: partnerOfMall(com), warehouse }),
      async () => {
        await this.change(() => (this.draft as PlacementDraft).place(rows));
        return true;
      },
    );
  }

  /** Closes the dialog, and gives the lines with their last quantities back to the cart. Without the order's terms, nothing has changed. */
  private async leave(): Promise<void> {
    const { onLeave, close } = this.props;
    const draft = this.draft as PlacementDraft;
    if (onLeave && draft.isPlacing) {
      await this.lines?.leaveQuantity();
      onLeave(draft.kept);
    }
    close();
  }

  protected override close = (): void => void this.leave();

  /** The permissions of the order come from the pages where such orders are listed. */
  protected override getPageIds() {
    return {
      purchasePageId: user.getPointRelPath('VodidiPurchaseDomestic').authorityId,
      salePageId: user.getPointRelPath('VodidiSaleOrder').authorityId,
    };
  }

  protected override getOrderInfoList(actions: InfoActions): TextRow[] {
    const { draft } = this;
    return [
      paymentRow(draft, actions.onInstalments),
      { label: '项目单号', value: draft.details.projectNo || '定义', edit: true, onPress: actions.onProjectNo },
      { label: '支付状态', value: '未付款' },
      ...bonusRows(draft),
      depositRow(draft, actions.onDeposit),
      ...balanceRows(draft, actions.onCutBill),
    ];
  }

  /** Names the warehouse, since the same product may come from several. */
  protected override expandLine(row: OrderRow) {
    return [warehouseFact(row), ...super.expandLine(row)];
  }

  protected override renderEntry() {
    return null;
  }
}
