import type { StockOutDocument, StockOutPlanType } from '@/api/records/issuing/stockOut';
import type { Kind, Tab } from '@/documents/kind';
import { counted } from '../../receiving/stockInTabs';
import { checkReturn } from '../commodity/commodityChecks';
import { counts } from '../stockOutLines';
import { close, issue, openItems, remove, takeBack } from '../stockOutOperations';
import { customer, goodsSearch, plansOf, recordNumber, searchedRecords, stockOutTabs, withCompanies } from '../stockOutTabs';

interface Source {
  planType: StockOutPlanType;
  /** What the document behind a plan is called. */
  name: string;
  /** Whether good or defective stock leaves. */
  stockType: 'QUALIFIED' | 'DEFECTIVE';
}

/** The tabs of goods that leave to be repaired or taken apart. No vehicle has to come for them. */
function tabsOf({ planType, name, stockType }: Source): Tab<StockOutDocument>[] {
  const shared = {
    owner: customer,
    complete: withCompanies,
    documentOf: ({ sourceFromNumber }: StockOutDocument): [string, string] => [`${name}号`, sourceFromNumber ?? ''],
  };
  const records = searchedRecords(planType);
  const batchParams = { stockType, updateType: 'USABLE_STOCK' };
  return stockOutTabs(shared, [
    {
      ...plansOf(planType),
      ...goodsSearch(planType),
      total: counted('本日共有', `个${name}计划办理出库`),
      countsOf: [counts.issued, counts.returned],
      operations: [
        issue({
          planType,
          settings: { showBatch: stockType === 'QUALIFIED', batchParams },
          prepare: async (items) => openItems(items),
          isGreyWhenDone: true,
        }),
        close(planType),
      ],
    },
    {
      ...records('OUT_OF_STORAGE'),
      total: counted('本日共有', `个${name}已办理出库`),
      documentOf: recordNumber('出库单号'),
      quantityOf: ({ outPlanCount }) => outPlanCount,
      countsOf: [counts.cameBack, counts.warehouse, counts.batch],
      operations: [takeBack({ planType, check: checkReturn })],
    },
    {
      ...records('RETURNED'),
      total: counted('本日共有', `个${name}货品退回信息`),
      documentOf: recordNumber('入库单号'),
      countsOf: [counts.warehouse, counts.batch],
    },
    { ...records('CASE_CLOSED'), total: counted('本日共有', `个${name}已办理结案`), countsOf: [counts.issued, counts.returned] },
    { ...records('DEFUNCT'), total: counted('本日共有', `个${name}出库计划已失效`), countsOf: [counts.lapsed], operations: [remove] },
  ]);
}

/** Defective goods that are sent to be repaired. */
export const defective: Kind<StockOutDocument> = {
  title: '次品出库',
  tabs: tabsOf({ planType: 'DEFECTIVE_REWORK', name: '返修单', stockType: 'DEFECTIVE' }),
};

/** Goods that are taken apart. */
export const dismantling: Kind<StockOutDocument> = {
  title: '拆解出库',
  tabs: tabsOf({ planType: 'DISMANTLING', name: '拆解单', stockType: 'QUALIFIED' }),
};
