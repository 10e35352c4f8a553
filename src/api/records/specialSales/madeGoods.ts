import type { Id } from '../../endpoint';
import type { OrderIds, OrderLine } from '../ordering/orders';

/** The company's own name for an attribute of its products. */
export interface AttributeTitle {
  /** The usual name: "品牌", "规格". */
  name?: string;
  replaceName?: string;
  /** The id of the attribute. */
  value?: Id;
}

/** The possible values of an attribute in a class of products. Attributes of a single class have a name, and are described in words. */
export interface ClassAttributeValues {
  attrId?: Id;
  attrs?: { attrValueId?: Id; attrName?: string }[];
  featureName?: string;
}

/** Goods that are made as a customer describes them. */
export interface MadeLine extends OrderLine {
  sizeId?: Id;
  sizeType?: string;
  /** The size in which the product is made. */
  customDriftSizeTwo?: string;
  customFeatureList?: { featureName?: string; attrValueName?: string }[];
}

/** An order for goods that are made as a customer describes them. */
export interface MadeOrderEntry extends OrderIds {
  customerId?: Id;
  customerName?: string;
  orderMerchandiseDTO: MadeLine[];
}
