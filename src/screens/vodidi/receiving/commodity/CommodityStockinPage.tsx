import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Params } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import { Button } from '@/components/base/Button';
import type { ProductLine } from '@/components/card/KtProductItem';
import { color } from '@/components/theme';
import { unit } from '@/core/unit';
import { StockInPage } from '../StockInPage';
import { itemsOf, type StockInPlan } from '../stockInRecords';
import type { StockInSource } from '../stockInTabs';
import { backStockBody, backStockRefusal, type BackStockRow } from './backStock';
import { BackStockDialog } from './BackStockDialog';
import { CodingDialog } from './CodingDialog';
import { commodityPlacing } from './commodityPlacing';
import { commoditySource, sourceOrderText } from './commoditySource';
import { isConsignment, travelsWithoutVehicle } from './commodityTabs';
import { showPlanClose } from './PlanCloseDialog';
import { ReturnLogisticsDialog } from './ReturnLogisticsDialog';

/** What is done with goods that customers and suppliers send in, in the lists and on the details. */
export class CommodityStockinPage extends StockInPage {
  override source = this.type === 'list' ? commoditySource : this.detailSource();
  override placing = commodityPlacing;
  backStockRef: BackStockDialog | null = null;
  returnRef: ReturnLogisticsDialog | null = null;
  codingRef: CodingDialog | null = null;
  /** The order that goods leave again. */
  private rowItem: StockInPlan = {};

  /** Lines of a detail name their order by what the detail was opened with, too. */
  private detailSource(): StockInSource {
    const { lineOf } = commoditySource;
    return {
      ...commoditySource,
      lineOf: (item, plan, tab) => ({ ...lineOf?.(item, plan, tab), billNo: sourceOrderText(item, this.routeParams) }),
    };
  }

  protected override operations() {
    return { ...super.operations(), 退库: this.showBackStock, 退回: this.showReturn };
  }

  /** Before its vehicle has come, only a plan that needs none can be closed. */
  protected override allows(title: string, plan: StockInPlan): boolean {
    return title !== '结案' || this.tab.value !== 'INTEND' || (plan.status === 'INTEND' && travelsWithoutVehicle(plan));
  }

  /** What was not received has to be accounted for. */
  protected override confirmClosing(plan: StockInPlan): void {
    const open = unit.math.add(...itemsOf(plan).map(({ noInboundQuantity }) => noInboundQuantity));
    if (open > 0) {
      const { storageInputPlanId: id } = plan;
      showPlanClose({ id, switchRel: this.perSwitchRel, disabled: !isConsignment(plan), onSubmit: this.getListFun });
    } else super.confirmClosing(plan);
  }

  private showBackStock = (order: StockInPlan): void => {
    const chosen = this.chosenItems(order);
    const refusal = backStockRefusal(order, chosen);
    this.rowItem = order;
    if (refusal) unit.Toast.show(refusal);
    else this.backStockRef?.show(chosen);
  };

  private returnToStock = async (rows: BackStockRow[]): Promise<void> => {
    if (await this.operate(vodidiStorage.returnLibrary, backStockBody(this.rowItem, rows), this.perAddRel)) this.backStockRef?.close();
  };

  private showReturn = (order: StockInPlan): void => {
    if (!this.chosenItems(order).length) {
      unit.Toast.show('请选择');
      return;
    }
    this.gestureEnabled(false);
    this.returnRef?.show({}, order);
  };

  private sendBack = async (body: Params): Promise<void> => {
    if (await this.operate(vodidiStorage.returnOrderAddLogistics, body, this.perEditRel)) this.returnRef?.close();
  };

  /** The labels of received products can be printed from the detail. */
  override renderItemRight = (line: ProductLine, index: number): React.ReactNode => {
    const item = itemsOf(this.state.item ?? {})[index];
    if (this.type === 'list' || this.tab.value !== '已入库' || !item?.canCoding) return undefined;
    return (
      <View style={styles.right}>
        <Text style={styles.quantity}>x{line.quantity}</Text>
        <Button title="打码" font={12} onPress={() => void this.codingRef?.show(item)} style={styles.coding} />
      </View>
    );
  };

  override renderDialogs(): React.ReactNode {
    return (
      <>
        {super.renderDialogs()}
        <BackStockDialog ref={(dialog) => void (this.backStockRef = dialog)} onSubmit={(rows) => void this.returnToStock(rows)} />
        <ReturnLogisticsDialog
          ref={(dialog) => void (this.returnRef = dialog)}
          title="退回-添加物流信息"
          rel={this.permissions}
          close={() => this.gestureEnabled(true)}
          onSubmit={(body) => void this.sendBack(body)}
        />
        <CodingDialog ref={(dialog) => void (this.codingRef = dialog)} rel={this.perSearchRel} onDone={() => void this.getData()} />
      </>
    );
  }
}

const styles = StyleSheet.create({
  right: { alignItems: 'flex-end', gap: 8 },
  quantity: { fontSize: 12, lineHeight: 18, color: color.gray2 },
  coding: { minHeight: 28, paddingHorizontal: 12, borderRadius: 14 },
});
