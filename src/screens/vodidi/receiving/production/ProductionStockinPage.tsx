import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { Params } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { ProductLine } from '@/components/card/KtProductItem';
import { withRel } from '@/components/page/permissions';
import { color } from '@/components/theme';
import type { Job } from '../dispatch/roles';
import type { StockInItem, StockInPlan } from '../stockInRecords';
import { ManufactureStockinPage } from './ManufactureStockinPage';
import { gradedItems, type PlanQuantities, toReceive } from './openQuantities';
import { productionPlacing } from './productionPlacing';
import { productionSource } from './productionSource';
import { ProductionStockInDialog } from './ProductionStockInDialog';

/** Finished goods, in the lists and on the details. */
export class ProductionStockinPage extends ManufactureStockinPage {
  override source = productionSource(this.getTabState());
  override placing = productionPlacing;
  protected override ReceivingDialog = ProductionStockInDialog;

  /** Goods come in by grades, where an inspector has sorted them. */
  protected override async toReceive(plan: StockInPlan, items: StockInItem[], open: PlanQuantities): Promise<StockInItem[]> {
    const query = withRel({ longIdList: items.map(({ storageInputPlanItemId }) => storageInputPlanItemId) }, this.perSearchRel);
    const grades = (await vodidiStorage.getInputItemGradeInfoList(query)) as Record<string, object[]> | undefined;
    return gradedItems(items, grades).map((item) => toReceive(item, open, Boolean(plan.storageInspectionId)));
  }

  protected override toJob({ dispatchType, staffName, staffId }: Job): Params {
    return { dispatchId: '', dispatchType, staffName, staffId };
  }

  /** Some goods are counted in a second unit, too. */
  override renderItemRight = ({ quantity, convertQuantity }: ProductLine & { convertQuantity?: string }): React.ReactNode =>
    convertQuantity && (
      <>
        <Text style={styles.quantity}>x{quantity}</Text>
        <Text style={[styles.quantity, styles.converted]}>x{convertQuantity}</Text>
      </>
    );
}

const styles = StyleSheet.create({
  quantity: { fontSize: 12, lineHeight: 18, color: color.gray2 },
  converted: { color: color.main },
});
