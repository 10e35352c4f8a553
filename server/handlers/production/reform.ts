import type { AgedProduct, LineDispatch, ReformPlanEntry, ReformProduct } from '@/api/records/production/reforms';
import { billNumber } from '../../world/dates';
import { findGoods, type Goods, goods } from '../../world/goods';
import {
  dispatchOffcut,
  dispatchPlan,
  newOffcut,
  newPlan,
  offcutProducts,
  offcuts,
  reformPlans,
  withReceipts,
} from '../../world/production/reform';
import { workingLines } from '../../world/production/lines';
import { stockOf } from '../../world/stock';
import { approvedBills } from '../approvedBills';
import { isWithin, search, unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { reforms } from '../afterSale/orderSettings';
import { page } from '../page';

const planCourse = approvedBills({
  rows: reformPlans,
  id: 'orderProductReformPlanId',
  billNo: 'billNo',
  state: 'status',
  states: { entered: 'WAIT_SUBMIT', waiting: 'PENDING_APPROVAL', passed: 'WAIT_DISPATCHED', failed: 'ALREADY_FAIL' },
  kind: { type: 'PRODUCT_REFORM_PLAN', name: '产品改制计划', path: 'VodidiProdReformPlan' },
});
const offcutCourse = approvedBills({
  rows: offcuts,
  id: 'offcutProductReformId',
  billNo: 'applySn',
  state: 'status',
  states: { entered: 'WAIT_SUBMIT', waiting: 'WAIT_APPROVAL', passed: 'WAIT_DISPATCH', failed: 'EXPIRED' },
  kind: { type: 'OFFCUT_PRODUCT_REFORM', name: '边角料改制', path: 'VodidiProdReformOffcut' },
});

/** The states that belong to a tab. Returned records are listed with the new ones. */
const statesIn = (status?: string): string[] => (status === 'WAIT_SUBMIT' ? [status, 'ALREADY_REJECT'] : [status ?? ''].filter(Boolean));

const offered = ({ productId, productCode, productName, classId, className, unitType, baseUnitName }: Goods): ReformProduct => ({
  productId,
  productCode,
  productName,
  classId,
  className,
  unitType,
  baseUnitName,
  unitName: baseUnitName,
});
const offeredPage = (asked: Body) =>
  page(search(goods, { productName: asked['productName'], className: asked['className'] }).map(offered), asked);

/** The stock that is at least this old. The older, the less there is. */
const aged = (stock: number, days: number): number => Math.floor((stock * 0.3 * 30) / Math.max(30, days));

/** Old products that can be reworked into another product, as approved settings allow. */
function agedProducts({ productId, warehouseTime, productName }: Body): AgedProduct[] {
  const days = Number(warehouseTime);
  const allowed = reforms
    .filter(({ status }) => status === 'APPROVED')
    .filter(({ orderProductReformAttributeMainItemSaveDtoList: made }) =>
      made?.some((each) => String(each.productId) === String(productId)),
    )
    .flatMap(({ orderProductReformAttributeItemSaveDtoList }) => orderProductReformAttributeItemSaveDtoList ?? [])
    .filter((product) => days >= Number(product.warehouseTime));
  return search(
    unique(allowed, 'productId').map(({ productId: id }) => findGoods(id)!),
    { productName },
  ).map((product) => ({ ...offered(product), stockQuantity: aged(stockOf(product.productId), days) }));
}

const planOf = ({ rel: _rel, moduleId: _moduleId, itemDTOList, ...entry }: ReformPlanEntry & Body) => ({ ...entry, itemList: itemDTOList });

const entryOf = ({ rel: _rel, moduleId: _moduleId, ...entry }: Body): Body => entry;

/** Goods that are reworked into others, since they are too old or left over. */
export const productReforms = {
  product: { getDealListPlus: offeredPage },
  vodidiProduction: {
    reformPlanPage: ({ status, ...asked }) =>
      page(search(reformPlans.filter(isWithin(asked)), { ...asked, status: statesIn(status) }).map(withReceipts), asked),
    reformPlanDetail: (asked) => {
      const [found] = search(reformPlans, asked);
      return found && withReceipts(found);
    },
    reformplanAdd: (body, userName) => planCourse.add(newPlan(planOf(body), userName)),
    reformPlanEdit: (body) => planCourse.change(planOf(body)),
    planSubmit: ({ idList }) => planCourse.submit(idList),
    planCancel: ({ idList }) => planCourse.cancel(idList),
    planApprove: ({ orderProductReformPlanIdList, approvalResult, approvalRemark }, userName) => {
      const next = { AGREE: 'WAIT_DISPATCHED', DISAGREE: 'ALREADY_FAIL', REJECT: 'ALREADY_REJECT' }[approvalResult];
      planCourse.decide(orderProductReformPlanIdList, next, userName, approvalRemark);
    },
    dispatch: (body) => dispatchPlan(planCourse.find(body.orderProductReformPlanId), body as Partial<LineDispatch>),
    reformClosed: ({ orderProductReformId }) => {
      const plan = reformPlans.find((each) => each.orderProductReformId === orderProductReformId) ?? refuse('单据不存在或已被删除');
      if (plan.status !== 'DISPATCHED') refuse('单据状态已变更，请刷新后重试');
      plan.status = 'CLOSED_CASE';
    },
    selectReformProductPull: (asked) => page(agedProducts(asked), asked),
    outGetProductByType: offeredPage,
    productionLineByGroupId: ({ classifyId }) => search(workingLines(), { productionClassifyId: classifyId }),

    offcutProductPage: ({ status, ...asked }) =>
      page(search(offcuts.filter(isWithin(asked)), { ...asked, status: statesIn(status) }), asked),
    offcutProductDetail: (asked) => search(offcuts, asked)[0],
    offcutProductPull: (asked) => page(search(offcutProducts, { productName: asked.productName }), asked),
    offcutProductAdd: (body, userName) => offcutCourse.add(newOffcut(entryOf(body), userName)),
    offcutProductEdit: (body) => offcutCourse.change(entryOf(body)),
    submitOffcutProduct: ({ offcutProductReformIdList }) => offcutCourse.submit(offcutProductReformIdList),
    cancelOffcutProduct: ({ offcutProductReformIdList }) => offcutCourse.cancel(offcutProductReformIdList),
    approveOffcutProduct: ({ offcutProductReformIdList: ids, approvalResult, approvalRemark }, userName) => {
      const next = { AGREE: 'WAIT_DISPATCH', DISAGREE: 'EXPIRED', REJECT: 'ALREADY_REJECT' }[approvalResult];
      offcutCourse.decide(ids, next, userName, approvalRemark);
      if (approvalResult === 'AGREE')
        for (const reform of ids.map(offcutCourse.find)) reform.approvalSn = billNumber('BJP', reform.offcutProductReformId);
    },
    dispatchWorkOffcutProduct: (body) => dispatchOffcut(offcutCourse.find(body.offcutProductReformId), body as Partial<LineDispatch>),
    closedOffcutProduct: ({ offcutProductReformIdList }) => {
      for (const reform of offcutProductReformIdList.map(offcutCourse.find)) {
        if (reform.status !== 'DISPATCHED') refuse('单据状态已变更，请刷新后重试');
        reform.status = 'CLOSED';
      }
    },
    delOffcutProduct: ({ offcutProductReformIdList }) => offcutCourse.remove(offcutProductReformIdList),
  },
} satisfies Handlers;
