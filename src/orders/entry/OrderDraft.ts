import type { Instalment, Order, OrderEntry, OrderIds, OrderLine, Voucher } from '@/api/records/ordering/orders';
import { getBaseUnitName } from '@/core/productTexts';
import { isOutdated } from '@/core/outdated';
import { isUnanswered } from '@/core/requests/requestClient';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { failureText } from '@/core/unit/texts';
import { leavesBalance, warehouseOf } from '@/vocabulary/orders';
import { instalmentsOf } from '../goods/instalments';
import { getCashBackSum, getConnectAddData, getNoConnectAddData, type OrderRow } from '../goods/orderLines';
import { keysOf, type Partner } from '../goods/orderRecords';
import { packingOfLine, withPackings } from '../goods/packing';
import { getPolicyData } from '../goods/policyGroups';
import { minimumFault, priceFault, orderQuantityFault } from '../goods/quantityChecks';
import { hasGifts } from '../goods/tying';
import { Turns } from '../goods/Turns';
import { refusedVouchers } from '../goods/vouchers';
import { cutBillOf, noCutBill } from './lookups';
import { detailsOf, type NewLine, noDetails, noLines, noVouchers, type VoucherKind } from './draftRecords';
import type { Product } from './orderSide';
import { PartnerTerms } from './PartnerTerms';
import { isSettled, paymentKindOf } from './paymentPlan';
import { formatConnectSubmitItem, formatNoConnectSubmitItem, fromWarehouseOf, getAddParams, tiedLine } from './pricingBody';
import { connectAddOrder, noConnectAddOrder } from './submitBody';
import { missingTied, tiedTo, tieAgain } from './tyingAgain';

/** Whether two lines come from the same place: warehouses elsewhere are of one type, and yet several. */
const isSameWarehouse = (line: OrderLine, other: OrderLine): boolean =>
  line.warehouseType === other.warehouseType && (line.warehouseType === 'LOCAL_WAREHOUSE' || isSame(line.warehouseId, other.warehouseId));

export const repriced = '价格或商品已更新，请核对后再提交';

const unchanged = <Line extends OrderLine>(lines: Line[]): Line[] => lines;

/**
 * An order that is being entered.
 *
 * The client prices nothing. Every change goes to the server, which answers with the whole order: its lines with gifts
 * and tied products, the tax and the total. A refused change is taken back. Changes go one after the other, since each is
 * made of the lines that were answered last. What a method rejects with is for the user.
 */
export class OrderDraft extends PartnerTerms {
  rows = noLines.rows;
  policies = noLines.policies;
  total = 0;
  tax = 0;
  totalPoint = 0;
  cashBackSum = noLines.cashBackSum;
  details = noDetails;
  instalments: Instalment[] = [];
  /** How many days after delivery an existing order is to be paid. */
  payDays?: Order['maxPayDayAfterReceipt'];
  /** The existing order that is being changed. */
  editing?: OrderIds;
  /** The lines as the server answered them last. */
  answer = noLines.answer;
  isUnpriced = noLines.isUnpriced;
  /** When the server has priced the lines last. An order that exists keeps its prices until something is changed. */
  private pricedAt = Infinity;

  /** All policies of a line count. Otherwise the first one applies. */
  readonly takesAllPolicies: boolean = false;
  /** The company's price decimals. */
  priceDecimals = 4;
  private turns = new Turns();
  /** What was entered with each partner. */
  private agreed = new Map<string, Pick<OrderDraft, 'details' | 'instalments' | 'cutBill'>>();

  get mainRows(): OrderRow[] {
    return this.rows.filter(({ isMain }) => isMain);
  }

  get hasTying(): boolean {
    return this.mainRows.some(({ selectedPolicyList }) => selectedPolicyList?.includes('Tying'));
  }

  /** The unit in which a line is ordered. */
  unitOf(row: OrderRow): string {
    return row.packingUnitDTOList?.at(-1)?.bigUnitName ?? getBaseUnitName(row);
  }

  /** How much a line adds to the sum below them: in base units, since packings differ. */
  summedQuantity({ businessQuantity }: OrderRow): number {
    return Number(businessQuantity) || 0;
  }

  /**
   * Nothing of an order with the last partner holds for the next one. What a seller has said of the order itself stays, and what was said
   * before there was any partner. Whoever comes back to the last partner finds it again.
   */
  override async changeCustomer(partner: Partner): Promise<void> {
    const { details, instalments, cutBill } = this;
    const idOf = ({ principal, companyId }: Partner): string => [principal?.value, companyId].join(' ');
    this.agreed.set(idOf(this.partner), { details, instalments, cutBill });
    const isMeantForLast = this.side.orderType === 'Purchase' && this.partner.companyId;
    Object.assign(this, noLines, { payDays: undefined, instalments: [] }, isMeantForLast && { details: noDetails });
    await super.changeCustomer(partner);
    const agreed = this.agreed.get(idOf(partner));
    if (!agreed || partner !== this.partner) return;
    this.instalments = agreed.instalments;
    if (this.details === noDetails) this.details = agreed.details;
    if (!agreed.cutBill.disabled && !agreed.cutBill.checked) this.leaveBalance();
  }

  private leaveBalance(): void {
    this.cutBill = { ...this.cutBill, checked: false, useCutBillFlag: '1' };
  }

  // Checks

  /** The first fault that keeps a product from joining the order. */
  validateDialog({ product, price, quantity, packings, hasPackings }: NewLine): string | undefined {
    if (!this.paymentKind.codeListId) return '请设置付款条件!';
    const { unitType, lowVolume } = product;
    const unitName = getBaseUnitName(product);
    return (
      (this.typesPrice ? this.priceFault(price) : undefined) ??
      (hasPackings && !packings.length ? '包装规格不能为空' : undefined) ??
      minimumFault({ quantity, lowVolume, packings, unitType, unitName }) ??
      orderQuantityFault(quantity, unitType) ??
      this.warehouseFault(product)
    );
  }

  protected priceFault(price?: string): string | undefined {
    return priceFault(price, this.priceDecimals);
  }

  protected warehouseFault({ productId, materialId }: Product): string | undefined {
    const { warehouseType } = warehouseOf(this.warehouse);
    const lines = this.mainRows.filter((row) => isSame(row.materialId, productId ?? materialId));
    const isElsewhere = lines.some((row) => row.warehouseType !== warehouseType);
    return this.isConnected && isElsewhere ? '同一商品只能有一种仓库选择' : undefined;
  }

  /** Whether the lines have to keep to the least quantities of their products. */
  protected get hasMinimum(): boolean {
    return this.partner.connectionFlag === 'connect';
  }

  /** The first fault of a line's quantity. */
  validateOrderNum(row: OrderLine, quantity: Amount): string | undefined {
    const { lowVolume, unitType } = row;
    const packings = row.packingUnitDTOList ?? [];
    const unitName = getBaseUnitName(row);
    return (
      (this.hasMinimum ? minimumFault({ quantity, lowVolume, packings, unitType, unitName, name: this.nameInFaults(row) }) : undefined) ??
      orderQuantityFault(quantity, unitType) ??
      this.creditFault()
    );
  }

  /** An order that exists has its part of the limit already, and can always become smaller. If it grows too large, the server refuses it. */
  protected override creditFault(): string | undefined {
    return this.editing ? undefined : super.creditFault();
  }

  /** The line's name in a fault about its quantity. Whoever has just typed that doesn't need it. */
  protected nameInFaults(_row: OrderLine): string {
    return '';
  }

  /** Takes a quantity over without asking the server, which gets it with the next change. */
  holdQuantity(index: number, orderQuantity: number): void {
    this.rows = this.rows.map((row, at) => (at === index ? { ...row, orderQuantity } : row));
  }

  /** The first fault that keeps the order from being submitted. */
  protected submitFault(): string | undefined {
    if (!this.rows.length) return '请添加商品';
    const faults = this.mainRows.map((row) => this.validateOrderNum(row, row.orderQuantity));
    const isByInstalments = this.paymentKind.codeListId === '4';
    return faults.find(Boolean) ?? (isByInstalments && !isSettled(this.instalments, this.total) ? '请先定义完整的付款条件' : undefined);
  }

  /** The order as it is submitted; refused with its first fault. */
  body(): OrderEntry {
    const fault = this.submitFault();
    if (fault) throw fault;
    return this.toBody();
  }

  protected toBody(): OrderEntry {
    return this.hasPolicies ? connectAddOrder(this) : noConnectAddOrder(this);
  }

  // Changes

  /** Waits for the changes that are under way. Rejects when the last of them was refused. */
  settle = (): Promise<void> => this.turns.done();

  /** Has the main lines priced after a change. */
  protected reprice(change: (lines: OrderLine[]) => OrderLine[] = (lines) => lines, hold?: () => void): Promise<void> {
    return this.changeLines(() => this.orderAdd(change(this.lines)), hold);
  }

  /** A refused change leaves the lines as they were. One without an answer is held: who tries again would else order the old lines. */
  private changeLines(step: () => Promise<void>, hold?: () => void): Promise<void> {
    return this.turns.run(async () => {
      try {
        await step();
      } catch (message) {
        if (isUnanswered(message)) hold?.();
        await this.dropVouchers(failureText(message));
        throw message;
      }
    });
  }

  /** Gives up the vouchers that a refusal names; false when it names none that were chosen. */
  private giveUpVouchers(refusal: string): boolean {
    const { coupons, redEnvelopes } = this;
    const refused = refusedVouchers(refusal);
    if (refused.coupons) this.coupons = { ...coupons, chosen: [] };
    if (refused.redEnvelopes) this.redEnvelopes = { ...redEnvelopes, chosen: [] };
    return coupons.chosen.length > this.coupons.chosen.length || redEnvelopes.chosen.length > this.redEnvelopes.chosen.length;
  }

  /** Vouchers that no longer hold would have every further change refused. Without them the lines cost more. */
  async dropVouchers(refusal: string): Promise<void> {
    const { coupons, redEnvelopes } = this;
    if (this.giveUpVouchers(refusal) && this.rows.length) {
      await this.orderAdd(this.lines).catch(() => Object.assign(this, { coupons, redEnvelopes }));
    }
  }

  /**
   * A smaller order may no longer earn its vouchers. It becomes smaller all the same: whoever reads of the vouchers alone would else
   * place the larger one. Resolves with the refusal and all else that the user should know.
   */
  private async orWithoutVouchers(step: () => Promise<string | undefined>): Promise<string | undefined> {
    const { coupons, redEnvelopes } = this;
    try {
      return await step();
    } catch (message) {
      const refusal = failureText(message);
      if (!this.giveUpVouchers(refusal)) throw message;
      try {
        const notice = await step();
        return (await this.regain({ coupons, redEnvelopes })) ? notice : unit.getFormatShowName([refusal, notice], '；');
      } catch (reason) {
        Object.assign(this, { coupons, redEnvelopes });
        throw reason;
      }
    }
  }

  /** Takes up vouchers again that the order earns with its tied products, which are priced last. */
  private async regain(vouchers: Pick<OrderDraft, 'coupons' | 'redEnvelopes'>): Promise<boolean> {
    if (!this.mainRows.some((row) => tiedTo(row).length)) return false;
    const { coupons, redEnvelopes } = this;
    Object.assign(this, vouchers);
    try {
      await this.orderAdd(this.lines);
      return true;
    } catch {
      Object.assign(this, { coupons, redEnvelopes });
      return false;
    }
  }

  /** The main lines as they are priced: gifts are the server's to add again. */
  private get lines(): OrderLine[] {
    return this.mainRows.map((row) => ({ ...row, orderMerchandiseDTOList: tiedTo(row).map(tiedLine) }));
  }

  /** The place of a row's main line among the main lines. */
  private placeOf(index: number): number {
    return this.rows.slice(0, index + 1).filter(({ isMain }) => isMain).length - 1;
  }

  async addLine(added: NewLine): Promise<void> {
    const fault = this.validateDialog(added);
    if (fault) throw fault;
    const line = this.toLine(added);
    await this.reprice((lines) => {
      const same = lines.find((other) => this.isOneLine(other, line));
      return same ? lines.map((other) => (other === same ? this.merge(other, line) : other)) : [...lines, line];
    });
  }

  protected toLine({ product, price, quantity, packings, policy, demandDeliveryTime }: NewLine): OrderLine {
    return {
      materialId: product.productId ?? product.materialId,
      materialCode: product.productCode,
      orderQuantity: Number(quantity),
      unitPrice: Number(price) || 0,
      ...packingOfLine(packings),
      selectedPolicyList: policy ? [policy] : [],
      subjectId: product.subjectId,
      subjectName: product.subjectName,
      demandDeliveryTime,
      ...warehouseOf(this.warehouse),
    };
  }

  /** Whether a product joins a line that the order has already: both are one then. Another price or day that was asked for is a line of its own. */
  protected isOneLine(line: OrderLine, added: OrderLine): boolean {
    const { demandDeliveryTime: day } = added;
    return (
      isSame(line.materialId, added.materialId) &&
      (line.packageValueList ?? '') === added.packageValueList &&
      (!this.isConnected || isSameWarehouse(line, added)) &&
      (!this.typesPrice || Number(line.unitPrice) === Number(added.unitPrice)) &&
      (!day || unit.formatDate(line.demandDeliveryTime) === unit.formatDate(day))
    );
  }

  private merge(line: OrderLine, added: OrderLine): OrderLine {
    const orderQuantity = unit.math.add(Number(line.orderQuantity) || 0, Number(added.orderQuantity));
    const [policy] = added.selectedPolicyList ?? [];
    if (!policy) return { ...line, orderQuantity };
    return { ...line, orderQuantity, selectedPolicyList: [policy], ...(policy !== 'Tying' && { orderMerchandiseDTOList: [] }) };
  }

  /** Resolves with what the user should know of the change. */
  async changeQuantity(index: number, quantity: string | number): Promise<string | undefined> {
    const row = this.rows[index];
    if (!row || String(row.orderQuantity) === String(quantity)) return undefined;
    const fault = this.validateOrderNum(row, quantity);
    if (fault) throw fault;
    const place = this.placeOf(index);
    const change = <Line extends OrderLine>(lines: Line[]): Line[] =>
      lines.map((line, at) => (at === place ? { ...line, orderQuantity: Number(quantity) } : line));
    return this.repriceLines(change);
  }

  /** Whether the lines have to be priced before the order is placed. The form may have stood open overnight, and policies end. */
  get needsPricing(): boolean {
    return this.isUnpriced || isOutdated(this.pricedAt);
  }

  /** The total, and what the user gets for it: a gift may be gone although the total is the same. */
  private get offered(): unknown[] {
    return [this.total, ...this.rows.map(({ materialId, orderQuantity }) => [materialId, Number(orderQuantity)])];
  }

  /** Has the lines priced again if they need it. Resolves with what the user should know of the new prices. */
  async priceHeld(): Promise<string | undefined> {
    if (!this.needsPricing) return undefined;
    const { isUnpriced, offered } = this;
    const notice = await this.repriceLines(unchanged);
    return notice ?? (isUnpriced || unit.isEqual(offered, this.offered) ? undefined : repriced);
  }

  protected async repriceLines(change: <Line extends OrderLine>(lines: Line[]) => Line[]): Promise<string | undefined> {
    if (this.side.orderType === 'Purchase') return this.repriceTied(change);
    try {
      await this.reprice(change, () => this.hold(change));
      return undefined;
    } catch (message) {
      // To a smaller quantity less may be tied.
      const hasTied = this.mainRows.some((row) => tiedTo(row).length);
      if (isUnanswered(message) || !hasTied) throw message;
      return this.repriceTied(change);
    }
  }

  /** Changes the lines before the server has priced them. Without a change the last prices stay: whoever tries again is told of new ones. */
  private hold(change: (rows: OrderRow[]) => OrderRow[]): void {
    if (change === unchanged) return;
    this.rows = this.rowsOf({ orderMerchandiseDTO: change(this.mainRows) });
    this.isUnpriced = true;
  }

  /** A main line goes with what is tied to it. Resolves with what the user should know of the lines that are left. */
  async removeLine(index: number): Promise<string | undefined> {
    const row = this.rows[index];
    if (!row) return undefined;
    if (!row.isMain && row.policyType !== 'Tying') throw '赠品随商品赠送，不能单独删除';
    const place = this.placeOf(index);
    const untied = { orderMerchandiseDTOList: [] };
    return this.repriceTied((rows) =>
      row.isMain ? rows.filter((_main, at) => at !== place) : rows.map((main, at) => (at === place ? { ...main, ...untied } : main)),
    );
  }

  /** How much may be tied follows from all quantities: the lines are priced without tied products first, and then with them. */
  private async repriceTied(change: (rows: OrderRow[]) => OrderRow[]): Promise<string | undefined> {
    const reprice = async (): Promise<string | undefined> => {
      const rows = change(this.mainRows);
      if (!rows.length) {
        await this.orderAdd([]);
        return undefined;
      }
      const priceWith = (tied: OrderLine[][]): Promise<Order> =>
        this.price(rows.map((row, at) => ({ ...row, orderMerchandiseDTOList: (tied[at] ?? []).map(tiedLine) })));
      let answer = await priceWith([]);
      let notice: string | undefined;
      const missing = missingTied(rows, answer);
      if (missing.flat().length) {
        const again = tieAgain(missing, answer, await this.side.tyingOffers(this.partner, rows));
        if (again.tied.flat().length) answer = await priceWith(again.tied);
        notice = again.notice;
      }
      this.take(answer);
      return notice;
    };
    let notice: string | undefined;
    await this.changeLines(
      async () => void (notice = await this.orWithoutVouchers(reprice)),
      () => this.hold(change),
    );
    return notice;
  }

  /** Whether tying would cost the row its gifts, so that the user is asked first. */
  losesGifts(index: number): boolean {
    return hasGifts(this.rows[index]);
  }

  /** Ties a product to a main line, in the place of what was tied to it before. */
  async tyingAdd(index: number, tied: OrderLine): Promise<void> {
    const place = this.placeOf(index);
    await this.reprice((lines) => lines.map((line, at) => (at === place ? { ...line, orderMerchandiseDTOList: [tied] } : line)));
  }

  async useCutBill(checked: boolean): Promise<void> {
    const { cutBill } = this;
    this.cutBill = { ...cutBill, checked, useCutBillFlag: checked ? '0' : '1' };
    await this.repriceOr((message) => {
      if (isUnanswered(message)) this.isUnpriced = true;
      else this.cutBill = cutBill;
    });
  }

  /** Coupons and red packets cannot go together: choosing the one gives up the other. */
  async chooseVouchers(kind: VoucherKind, chosen: Voucher[]): Promise<void> {
    const { coupons, redEnvelopes } = this;
    const other = kind === 'coupons' ? 'redEnvelopes' : 'coupons';
    this[kind] = { ...this[kind], chosen };
    if (chosen.length) this[other] = { ...this[other], chosen: [] };
    await this.repriceOr(() => Object.assign(this, { coupons, redEnvelopes }));
  }

  /** Counts the vouchers with which the order may be paid, as it stands now. */
  async countVouchers(): Promise<void> {
    const { answer, partner, side } = this;
    if (!side.countVouchers || !this.isConnected || !answer.orderMerchandiseDTO?.length) return;
    const { coupons, redEnvelopes } = await side.countVouchers(partner, answer, this.redEnvelopes.chosen);
    if (answer !== this.answer) return;
    this.coupons = { ...this.coupons, ...coupons };
    this.redEnvelopes = { ...this.redEnvelopes, ...redEnvelopes };
  }

  private async repriceOr(takeBack: (message: unknown) => void): Promise<void> {
    if (!this.rows.length) return;
    try {
      await this.turns.run(() => this.orderAdd(this.lines));
    } catch (message) {
      takeBack(message);
      throw message;
    }
  }

  // The server's figures

  protected formatSubmitItem(line: OrderLine): OrderLine {
    return this.hasPolicies ? formatConnectSubmitItem(line) : formatNoConnectSubmitItem(line);
  }

  protected addParams(lines: OrderLine[]): OrderEntry {
    const { partner, paymentKind, cutBill, coupons, redEnvelopes } = this;
    return getAddParams({
      ...keysOf(partner),
      useCutBillFlag: cutBill.useCutBillFlag,
      zezevaFlag: partner.zezevaFlag,
      paymentTerms: { payTerm: paymentKind.codeListId },
      orderMerchandiseDTO: lines.map((line) => this.formatSubmitItem(line)),
      ...(coupons.chosen.length && { policyCouponInfoDTOList: coupons.chosen }),
      ...(redEnvelopes.chosen.length && { promoPolicyGetDTOS: redEnvelopes.chosen }),
    });
  }

  protected async orderAdd(lines: OrderLine[]): Promise<void> {
    const { partner } = this;
    if (!lines.length) {
      Object.assign(this, noLines, { coupons: noVouchers, redEnvelopes: noVouchers });
      return;
    }
    const answer = await this.price(lines);
    if (partner === this.partner) this.take(answer);
  }

  protected async price(lines: OrderLine[]): Promise<Order> {
    const answer = this.read(await this.side.price(this.addParams(lines), this.partner));
    return { ...answer, orderMerchandiseDTO: (answer.orderMerchandiseDTO ?? []).map((line, at) => fromWarehouseOf(line, lines, at)) };
  }

  /** A refusal may come inside an answer. */
  private read(answer: Order): Order {
    if (this.hasPolicies && answer.code) throw answer.msg || '订单计算失败，请重试';
    return { ...answer, orderMerchandiseDTO: (answer.orderMerchandiseDTO ?? []).map(withPackings) };
  }

  protected totalOf({ orderDealTotalPrice = 0 }: Order): number {
    return orderDealTotalPrice;
  }

  /** The rows of an order. Those that have not changed stay the same records. */
  private rowsOf(order: Order): OrderRow[] {
    return unit.withKnown(this.rows, this.hasPolicies ? getConnectAddData(order) : getNoConnectAddData(order));
  }

  private take(answer: Order, pricedAt = Date.now()): void {
    this.pricedAt = pricedAt;
    this.rows = this.rowsOf(answer);
    this.policies = getPolicyData(this.rows);
    this.total = this.totalOf(answer);
    this.tax = answer.tax ?? 0;
    this.totalPoint = this.hasPolicies ? (answer.orderDealTotalPoint ?? 0) : 0;
    this.cashBackSum = getCashBackSum(answer);
    this.cutBill = this.hasPolicies ? { ...this.cutBill, money: Number(answer.ordercutbillTotalPrice) || 0 } : noCutBill;
    this.answer = answer;
    this.isUnpriced = false;
  }

  /** Takes up an existing order of this partner, to change it. */
  async edit(editing: OrderIds): Promise<void> {
    const order = this.read(await this.side.load(editing));
    if (!order.orderMerchandiseDTO?.length) throw '没有读到订单的商品，请刷新后重试';
    this.editing = editing;
    this.paymentKind = { ...this.paymentKind, ...paymentKindOf(order) };
    // An order that leaves the balance alone does not tell how much there is.
    if (leavesBalance(order.useCutBillFlag)) this.leaveBalance();
    else if (this.hasPolicies) this.cutBill = cutBillOf(order.ordercutbillTotalPrice ?? this.cutBill.money);
    this.take(order, Infinity);
    this.instalments = instalmentsOf(order);
    this.payDays = order.maxPayDayAfterReceipt ?? order.paymentTerms?.maxPayDayAfterReceipt;
    this.coupons = { ...this.coupons, chosen: order.policyCouponInfoDTOList ?? [] };
    this.redEnvelopes = { ...this.redEnvelopes, chosen: order.promoPolicyGetDTOS ?? [] };
    this.details = detailsOf(order);
  }
}
