import { call } from '@/api/endpoint';
import type { Order } from '@/api/records/ordering/orders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { offeredFirst } from '@/components/form/lookup';
import { ungranted, withRel } from '@/components/page/permissions';
import { getBaseUnitName } from '@/core/productTexts';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { OrderEntryForm } from '@/orders/entry/OrderEntryForm';
import type { OrderSide } from '@/orders/entry/orderSide';
import { partnerOfOrder } from '@/orders/entry/partnerOfOrder';
import { purchaseSide } from '@/orders/entry/purchaseSide';
import type { OrderRow } from '@/orders/goods/orderLines';
import type { Partner } from '@/orders/goods/orderRecords';

const orderType = 'Purchase';

/** The dialog in which an order is put into the cart, or one that waits there is changed. */
export class CartOrderForm extends OrderEntryForm {
  protected override titles = { add: '添加商品', edit: '购物车' };

  protected override get side(): OrderSide {
    const rel = <Body extends object>(body: Body): Body => withRel(body, this.props.rel.perSearchRel);
    return {
      ...purchaseSide(rel),
      load: async ({ orderNo: businessNo }) => (await vodidiOrder.pusrchaseUpdateSearch(rel({ businessNo, orderType }))) ?? {},
      submit: ({ orderNo: businessNo, orderId: _id, ...body }, isChange) =>
        isChange ? call(vodidiOrder.updatePurchasePreOrder, { ...body, businessNo }) : call(vodidiOrder.addPurchasePreOrder, body),
    };
  }

  /** The supplier with all fields of the look-up. An entry has fewer: an agent's policies would not apply, and its gifts would be lost. */
  protected override async partnerOf(order: Order): Promise<Partner> {
    const found: Partner[] = await offeredFirst(this.draft.side.partners, ungranted, { shortname: order.supplierName });
    return { ...partnerOfOrder(order, orderType), ...found.find(({ companyId }) => isSame(companyId, order.supplierEnterpriseId)) };
  }

  protected override expandLine({ warehouseName }: OrderRow) {
    return [{ label: '仓库', value: warehouseName || '本地仓' }];
  }

  /** It is shown here even if it is 0. */
  protected override surcharge(row: OrderRow) {
    const { warehouseType, makeUpPrice } = row;
    const value = `${unit.currency(makeUpPrice ?? 0, { prefix: '' })}元/${getBaseUnitName(row)}`;
    return warehouseType && warehouseType !== 'LOCAL_WAREHOUSE' ? [{ label: '异地仓加价', value }] : [];
  }
}
