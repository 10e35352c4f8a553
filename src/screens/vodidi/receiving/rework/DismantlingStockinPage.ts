import { StockInPage } from '../StockInPage';
import type { StockInPlan } from '../stockInRecords';
import { DismantlingDialog } from './DismantlingDialog';
import { dismantlingPlacing } from './reworkPlacing';
import { dismantlingSource } from './reworkSources';

/** Goods that were taken apart, in the lists and on the details. */
export class DismantlingStockinPage extends StockInPage {
  override source = dismantlingSource;
  override placing = dismantlingPlacing;
  protected override ReceivingDialog = DismantlingDialog;

  protected override operations() {
    return { '入库/退回': (plan: StockInPlan) => this.showStockIn(plan) };
  }

  protected override allows(_title: string, { type = '' }: StockInPlan): boolean {
    return ['IN_PRODUCTION_DISMANTLING', 'DISMANTLING'].includes(type);
  }
}
