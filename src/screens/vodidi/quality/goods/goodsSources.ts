import { call } from '@/api/endpoint';
import type { GoodsInspection } from '@/api/records/quality/goodsInspections';
import { vodidiInspection } from '@/api/vodidiInspection';
import type { Fact } from '@/documents/kind';
import { inspectionRules } from '../entry/InspectionDraft';
import { goodsInspectionOf, inspectedQuantity, numberFacts } from './goodsInspection';

const failed = 'FAIlLED';
/** The state of failed goods after somebody has decided on them. */
const reviewed = 'UNQUALIFIRD_APPROVE';

const only = (applies: boolean, fact: Fact): Fact[] => (applies ? [fact] : []);

const judgmentOf = (code?: string): string => (code === 'QUALIFIED' ? '合格' : '不合格');

/** Purchased goods on their arrival. */
export const purchases = goodsInspectionOf({
  title: '采购入库检验',
  rules: inspectionRules.purchase,
  waiting: [call(vodidiInspection.getTestPurchasePage, {}), vodidiInspection.getTestPurchaseDetail],
  inspected: [
    (approvalTypeEnum) => call(vodidiInspection.getPurchaseTestedPage, { approvalTypeEnum }),
    vodidiInspection.getPurchaseTestedItem,
  ],
  tabs: [
    ['已检验', failed],
    ['采购审批', 'PROCURE_APPROVE'],
    ['不合格审批', reviewed],
  ],
  standard: ({ productId: goodsId }) => call(vodidiInspection.inspectionItemSearch, { goodsId, property: 'RAW_MATERIAL' }),
  save: vodidiInspection.testPurchase,
  quantityOf: ({ planQuantity }) => planQuantity,
  billOf: ({ purchaseSn }) => `采购单号: ${purchaseSn ?? ''}`,
  factsOf: ({ customerName, carSn, operateName, purchaseSnList }, state) => [
    ['供应商名称', customerName],
    ...only(state === 'waiting', ['车牌号', carSn]),
    ...only(state === 'inspected', ['检验员', operateName]),
    ...(state === 'waiting' ? [] : numberFacts('采购单号', purchaseSnList)),
  ],
  resultOf: ({ judgment }) => (judgment === 'QUALIFIED' ? '合格' : judgment === failed ? '不合格' : '让步接收'),
  taskTabs: { HANDLE_NO: '0', CLOSED: '1' },
});

/** Goods that the company has made itself. */
export const products = goodsInspectionOf({
  title: '制品入库检验',
  rules: inspectionRules.goods,
  waiting: [call(vodidiInspection.getTestProductPage, {}), vodidiInspection.getTestProductDetail],
  inspected: [
    (approvalTypeEnum) => call(vodidiInspection.getProductsTestedPage, { approvalTypeEnum }),
    vodidiInspection.getProductsTestedItem,
  ],
  tabs: [
    ['已检验', failed],
    ['已审批', reviewed],
  ],
  standard: ({ productId: goodsId, productsItemId }) =>
    call(vodidiInspection.inspectionItemWithDeviationChange, { goodsId, idList: [productsItemId], property: 'STORAGE' }),
  save: vodidiInspection.testProduct,
  quantityOf: ({ pendingQuantity }) => pendingQuantity,
  billOf: ({ manufactureSn }) => `制令单号: ${manufactureSn ?? ''}`,
  factsOf: (doc, state) =>
    state === 'waiting'
      ? [['班组名称', doc.items?.[0]?.productionTeam]]
      : [['班组名称', doc.productionTeam], ['产品数量', inspectedQuantity(doc)], ...numberFacts('制令单号', doc.manufactureSnList)],
  resultOf: ({ testedJudgmentEnum }) => judgmentOf(testedJudgmentEnum),
  taskTabs: { HANDLE_NO: '0', FAIlLED: '1' },
});

const clerkNames = ({ storageClerkAssociatedList }: GoodsInspection): string =>
  (storageClerkAssociatedList ?? []).flatMap(({ clerkName }) => clerkName || []).join('/');

/** Goods that customers have sent back. */
export const returns = goodsInspectionOf({
  title: '退货检验',
  rules: inspectionRules.goods,
  waiting: [call(vodidiInspection.getTestReturnPage, {}), vodidiInspection.getTestReturnDetail],
  inspected: [(approvalTypeEnum) => call(vodidiInspection.getRefundTestedPage, { approvalTypeEnum }), vodidiInspection.getRefundTestedItem],
  tabs: [
    ['已检验', failed],
    ['已审批', reviewed],
  ],
  standard: ({ productId }) => call(vodidiInspection.getDocumentsInspectionItem, { productId }),
  save: vodidiInspection.testReturn,
  quantityOf: ({ planQuantity }) => planQuantity,
  factsOf: (doc, state) =>
    state === 'waiting'
      ? [
          ['车牌号', doc.carSn],
          ['保管名称', clerkNames(doc)],
        ]
      : [
          ['客户名称', doc.customerName],
          ['退货数量', inspectedQuantity(doc)],
          ...only(state === 'inspected', ['检验员', doc.staffName]),
          ...numberFacts('退货单号', doc.refundNumList),
        ],
  resultOf: ({ testedEnum }) => judgmentOf(testedEnum),
});

/** Parts of dismantled goods. */
export const dismantled = goodsInspectionOf({
  title: '拆解品检验',
  rules: inspectionRules.goods,
  waiting: [call(vodidiInspection.getTestDismantledPage, {}), vodidiInspection.getTestDismantledDetail],
  inspected: [() => call(vodidiInspection.getDismantledTestedPage, {}), vodidiInspection.getDismantledTestedItem],
  tabs: [['已检验']],
  standard: ({ productId: goodsId }) => call(vodidiInspection.inspectionItemSearch, { goodsId, property: 'STORAGE' }),
  save: vodidiInspection.testDismantled,
  quantityOf: ({ pendingQuantity }) => pendingQuantity,
  billOf: ({ manufactureSn }) => `拆解单号: ${manufactureSn ?? ''}`,
  factsOf: (doc, state) =>
    state === 'waiting'
      ? []
      : [['检验量', inspectedQuantity(doc)], ['检验员', doc.operateName], ...numberFacts('拆解单号', doc.manufactureSnList)],
  resultOf: ({ testedJudgmentEnum }) => judgmentOf(testedJudgmentEnum),
});

/** Samples from running production. */
export const processSamples = goodsInspectionOf({
  title: '过程抽检',
  rules: inspectionRules.goods,
  waiting: [call(vodidiInspection.getTestProcessPage, { testStatus: 'UNCLOSED' }), vodidiInspection.getTestProcessDetail],
  inspected: [() => call(vodidiInspection.getTestProcessPage, { testStatus: 'CLOSED' }), vodidiInspection.getTestProcessDetail],
  tabs: [['已检验']],
  standard: ({ productId: goodsId }) => call(vodidiInspection.inspectionItemSearch, { goodsId, property: 'PROCESS' }),
  save: vodidiInspection.testProcess,
  waitingOf: ({ planQuantity }) => planQuantity,
  quantityOf: ({ planQuantity }) => planQuantity,
  billOf: ({ manufactureSn }) => `制令单号: ${manufactureSn ?? ''}`,
  factsOf: ({ productionTeam, operateName, items }, state) => [
    ['班组名称', productionTeam],
    ...only(state !== 'waiting', ['检验员', operateName]),
    ...(state === 'waiting'
      ? []
      : numberFacts(
          '制令单号',
          items?.map(({ manufactureSn }) => manufactureSn ?? null),
        )),
  ],
  resultOf: ({ testedJudgmentEnum }) => judgmentOf(testedJudgmentEnum),
});
