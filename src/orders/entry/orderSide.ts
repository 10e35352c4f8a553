import type { Call, Id, Paged, Params } from '@/api/endpoint';
import type { Order, OrderEntry, OrderIds, OrderLine, OrderType, PackingUnit, Voucher } from '@/api/records/ordering/orders';
import type { PaymentKind, TradedProduct, TyingOffer } from '@/api/records/ordering/trade';
import type { Choice } from '@/components/picker/choice';
import type { PageAnswer } from '@/components/list/readPage';
import type { Amount } from '@/core/unit/money';
import type { Partner } from '../goods/orderRecords';
import type { VoucherCount } from '../goods/vouchers';
import type { VoucherKind } from './draftRecords';

/** Puts the page's permission to search into a request. */
export type WithRel = <Body extends object>(params: Body) => Body;

export interface Warehouse {
  label: string;
  value: Id | 0;
  warehouseName?: string;
}

/** The partner's balance that an order may be paid from. */
export interface CutBill {
  money: number;
  /** "0" uses the balance, "1" does not. */
  useCutBillFlag: '0' | '1';
  checked: boolean;
  disabled: boolean;
}

/** A product as the picker offers it. */
export interface Product extends TradedProduct, Choice {
  packageValueList?: string;
}

/** A policy that the buyer may choose for a product, or is told of. */
export interface PolicyOption {
  /** Kind of the policy, as order lines name it. */
  type: string;
  label: string;
  value: string;
  /** The kind in a word. */
  sub: string;
  policyId?: string;
  /** Price of the product without any policy, as money text. */
  facePrice: string;
  /** Part of that price which is paid. */
  rebate: string;
  /** False: the policy applies by itself. */
  isChoice: boolean;
}

/**
 * How one kind of order entry differs from its sisters: whom it is placed with, what is offered, and which computation of
 * the server prices it. Everything else is the same for all of them.
 */
export interface OrderSide {
  orderType: OrderType;
  /** The partner's title in the form. */
  partnerTitle: string;
  /** Counts the coupons and red packets with which a priced order may be paid; absent where there are none. */
  countVouchers?: (partner: Partner, order: Order, redEnvelopes: Voucher[]) => Promise<Partial<Record<VoucherKind, VoucherCount>>>;
  /** Has the server compute the whole order. */
  price: (body: OrderEntry, partner: Partner) => Promise<Order>;
  /** An existing order, computed. */
  load: (order: OrderIds) => Promise<Order>;
  /** The order is only saved. It is submitted in its list, so the button of the form must not read 提交. */
  isDraft?: boolean;
  /** Places the order, or changes the one that the body names. */
  submit: (body: OrderEntry, isChange: boolean) => Call;
  partners: ((params: Params) => Promise<PageAnswer<Partner>>) & Paged;
  warehouses: (partner: Partner) => Promise<Warehouse[]>;
  products: (partner: Partner, warehouse: object) => ((params: Params) => Promise<PageAnswer<Product>>) & Paged;
  packings: (partner: Partner, product: Product) => Promise<PackingUnit[]>;
  policies: (partner: Partner, product: Product) => Promise<PolicyOption[]>;
  /** What may be tied to each of these lines. */
  tyingOffers: (partner: Partner, lines: OrderLine[]) => Promise<TyingOffer[]>;
  /** The last price that was paid for the product. */
  lastPrice: (partner: Partner, product: Product) => Promise<Amount>;
  /** How the partner's orders are paid, with the limit in yuan. */
  paymentKind: (partner: Partner) => Promise<PaymentKind>;
  cutBill: (partner: Partner) => Promise<CutBill>;
  /** What the buyer may still order for; empty when nobody knows. */
  available: (partner: Partner) => Promise<number | ''>;
  /** What is left of the credit limit. */
  credit: (partner: Partner, limitMoney: number) => Promise<number | ''>;
  /** What the partner wants as the first of several payments; 0 when it leaves that open. */
  firstPayment: (partner: Partner, total: number) => Promise<number>;
}
