import { unit } from '@/core/unit';
import { yuan } from '@/core/unit/money';
import { product as productApi } from '@/api/product';
import type { Order } from '@/api/records/ordering/orders';
import type { TextRow } from '@/components/card/KtTextItem';
import type { FormField } from '@/components/form/formField';
import { offeredFirst } from '@/components/form/lookup';
import { ungranted, withRel } from '@/components/page/permissions';
import { isSame } from '@/core/trees';
import type { LineValues } from '@/orders/entry/draftRecords';
import { numberField, packingField, partnerFields, priceField, productField, type StartValues } from '@/orders/entry/entryFields';
import { OrderEntryForm } from '@/orders/entry/OrderEntryForm';
import { balanceRows, depositRow, type InfoActions, paymentRow } from '@/orders/entry/OrderInfo';
import type { OrderSide, Product } from '@/orders/entry/orderSide';
import { partnerOfOrder } from '@/orders/entry/partnerOfOrder';
import { policyText } from '@/orders/entry/policyOptions';
import { type ProductOffer, unitOfOffer } from '@/orders/entry/productOffer';
import type { Partner } from '@/orders/goods/orderRecords';
import { FiduciaryDraft } from './FiduciaryDraft';
import { fiduciarySide } from './fiduciarySide';

/** The dialog in which work on a customer's goods is ordered, or such an order is changed. */
export class FiduciaryOrderForm extends OrderEntryForm {
  protected override get side(): OrderSide {
    return fiduciarySide((params) => withRel(params, this.props.rel.perSearchRel));
  }

  protected override createDraft(): FiduciaryDraft {
    return new FiduciaryDraft(this.side);
  }

  protected override editListOne(): FormField<StartValues>[] {
    return partnerFields(this.draft, '仓库选择');
  }

  /** Looks up the customer of an order. The order may not say how the company is connected, which decides on packings and balance. */
  protected override async partnerOf(order: Order): Promise<Partner> {
    const { side } = this.draft;
    const partner = partnerOfOrder(order, side.orderType);
    const found: Partner[] = await offeredFirst(side.partners, ungranted, { shortname: partner.label });
    const company = found.find(({ companyId }) => isSame(companyId, partner.companyId));
    return { ...partner, zezevaFlag: company?.zezevaFlag ?? partner.zezevaFlag };
  }

  /** A product without a list of materials can be ordered, but the user is told. */
  protected override loadOffer(product: Product): Promise<ProductOffer> {
    const { classId, productId } = product;
    void productApi.checkProductBom(withRel({ classId, productId }, this.props.rel.perSearchRel)).catch(unit.Toast.show);
    return super.loadOffer(product);
  }

  protected override editListTwo(offer: ProductOffer): FormField<LineValues>[] {
    const fee = priceField(offer, '单位加工费');
    return [
      productField(this.draft),
      packingField(offer),
      // Policies apply automatically. The row only shows them.
      { type: 'select', title: '可选政策', name: 'policy', disabled: true, attr: { placeholder: policyText(offer.policies) || '无' } },
      { ...fee, attr: { ...fee.attr, placeholder: '请填写单价' } },
      numberField('业务量', 'orderNum', unitOfOffer(offer)),
    ];
  }

  /** Shows no stock: the goods belong to the customer. */
  protected override expandLine(): { label: string; value: string }[] {
    return [];
  }

  protected override getOrderInfoList(actions: InfoActions): TextRow[] {
    const { draft } = this;
    return [
      paymentRow(draft, actions.onInstalments),
      { label: '支付状态', value: '未付款' },
      { label: '返利', value: yuan(draft.cashBackSum) },
      { label: '积分', value: String(draft.totalPoint) },
      depositRow(draft, actions.onDeposit),
      ...balanceRows(draft, actions.onCutBill),
    ];
  }
}
