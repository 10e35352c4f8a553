import React from 'react';
import { call } from '@/api/endpoint';
import type { StockTest, StockTestItem, StockTestState, StockToTest, TestedStore } from '@/api/records/quality/stockTests';
import { vodidiInspection } from '@/api/vodidiInspection';
import { labelOf } from '@/components/form/entries';
import type { Chosen, FormField, FormValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { getUnitName } from '@/core/productTexts';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { dialog, form } from '@/documents/ask';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { operation, type Page } from '@/documents/operation';
import { adding } from '@/documents/usual';
import { Findings } from '../entry/Findings';
import { searchRows } from '../entry/searchRows';
import { findItems } from '../entry/standardItems';
import { InspectionDialog, type ToInspect } from '../entry/InspectionDialog';
import { inspectionRules } from '../entry/InspectionDraft';
import { withUnit } from '../entry/withUnit';

const { judgments } = inspectionRules.sample;

// Inspecting

interface StockForm extends FormValues {
  store?: Chosen<TestedStore>;
  goods?: Chosen<StockToTest>;
}

/** The rows to choose goods in stock. Each batch is inspected separately. */
function stockRows(): FormField[] {
  const nameOf = ({ productName, batchNo }: StockToTest): string => unit.getFormatShowName([productName, batchNo]);
  const { getStoreNameAdd, getTestStockGoods } = vodidiInspection;
  return [
    { ...choiceField('仓库', 'store', 'warehouseName', choices(getStoreNameAdd, 'warehouseName', 'warehouseId')), required: true },
    {
      ...choiceField('商品', 'goods', 'productName', choices(getTestStockGoods, nameOf, 'stockId')),
      required: true,
      within: { row: 'store', as: 'warehouseId', isNeeded: true },
    },
  ];
}

async function standardOf(page: Page, { store, goods }: StockForm & { goods: Chosen<StockToTest> }): Promise<ToInspect> {
  const { sourceProductId, productName, stock, unitType, batchNo } = goods;
  const items = await findItems(page, call(vodidiInspection.inspectionItemSearch, { goodsId: sourceProductId, property: 'RESERVE' }));
  const readWaiting = async (): Promise<Amount> => {
    const held = await page.read(
      call(vodidiInspection.getTestStockGoods, { warehouseId: store?.value, productName, currentPage: 1, pageSize: 20 }),
    );
    return readPage<StockToTest>(held).rows.find(({ stockId }) => isSame(stockId, goods.value))?.stock;
  };
  return { items, goods: { waiting: stock, readWaiting, unitType, unitName: getUnitName(goods), batchNo } };
}

const add = adding({
  needed: 'never',
  ask: (page) =>
    dialog(InspectionDialog, {
      title: '新增',
      rules: inspectionRules.sample,
      choice: { rows: stockRows(), find: ({ store, goods }: StockForm) => (goods ? standardOf(page, { store, goods }) : undefined) },
    }),
  send: ({ judgment, readings, quantity, batchNo, chosen }) => {
    const { store, goods }: StockForm = chosen;
    return call(vodidiInspection.addTestStock, {
      warehouseId: store?.value,
      stockId: goods?.value,
      sourceProductId: goods?.sourceProductId,
      testQuantity: quantity,
      batchNo,
      judgment,
      itemList: readings,
    });
  },
});

/** Judges the goods by their results. The permission to search is enough for this. */
const judge = operation({
  point: '查询',
  title: '判定',
  ask: () =>
    form<{ judgment: Choice }>('判定', [
      { type: 'picker', title: '库存判定', name: 'judgment', required: true, attr: { items: judgments } },
    ]),
  send: ({ inventoryTestId }: StockTest, { judgment }) =>
    call(vodidiInspection.getTestStockJudge, { inventoryTestIds: [inventoryTestId], testedjudgmentenum: judgment.value }),
});

// What is shown

function facts(test: StockTest): Fact[] {
  const { status, testNo, productName, warehouseName, batchNo, testQuantity } = test;
  return [
    ['检验单号', testNo],
    ['商品', productName],
    ['仓库', warehouseName],
    ['批次号', batchNo],
    ['检验量', withUnit(testQuantity, test)],
    ['检验判定', labelOf(judgments, test.judgment)],
    ...(status === 'JUDGED' ? [['库存判定', labelOf(judgments, test.testedjudgmentenum)] as Fact] : []),
  ];
}

const tested = ({ items, average, ...item }: StockTestItem) => ({ ...item, avgResult: average, purchaseTestedItemBOList: items });

const search = searchRows();

const inState = (title: string, status: StockTestState) =>
  tab<StockTest>({
    title,
    value: status,
    list: call(vodidiInspection.getTestStockPage, { status }),
    complete: withMakers,
    detail: ({ inventoryTestId }) => call(vodidiInspection.getTestStockDetail, { inventoryTestId }),
    search,
    owner: makerOf,
    facts,
    onDetail: { facts: () => [], Extra: ({ doc }) => <Findings facts={facts(doc)} items={doc.testedItemList?.map(tested)} /> },
    operations: status === 'TESTED' ? [judge] : [],
  });

/** Inspections of goods in stock, which are then judged by the results. */
export const stockTests: Kind<StockTest> = {
  title: '库存检验',
  detailTitle: '详情',
  listRoute: 'VodidiQualityTeststock',
  tabs: [inState('待判定', 'TESTED'), inState('已判定', 'JUDGED')],
  add,
  stateName: 'status',
};
