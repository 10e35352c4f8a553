import type { PaymentKind } from '@/api/records/ordering/trade';
import { unit } from '@/core/unit';
import { isConnect, type Partner } from '../goods/orderRecords';
import { noVouchers } from './draftRecords';
import { noCutBill } from './lookups';
import type { CutBill, OrderSide, Warehouse } from './orderSide';

const valueOf = <Value>(result: PromiseSettledResult<Value>, otherwise: Value): Value =>
  result.status === 'fulfilled' ? result.value : otherwise;

/** What holds until a partner is chosen. */
const noTerms = {
  warehouses: [],
  warehouse: undefined,
  paymentKind: {},
  cutBill: noCutBill,
  moneyText: '',
  credit: '',
  coupons: noVouchers,
  redEnvelopes: noVouchers,
};

/** The partner of an order, what is agreed with it, and what it gives to pay with. */
export class PartnerTerms {
  partner: Partner = {};
  warehouses: Warehouse[] = [];
  warehouse?: Warehouse;
  paymentKind: PaymentKind = {};
  cutBill: CutBill = noCutBill;
  /** What the buyer may still order for, or is still credited with, in a sentence. */
  moneyText = '';
  /** Agents and trading accounts read it where they enter a line, all others below the order. */
  readonly tellsMoneyByLine: boolean = false;
  /** What is left of the credit limit; empty where there is none, or nobody knows. */
  credit: number | '' = '';

  coupons = noVouchers;
  redEnvelopes = noVouchers;

  constructor(readonly side: OrderSide) {}

  get isConnected(): boolean {
    return isConnect(this.partner);
  }

  /** The server applies policies and balances to the order. Customers have them whether or not they are connected. */
  get hasPolicies(): boolean {
    return this.isConnected || this.side.orderType === 'Sale';
  }

  /** The user names the price; a connected supplier's comes from its policies. */
  get typesPrice(): boolean {
    return !this.isConnected || this.side.orderType === 'Sale';
  }

  /** Asks for the partner's terms. Those that cannot be had stay empty, and the first failure is told at the end. */
  async changeCustomer(partner: Partner): Promise<void> {
    Object.assign(this, noTerms, { partner });
    if (!partner.companyId) return;
    const { side } = this;
    const answers = await Promise.allSettled([
      side.warehouses(partner),
      side.paymentKind(partner),
      this.hasPolicies ? side.cutBill(partner) : noCutBill,
    ]);
    if (this.partner !== partner) return;
    const [warehouses, paymentKind, cutBill] = answers;
    this.warehouses = valueOf(warehouses, []);
    [this.warehouse] = this.warehouses;
    this.paymentKind = valueOf(paymentKind, {});
    this.cutBill = valueOf(cutBill, noCutBill);
    const failed = answers.find((answer) => answer.status === 'rejected');
    if (failed) throw failed.reason;
    await this.loadMoney(partner);
  }

  /** Tells those who pay in advance, or within a limit, how far they may go. */
  protected async loadMoney(partner: Partner): Promise<void> {
    const { codeListId, limitMoney } = this.paymentKind;
    const isPaidInAdvance = codeListId === '0';
    const isCredited = codeListId === '1' && Boolean(limitMoney);
    if (!this.isConnected || (!isPaidInAdvance && !isCredited)) return;
    const amount = isPaidInAdvance ? await this.side.available(partner) : await this.side.credit(partner, limitMoney ?? 0);
    if (this.partner !== partner) return;
    if (isCredited) this.credit = amount;
    const money = unit.currency(amount || 0, { prefix: '', format: !this.tellsMoneyByLine });
    this.moneyText = `您当前可用${isCredited ? '下单信用限额' : '下单金额'}为${money}元`;
  }

  protected creditFault(): string | undefined {
    return this.credit !== '' && this.credit <= 0 ? '下单信用限额不足!' : undefined;
  }
}
