import type { Amount } from '@/core/unit/money';
import type { Id, Typed } from '../../endpoint';
import type { OwnedRecord, OwnedState } from './owned';

/** What a tax or fee is reckoned by: a part of the land's price, or its area. */
export type TaxBasis = 'Custom' | 'System';

export interface TaxCategory {
  propertyId?: Id;
  taxName?: string;
}

export interface TaxObject {
  reckonObjectName?: TaxBasis;
  typeName?: string;
  parentId?: Id;
}

/** A tax or fee on a piece of land, and to whom it is owed. */
export interface LandFee {
  /** Its category was typed, and has no id. */
  taxManual: boolean;
  propertyId: Id;
  parentId?: Id;
  taxName?: string;
  receiptStandardNumber: number;
  /** The same in words. */
  receiptStandard: string;
  businessId?: Id;
  businessName: string;
  businessType?: string;
  contactsType?: string;
  type: TaxBasis;
  reckonObjectName: TaxBasis;
  typeName: string;
  money: number;
  showMoney: string;
  addTaxRate: number;
  /** Paid, or applied for. */
  moneyPay?: Amount;
}

export interface Land extends OwnedRecord<OwnedState | 'Certificate'> {
  landId?: Id;
  landName?: string;
  acreage?: Amount;
  landSaleFees?: Amount;
  modal?: LandFee[];
  moneySum?: Amount;
  moneyPay?: Amount;
  /** Not certified yet. */
  residualAcreage?: Amount;
  assetsCode?: string;
  landTerm?: Amount;
}

export interface LandEntry {
  landId?: Id;
  modal: LandFee[];
  pageId: number;
  landName: '';
  addOrInit: 'tax_add';
  acreage: Typed;
  landSaleFees: Typed;
}

export type LandPayment = Omit<Land, 'modal'> & { modal: LandFee[]; addOrInit: 'tax_add'; moneySumPay: number; state?: string };

export interface LandCertificate {
  landId?: Id;
  assetsCode: string;
  useAcreage: string;
  landTerm: Typed;
}

/** Payments of the land are still open: nothing was done. */
export type LandAnswer = 'flag_false' | undefined;
