import type { Params } from '@/api/endpoint';
import type { RouteParams } from '@/components/page/pageProps';
import { ManufactureStockinPage } from '../production/ManufactureStockinPage';
import { openOf, type PlanQuantities, planOf } from '../production/openQuantities';
import type { StockInItem, StockInPlan } from '../stockInRecords';
import { byProductPlacing } from './byProductPlacing';
import { byProductSource } from './byProductSource';
import { byProductQuery } from './byProductQuery';

/** By-products, in the lists and on the details. */
export class ByproductStockinPage extends ManufactureStockinPage {
  override source = byProductSource;
  override placing = byProductPlacing;

  protected override queryOf(route: RouteParams): Params {
    return byProductQuery(this.tab, route);
  }

  protected override toReceive(_plan: StockInPlan, items: StockInItem[], open: PlanQuantities): StockInItem[] {
    return items.map((item) => {
      const plan = planOf(item, open);
      return plan ? { ...item, planNumber: openOf(plan).planNumber } : item;
    });
  }
}
