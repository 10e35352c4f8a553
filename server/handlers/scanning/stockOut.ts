import type { MoveBill, ScanAnswer, GoodsToIssue, ScannedStockOut } from '@/api/records/scanning/scanning';
import { math } from '@/core/unit/money';
import { projectsIn } from '../../world/issuing/installation';
import { boxesOn, findLabel, labelled, type LabelledGoods, moveLabels, openPack, refuseTwice } from '../../world/scanning/labels';
import { staff } from '../../world/staff';
import { findPlan, isLeaving, issue, openPlans, type StockOutPlan } from '../../world/issuing/stockOut';
import { billType } from '../frame';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

/** The type of plans for each kind of stock-out. */
const planTypes: Record<string, string> = {
  COMMODITY_OUT: 'SALES_ORDER',
  PRODUCE: 'PRODUCTION_ORDER',
  USE_OUT: 'USE',
  REMOTE_OUT: 'MOVE_STOCK',
  DEFECTIVE_OUT: 'DEFECTIVE_REWORK',
  DISMANTLING_OUT: 'DISMANTLING',
};

const openIn = (plan: StockOutPlan, productId: string): Body | undefined =>
  plan.storageOutPlanItemList.find((item) => item['sourceProductId'] === productId && item['remainingStockOutCount'] > 0);

const plansFor = (planType: unknown): StockOutPlan[] =>
  openPlans().filter((plan) => plan.planType === planType && plan['warehouseNature'] === 'LOCAL' && isLeaving(plan));

const nameOf = (plan: StockOutPlan): string => billType(plan['sourceFromNumber']).billTypeName;

/** The data of a plan that its goods also have. */
const planFacts = (plan: StockOutPlan): GoodsToIssue => ({
  storageOutPlanId: plan.storageOutPlanId,
  stockPlanId: `s${plan.storageOutPlanId}`,
  sourceRelationOrderType: plan['sourceType'],
  sourceFromNumber: plan['sourceFromNumber'],
  sourceRelationOrderSn: plan['sourceFromNumber'],
  sourceBillName: nameOf(plan),
  sourceFromName: nameOf(plan),
  customerName: plan['customerName'],
  departmentName: plan['departmentName'] ?? plan['produceGroupName'],
});

const answerOf = (plan: StockOutPlan, codeType: ScanAnswer['codeType'], bo: GoodsToIssue[]): ScanAnswer<GoodsToIssue> => ({
  codeType,
  documentCode: plan['sourceFromNumber'],
  sponsor: plan['customerName'] ?? plan['departmentName'],
  bo,
});

function takenFor(plan: StockOutPlan, goods: LabelledGoods): GoodsToIssue {
  const storageOutPlanItemId = openIn(plan, goods.productId)?.['storageOutPlanItemId'];
  return { ...labelled(goods), ...planFacts(plan), storageOutPlanItemId, stockPlanProductId: `s${storageOutPlanItemId}` };
}

/** Finds out what a code stands for: a document, or goods that a document asks for. */
export function scanOut({ barcodeNum, businessType, sourceSn }: Body): ScanAnswer<GoodsToIssue> | undefined {
  const plans = plansFor(planTypes[businessType]);
  const document = plans.find((plan) => plan['sourceFromNumber'] === barcodeNum);
  if (document) return answerOf(document, 'DOCUMENT', [planFacts(document)]);
  const label = findLabel(barcodeNum);
  if (!label) return undefined;
  if (label.goods.some(({ placeId }) => !placeId)) throw '该货品不在库中';
  const asksForAll = (plan: StockOutPlan): boolean => label.goods.every(({ productId }) => openIn(plan, productId));
  const own = plans.find((plan) => plan['sourceFromNumber'] === sourceSn);
  const plan = (own && asksForAll(own) ? own : plans.find(asksForAll)) ?? refuse('该货品不符合操作指令,请核实后再操作');
  return answerOf(
    plan,
    label.codeType,
    label.goods.map((goods) => takenFor(plan, goods)),
  );
}

/** Issues scanned goods. Their codes can't be scanned again. */
function issueScanned(body: ScannedStockOut): void {
  const lines = body.storageOutItemList as Body[];
  const codes: string[] = lines.flatMap(({ barcodeNum, codeList = barcodeNum }) => codeList ?? []);
  // After a lost answer, the client may send the same codes again.
  if (codes.some((code) => findLabel(code)?.goods.every(({ placeId }) => !placeId))) throw '货品已出库,请勿重复提交';
  refuseTwice(codes);
  issue({
    ...body,
    sendStaffList: (body.sendStaffOutBOList ?? body.sendStaffList ?? []).map(({ type, ...one }) => ({ ...one, dispatchType: type })),
  });
  if (body.singleStorageOutState) codes.forEach(openPack);
  else moveLabels(codes, {});
}

/** Issues goods for one kind of plan. `lineId` is the kind's own name for the id of a line. */
export const issueFor =
  (lineId: 'stockOutPlanProductId' | 'produceStockOutPlanProductId' | 'stockSwapPlanProductId') =>
  (body: ScannedStockOut): void => {
    if ((body.storageOutItemList as Body[]).some((line) => !line[lineId])) throw '出库计划中没有该货品';
    issueScanned(body);
  };

/** The bills that move goods to an installation site. */
const moveBills = (): MoveBill[] =>
  projectsIn('CAR_NOT_ARRIVED', 'PROJECT_INSTALLATION_INSTALL').map(({ billNo, storageOutPlanId, outItemList }) => ({
    moveBillNo: billNo,
    storageOutPlanId,
    outItemList,
    inputWarehouseTopId: '8003',
    inputWarehouseTopName: '安装材料仓',
    inputMidWarehouseId: '800301',
    inputMidWarehouseName: 'A区',
  }));

/** Stock-outs by scanning. */
export const scanning = {
  vodidiHuman: {
    getStaffListByPosNameAndDate: ({ positionName, staffName = '' }: Body) =>
      staff.filter((person) => {
        const position = positionName === '叉车工' ? '叉车司机' : positionName;
        return person.positionName === position && person.staffName.includes(staffName);
      }),
  },
  vodidiStorage: {
    getAppOutPutDocumentPage: ({ planType, condition = '', ...body }: Body) =>
      page(
        plansFor(planType)
          .map((plan) => ({
            sn: plan['sourceFromNumber'] as string,
            sponsor: plan['customerName'] ?? plan['departmentName'] ?? plan['produceGroupName'],
          }))
          .filter(({ sn, sponsor }) => `${sn}${sponsor ?? ''}`.includes(condition)),
        body,
      ),
  },
  vodidiBarcode: {
    scanSnAndProductByOut: scanOut,
    recoilSnAndProductByOut: scanOut,
    outboundChoice: ({ barcodeNum }) => {
      const pallet = findLabel(barcodeNum)?.pallet;
      return pallet && boxesOn(pallet).length ? { choiceFlag: true, currBarcodeNum: pallet, sourceBarcodeNum: barcodeNum } : {};
    },
    // All tile glue is reserved for a customer, and large quantities cause a warning.
    scanOutBoundConditionCheck: ({ storageOutItemList }) => {
      if ((storageOutItemList as Body[]).some(({ productId }) => productId === '7402'))
        return { warehouseStockMessageEnum: 'APPOINT_CUSTOMER_STOCK', message: '瓷砖胶已预留给其他客户,不能出库' };
      const total = math.add(...(storageOutItemList as Body[]).map(({ outPlanCount }) => outPlanCount));
      return total > 100
        ? { warehouseStockMessageEnum: 'STOCK_WARNING', message: '出库后库存低于安全库存,是否继续出库？' }
        : { warehouseStockMessageEnum: 'SUCCESS' };
    },
    stockOutAndProductAdd: issueFor('stockOutPlanProductId'),
    produceStockOutAndProductAdd: issueFor('produceStockOutPlanProductId'),
    stockSwapAndProductAdd: issueFor('stockSwapPlanProductId'),

    getAppRemoteOrderNo: ({ moveBillNo = '', ...body }: Body) =>
      page(
        moveBills().filter((bill) => String(bill.moveBillNo).includes(moveBillNo)),
        body,
      ),
    scanSnAndProductByOut2: ({ barcodeNum, moveBillNo }) => {
      const bill = moveBills().find((entry) => entry.moveBillNo === moveBillNo);
      const label = findLabel(barcodeNum);
      if (!bill || !label) return undefined;
      const plan = findPlan(bill.storageOutPlanId);
      if (!label.goods.every(({ placeId, productId }) => placeId && openIn(plan, productId))) throw '该货品不符合操作指令,请核实后再操作';
      return answerOf(
        plan,
        label.codeType,
        label.goods.map((goods) => takenFor(plan, goods)),
      );
    },
    siteInstallationTransferMove: ({ storageOutPlanId, itemDTOList }) => {
      const lines = itemDTOList as Body[];
      issueScanned({
        execWay: 'SCAN',
        storageOutPlanId,
        storageOutItemList: lines.map(({ barcodeNums, outputWarehouseId, ...line }) => ({
          ...line,
          barcodeNum: barcodeNums,
          placeId: outputWarehouseId,
          warehouseName: [...new Set([line['outputWarehouseTopName'], line['outputMidWarehouseName'], line['outputWarehouseName']])].join(
            ' ',
          ),
        })),
      });
    },
  },
} satisfies Handlers;
