import type { Id, Typed } from '../../endpoint';
import type { Amount } from '@/core/unit/money';
import type { OfferedProduct } from '../purchasing/demands';

/** A product in a price list. */
export interface MarkedProduct extends OfferedProduct {
  price?: Amount;
}

/** The surcharge for one unit of a product. */
export interface Markup {
  merchandise?: MarkedProduct;
  merchandiseId?: Id;
  merchandiseCode?: string;
  unitPrice?: Amount;
  makeUpPrice?: Amount;
}

/** The surcharges for a customer who gets goods from a remote warehouse. */
export interface MarkupList {
  id?: Id;
  purchaseEnterpriseId?: Id;
  purchaseCompanyName?: string;
  purchaseCompanyShortName?: string;
  warehouseId?: Id;
  storageWarehouse?: { warehouseName?: string };
  merchandiseList?: Markup[];
}

/** A price list that is entered. If it already has an id, the existing price list is changed. */
export interface MarkupEntry extends Pick<MarkupList, 'id' | 'purchaseEnterpriseId' | 'warehouseId'> {
  purchaseCompanyName: string;
  purchaseCompanyShortName?: string;
  warehouseName: string;
  moduleId: number;
  merchandiseList: {
    productObject: MarkedProduct;
    merchandiseId?: Id;
    merchandiseCode: string;
    productName: string;
    unitPrice: Typed;
    makeUpPrice: Typed;
  }[];
}

export type MarkupQuery = { [Name in 'purchaseCompanyName' | 'warehouseName']?: string };

/** Asks whether products can be added to a price list. If the list already exists, `warehouseAttributeId` repeats the warehouse. */
export interface MarkupCheck extends Pick<MarkupList, 'purchaseEnterpriseId' | 'warehouseId'> {
  merchandiseCodeList: string[];
  warehouseAttributeId?: Id;
}
