import type { StockOutDocument, StockOutItem } from '@/api/records/issuing/stockOut';
import type { ProductLine } from '@/components/card/KtProductItem';
import { unit } from '@/core/unit';
import { type Amount, reckoned } from '@/core/unit/money';
import type { Fact, Kind } from '@/documents/kind';
import { counted } from '../../receiving/stockInTabs';
import { counts, swapped } from '../stockOutLines';
import { checkReturn, close, findAlternatives, issue, refuseDone, remove, takeBack } from '../stockOutOperations';
import { goodsSearch, plansOf, recordNumber, searchedRecords, stockOutTabs } from '../stockOutTabs';
import { shownQuantity } from '@/vocabulary/quantities';

const planType = 'USE';

/** The shift for which the goods are needed. */
function getWorkTime(doc: StockOutDocument): string {
  const { shiftTime, shiftTimeStartDate, shiftTimeStartTime, shiftTimeEndDate, shiftTimeEndTime } = doc;
  const isSet = [shiftTimeStartDate, shiftTimeStartTime, shiftTimeEndDate, shiftTimeEndTime].some(Boolean);
  return isSet && shiftTime ? `班次:${shiftTime}` : '';
}

const issued = (item: StockOutItem) => ({ label: '出库量', value: swapped(item.outPlanCount, item) ?? shownQuantity(item.outPlanCount) });

const openOf = (planned: Amount, returned: Amount, issuedSoFar: Amount): number =>
  unit.math.subtract(unit.math.add(planned, returned), issuedSoFar);

const remaining = ({ planCount, outPlanCount, untreadCount }: StockOutItem) => ({
  label: '剩余计划出库量',
  value: shownQuantity(reckoned(openOf, planCount, untreadCount, outPlanCount)),
});

const ofRequisition = ({ sourceFromNumber }: StockOutItem): ProductLine => ({ billNo: `领用单号：${sourceFromNumber ?? ''}` });

const requisitionNumber = ({ sourceFromNumber }: StockOutDocument): [string, string] => ['领用单号', sourceFromNumber ?? ''];
const source = {
  owner: ({ staffName, departmentName, createDate }: StockOutDocument) => ({
    person: { staffName, departmentName, date: unit.formatDate(createDate, 'YYYY-MM-DD HH:mm') },
  }),
  facts: (doc: StockOutDocument): Fact[] => (getWorkTime(doc) ? [['班次', doc.shiftTime]] : []),
  documentOf: requisitionNumber,
};

const records = searchedRecords(planType);

/** Goods that departments have asked for. */
export const use: Kind<StockOutDocument> = {
  title: '领用出库',
  tabs: stockOutTabs(source, [
    {
      ...plansOf(planType),
      ...goodsSearch(planType),
      total: counted('本日共有', '个领用单计划办理出库'),
      countsOf: [counts.issued, counts.returned, remaining],
      operations: [
        issue({
          planType,
          settings: {
            moduleEnum: 'USE_OUTBOUND',
            batchParams: { stockType: 'QUALIFIED', updateType: 'USABLE_STOCK' },
            stockOutType: 'USE_OUTBOUND',
          },
          check: (_doc, items) => refuseDone(items),
          prepare: findAlternatives(planType),
        }),
        close(planType),
      ],
    },
    {
      ...records('OUT_OF_STORAGE'),
      total: counted('本日共有', '个领用单已办理出库'),
      documentOf: recordNumber('出库单号'),
      lineOf: ofRequisition,
      countsOf: [counts.warehouse, issued, counts.batch],
      operations: [takeBack({ planType, check: checkReturn })],
    },
    {
      ...records('RETURNED'),
      total: counted('本日共有', '个领用单货品退回信息'),
      documentOf: recordNumber('入库单号'),
      quantityOf: ({ untreadCount }) => untreadCount,
      lineOf: (item) => {
        const quantity = swapped(item.untreadCount, item);
        return { ...ofRequisition(item), ...(quantity && { quantity }) };
      },
      countsOf: [counts.warehouse, counts.batch],
    },
    {
      ...records('CASE_CLOSED'),
      total: counted('本日共有', '个领用单已办理结案'),
      countsOf: [counts.issued, counts.returned, counts.batch],
    },
    { ...records('DEFUNCT'), total: counted('本日共有', '个领用单出库计划已失效'), countsOf: [counts.lapsed], operations: [remove] },
  ]),
};
