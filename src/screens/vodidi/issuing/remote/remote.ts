import type { StockOutDocument, StockOutItem } from '@/api/records/issuing/stockOut';
import type { Kind } from '@/documents/kind';
import { counted } from '../../receiving/stockInTabs';
import { counts } from '../stockOutLines';
import { checkReturn, close, dispatch, findAlternatives, issue, refuseDone, remove, takeBack } from '../stockOutOperations';
import { customer, goodsSearch, plansOf, recordNumber, searchedRecords, stockOutTabs } from '../stockOutTabs';

const planType = 'MOVE_STOCK';

const transferNumber = ({ moveBillNo }: StockOutDocument): [string, string] => ['移库单号', moveBillNo ?? ''];
const source = {
  // The goods stay with the company, so the warehouse that they leave is shown in place of a customer.
  owner: (doc: StockOutDocument) => customer({ ...doc, customerName: doc.outStockName }),
  documentOf: transferNumber,
};

const records = searchedRecords(planType);

/** Throws why a transfer cannot leave now. */
export function checkTransfer({ logisticsCompanyType, plateStatus }: StockOutDocument, items: StockOutItem[]): void {
  refuseDone(items);
  if (logisticsCompanyType !== 'NO_VEHICLE' && plateStatus === 'CAR_NOT_ARRIVED') throw '车未到,不能出库';
}

/** Goods that move to a warehouse elsewhere. */
export const remote: Kind<StockOutDocument> = {
  title: '移库出库',
  tabs: stockOutTabs(source, [
    {
      ...plansOf(planType),
      ...goodsSearch(planType),
      total: counted('本日共有', '个移库单计划办理出库'),
      countsOf: [counts.issued, counts.returned],
      operations: [
        dispatch,
        issue({
          planType,
          settings: { moduleEnum: 'TRANSFER_MOVE', batchParams: { stockType: 'QUALIFIED', updateType: 'USABLE_STOCK' } },
          check: checkTransfer,
          prepare: findAlternatives(planType),
          warehouseOf: ({ outStockId, outStockName }) => ({ value: outStockId, label: outStockName ?? '' }),
        }),
        close(planType),
      ],
    },
    {
      ...records('OUT_OF_STORAGE'),
      total: counted('本日共有', '个移库单已办理出库'),
      documentOf: recordNumber('出库单号'),
      quantityOf: ({ outPlanCount }) => outPlanCount,
      countsOf: [counts.warehouse, counts.batch],
      operations: [takeBack({ planType, check: checkReturn })],
    },
    {
      ...records('RETURNED'),
      total: counted('本日共有', '个移库单货品退回信息'),
      documentOf: recordNumber('入库单号'),
      countsOf: [counts.warehouse, counts.batch],
    },
    {
      ...records('CASE_CLOSED'),
      total: counted('本日共有', '个移库单已办理结案'),
      countsOf: [counts.issued, counts.returned, counts.batch],
    },
    { ...records('DEFUNCT'), total: counted('本日共有', '个移库单出库计划已失效'), countsOf: [counts.lapsed], operations: [remove] },
  ]),
};
