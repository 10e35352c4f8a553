import type { Id } from '../../endpoint';
import type { OrderIds, OrderLine } from '../ordering/orders';

/** What the company calls an attribute of its products. */
export interface AttributeTitle {
  /** The usual name: "品牌", "规格". */
  name?: string;
  replaceName?: string;
  /** Its id. */
  value?: Id;
}

/** What an attribute can be in a class of products. Those of a class alone have a name, and are described in words. */
export interface ClassAttributeValues {
  attrId?: Id;
  attrs?: { attrValueId?: Id; attrName?: string }[];
  featureName?: string;
}

/** Goods that are made as a customer describes them. */
export interface MadeLine extends OrderLine {
  sizeId?: Id;
  sizeType?: string;
  /** The size as it is made. */
  customDriftSizeTwo?: string;
  customFeatureList?: { featureName?: string; attrValueName?: string }[];
}

/** An order for them, as it is entered or changed. */
export interface MadeOrderEntry extends OrderIds {
  customerId?: Id;
  customerName?: string;
  orderMerchandiseDTO: MadeLine[];
}
