import React from 'react';
import type { Params } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { choices, select } from '@/components/form/lookup';
import { withRel } from '@/components/page/permissions';
import { GoodsPlacing, type PlacingSource } from '../placing/GoodsPlacing';
import { StockInDialog } from '../StockInDialog';

/** "入库" of what a manufacture order makes. The clerk who takes it over can be named. */
export class ManufactureStockInDialog extends StockInDialog {
  protected placed: GoodsPlacing | null = null;
  private clerkForm: KtDialogPageList | null = null;
  /** The warehouse whose clerks were offered last. */
  private clerksOf: unknown;

  protected override goods = {
    getItems: (): Params[] => {
      const { clerk } = this.clerkForm?.getValues() ?? {};
      const named = clerk?.value && { clerkId: clerk.value, clerkName: clerk.staffName };
      return this.placedItems().map((item) => ({ ...item, ...named }));
    },
  };

  protected placedItems(): Params[] {
    return this.placed?.getItems() ?? [];
  }

  private clerkQuery = (): Params => {
    const { plan, items } = this.state;
    // Until a warehouse is chosen it is the one that the plan names.
    this.clerksOf = this.placed?.state.warehouse.value ?? items[0]?.['inputWarehouseId'];
    if (!this.clerksOf) throw '请先选择仓库名称';
    return withRel({ departmentId: plan['productionTeamId'], warehouseId: this.clerksOf }, this.props.rel);
  };

  private clerkField = select(
    '仓管员',
    'clerk',
    'staffName',
    choices(
      vodidiStorage.getClerkAssociatedByWarehouseId,
      ({ staffName = '', staffNo = '' }) => `${staffName} ${staffNo}`,
      'staffId',
      this.clerkQuery,
    ),
  );

  protected createPlacing(): PlacingSource {
    const { placing } = this.props;
    return {
      ...placing,
      loadLocations: (warehouse, items, rel) => {
        // The clerks of another warehouse are others.
        if (this.clerksOf !== warehouse.value) this.clerkForm?.setValues();
        return placing.loadLocations(warehouse, items, rel);
      },
    };
  }
  private placing = this.createPlacing();

  protected override renderRows(): React.ReactNode {
    return (
      <>
        <KtDialogPageList ref={(form) => void (this.clerkForm = form)} list={[this.clerkField]} />
        {super.renderRows()}
      </>
    );
  }

  protected override renderGoods(): React.ReactNode {
    const { plan, items } = this.state;
    return (
      <GoodsPlacing
        ref={(placed) => void (this.placed = placed)}
        source={this.placing}
        plan={plan}
        items={items}
        rel={this.props.rel}
        title="货品信息"
      >
        {this.renderRows()}
      </GoodsPlacing>
    );
  }
}
