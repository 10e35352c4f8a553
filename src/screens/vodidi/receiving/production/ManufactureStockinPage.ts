import { vodidiStorage } from '@/api/vodidiStorage';
import { waitFor } from '@/components/overlay/waitFor';
import { withRel } from '@/components/page/permissions';
import { StockInPage } from '../StockInPage';
import type { StockInItem, StockInPlan } from '../stockInRecords';
import { ManufactureStockInDialog } from './ManufactureStockInDialog';
import type { PlanQuantities } from './openQuantities';

/** What is done with the goods of manufacture orders. Before they are received it is asked how much is still to come. */
export abstract class ManufactureStockinPage extends StockInPage {
  protected override ReceivingDialog = ManufactureStockInDialog;

  /** The lines with how much may be received of them. */
  protected abstract toReceive(plan: StockInPlan, items: StockInItem[], open: PlanQuantities): StockInItem[] | Promise<StockInItem[]>;

  protected override async openStockIn(plan: StockInPlan, items: StockInItem[]): Promise<void> {
    let open: StockInItem[] = [];
    const isKnown = await waitFor('正在加载中...', async () => {
      const query = withRel({ storageInputPlanId: plan['id'] }, this.perSearchRel);
      const planned = (await vodidiStorage.getPlanQuantityOverLoad(query)) as PlanQuantities | undefined;
      open = await this.toReceive(plan, items, planned ?? {});
    });
    if (isKnown) await super.openStockIn(plan, open);
  }
}
