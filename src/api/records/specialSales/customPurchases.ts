import type { Amount } from '@/core/unit/money';
import type { Connection } from '@/vocabulary/orders';
import type { CustomType, InstallAddress, SizeName } from './customOrders';
import type { Id } from '@/api/endpoint';
import type { OrderEntry, OrderLine } from '../ordering/orders';
import type { SpecialOrder } from './specialOrders';
import type { TradedProduct } from '../ordering/trade';

export type Sizes = Partial<Record<SizeName, Amount>>;

/** By which formulas and at what rate a product made to measure is priced. They go back to the server as they came. */
interface Formulas {
  customDiscountFormula?: string;
  floatingDiscountFormula?: string;
  customRate?: Amount;
  standardUnitPrice?: Amount;
}

/** A product that is made to measure. */
export type CustomProduct = Omit<TradedProduct, 'sizeType'> & Pick<CustomType, 'sizeType' | 'sizeCustomList'>;

export interface CustomProductQuery {
  condition?: string;
  /** The supplier's company. */
  supplierId?: Id;
  connectionFlag?: Connection;
  warehouseType?: string;
  warehouseId?: Id;
}

/** What is asked of a supplier: the products of an order, or one product. */
export interface OfferQuery {
  supplierId?: Id;
  orderNo?: string;
  productId?: Id;
}

/** A product in one of its materials, as a supplier makes it. For an order it also says which size, how many, and at what price. */
export interface CustomOffer extends Sizes, Formulas {
  productId?: Id;
  productCode?: string;
  materialId?: Id;
  materialName?: string;
  regularSizeValue?: string;
  /** The size in one text, such as 3200*600*850. */
  customDriftSizeTwo?: string;
  dealUnitPrice?: Amount;
  orderQuantity?: Amount;
}

/** For what a price is asked. */
export interface CustomPriceQuery extends Sizes {
  supplierId?: Id;
  orderType: 'Purchase';
  sizeType?: string;
  productId?: Id;
  materialId?: Id;
  materialName?: string;
}

export interface CustomPrice extends Formulas {
  unitPrice?: Amount;
}

/** A line of a purchase order for such products. Its material has two names: one to be priced, one to be ordered. */
export interface CustomPurchaseLine extends OrderLine, Sizes, Formulas {
  customMaterialId?: Id;
  customMaterialName?: string;
  customMateriaId?: Id;
  sizeType?: string;
  customDriftSizeTwo?: string;
}

/** A purchase order for products made to measure, or a sales order that is to be bought in. */
export interface CustomPurchase extends SpecialOrder {
  orderMerchandiseDTO?: CustomPurchaseLine[];
  customizeInstallAddressDTO?: InstallAddress;
}

/** Such an order as it is placed or changed: for a sales order, or by the buyer alone. */
export interface CustomPurchaseEntry extends Omit<OrderEntry, 'useCutBillFlag' | 'orderMerchandiseDTO'> {
  useCutBillFlag?: string | 0;
  orderMerchandiseDTO?: CustomPurchaseLine[];
  customOrderType?: 'FromBySale' | 'FromByPurchase';
  /** The sales order that is bought in. */
  transferOrderNo?: string;
  customizeInstallAddressDTO?: InstallAddress;
}
