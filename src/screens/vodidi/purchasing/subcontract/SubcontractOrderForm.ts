import { withRel } from '@/components/page/permissions';
import type { PageIds } from '@/orders/entry/OrderEntryForm';
import type { OrderSide, Product } from '@/orders/entry/orderSide';
import { loadOffer, type ProductOffer } from '@/orders/entry/productOffer';
import { FiduciaryOrderForm } from '../../specialSales/fiduciary/FiduciaryOrderForm';
import { subcontractSide } from './subcontractSide';

/** The dialog in which work is given to a supplier, or such an order is changed. */
export class SubcontractOrderForm extends FiduciaryOrderForm {
  protected override get side(): OrderSide {
    return subcontractSide((params) => withRel(params, this.props.rel.perSearchRel));
  }

  /** No list of materials is needed: the supplier makes the product. */
  protected override loadOffer(product: Product): Promise<ProductOffer> {
    return loadOffer(this.draft, product);
  }

  /** The sales page by which the server knows these orders. */
  protected override getPageIds(): PageIds {
    return { ...super.getPageIds(), salePageId: 204 };
  }
}
