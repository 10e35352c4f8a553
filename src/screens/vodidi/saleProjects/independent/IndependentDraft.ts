import type { Order, OrderEntry, OrderIds, OrderLine } from '@/api/records/ordering/orders';
import { filePaths } from '@/components/form/uploads';
import { getBaseUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { OrderDraft } from '@/orders/entry/OrderDraft';
import { noCutBill } from '@/orders/entry/lookups';
import type { Payment } from '@/orders/entry/PartnerTerms';
import { submittedLine } from '@/orders/entry/submitBody';
import type { OrderRow } from '@/orders/goods/orderLines';
import type { OrderSide } from '@/orders/entry/orderSide';
import type { Partner } from '@/orders/goods/orderRecords';
import { isIndefinite, parsePackings } from '@/orders/goods/packing';
import { priceFault, orderQuantityFault } from '@/orders/goods/quantityChecks';
import { rangeFault } from '../kit/grades';
import { noTerms } from '../kit/agreedTerms';
import { lineOfEntry, ownFields, pricedLine, type ProductEntry } from '../kit/productLine';
import { isByInstalments, toPayTerm } from '@/vocabulary/orders';

/** `datedFor`: the quantity for which the day was calculated on which the line is wanted. */
interface DatedLine extends OrderLine {
  datedFor?: Amount;
}

/** An order whose prices are typed. It counts in the goods' own units. Its terms of payment are agreed on later. */
export class IndependentDraft extends OrderDraft {
  /** The terms of payment of an existing order when it was opened. */
  private before: Pick<Order, 'payTerm' | 'maxPayDayAfterReceipt' | 'useCutBillFlag'> = {};

  /** `changed` is the existing order, as the page has it on which the change was begun. */
  constructor(
    side: OrderSide,
    private changed: Order = {},
  ) {
    super(side);
  }

  override get hasPolicies(): boolean {
    return this.isConnected;
  }

  override unitOf(row: OrderRow): string {
    return getBaseUnitName(row);
  }

  /** Chooses the own warehouse if there is no other. */
  override async changeCustomer(partner: Partner): Promise<void> {
    try {
      await super.changeCustomer(partner);
    } finally {
      const [first, ...others] = this.warehouses;
      if (partner === this.partner && (others.length || String(first?.value) !== '0')) this.warehouse = undefined;
    }
  }

  protected override async loadPayment(partner: Partner): Promise<Payment> {
    const { side } = this;
    const [kind, cutBill] = await Promise.all([
      // oxlint-disable-next-line local/unknown-is-not-none -- the payment is agreed on later, for this order alone.
      side.paymentKind(partner).catch(unit.Toast.show),
      this.hasPolicies ? side.cutBill(partner).catch(unit.Toast.show) : undefined,
    ]);
    return { paymentKind: kind ?? {}, cutBill: cutBill ?? noCutBill };
  }

  protected override async loadMoney(): Promise<void> {}

  // Checks

  override validateDialog({ product, price, quantity, packings, hasPackings, group, asked }: ProductEntry): string | undefined {
    return (
      rangeFault(group, asked) ??
      priceFault(price, this.priceDecimals) ??
      (hasPackings && !packings.length ? '包装规格不能为空' : undefined) ??
      orderQuantityFault(quantity, product.unitType, '下单量')
    );
  }

  override validateOrderNum(row: OrderLine, quantity: Amount): string | undefined {
    return orderQuantityFault(quantity, row.unitType, '下单量');
  }

  protected override submitFault(): string | undefined {
    if (!this.rows.length) return '请添加商品后提交';
    return this.mainRows.map((row) => this.validateOrderNum(row, row.orderQuantity)).find(Boolean);
  }

  // Lines

  protected override toLine(entry: ProductEntry): DatedLine {
    const line = lineOfEntry(entry);
    return { ...super.toLine(entry), ...line, datedFor: entry.isDayCalculated ? line.orderQuantity : undefined };
  }

  /** Each range of a grade has a line of its own, and so has a quantity for which a day was calculated. */
  protected override isOneLine(line: DatedLine, added: DatedLine): boolean {
    if (line.datedFor ?? added.datedFor) return false;
    const rangesOf = ({ lengthRangeStr, diameterRangeStr }: OrderLine): string => `${lengthRangeStr ?? ''} ${diameterRangeStr ?? ''}`;
    return super.isOneLine(line, added) && rangesOf(line) === rangesOf(added);
  }

  /** The user reads that a calculated day is gone before the order is placed without it. */
  protected override async repriceLines(change: <Line extends OrderLine>(lines: Line[]) => Line[]): Promise<string | undefined> {
    const countDated = (): number => this.rows.filter(({ datedFor }: DatedLine) => datedFor).length;
    const before = countDated();
    const notice = await super.repriceLines(change);
    return notice ?? (countDated() < before ? '数量已变，测算的需求交期已清空' : undefined);
  }

  // The server's figures

  /** A calculated day goes with its quantity. The server's lines don't say which days were calculated. */
  protected override async price(lines: DatedLine[]): Promise<Order> {
    const isOutdated = ({ datedFor, orderQuantity }: DatedLine): boolean => Boolean(datedFor) && Number(datedFor) !== Number(orderQuantity);
    const dated = lines.map((line) => (isOutdated(line) ? { ...line, demandDeliveryTime: null, datedFor: undefined } : line));
    const { orderMerchandiseDTO = [], ...answer } = await super.price(dated);
    return { ...answer, orderMerchandiseDTO: orderMerchandiseDTO.map((line, at) => ({ ...line, datedFor: dated[at]?.datedFor })) };
  }

  protected override totalOf({ orderTotalPrice, orderDealTotalPrice = 0 }: Order): number {
    return orderTotalPrice ?? orderDealTotalPrice;
  }

  protected override formatSubmitItem(line: OrderLine): OrderLine {
    return pricedLine(line);
  }

  override async edit(order: OrderIds): Promise<void> {
    await super.edit(order);
    const { changed, answer } = this;
    const { codeListName, maxPayDayAfterReceipt: payDays } = answer.paymentTerms ?? {};
    this.before = {
      payTerm: changed.payTerm ?? answer.payTerm ?? toPayTerm(codeListName),
      maxPayDayAfterReceipt: changed.maxPayDayAfterReceipt ?? answer.maxPayDayAfterReceipt ?? payDays,
      useCutBillFlag: changed.useCutBillFlag ?? answer.useCutBillFlag,
    };
    // Instalments are not sent along: see `terms`.
    if (isByInstalments(this.before.payTerm)) this.moneyText = '该订单为分期付款，保存后请核对付款条件';
  }

  /** The terms of payment, which are agreed on later, on the details. Agreed ones stay, but not instalments, which divide the old total. */
  private get terms(): OrderEntry['paymentTerms'] {
    const { payTerm, maxPayDayAfterReceipt } = this.before;
    return this.editing && !isByInstalments(payTerm)
      ? { ...noTerms, payTerm: payTerm ?? null, maxPayDayAfterReceipt: maxPayDayAfterReceipt ?? '0' }
      : noTerms;
  }

  protected override toBody(): OrderEntry {
    const { partner, details, editing, before } = this;
    return {
      customerId: partner.relationId,
      orderMerchandiseDTO: this.rows.map((row) => ({
        ...submittedLine(row),
        ...ownFields(row),
        taxRate: row.taxRate,
        orderMerchandiseDTOList: [],
        selectedPolicyList: [],
        ...(parsePackings(row.producePackageJson).some(isIndefinite) && { packingConfirm: 'Indefinite_Packing' }),
      })),
      paymentTerms: this.terms,
      orderRemarks: details.orderRemarks,
      orderAccessory: filePaths(details.orderAccessory)[0] ?? '',
      orderAccessoryName: details.orderAccessoryName,
      ...(editing && { ...editing, useCutBillFlag: before.useCutBillFlag }),
    };
  }
}
