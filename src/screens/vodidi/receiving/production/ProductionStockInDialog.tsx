import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { Params } from '@/api/endpoint';
import type { FormField } from '@/components/form/formField';
import { color } from '@/components/theme';
import { unit } from '@/core/unit';
import type { PlacingSource } from '../placing/GoodsPlacing';
import type { PlacedGoods, TopWarehouse } from '../placing/placing';
import type { StockInItem } from '../stockInRecords';
import { ManufactureStockInDialog } from './ManufactureStockInDialog';
import { receivedQuantities } from './openQuantities';
import { loadMaterials, stockEntry } from './picking/automaticStock';
import type { Material } from './picking/materials';
import { MaterialsDialog } from './picking/MaterialsDialog';

/** A plan's line may stand among the goods several times: by grade, by quality, and by ranges of measures. */
const keyOf = ({ storageInputPlanItemId, gradeProductId, stockTypeMean, diameterRangeStr, lengthRangeStr }: StockInItem): string =>
  [storageInputPlanItemId, gradeProductId, stockTypeMean, diameterRangeStr, lengthRangeStr].join('&&');

/** "入库" of finished goods. What their production has used up leaves the automatic warehouses at the same time. */
export class ProductionStockInDialog extends ManufactureStockInDialog {
  private materialsDialog: MaterialsDialog | null = null;
  private offered: TopWarehouse[] = [];
  /** What each of the goods has used up. */
  private materials = new Map<string, Material[]>();
  /** The good that is being entered. */
  private opened = '';

  private get openMaterials(): Material[] {
    return this.materials.get(this.opened) ?? [];
  }

  private change = (materials: Material[]): void => {
    this.materials.set(this.opened, materials);
    this.forceUpdate();
  };

  private materialsField: FormField = {
    type: 'text',
    title: '自动领料仓库指定:',
    name: 'assignList',
    attr: {
      suffix: () => {
        const state = this.openMaterials.some(({ dataList }) => dataList.length) ? '去修改' : '去指定';
        return (
          <Text
            accessibilityRole="button"
            accessibilityLabel={`自动领料仓库指定 ${state}`}
            onPress={() => this.materialsDialog?.show()}
            style={styles.state}
          >
            {state}
          </Text>
        );
      },
    },
  };

  protected override createPlacing(): PlacingSource {
    const placing = super.createPlacing();
    return {
      ...placing,
      loadWarehouses: async (items, rel) => (this.offered = (await placing.loadWarehouses?.(items, rel)) ?? []),
      formOf: async (product, locations, plan, rel) => {
        const form = await placing.formOf(product, locations, plan, rel);
        const good = product as PlacedGoods<StockInItem>;
        this.opened = keyOf(good);
        // Goods that were placed keep what was said of their materials.
        if (!good.flag) this.change(await loadMaterials([good], rel).catch(this.noMaterials));
        return this.openMaterials.length ? { ...form, fields: [...form.fields, this.materialsField] } : form;
      },
    };
  }

  private noMaterials = (message: unknown): Material[] => {
    unit.Toast.show(message);
    return [];
  };

  protected override placedItems(): Params[] {
    const goods = (this.placed?.state.goods ?? []) as PlacedGoods<StockInItem>[];
    return goods.flatMap((good) => {
      const assignments = (this.materials.get(keyOf(good)) ?? []).flatMap(({ dataList }) => dataList);
      return good.dataList.map((line, index) => ({
        ...this.props.placing.toSent(line),
        ...receivedQuantities(good, line.inboundQuantity),
        // Once for all lines of a good.
        assignList: index ? [] : assignments.map((assignment) => stockEntry(assignment)),
      }));
    });
  }

  override render(): React.ReactNode {
    const { plan, items } = this.state;
    return (
      <>
        {super.render()}
        <MaterialsDialog
          ref={(dialog) => void (this.materialsDialog = dialog)}
          materials={this.openMaterials}
          rel={this.props.rel}
          warehouseTopId={plan.type === 'ON_SITE_INSTALLATION' ? items[0]?.['inputWarehouseId'] : undefined}
          offered={this.offered}
          chosen={this.placed?.state.warehouse.value}
          onChange={this.change}
        />
      </>
    );
  }
}

const styles = StyleSheet.create({ state: { paddingVertical: 8, paddingLeft: 16, fontSize: 15, color: color.main } });
