import type { Amount } from '@/core/unit/money';
import type { Id, Typed } from '../../endpoint';
import type { OwnedRecord, OwnedState } from './owned';

/** How a tax or fee is calculated: as a part of the land's price, or by its area. */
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

/** A tax or fee on a piece of land, and the party that gets it. */
export interface LandFee {
  /** True if the category was typed, and so has no id. */
  taxManual: boolean;
  propertyId: Id;
  parentId?: Id;
  taxName?: string;
  receiptStandardNumber: number;
  /** `receiptStandardNumber` as a text. */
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
  /** The amount that was paid or applied for. */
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
  /** The area that has no certificate yet. */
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

/** 'flag_false': nothing was done, because payments for the land are still open. */
export type LandAnswer = 'flag_false' | undefined;
