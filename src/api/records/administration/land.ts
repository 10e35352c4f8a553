import type { Id } from '../../endpoint';
import type { OwnedRecord, OwnedState, Text } from './owned';

/** What a tax or fee is reckoned by: a part of the land's price, or its area. */
export type TaxBasis = 'Custom' | 'System';

export interface TaxCategory {
  propertyId?: Id;
  taxName?: Text;
}

export interface TaxObject {
  reckonObjectName?: TaxBasis;
  typeName?: Text;
  parentId?: Id;
}

/** A tax or fee on a piece of land, and to whom it is owed. */
export interface LandFee {
  /** Its category was typed, and has no id. */
  taxManual: boolean;
  propertyId: Id;
  parentId?: Id;
  taxName?: Text;
  receiptStandardNumber: number;
  /** The same in words. */
  receiptStandard: string;
  businessId?: Id;
  businessName: string;
  businessType?: Text;
  contactsType?: Text;
  type: TaxBasis;
  reckonObjectName: TaxBasis;
  typeName: string;
  money: number;
  showMoney: string;
  addTaxRate: number;
  /** Paid, or applied for. */
  moneyPay?: number | Text;
}

export interface Land extends OwnedRecord<OwnedState | 'Certificate'> {
  landId?: Id;
  landName?: Text;
  acreage?: number | Text;
  landSaleFees?: number | Text;
  modal?: LandFee[] | null;
  moneySum?: number | Text;
  moneyPay?: number | Text;
  /** Not certified yet. */
  residualAcreage?: number | Text;
  assetsCode?: Text;
  landTerm?: number | Text;
}

export interface LandEntry {
  landId?: Id;
  modal: LandFee[];
  pageId: number;
  landName: '';
  addOrInit: 'tax_add';
  acreage: string;
  landSaleFees: string;
}

export type LandPayment = Omit<Land, 'modal'> & { modal: LandFee[]; addOrInit: 'tax_add'; moneySumPay: number; state?: string };

export interface LandCertificate {
  landId?: Id;
  assetsCode: string;
  useAcreage: string;
  landTerm: string;
}

/** Payments of the land are still open: nothing was done. */
export type LandAnswer = 'flag_false' | undefined;
