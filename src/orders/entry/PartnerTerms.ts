import type { PaymentKind } from '@/api/records/ordering/trade';
import { unit } from '@/core/unit';
import { isConnect, type Partner } from '../goods/orderRecords';
import { noVouchers } from './draftRecords';
import { noCutBill } from './lookups';
import type { CutBill, OrderSide, Warehouse } from './orderSide';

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

/** How orders of a partner are paid. */
export type Payment = Pick<PartnerTerms, 'paymentKind' | 'cutBill'>;

/** The partner of an order, what is agreed with it, and what it gives to pay with. */
export class PartnerTerms {
  partner: Partner = {};
  warehouses: Warehouse[] = [];
  warehouse?: Warehouse;
  paymentKind: PaymentKind = {};
  cutBill: CutBill = noCutBill;
  /** What the buyer may still order for, or is still credited with, in a sentence. */
  moneyText = '';
  /** Agents and trading accounts read this sentence where they enter a line, all others below the order. */
  readonly tellsMoneyByLine: boolean = false;
  /** What stands between the words of this sentence and its amount. */
  protected readonly colon: string = '';
  /** What is left of the credit limit; empty where there is none, or the server does not know. */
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

  /**
   * Asks for the partner's terms. A partner whose terms cannot be had is not chosen: the order would pass over a limit that is used
   * up, or leave a balance that it could be paid with.
   */
  async changeCustomer(partner: Partner): Promise<void> {
    Object.assign(this, noTerms, { partner });
    if (!partner.companyId) return;
    try {
      await this.loadTerms(partner);
    } catch (message) {
      if (this.partner !== partner) return;
      Object.assign(this, noTerms, { partner: { principal: partner.principal } });
      throw message;
    }
  }

  private async loadTerms(partner: Partner): Promise<void> {
    const [warehouses, payment] = await Promise.all([this.side.warehouses(partner), this.loadPayment(partner)]);
    if (this.partner !== partner) return;
    Object.assign(this, { warehouses, warehouse: warehouses[0], ...payment });
    await this.loadMoney(partner);
  }

  protected async loadPayment(partner: Partner): Promise<Payment> {
    const { side } = this;
    const [paymentKind, cutBill] = await Promise.all([side.paymentKind(partner), this.hasPolicies ? side.cutBill(partner) : noCutBill]);
    return { paymentKind, cutBill };
  }

  /** Tells those who pay in advance, or within a limit, how far they may go. */
  protected async loadMoney(partner: Partner): Promise<void> {
    const { codeListId, limitMoney } = this.paymentKind;
    const isPaidInAdvance = codeListId === '0';
    const isCredited = codeListId === '1' && Boolean(limitMoney);
    if (!this.isConnected || (!isPaidInAdvance && !isCredited)) return;
    // What was paid in advance is only shown: the order can be entered without it.
    const available = (): Promise<number | '' | void> => this.side.available(partner).catch(unit.Toast.show);
    const amount = isPaidInAdvance ? await available() : await this.side.credit(partner, limitMoney ?? 0);
    if (this.partner !== partner || amount === undefined) return;
    if (isCredited) this.credit = amount;
    const money = unit.currency(amount || 0, { prefix: '', format: !this.tellsMoneyByLine });
    this.moneyText = `您当前可用${isCredited ? '下单信用限额' : '下单金额'}为${this.colon}${money}元`;
  }

  protected creditFault(): string | undefined {
    return this.credit !== '' && this.credit <= 0 ? '下单信用限额不足!' : undefined;
  }
}
