import type { StandardProduct } from '@/api/records/quality/executionStandards';
import { standardOf, standards } from '../../world/quality/standards';
import { findGoods, goods } from '../../world/goods';
import { approvedBills } from '../approvedBills';
import { isWithin, unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

const course = approvedBills({
  rows: standards,
  id: 'id',
  billNo: 'billNo',
  state: 'status',
  states: { entered: 'WAIT_SUBMIT', waiting: 'WAIT_AUDIT', passed: 'APPROVED', failed: 'INVALID' },
  kind: { type: 'EXECUTION_STANDARD', name: '执行标准', path: 'VodidiQualityExecutionStandard', opens: ({ status }) => ({ status }) },
});

const next = { Already_Ratify: 'APPROVED', Already_Fail: 'INVALID', Reject: 'ALREADY_REJECT' } as const;

/** The standards in a state. Returned ones are listed with the new ones. */
const standardsIn = (status: string) =>
  standards.filter((each) => (each.status === 'ALREADY_REJECT' ? 'WAIT_SUBMIT' : each.status) === status);

const holds = (productId: unknown) => (product: StandardProduct) => String(product.productId) === String(productId);

/** The form data of a standard. Refused if one of its products already has another standard. */
function entryOf({ standard, itemList, id }: Body) {
  if (!String(standard ?? '').trim() || !itemList?.length) refuse('产品信息和执行标准不能为空');
  for (const { productId } of itemList as StandardProduct[]) {
    const isTaken = standards.some(
      (other) => other.status !== 'INVALID' && String(other.id) !== String(id) && other.itemList?.some(holds(productId)),
    );
    if (isTaken) refuse(`${findGoods(productId)?.productName ?? '该产品'}已有执行标准`);
  }
  return { standard, itemList };
}

export const executionStandards = {
  vodidiInspection: {
    universalGetProductInfoForPageNew: ({ filterProductId = [], ...asked }) => {
      const isOwn = (productId: string): boolean => filterProductId.map(String).includes(productId);
      const isFree = (productId: string): boolean =>
        !standards.some(({ status, itemList }) => status !== 'INVALID' && itemList?.some(holds(productId)));
      return page(
        goods.filter(({ productId, isForbidden }) => isOwn(productId) || (!isForbidden && isFree(productId))),
        asked,
      );
    },
    getProductInfo: ({ status = '', selectStr = '', ...asked }: Body) => {
      const named = standardsIn(status).flatMap(({ itemList }) => itemList ?? []);
      return page(
        unique(named, 'productId').filter(({ productName }) => productName?.includes(selectStr)),
        asked,
      );
    },
    getExecutionStandardPage: ({ status, productId, ...asked }) =>
      page(
        standardsIn(status)
          .filter(({ itemList }) => !productId || itemList?.some(holds(productId)))
          .filter(isWithin(asked)),
        asked,
      ),
    getExecutionStandardDetail: ({ billNo }) => standards.find((each) => each.billNo === billNo) ?? refuse('单据不存在或已被删除'),
    addExecutionStandard: (body, userName) => course.add(standardOf(userName, entryOf(body))),
    updateExecutionStandard: (body) => course.change({ id: body.id, ...entryOf(body) }),
    submitExecutionStandard: ({ ids }) => course.submit(ids),
    approveExecutionStandard: ({ ids, approvalEnum, approvalRemark }, userName) =>
      course.decide(ids, next[approvalEnum], userName, approvalRemark),
  },
} satisfies Handlers;
