/*
 * Answers the calls for stock-takes: which products can be counted, and how a count is recorded,
 * submitted, decided on and removed. Counts live in the shared `counts` list and are changed in
 * place. A count goes from WAIT_SUBMIT to UN_APPROVAL; approval settles it, while rejection or
 * closing makes it EXPIRE, the status that deletion asks for.
 */
import type { CountedProduct, DayInventory } from '@/api/records/issuing/dayInventory';
import { decide, requireAsked } from '../../world/approvals';
import { counts, exceedsStock, findCount, record, settle, submit } from '../../world/issuing/dayInventory';
import { findGoods, goods, namesOf } from '../../world/goods';
import { grades, stocks, stocksOf } from '../../world/stock';
import { warehouses } from '../../world/warehouses';
import { unique } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';
import { withChildren } from '../receiving/stockIn';

const inState = (status: unknown): DayInventory[] => counts.filter((count) => count.status === status);

/**
 * Expects the id of existing goods, since a missing record isn't handled.
 */
function toProduct(productId: string, stockType: CountedProduct['stockType']): CountedProduct {
  const found = findGoods(productId)!;
  const { classId, baseUnitName: unitName, unitType, pic1: productImg } = found;
  return { ...namesOf(found), productId, sourceProductId: productId, classId, unitName, unitType, productImg, stockType };
}

/** The products that can be counted. Only goods in stock can be missing, but any product can be too many. */
function products({ warehouseId, inventoryCategory }: Body): CountedProduct[] {
  const types = ['QUALIFIED', 'DEFECTIVE'] as const;
  // Lists all goods once for each type, whatever the warehouse: 3 goods give 6 rows.
  if (inventoryCategory !== 'LOSS') return types.flatMap((type) => goods.map(({ productId }) => toProduct(productId, type)));
  return types.flatMap((type) => {
    const here = stocksOf(type).filter(({ placeId, stock }) => placeId === String(warehouseId) && stock > 0);
    // Goods may have several stock records in one warehouse, for example one for each grade; the
    // set makes them one row for each type.
    return [...new Set(here.map(({ productId }) => productId))].map((productId) => toProduct(productId, type));
  });
}

const named = (rows: CountedProduct[], { productName = '', ...body }: Body) =>
  page(
    rows.filter((row) => row.productName?.includes(productName)),
    body,
  );

/** Stock-takes. They correct the stock after their approval. */
export const dayInventory = {
  product: {
    classLevelAttrList: ({ classId }) => {
      // Only a class with graded goods has ranges to choose from; others get an empty object.
      const isSorted = grades.some(({ productId }) => findGoods(productId)?.classId === String(classId));
      return isSorted
        ? {
            diameterRangeList: [{ minValue: 25, maxValue: 27, unitName: 'mm' }],
            lengthRangeList: [
              { minValue: 3, maxValue: 4, unitName: 'm' },
              { minValue: 5, maxValue: 6, unitName: 'm' },
            ],
          }
        : {};
    },
  },
  vodidiStorage: {
    inventoryCountDayList: ({ inventoryStatusEnum, sourceProductId, ...body }: Body) =>
      page(
        inState(inventoryStatusEnum).filter((count) => !sourceProductId || count.sourceProductId === String(sourceProductId)),
        body,
      ),
    inventoryCountDayDetail: ({ id, inventorySn }) => findCount(id ?? inventorySn),
    inventoryCountDayAdd: (entry, userName) => void record(userName, entry),
    inventoryCountDaySubmit: ({ ids }) => ids.forEach((id) => submit(findCount(id, 'WAIT_SUBMIT'))),
    // Closing is possible before submission and while approval is pending.
    inventoryCloseToExpire: ({ inventoryCloseIds }) => void (findCount(inventoryCloseIds, 'WAIT_SUBMIT', 'UN_APPROVAL').status = 'EXPIRE'),
    deleteDayInventory: ({ inventoryCloseIds }) => void counts.splice(counts.indexOf(findCount(inventoryCloseIds, 'EXPIRE')), 1),
    // Answers only for the counts that exceed the stock, as an object from bill number to counted
    // quantity. It is empty if none does.
    selectProductStockByBillNoList: (numbers) =>
      Object.fromEntries(
        numbers
          .map((number) => findCount(number))
          .filter(exceedsStock)
          .map((count) => [count.inventorySn, count.inventoryNum]),
      ),
    generalBatchApprovalNew: ({ approvalCenterDtos }, userName) =>
      approvalCenterDtos.forEach(({ dispatchNo = '', auditState, approvalRemark }) => {
        // Finds the count and its request before changing either.
        const count = requireAsked(findCount(dispatchNo, 'UN_APPROVAL'));
        if (auditState === 'Already_Ratify') settle(count);
        else count.status = 'EXPIRE';
        // Closes the request after the count is settled, so if `settle` throws, the request stays
        // open.
        decide(dispatchNo, userName, auditState, new Date(), approvalRemark);
      }),
    getProductSelectHavePanDian: ({ inventoryStatusEnum, ...body }: Body) =>
      named(unique(inState(inventoryStatusEnum), 'sourceProductId'), body),
    inventoryWarehouseProductsPage: (body: Body) => named(products(body), body),
    getTestStockStoreNameAdd: () => warehouses.map(withChildren),
    getGradeViewBoByParam: ({ souceProductId, warehouseId }) => {
      // Grades carry no warehouse, so the stock records there show which grades of the product are
      // present. Ids are compared as strings, hence the conversions.
      const here = stocks.filter(({ productId, placeId }) => productId === String(souceProductId) && placeId === String(warehouseId));
      return grades.filter(({ gradeProductId }) => here.some((held) => held.gradeProductId === gradeProductId));
    },
  },
} satisfies Handlers;
