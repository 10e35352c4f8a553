import { askFor, decide, requireAsked, tellAsked, withhold } from '../../world/approvals';
import { billNumber, dateTime, daysAgo } from '../../world/dates';
import { findGoods, type Goods, goods, namesOf } from '../../world/goods';
import { findStaff } from '../../world/staff';
import { stockOf } from '../../world/stock';
import { planLine, planStockOut } from '../../world/issuing/stockOut';
import { collection, isWithin, search } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

function offered(product: Goods) {
  const { productId, productCode, pic1, baseUnitName, unitType, unitPrice } = product;
  return {
    ...namesOf(product),
    productId,
    productCode,
    pic1,
    sourceProductId: productId,
    unitName: baseUnitName,
    unitType,
    quantity: stockOf(productId),
    price: unitPrice,
  };
}

const line = (productId: string, planQuantity: number): Body => ({
  ...offered(findGoods(productId)!),
  type: 'PRODUCTION',
  planQuantity,
  inventoryPlanQuantity: stockOf(productId),
});

function requisition(serial: number, status: string, userName: string, days: number, items: Body[]): Body {
  const date = daysAgo(days, '10:02');
  const { staffId, staffName, departmentId, departmentName } = findStaff(userName)!;
  const person = { staffId, staffName, departmentId, departmentName };
  return { collarUseId: String(serial), billNo: billNumber('LY', serial, date), status, createDate: dateTime(date), ...person, items };
}

export const requisitions: Body[] = [
  requisition(1, 'WAIT_SUBMIT', 'yuanliqun', 2, [line('7004', 2)]),
  requisition(2, 'TWAIT_AUDIT', 'yaojinlong', 1, [line('7005', 12), line('7003', 5.5)]),
  requisition(3, 'ALREADY_RATIFY', 'baijie', 3, [line('7004', 1)]),
];
for (const row of requisitions) tellAsked(row, row['billNo']);
const requisitionsBy = collection(requisitions, 'collarUseId');
let lastSerial = requisitions.length;

const results: Record<string, string | undefined> = { AGREE: 'ALREADY_RATIFY', DISAGREE: 'ALREADY_FAIL' };

/** Goods that are issued to the staff. */
export const collarUse = {
  vodidiStorage: {
    getProductSelect: ({ sourceProductIds, productName = '', ...body }) =>
      page(
        goods
          .map(offered)
          .filter((product) => product.productName.includes(productName) && (sourceProductIds?.includes(product.productId) ?? true)),
        body,
      ),
    collarUseSourceList: (body) =>
      page([{ sourceNum: billNumber('ZL', 3, daysAgo(4)), sourceNumId: '81', sourceType: 'PRODUCTION_ORDER' }], body),
    collarUseList: (asked) => page(search(requisitions.filter(isWithin(asked)), asked, { state: 'status' }), asked),
    collarUseDetail: ({ collarUseId, billNo }) =>
      collarUseId ? requisitionsBy.find(collarUseId) : requisitions.find((record) => record['billNo'] === billNo),
    collarUseAdd: ({ item, ...body }) => {
      lastSerial += 1;
      const own = { collarUseId: String(lastSerial), billNo: billNumber('LY', lastSerial), status: 'WAIT_SUBMIT', createDate: dateTime() };
      withhold(own.billNo);
      requisitions.unshift(tellAsked({ ...body, ...own, items: item }, own.billNo));
    },
    collarUseUpdate: ({ item, ...body }) => {
      requisitionsBy.one({ collarUseId: body.collarUseId, status: 'WAIT_SUBMIT' });
      requisitionsBy.change({ ...body, items: item });
    },
    collarUseSubmit: (body: Body) => {
      requisitionsBy.move('idList', { status: 'TWAIT_AUDIT' }, { status: 'WAIT_SUBMIT' })(body);
      for (const id of [body['idList']].flat()) askFor(requisitionsBy.find(id)['billNo']);
    },
    collarUseCancel: requisitionsBy.remove('idList', { status: ['WAIT_SUBMIT', 'TWAIT_AUDIT'] }),
    collarUseDelete: requisitionsBy.remove('idList', { status: 'ALREADY_FAIL' }),
    batchUpdateState: ({ collarUseIdList, approvalResult, state, approvalRemark }: Body, userName) => {
      const status = results[approvalResult] ?? 'WAIT_SUBMIT';
      for (const collarUseId of [collarUseIdList].flat()) {
        const { billNo, staffName, departmentName, items } = Object.assign(
          requireAsked(requisitionsBy.one({ collarUseId, status: state })),
          { status },
        );
        decide(billNo, userName, status === 'WAIT_SUBMIT' ? 'ALREADY_REJECT' : status, new Date(), approvalRemark);
        // The warehouse issues the goods of approved requests.
        const lines = (items as Body[]).map(({ productId, planQuantity }) => planLine(String(productId), Number(planQuantity)));
        if (status === 'ALREADY_RATIFY') planStockOut('USE', lines, { sourceFromNumber: billNo, staffName, departmentName });
      }
    },
  },
} satisfies Handlers;
