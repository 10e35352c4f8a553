import type { ReturnWarehouseQuery } from '@/api/records/receiving/stock';
import type { MovedLine } from '@/api/records/issuing/stockOut';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { FormField } from '@/components/form/formField';
import { choices, select } from '@/components/form/lookup';
import { withRel } from '@/components/page/permissions';
import { OutboundModal } from './OutboundModal';
import { ReturnProductModal } from './ReturnProductModal';
import type { OutItem, OutPlan, StockLine } from './stockOut';

/** "退回": takes issued goods back into the warehouses. */
export class ReturnModal extends OutboundModal {
  protected override emptyMessage = '请先添加要退回的商品信息';
  protected override ProductModal = ReturnProductModal;

  protected override goodsOf({ storageOutItemList }: OutPlan): OutItem[] {
    return storageOutItemList ?? [];
  }

  /** Goods come back to warehouses that have none of them left, too. */
  protected override goodsIn(): OutItem[] {
    return this.state.goods;
  }

  /** All goods come back to one warehouse. */
  protected override get forget(): (() => void) | undefined {
    return this.state.goods.some(({ selected }) => selected?.length) ? () => this.forgetLines() : undefined;
  }

  /** Asks for the warehouses that take these goods. */
  private returnQuery = (): ReturnWarehouseQuery => {
    const { rel, planType, plan } = this.props;
    const query = { hasChildren: false, status: 'ENABLE', useNoneProduct: true, planType, initialize: true, useNone: 1 };
    const wareHouseGoodsIdBoLsit = this.state.goods.map(
      ({ goodsId, sourceProductId, productSourceType: productTypeStr = '', warehouseId }) => ({
        goodsId,
        sourceProductId,
        productTypeStr,
        warehouseId,
      }),
    );
    return withRel({ ...query, wareHouseGoodsIdBoLsit, storageOutPlanId: plan.storageOutPlanId }, rel);
  };

  protected override loadWarehouses = choices(vodidiStorage.getWarehoseAllReturn, 'warehouseName', 'warehouseId', this.returnQuery);

  protected override editListOne: FormField[] = [
    { ...select('仓库名称', 'warehouse', 'houseName', (params) => this.loadWarehouses(params)), required: true },
  ];

  protected override toSent({ stockId, placeId, warehouseName, batchNo, quantity, storageOutItemId }: StockLine): MovedLine {
    const place = { warehouseId: stockId, placeId, warehouseName, batchNo };
    return { ...place, storageOutItemId, stockOutProductDetailId: storageOutItemId, outQuantity: quantity };
  }
}
