import React from 'react';
import type { Params } from '@/api/endpoint';
import type { Worker } from '../stockInCalls';
import { StockInDialog } from '../StockInDialog';
import { GoodsReturn } from './GoodsReturn';

/** "入库" of what is left of dismantled goods, or "退回" without a warehouse: the type of the plan says which. */
export class DismantlingDialog extends StockInDialog {
  private get isReturn(): boolean {
    return this.state.plan.type === 'DISMANTLING';
  }

  protected override bodyOf(sendWorkers: Worker[], items: Params[]): Params {
    // Of a return the server finds the plan by its lines.
    if (this.isReturn) return { inboundCategory: this.props.inboundCategory, type: 'DISMANTLING', sendWorkers, items };
    const inspections = new Map(this.state.items.map((item) => [item.storageInputPlanItemId, item['productInspectionItemId']]));
    const inspected = items.map((item) => ({
      productInspectionItemId: inspections.get(item['storageInputPlanItemId'] as string),
      ...item,
    }));
    return { ...super.bodyOf(sendWorkers, inspected), type: 'IN_PRODUCTION_DISMANTLING' };
  }

  protected override renderGoods(): React.ReactNode {
    if (!this.isReturn) return super.renderGoods();
    return (
      <GoodsReturn ref={(goods) => void (this.goods = goods)} items={this.state.items} title="货品信息">
        {this.renderRows()}
      </GoodsReturn>
    );
  }

  override render(): React.ReactNode {
    this.title = this.isReturn ? '退回' : '入库';
    return super.render();
  }
}
