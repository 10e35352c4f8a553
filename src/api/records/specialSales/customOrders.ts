import type { Amount } from '@/core/unit/money';
import type { Id, Typed } from '@/api/endpoint';
import type { OrderIds, OrderLine, PaymentTerms } from '../ordering/orders';
import type { SpecialOrder } from './specialOrders';

/** The measures of a product that is made to size. A product has some of them. */
export type SizeName = 'customRadius' | 'customLength' | 'customWidth' | 'customHigh' | 'customThick';
type Sizes = Partial<Record<SizeName, Amount>>;

/** A raw material of the product, and the value that was chosen for it. */
export interface MaterialFeature {
  productId?: Id;
  attrId?: Id;
  featureId?: Id;
  productName?: string;
  attrValueId?: Id;
  attrName?: string;
}

/** A raw material of the product, with the values from which one is chosen. */
export interface MaterialAttribute extends Pick<MaterialFeature, 'productId' | 'attrId' | 'featureId'> {
  attrList?: { attrValueId?: Id; attrName?: string }[];
}

export interface CustomClass {
  classId?: Id;
  className?: string;
  unitType?: string;
  unitName?: string;
}

export interface SizeLimit {
  customSizeTypeEnum?: string;
  customMinSize?: Amount;
  customMaxSize?: Amount;
}

/** What can be made of a class of products: its measures, and the materials and colours if not all are possible. */
export interface CustomType {
  customTypeId?: Id;
  customTypeName?: string;
  /** Such as LENGTH_WIDTH. */
  sizeType?: string;
  sizeCustomList?: SizeLimit[];
  materialCustomList?: { customMateriaId?: Id; customMateriaName?: string }[];
  colorCustomList?: { colorId?: Id; colorName?: string }[];
  materialFeatureDTOList?: MaterialFeature[];
}

export interface CustomClassQuery {
  productType?: 'TECHNOLOGY';
  condition?: string;
}

export interface CustomTypeQuery {
  productType?: 'TECHNOLOGY';
  typeCondition?: string;
  classId?: Id;
}

/** The one product of an order that is made for its customer. */
export interface CustomLine extends OrderLine, Sizes {
  className?: string;
  customTypeId?: Id;
  customTypeName?: string;
  sizeType?: string;
  customMateriaId?: Id;
  colorId?: Id;
  materialFeatureDTOList?: MaterialFeature[];
}

/** Where the products are installed, and the contact person there. */
export interface InstallAddress {
  customerName?: string;
  orderType?: 'Purchase';
  contactPerson?: string;
  contactPhone?: string;
  province?: string;
  provinceCode?: string;
  city?: string;
  cityCode?: string;
  area?: string;
  areaCode?: string;
  address?: string;
}

export interface CustomOrder extends SpecialOrder {
  orderMerchandiseDTO?: CustomLine[];
  customizeInstallAddressDTO?: InstallAddress;
}

/** An order for a custom-made product, as a seller enters or changes it. */
export interface CustomOrderEntry extends Partial<OrderIds>, Pick<CustomOrder, 'itemNumber' | 'customizeInstallAddressDTO'> {
  customerId?: Id;
  salePageId?: number;
  orderCategory: 'CUSTOM_SALE_MADE_ORDER';
  /** Only for new orders: the seller has entered the order. */
  customOrderType?: 'UnStoreCustomers';
  paymentTerms: PaymentTerms;
  earnestMoney: Typed;
  orderMerchandiseDTO: CustomLine[];
}

/** The data on which the output tax depends. */
export interface TaxQuery extends Sizes {
  classId?: Id;
  className?: string;
  stardName?: string;
  modelName?: string;
  colorName?: string;
  materialName?: string;
  relationId?: Id;
  unitPrice?: Amount;
  businessQuantity?: Amount;
}
