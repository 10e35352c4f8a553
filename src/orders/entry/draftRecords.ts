import type { Order, Voucher } from '@/api/records/ordering/orders';
import type { Chosen, UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { OrderRow } from '../goods/orderLines';
import type { PackingChoice } from '../goods/packing';
import type { PolicyGroup } from '../goods/policyGroups';
import type { PolicyOption, Product } from './orderSide';
import type { ProductOffer } from './productOffer';

/** What the fields of a new line hold. */
export type LineValues = {
  product?: Chosen<Product>;
  policy?: Chosen<PolicyOption>;
  price?: Choice;
  packageName?: Choice;
  orderNum?: Choice;
  demandDeliveryTime?: Choice;
  /** Of a line whose packing is not fixed. */
  packagingNumber?: Choice;
  volume?: Choice;
  weight?: Choice;
  /** What the product is offered with. It has no row of its own, and comes back with its product. */
  offer?: ProductOffer;
};

/** A product with what the user chose for it, before it is a line of the order. */
export interface NewLine {
  product: Product;
  price?: string;
  quantity: string;
  /** The chosen packing, level by level. */
  packings: PackingChoice[];
  /** The product is offered in packings, so one must be chosen. */
  hasPackings: boolean;
  policy?: string;
  demandDeliveryTime?: string;
}

/** Coupons or red packets that the order is paid with. */
export interface Vouchers {
  /** How many may still be used. */
  total: number;
  isShown: boolean;
  chosen: Voucher[];
}

export type VoucherKind = 'coupons' | 'redEnvelopes';

export const noVouchers: Vouchers = { total: 0, isShown: false, chosen: [] };

export interface OrderDetails {
  earnestMoney: string | number;
  orderRemarks: string;
  orderAccessory: UploadEntry[];
  orderAccessoryName: string;
  projectNo: string;
}

export const noDetails: OrderDetails = { earnestMoney: '', orderRemarks: '', orderAccessory: [], orderAccessoryName: '', projectNo: '' };

/** What an existing order says beside its lines. */
export const detailsOf = ({ earnestMoney, orderRemarks, orderAccessory, orderAccessoryName, itemNumber }: Order): OrderDetails => ({
  earnestMoney: earnestMoney ?? 0,
  orderRemarks: orderRemarks ?? '',
  orderAccessory: orderAccessory ? [orderAccessory] : [],
  orderAccessoryName: orderAccessoryName ?? '',
  projectNo: itemNumber ?? '',
});

/** What follows from the lines alone. */
export const noLines = {
  rows: [] as OrderRow[],
  policies: [] as PolicyGroup[],
  total: 0,
  tax: 0,
  totalPoint: 0,
  cashBackSum: 0 as string | number,
  answer: {} as Order,
  /** Something was changed whose price got no answer. */
  isUnpriced: false,
};
