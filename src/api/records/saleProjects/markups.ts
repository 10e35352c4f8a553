import type { Id, Typed } from '../../endpoint';
import type { Amount } from '@/core/unit/money';
import type { OfferedProduct } from '../purchasing/demands';

/** A product as price lists know it. */
export interface MarkedProduct extends OfferedProduct {
  price?: Amount;
}

/** What a unit of a product costs more. */
export interface Markup {
  merchandise?: MarkedProduct;
  merchandiseId?: Id;
  merchandiseCode?: string;
  unitPrice?: Amount;
  makeUpPrice?: Amount;
}

/** What a customer pays more for goods from a warehouse elsewhere. */
export interface MarkupList {
  id?: Id;
  purchaseEnterpriseId?: Id;
  purchaseCompanyName?: string;
  purchaseCompanyShortName?: string;
  warehouseId?: Id;
  storageWarehouse?: { warehouseName?: string };
  merchandiseList?: Markup[];
}

/** A price list as it is entered. One that has an id already is changed. */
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

/** Whether products can be added to a price list. The last field says that it is there already: it holds the warehouse once more. */
export interface MarkupCheck extends Pick<MarkupList, 'purchaseEnterpriseId' | 'warehouseId'> {
  merchandiseCodeList: string[];
  warehouseAttributeId?: Id;
}
