import type { Amount } from '@/core/unit/money';
import type { Connection } from '@/vocabulary/orders';
import type { CustomType, InstallAddress, SizeName } from './customOrders';
import type { Id } from '@/api/endpoint';
import type { OrderEntry, OrderLine } from '../ordering/orders';
import type { SpecialOrder } from './specialOrders';
import type { TradedProduct } from '../ordering/trade';

export type Sizes = Partial<Record<SizeName, Amount>>;

/** The formulas and the rate by which a custom-made product is priced. They are sent back to the server unchanged. */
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

/** Asks a supplier for the products of an order, or for one product. */
export interface OfferQuery {
  supplierId?: Id;
  orderNo?: string;
  productId?: Id;
}

/** A product in one of its materials, as a supplier makes it. For an order, it also has the size, the quantity and the price. */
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

/** Asks for a price. */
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

/** A line of a purchase order for custom-made products. Its material has two names: one for pricing, one for ordering. */
export interface CustomPurchaseLine extends OrderLine, Sizes, Formulas {
  customMaterialId?: Id;
  customMaterialName?: string;
  customMateriaId?: Id;
  sizeType?: string;
  customDriftSizeTwo?: string;
}

/** A purchase order for custom-made products, or a sales order whose products must be bought. */
export interface CustomPurchase extends SpecialOrder {
  orderMerchandiseDTO?: CustomPurchaseLine[];
  customizeInstallAddressDTO?: InstallAddress;
}

/** A purchase order for custom-made products that is placed or changed. It may belong to a sales order. */
export interface CustomPurchaseEntry extends Omit<OrderEntry, 'useCutBillFlag' | 'orderMerchandiseDTO'> {
  useCutBillFlag?: string | 0;
  orderMerchandiseDTO?: CustomPurchaseLine[];
  customOrderType?: 'FromBySale' | 'FromByPurchase';
  /** The number of the sales order whose products are bought. */
  transferOrderNo?: string;
  customizeInstallAddressDTO?: InstallAddress;
}
