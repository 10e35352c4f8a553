import type { GoodsInspection } from '@/api/records/quality/goodsInspections';
import { articlePlans, findPlan, inspectArticle } from '../../world/quality/articles';
import {
  advise,
  decideReview,
  findInspected,
  findReview,
  findSample,
  type GoodsSource,
  inspectedGoods,
  inspectGoods,
  inspectSample,
  processSamples,
  reviews,
  waitingDetail,
  waitingGoods,
} from '../../world/quality/goods';
import { isWithin, search } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

const fitting = <Row extends GoodsInspection>(rows: Row[], { productName = '', ...asked }: Body) =>
  page(
    rows.filter((row) => isWithin(asked)(row) && (row.items ?? []).some((line) => String(line.productName).includes(productName))),
    asked,
  );

/** The methods for inspecting goods from one source. */
const goodsOf = (source: GoodsSource) => ({
  waiting: (asked: Body) => fitting(waitingGoods(source), asked),
  detail: (asked: Body) => waitingDetail(source, asked),
  save: (result: Parameters<typeof inspectGoods>[1], userName: string) => inspectGoods(source, result, userName),
  inspected: (asked: Body) => {
    const { approvalTypeEnum } = asked;
    const rows = inspectedGoods.filter(
      (inspected) => inspected.source === source && (!approvalTypeEnum || inspected.approvalType === approvalTypeEnum),
    );
    return fitting(rows, asked);
  },
  result: (asked: Body) => findInspected(source, asked),
});

const [purchases, products, refunds, dismantled] = (['purchase', 'product', 'refund', 'dismantled'] as const).map(goodsOf) as [
  ReturnType<typeof goodsOf>,
  ReturnType<typeof goodsOf>,
  ReturnType<typeof goodsOf>,
  ReturnType<typeof goodsOf>,
];

/** Inspections of goods, and reviews of failed ones. */
export const inspections = {
  vodidiInspection: {
    getTestPurchasePage: purchases.waiting,
    getTestPurchaseDetail: purchases.detail,
    testPurchase: purchases.save,
    getPurchaseTestedPage: purchases.inspected,
    getPurchaseTestedItem: purchases.result,
    getTestProductPage: products.waiting,
    getTestProductDetail: products.detail,
    testProduct: products.save,
    getProductsTestedPage: products.inspected,
    getProductsTestedItem: products.result,
    getTestReturnPage: refunds.waiting,
    getTestReturnDetail: refunds.detail,
    testReturn: refunds.save,
    getRefundTestedPage: refunds.inspected,
    getRefundTestedItem: refunds.result,
    getTestDismantledPage: dismantled.waiting,
    getTestDismantledDetail: dismantled.detail,
    testDismantled: dismantled.save,
    getDismantledTestedPage: dismantled.inspected,
    getDismantledTestedItem: dismantled.result,

    getTestProcessPage: ({ testStatus, ...asked }: Body) =>
      fitting(
        processSamples.filter((sample) => sample.testStatus === testStatus),
        asked,
      ),
    getTestProcessDetail: ({ purchaseId, inspectionSn }: Body) => findSample(purchaseId ?? inspectionSn),
    testProcess: inspectSample,

    getFirstTestPlanPage: ({ status, productName, ...asked }: Body) => {
      // Failed articles wait for a new inspection.
      const rows = articlePlans.filter((plan) => (plan.status === 'TESTED') === (status === 'TESTED') && isWithin(asked)(plan));
      return page(search(rows, { productName }), asked);
    },
    getFirstTestPlanDetail: ({ id }) => findPlan(id),
    testFirstTestPlan: inspectArticle,

    getNonconformingPage: ({ subject, status, productName, ...asked }: Body) =>
      page(search(reviews.filter(isWithin(asked)), { subject, status, productName }), asked),
    getNonconformingItemById: ({ id, status }) => findReview(id, status),
    nonconformingProcureOpinion: ({ id, procureOpinion }) => advise(id, procureOpinion),
    nonconformingApproval: decideReview,
  },
} satisfies Handlers;
