import { OrderEntryForm } from './OrderEntryForm';
import type { OrderSide } from './orderSide';
import { saleSide } from './saleSide';
import { withRel } from '@/components/page/permissions';

/** The seller enters the order of a customer. */
export class SaleOrderEntryForm extends OrderEntryForm {
  protected override get side(): OrderSide {
    return saleSide((params) => withRel(params, this.props.rel.perSearchRel));
  }
}
