import React from 'react';
import { billTypeLookup } from '@/api/billTypeLookup';
import { call, prepared } from '@/api/endpoint';
import type { GoodsToReceive } from '@/api/records/scanning/scanning';
import type { Receipt, StockInDocument } from '@/api/records/receiving/stockIn';
import { vodidiBarcode } from '@/api/vodidiBarcode';
import { vodidiStorage } from '@/api/vodidiStorage';
import { offeredFirst } from '@/components/form/lookup';
import { getDistinctProductName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { confirmation, type Question } from '@/documents/ask';
import type { Fact, Tab } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import type { Material } from '@/stock/picking/materials';
import { itemsOf, sourceOrder, stockInLine, receivedQuantity } from '@/stock/stockInLines';
import { type DocumentChoice, documentChoices, labelOf, type WithType } from '../work/documents';
import { job, type Read, type ScanJob } from '../work/scanJob';
import { staffStep } from '../work/staff';
import { checkContainer, takeContainer } from './container';
import { askForMaterials, pickedOf } from './pickedMaterials';
import { checkPlace, placeStep, type WarehouseKind } from './placeStep';
import { receivedInSecondUnit, SecondUnit } from './SecondUnit';
import {
  documentOf,
  foundGoods,
  type InWork,
  isSameGoods,
  listedAgain,
  placeOf,
  receivedLine,
  secondFault,
  showArrival,
  type StockInWork,
  surplusQuestion,
  workersOf,
} from './stockInWork';

/** The settings in which the kinds of work differ. */
export interface Source extends WarehouseKind {
  name: string;
  route: string;
  inboundCategory: string;
  businessType: string;
  type?: string;
  /** The state in which documents are received, which is also their tab. */
  status: 'ARRIVED' | 'INTEND';
  /** What the senders or makers of the goods are called. */
  party: string;
  /** The fact about finished work that names its sender or maker. */
  fact: (doc: StockInDocument) => Fact;
  /** Shows the lines of a document before their goods are scanned. */
  listsDocument?: boolean;
  /** The company makes the goods itself. That uses up materials, which are picked now, and goods may come in containers. */
  isProduced?: boolean;
  inputWay?: Receipt['inputWay'];
}

const scanOf = ({ code, scanNo }: Pick<Read, 'code' | 'scanNo'>, { businessType }: Source) => ({
  barcodeNum: code,
  businessType,
  scanFlag: true,
  scanNo,
});

/** Finished work, as the stock-in orders of its kind. */
export function doneOf({ inboundCategory, inputWay = 'SCAN', fact }: Source): Tab<StockInDocument> {
  return {
    title: '已入库',
    list: call(vodidiStorage.alreadyJobListSearch, { inputWay, inboundCategory }),
    complete: (rows) =>
      billTypeLookup.selectBillTypeByBillNos(rows, { billNo: 'inboundOrderSn', listKey: 'items', itemKey: 'sourceRelationOrderSn' }),
    detail: ({ storageInputId }) => call(vodidiStorage.storageInputListDetail, { inboundCategory, storageInputId }),
    showsRow: true,
    headFacts: (doc: WithType<StockInDocument>) => [[`${doc.billNoInfo?.billTypeName ?? '入库单'}号`, doc.inboundOrderSn], fact(doc)],
    lines: (doc) =>
      itemsOf(doc).map((item) => ({
        ...stockInLine(item, receivedQuantity),
        billNo: sourceOrder(item),
        expandList: [{ label: '仓库信息', value: item.warehouseName || '暂无' }],
      })),
    lineRight: (doc, index) => receivedInSecondUnit(itemsOf(doc)[index]),
  };
}

/** Reads the document with a number, and its lines if they are shown. */
async function openDocument(source: Source, sn: string, page: Page, scanNo: string): Promise<StockInWork> {
  const answer = await page.read(call(vodidiBarcode.scanSnAndProduct, scanOf({ code: sn, scanNo }, source)));
  if (!answer) throw '单据号不存在';
  return { ...documentOf(answer), sn, label: sn, ...(source.listsDocument && { lines: answer.productBoList ?? [] }) };
}

/** Has the server receive the work. Materials that were used up are asked for first. */
const submitOf = (source: Source) => {
  const { inboundCategory, type, inputWay = 'SCAN', isProduced } = source;
  return operation<InWork, Material[] | void>({
    point: '修改',
    wait: '入库提交中...',
    stays: true,
    ask: async (work, page): Promise<Question<Material[] | void>> => {
      if (!work.lines.length) throw '商品信息不能为空';
      for (const line of work.lines) {
        const fault = secondFault(line) ?? (placeOf(work, line).warehouseId ? undefined : '请选择仓库');
        if (fault) throw `【${getDistinctProductName(line)}】${fault}`;
      }
      await checkPlace(source, work, page);
      const materials = isProduced && (await askForMaterials(source, work, page));
      return (materials || confirmation('您确认提交吗？')) as Question<Material[] | void>;
    },
    send: (work, materials, page) => {
      const material = pickedOf(materials ?? [], work.lines);
      const receipt = call(vodidiStorage.stockInput, {
        inboundCategory,
        ...(type && { type }),
        inputWay,
        storageInputPlanId: work.document?.warehousingPlanId,
        barcodeNum: work.document?.sn,
        inputType: work.document?.inputType,
        sendWorkers: workersOf(work),
        items: work.lines.map((line) => receivedLine(work, line)),
        ...(material.length > 0 && { material }),
      });
      // With each try: the last one may have emptied the container although its answer was lost.
      return prepared(async () => {
        await checkContainer(work, page);
        return receipt;
      });
    },
  });
};

export const stockInJob = (source: Source): ScanJob => {
  const { name, route, inboundCategory, status, party, listsDocument, isProduced } = source;
  const loadDocuments = documentChoices(vodidiStorage.getAppInputDocumentPage, { inboundCategory, status });
  const findDocument = async (condition: string, page: Page): Promise<DocumentChoice | undefined> =>
    (await offeredFirst(loadDocuments(), page.permissions.perSearchRel, { condition }))[0];
  return job<GoodsToReceive, StockInWork>({
    name,
    route,
    tab: status,
    party,
    document: {
      searchName: 'condition',
      load: loadDocuments,
      open: async ({ sn = '', sponsor, ...choice }: DocumentChoice, page, scanNo) => {
        const document = await openDocument(source, sn ?? '', page, scanNo);
        return { ...document, label: labelOf({ sn, ...choice }), party: sponsor || document.party };
      },
      readAgain: listsDocument
        ? async ({ sn }, page, scanNo) => {
            const { lines: listed = [] } = await openDocument(source, sn, page, scanNo);
            return ({ lines }) => ({ lines: listedAgain(lines, listed) });
          }
        : undefined,
      isLocked: ({ document }) => Boolean(document?.isContainer),
    },
    otherDocument: '您正在更换作业单据,如确定继续入库,前一单据作业内容将删除',
    lookUp: async (read, page, work) => {
      const method = read.isBack ? vodidiBarcode.recoilSnAndProduct : vodidiBarcode.scanSnAndProduct;
      const answer = await page.read(call(method, scanOf(read, source)));
      if (!answer) throw '单据号不存在';
      if (answer.codeType === 'CONTAINER_CODE') {
        const [container = {}] = [answer.bo ?? []].flat();
        // All goods of a container are added by its code, and taken back by it.
        return { goods: [], take: read.isBack ? undefined : takeContainer(container, findDocument) };
      }
      if (!['DOCUMENT', 'PRODUCT', 'PACK'].includes(answer.codeType ?? '')) throw '扫码类型有误';
      const found = foundGoods(answer);
      const { document } = found;
      if (!listsDocument || !document || read.isBack) return found;
      if (found.codeType === 'DOCUMENT') return { ...found, document: { ...document, lines: answer.productBoList ?? [] } };
      // If the goods are scanned first, the other lines of their document are shown as well.
      if (document.sn === work.document?.sn) return found;
      const { lines } = await openDocument(source, document.sn, page, read.scanNo);
      return { ...found, document: { ...document, lines } };
    },
    isSame: isSameGoods,
    doubt: surplusQuestion,
    show: showArrival,
    lineRight: (line, change, read) =>
      isProduced && line.convertProportion ? <SecondUnit line={line} onChange={change} onRead={read} /> : undefined,
    picksLines: listsDocument,
    steps: [
      staffStep(({ document }) => ({ storageInputPlanId: document?.warehousingPlanId, workloadSourceOrderType: 'INBOUND' })),
      placeStep(source),
    ],
    submit: submitOf(source),
    leadsToClosing: ({ document }) => !document?.isContainer,
    done: doneOf(source),
  });
};

const received = ({ inboundTime }: StockInDocument): Fact => ['时间', unit.formatDate(inboundTime)];
const manufactured = ({ warehousingPlanSn }: StockInDocument): Fact => ['制令单号', warehousingPlanSn];

export const production: Source = {
  name: '生产入库',
  route: 'VodidiStockinProduce',
  inboundCategory: 'PRODUCTION_WAREHOUSING',
  businessType: 'PRODUCE_IN',
  status: 'INTEND',
  party: '生产班组',
  fact: manufactured,
  occasion: 'PRODUCE',
  isProduced: true,
};

export const stockInJobs: ScanJob[] = (
  [
    {
      name: '商品入库',
      route: 'VodidiStockinCommodity',
      inboundCategory: 'COMMODITY_STORAGE',
      businessType: 'COMMODITY_IN',
      status: 'ARRIVED',
      party: '客户姓名',
      fact: ({ customerName }) => ['客户名称', customerName],
      occasion: '',
      listsDocument: true,
    },
    {
      name: '移库入库',
      route: 'VodidiStockinRemote',
      inboundCategory: 'TRANSFER',
      businessType: 'REMOTE_IN',
      status: 'ARRIVED',
      party: '客户姓名',
      fact: received,
      occasion: 'MOVE_WAREHOUSE',
      isFixed: true,
    },
    {
      name: '次品返修入库',
      route: 'VodidiStockinDefective',
      inboundCategory: 'DEFECTIVE_REWORK',
      businessType: 'DEFECTIVE_IN',
      status: 'ARRIVED',
      party: '客户姓名',
      fact: ({ productionTeam }) => ['单位名称', productionTeam],
      occasion: 'DEFECTIVE_REPAIR',
    },
    production,
    {
      name: '副产品入库',
      route: 'VodidiStockinByproduct',
      inboundCategory: 'BY_PRODUCT_STORAGE',
      businessType: 'BYPRODUCT_IN',
      status: 'INTEND',
      party: '生产班组',
      fact: manufactured,
      occasion: 'COPRODUCT',
    },
    {
      name: '拆解入库',
      route: 'VodidiStockinDismantling',
      inboundCategory: 'DISMANTLING',
      businessType: 'DISMANTLING_IN',
      type: 'IN_PRODUCTION_DISMANTLING',
      status: 'ARRIVED',
      party: '拆解班组',
      fact: received,
      occasion: 'DISASSEMBLE',
    },
  ] satisfies Source[]
).map(stockInJob);
