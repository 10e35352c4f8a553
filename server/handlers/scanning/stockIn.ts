import type { ContainerItem, GoodsToReceive, ScanAnswer, StockInScan } from '@/api/records/scanning/scanning';
import { findContainer, planNumbered, plansToReceive } from '../../world/receiving/arrivals';
import { findGoods } from '../../world/goods';
import { findLabel, labelled, type LabelledGoods } from '../../world/scanning/labels';
import { documents, type StockInDocument } from '../../world/receiving/stockIn';
import { warehouses } from '../../world/warehouses';
import { isWithin } from '../collection';
import { billType } from '../frame';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

/** The type of plans for each kind of stock-in. */
const categories: Record<string, string> = {
  COMMODITY_IN: 'COMMODITY_STORAGE',
  PRODUCE_IN: 'PRODUCTION_WAREHOUSING',
  REMOTE_IN: 'TRANSFER',
  BYPRODUCT_IN: 'BY_PRODUCT_STORAGE',
  DEFECTIVE_IN: 'DEFECTIVE_REWORK',
  DISMANTLING_IN: 'DISMANTLING',
};

const sponsorOf = (plan: StockInDocument): string => plan['customerName'] ?? plan['productionTeam'] ?? plan['clientName'];

/** The warehouse for which a plan is meant. Goods that belong to others may go anywhere. */
const targetOf = ({ type, inputWarehouseName }: Body) =>
  type === 'IN_CONSIGNMENT_RECEIPT' ? undefined : warehouses.find(({ warehouseName }) => warehouseName === inputWarehouseName);

/** The data of a plan for one of its lines. */
function plannedFacts(plan: StockInDocument, item: Body): GoodsToReceive {
  const { storageInputPlanItemId: id, planQuantity, inboundQuantity, noInboundQuantity } = item;
  const target = targetOf(plan);
  return {
    storageInputItemId: id,
    warehousingPlanItemId: id,
    itemId: id,
    planQuantity,
    alreadyStorageQuantity: inboundQuantity,
    noInboundQuantity,
    sourceFromName: item['sourceRelationOrderTypeMean'],
    sourceFromSN: item['sourceRelationOrderSn'],
    sourceRelationOrderSn: item['sourceRelationOrderSn'],
    sourceRelationOrderType: item['sourceRelationOrderType'],
    warehouseTopId: target?.warehouseId,
    warehouseTopName: target?.warehouseName,
    ...(plan.inboundCategory === 'PRODUCTION_WAREHOUSING' &&
      item['productId'] === '7002' && { convertProportion: 3, convertUnitName: '箱' }),
  };
}

const documentFacts = (plan: StockInDocument): ScanAnswer & Omit<StockInScan, keyof ScanAnswer> => ({
  documentCode: plan['warehousingPlanSn'],
  documentCodeName: billType(plan['warehousingPlanSn']).billTypeName,
  sponsor: sponsorOf(plan),
  warehousingPlanId: plan['storageInputPlanId'],
  inputType: plan['type'],
  warehouseTopId: targetOf(plan)?.warehouseId,
  warehouseTopName: targetOf(plan)?.warehouseName,
});

/** The number of packs that a label stands for. */
function packingOf({ productId, num }: LabelledGoods): Pick<GoodsToReceive, 'pageNum' | 'packingName'> {
  const { packageValue = 1, packingName } = findGoods(productId)?.packings[0] ?? {};
  return { pageNum: Math.ceil(num / packageValue), packingName };
}

const plannedGoods = ({ productId, gradeProductId }: Body): LabelledGoods => ({ productId, gradeProductId, num: 0, batch: '' });

/** The plan and the line by which goods come in. Transferred goods are found in the plan of their transfer. */
function lineFor(category: string, { storageInputPlanItemId, productId }: LabelledGoods): [StockInDocument, Body] | undefined {
  const isMeant = (item: Body): boolean =>
    storageInputPlanItemId
      ? item['storageInputPlanItemId'] === storageInputPlanItemId
      : category === 'TRANSFER' && item['productId'] === productId && item['noInboundQuantity'] > 0;
  for (const plan of plansToReceive(category)) {
    const item = plan.items.find(isMeant);
    if (item) return [plan, item];
  }
  return undefined;
}

/** Finds out what a code stands for: a document, goods of a document, or a container. */
function scanIn({ barcodeNum, businessType = '' }: Body): StockInScan | undefined {
  const category = categories[businessType] ?? '';
  const document = plansToReceive(category).find((plan) => plan['warehousingPlanSn'] === barcodeNum);
  if (document) {
    const productBoList = document.items.map((item) => ({ ...labelled(plannedGoods(item)), ...plannedFacts(document, item) }));
    return { ...documentFacts(document), codeType: 'DOCUMENT', bo: [], productBoList };
  }
  const container = category === 'PRODUCTION_WAREHOUSING' && findContainer(barcodeNum);
  if (container) return { codeType: 'CONTAINER_CODE', documentCode: container.collectSn, bo: container };
  const label = findLabel(barcodeNum);
  if (!label) return undefined;
  // Some products of a mixed pack may already be in stock.
  const expected = label.goods.filter(({ placeId }) => !placeId);
  if (!expected.length) throw '该货品已入库';
  const lines = expected.map((goods) => ({ goods, found: lineFor(category, goods) }));
  const plan = lines[0]?.found?.[0];
  if (!plan || lines.some(({ found }) => found?.[0] !== plan)) throw '该货品不符合操作指令,请核实后再操作';
  const bo = lines.map(({ goods, found }) => ({ ...labelled(goods), ...packingOf(goods), ...plannedFacts(plan, found![1]) }));
  return { ...documentFacts(plan), codeType: label.codeType, bo };
}

/** The plan's lines for the goods in a container. Only the first manufacture order is looked up. */
function reportContainer({ containerBarcodeItemBoList }: Body): StockInScan<GoodsToReceive> | undefined {
  const reported = containerBarcodeItemBoList as ContainerItem[];
  const plan = planNumbered(reported[0]?.manufactureSn);
  if (!plan) return undefined;
  const items = plan.items.filter(({ productId }) => reported.some((item) => item.productId === productId));
  return { ...documentFacts(plan), bo: items.map((item) => ({ ...labelled(plannedGoods(item)), ...plannedFacts(plan, item) })) };
}

/** Stock-ins by scanning. */
export const scanningIn = {
  vodidiStorage: {
    getAppInputDocumentPage: ({ inboundCategory, status, condition = '', ...body }: Body) =>
      page(
        plansToReceive(inboundCategory)
          .filter((plan) => plan.status === status)
          .map((plan) => ({ sn: plan['warehousingPlanSn'] as string, sponsor: sponsorOf(plan) }))
          .filter(({ sn, sponsor }) => `${sn}${sponsor}`.includes(condition)),
        body,
      ),
    alreadyJobListSearch: ({ inputWay, inboundCategory, ...body }: Body) =>
      page(
        documents.filter(
          (document) =>
            document.kind === 'order' &&
            document.inboundCategory === inboundCategory &&
            document['inputWay'] === inputWay &&
            isWithin(body)({ createDate: document['inboundTime'] }),
        ),
        body,
      ),
    getPlanItem: ({ billNo, itemId }) => planNumbered(billNo)?.items.find((item) => item['storageInputPlanItemId'] === String(itemId)),
  },
  vodidiBarcode: {
    scanSnAndProduct: scanIn,
    recoilSnAndProduct: scanIn,
    scanContainerCode: reportContainer,
    submitContainerBarCode: ({ collectSn, productId, manufactureSn, quantity = 0 }) =>
      (findContainer(collectSn)?.containerBarcodeItemBoList ?? []).some(
        (item) => item.productId === productId && item.manufactureSn === manufactureSn && Number(item.collectQuantity) >= quantity,
      ),
  },
} satisfies Handlers;
