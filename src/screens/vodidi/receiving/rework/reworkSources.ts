import { vodidiStorage } from '@/api/vodidiStorage';
import type { FormField } from '@/components/form/formField';
import { choices, select } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { madeAt } from '../stockInLines';
import { goodsSearch, periodField, productField } from '../stockInSearch';
import type { StockInSource, StockInTab } from '../stockInTabs';
import { defectiveTabs, dismantlingTabs } from './reworkTabs';

/** Customers whose goods wait, or were received. */
function customerField({ tabType }: StockInTab, rel: PermissionRecord): FormField {
  const [load, state] =
    tabType === 'ARRIVED'
      ? [vodidiStorage.stayInferiorQualityByCustomerName, { status: 'ARRIVED' }]
      : [vodidiStorage.yetInferiorQualityByCustomerName, { inboundOrderType: 'NORMAL' }];
  const list = choices(load, 'customerName', 'customerId', () => withRel(state, rel));
  return select('客户名称', 'customerName', 'customerName', list);
}

/** Defective goods that customers send in for repair. */
export const defectiveSource: StockInSource = {
  inboundCategory: 'DEFECTIVE_REWORK',
  tabs: defectiveTabs,
  showsEntrance: true,
  personOf: (plan) => ({ staffName: plan.customerName, date: madeAt(plan) }),
  search: (tab, rel) => [periodField, customerField(tab, rel), productField(tab, rel)],
  searchNames: { customerName: 'customerId', productName: 'productId' },
};

/** What is left of goods that were taken apart. */
export const dismantlingSource: StockInSource = {
  inboundCategory: 'DISMANTLING',
  tabs: dismantlingTabs,
  personOf: (plan) => ({ ...plan.staff, date: madeAt(plan) }),
  // A stock-in order has a number of its own, so its lines name their plan.
  lineOf: (_item, { inboundOrderSn, warehousingPlanSnHead, warehousingPlanSn }) =>
    inboundOrderSn ? { billNo: `${warehousingPlanSnHead ?? ''}: ${warehousingPlanSn ?? ''}` } : {},
  ...goodsSearch,
};
