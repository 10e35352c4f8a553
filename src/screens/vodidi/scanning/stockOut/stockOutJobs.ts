import { isYes } from '@/core/flags';
import { billTypeLookup } from '@/api/billTypeLookup';
import { call } from '@/api/endpoint';
import type { GoodsToIssue, ScannedStockOut } from '@/api/records/scanning/scanning';
import type { StockOutDocument, StockOutItem, StockOutPlanType } from '@/api/records/issuing/stockOut';
import { vodidiBarcode } from '@/api/vodidiBarcode';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { ProductLine } from '@/components/card/KtProductItem';
import { unit } from '@/core/unit';
import type { Fact, Tab } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import { waitToOpen } from '@/components/overlay/waitFor';
import { Movement } from '../../issuing/Movement';
import { recordsOf } from '../../issuing/stockOutTabs';
import { choose } from '../work/choose';
import type { ScannedLine } from '../work/lines';
import { placeText } from '../work/place';
import { job, type Read, type ScanJob } from '../work/scanJob';
import { staffStep } from '../work/staff';
import { type DocumentChoice, documentChoices, labelOf, named, type WithType } from '../work/documents';
import { checkStock, foundGoods, isSameGoods, type OutWork, sentWork, type StockOutWork } from './stockOutWork';
import { showGoods } from '../work/shownGoods';

type LineFacts = NonNullable<ProductLine['expandList']>;

/** The settings in which the kinds of work differ. */
interface Source {
  name: string;
  route: string;
  tab?: ScanJob<GoodsToIssue, StockOutWork>['tab'];
  planType: StockOutPlanType;
  businessType: string;
  /** What the receivers of the goods are called. */
  party: string;
  isPartyOpen?: boolean;
  /** The document that is named above a line. */
  billOf?: (line: Pick<GoodsToIssue, 'sourceFromName' | 'sourceFromNumber' | 'sourceRelationOrderSn'>) => string;
  /** The fact about finished work that names the receiver. */
  fact: (doc: StockOutDocument) => Fact;
  isChecked?: boolean;
  send: (work: OutWork, planType: StockOutPlanType) => { method: typeof vodidiBarcode.stockOutAndProductAdd; body: ScannedStockOut };
  codeOf?: ScanJob['codeOf'];
  /** The server's name for the way in which goods are scanned, and its look-up of their codes. */
  execWay?: ScannedStockOut['execWay'];
  scan?: typeof vodidiBarcode.scanSnAndProductByOut;
  /** Further facts of goods that are scanned, and of those that have left. */
  factsOf?: (line: ScannedLine<GoodsToIssue>) => LineFacts;
  issuedFactsOf?: (item: StockOutItem) => LineFacts;
}

/** How a serial code was read: as a unit or as a pack. */
const readingOf = ({ label, isSingle }: Partial<Read>): Pick<GoodsToIssue, 'oldBarcodeNum' | 'singleStorageOutState'> =>
  label === undefined ? {} : { oldBarcodeNum: label, singleStorageOutState: isSingle };

const scanOf = ({ code, scanNo, ...read }: Pick<Read, 'code' | 'scanNo'> & Partial<Read>, businessType: string, sourceSn?: string) => ({
  barcodeNum: code,
  businessType,
  scanFlag: true,
  scanNo,
  ...readingOf(read),
  ...(sourceSn && { sourceSn }),
});

const withName = (item: WithType<StockOutItem>) => ({ ...item, sourceFromName: item.billNoInfo?.billTypeName });

/** Finished work, as the issued goods of its kind. */
function doneOf({ planType, fact, billOf, execWay = 'SCAN', issuedFactsOf }: Source): Tab<StockOutDocument> {
  return {
    ...recordsOf(planType, 'OUT_OF_STORAGE', { execWay }),
    figure: undefined,
    complete: (rows) =>
      billTypeLookup.selectBillTypeByBillNos(rows, { billNo: 'billNo', listKey: 'storageOutItemList', itemKey: 'sourceFromNumber' }),
    headFacts: (doc: WithType<StockOutDocument>) => [[`${doc.billNoInfo?.billTypeName ?? '出库单'}号`, doc.billNo], fact(doc)],
    lines: ({ storageOutItemList }) =>
      (storageOutItemList ?? []).map((item) =>
        showGoods({ ...item, quantity: item.outPlanCount }, billOf?.(withName(item)) ?? '', [
          { label: '仓库信息', value: item.warehouseName || '暂无' },
          ...(issuedFactsOf?.(item) ?? []),
        ]),
      ),
    searchNames: { date: ['startDate', 'endDate'] },
    showsRow: true,
    onDetail: { Extra: Movement },
  };
}

export const stockOutJob = (source: Source): ScanJob => {
  const { name, route, tab, planType, businessType, party, isPartyOpen, billOf, isChecked, send, codeOf, factsOf } = source;
  const { scan = vodidiBarcode.scanSnAndProductByOut } = source;
  const open = async ({ sn, sponsor, ...choice }: DocumentChoice, page: Page, scanNo: string): Promise<StockOutWork> => {
    const body = scanOf({ code: sn ?? '', scanNo }, businessType);
    const answer = await page.read(call(scan, body));
    if (!answer) throw '单据号不存在';
    const { document } = foundGoods(answer);
    return { ...document, sn: sn ?? '', label: labelOf({ sn, ...choice }), party: sponsor || document?.party };
  };
  return job<GoodsToIssue, StockOutWork>({
    name,
    route,
    tab,
    party,
    isPartyOpen,
    document: { searchName: 'condition', load: documentChoices(vodidiStorage.getAppOutPutDocumentPage, { planType }), open },
    codeOf,
    // Production has a look-up of its own for goods that are taken back.
    lookUp: async (read, page, { document }) => {
      const method = read.isBack && businessType === 'PRODUCE' ? vodidiBarcode.recoilSnAndProductByOut : scan;
      const answer = await page.read(call(method, scanOf(read, businessType, document?.sn)));
      if (!answer) throw '单据号不存在';
      const found = foundGoods(answer);
      return { ...found, goods: found.goods.map((goods) => ({ ...goods, ...readingOf(read) })) };
    },
    isSame: isSameGoods,
    show: (line) =>
      showGoods(line, billOf?.(line) ?? '', [{ label: '仓库信息', value: placeText(line) || '暂无' }, ...(factsOf?.(line) ?? [])]),
    steps: [staffStep(({ document }) => ({ storageInputPlanId: document?.storageOutPlanId, workloadSourceOrderType: 'OUTBOUND' }))],
    check: isChecked ? checkStock(planType) : undefined,
    submit: operation<OutWork>({
      point: '修改',
      wait: '出库提交中...',
      stays: true,
      send: (work) => {
        const { method, body } = send(work, planType);
        return call(method, body);
      },
    }),
    done: doneOf(source),
  });
};

/** Asks whether a pallet leaves whole, or only one box of it. */
const askForPallet: Source['codeOf'] = async (code, page) => {
  const { choiceFlag, currBarcodeNum, sourceBarcodeNum } =
    (await waitToOpen('数据加载中...', () => page.read(call(vodidiBarcode.outboundChoice, { barcodeNum: code })))) ?? {};
  if (!isYes(choiceFlag)) return { code };
  const answer = await choose('请选择', ['整托出库', '单箱出库', '取消'], '整托出库');
  if (answer === '整托出库' && currBarcodeNum) return { code: currBarcodeNum };
  return answer === '单箱出库' && sourceBarcodeNum ? { code: sourceBarcodeNum, pallet: currBarcodeNum } : undefined;
};

const sendCommodity: Source['send'] = (work, planType) => {
  const { common, planId, staff } = sentWork(work, planType);
  const sourceRelationOrderType = work.document?.sourceRelationOrderType ?? null;
  const body = { ...common, sendStaffOutBOList: staff, stockOutPlanId: planId, sourceRelationOrderType };
  return { method: vodidiBarcode.stockOutAndProductAdd, body };
};

const sendProduction: Source['send'] = (work, planType) => {
  const { common, planId, staff } = sentWork(work, planType);
  const body = { ...common, sendStaffList: staff, produceStockOutPlanId: planId };
  return { method: vodidiBarcode.produceStockOutAndProductAdd, body };
};

const sendTransfer: Source['send'] = (work, planType) => {
  const { common, planId, staff } = sentWork(work, planType);
  const body = { ...common, sendStaffOutBOList: staff, stockSwapPlanId: planId, sourceFromNumber: work.document?.sn };
  return { method: vodidiBarcode.stockSwapAndProductAdd, body };
};

/** Plans whose vehicle has come have a tab of their own. */
const tabOfPlan: Source['tab'] = async ({ storageOutPlanId }, page) => {
  if (!storageOutPlanId) return undefined;
  const plan = await page.read(call(vodidiStorage.storageOutPlanListDetail, { storageOutPlanId, planType: 'SALES_ORDER' }));
  return plan?.plateStatus === 'CAR_HAS_ARRIVED' ? plan.plateStatus : undefined;
};

/** Goods that were sold or rented. */
export const commodity: Source = {
  name: '商品/租赁出库',
  route: 'VodidiStockoutCommodity',
  tab: tabOfPlan,
  planType: 'SALES_ORDER',
  businessType: 'COMMODITY_OUT',
  party: '客户姓名',
  billOf: ({ sourceFromName, sourceFromNumber }) => named(sourceFromName, sourceFromNumber ?? ''),
  fact: ({ customerName }) => ['客户名称', customerName],
  isChecked: true,
  send: sendCommodity,
  codeOf: askForPallet,
};

export const stockOutJobs: ScanJob[] = (
  [
    commodity,
    {
      name: '领料出库',
      route: 'VodidiStockoutPicking',
      planType: 'PRODUCTION_ORDER',
      businessType: 'PRODUCE',
      party: '生产班组',
      fact: ({ produceGroupName }) => ['生产班组', produceGroupName],
      send: sendProduction,
    },
    {
      name: '领用出库',
      route: 'VodidiStockoutUse',
      planType: 'USE',
      businessType: 'USE_OUT',
      party: '领用部门',
      isPartyOpen: true,
      fact: ({ sourceFromNumber }) => ['领用单号', sourceFromNumber],
      isChecked: true,
      send: sendProduction,
    },
    {
      name: '移库出库',
      route: 'VodidiStockoutRemote',
      planType: 'MOVE_STOCK',
      businessType: 'REMOTE_OUT',
      party: '客户姓名',
      billOf: ({ sourceRelationOrderSn }) => `移库单号：${sourceRelationOrderSn ?? ''}`,
      fact: ({ moveBillNo }) => ['移库单号', moveBillNo],
      send: sendTransfer,
    },
    {
      name: '次品出库',
      route: 'VodidiStockoutDefective',
      planType: 'DEFECTIVE_REWORK',
      businessType: 'DEFECTIVE_OUT',
      party: '客户姓名',
      fact: ({ clientName }) => ['客户名称', clientName],
      isChecked: true,
      send: sendProduction,
    },
    {
      name: '拆解出库',
      route: 'VodidiStockoutDismantling',
      planType: 'DISMANTLING',
      businessType: 'DISMANTLING_OUT',
      party: '拆解班组',
      fact: ({ createDate }) => ['时间', unit.formatDate(createDate)],
      send: sendProduction,
    },
  ] satisfies Source[]
).map(stockOutJob);
