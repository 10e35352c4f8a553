import { call } from '@/api/endpoint';
import type { GoodsToIssue, MoveBill, ProjectMove } from '@/api/records/scanning/scanning';
import type { InstallationProject, ProjectItem } from '@/api/records/issuing/installationProjects';
import { vodidiBarcode } from '@/api/vodidiBarcode';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Chosen } from '@/components/form/formField';
import { choices } from '@/components/form/lookup';
import { unit } from '@/core/unit';
import { tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import type { ScannedLine } from '../work/lines';
import { placeText, targetText } from '../work/place';
import { job, type Work, type WorkDocument } from '../work/scanJob';
import { showGoods } from '../work/shownGoods';
import { foundGoods, isSameGoods } from './stockOutWork';
import { shownQuantity } from '@/vocabulary/quantities';
import { issuedInPlanUnit } from '../../issuing/picking/quantities';

interface BillWork extends WorkDocument {
  bill: MoveBill;
}

const source = { sourceType: 'PROJECT_INSTALLATION_INSTALL', status: 'OUT_OF_STORAGE' } as const;

/** A line as the server moves it. The bill tells its second unit, and may list one product to replace several others. */
export function movedLine(line: ScannedLine<GoodsToIssue>, { outItemList = [] }: MoveBill): object {
  const ofProduct = outItemList.filter(({ sourceProductId }) => String(sourceProductId) === String(line.productId));
  const planned = ofProduct.find(({ storageOutPlanItemId: id }) => String(id) === String(line.storageOutPlanItemId)) ?? ofProduct[0];
  const { convertRatio, convertUnitId, convertUnitName, convertUnitType } = planned ?? {};
  return {
    barcodeNums: line.barcodeNum,
    outPlanCount: line.quantity,
    outputWarehouseTopId: line.warehouseTopId,
    outputWarehouseTopName: line.warehouseTopName,
    outputMidWarehouseId: line.midWarehouseId,
    outputMidWarehouseName: line.midWarehouseName,
    outputWarehouseId: line.warehouseId,
    outputWarehouseName: line.warehouseName,
    sourceProductId: line.productId,
    storageOutItemId: planned?.storageOutItemId,
    storageOutPlanItemId: planned?.storageOutPlanItemId,
    ...(convertRatio && { convertRatio, convertUnitId, convertUnitName, convertUnitType, convertOutPlanCount: line.quantity }),
  };
}

function moveOf({ document, lines }: Work<GoodsToIssue, BillWork>): ProjectMove {
  const bill = document?.bill ?? {};
  return {
    storageOutPlanId: bill.storageOutPlanId,
    inputWarehouseTopId: bill.inputWarehouseTopId ?? '',
    inputWarehouseTopName: bill.inputWarehouseTopName ?? '',
    inputMidWarehouseId: bill.inputMidWarehouseId ?? '',
    inputMidWarehouseName: bill.inputMidWarehouseName ?? '',
    inputWarehouseId: bill.inputWarehouseId ?? '',
    inputWarehouseName: bill.inputWarehouseName ?? '',
    itemDTOList: lines.map((line) => movedLine(line, bill)),
  };
}

/** "3片" */
export const issuedOf = (item: ProjectItem): string => {
  const { oldUnitName, unitName, convertRatio, convertOutPlanCount, convertUnitName } = item;
  const quantity = shownQuantity(issuedInPlanUnit(item), oldUnitName || unitName);
  return convertRatio ? `${quantity}/${shownQuantity(convertOutPlanCount, convertUnitName)}` : quantity;
};

/** Goods of a project that go to the place where they are installed. The bill names that place. */
export const siteInstallation = job<GoodsToIssue, BillWork>({
  name: '现场安装移库',
  route: 'onSiteInstall',
  party: '出库仓库',
  isPartyBelow: true,
  document: {
    title: '移库单号',
    searchName: 'moveBillNo',
    load: () => choices(vodidiBarcode.getAppRemoteOrderNo, 'moveBillNo', 'moveBillNo'),
    open: async ({ label = '', ...bill }: Chosen<MoveBill>) => ({ sn: label, label, party: targetText(bill), bill }),
  },
  refusal: ({ document }) => (document ? undefined : '请先选择移库单号'),
  lookUp: async ({ code }, page, { document }) => {
    const answer = await page.read(call(vodidiBarcode.scanSnAndProductByOut2, { barcodeNum: code, moveBillNo: document?.sn ?? '' }));
    if (!answer) throw '单据号不存在';
    return { goods: foundGoods(answer).goods };
  },
  isSame: isSameGoods,
  show: (line) => showGoods(line, '', [{ label: '库位', value: placeText(line) || '暂无' }]),
  steps: [],
  submit: operation<Work<GoodsToIssue, BillWork>>({
    point: '修改',
    wait: '出库提交中...',
    stays: true,
    send: (work) => call(vodidiBarcode.siteInstallationTransferMove, moveOf(work)),
  }),
  done: tab<InstallationProject>({
    title: '已出库',
    list: call(vodidiStorage.selectInstallationProjectPage, source),
    detail: ({ installationId, storageOutId }) =>
      call(vodidiStorage.getInstallationProjectItem, { installationId, storageOutId, ...source }),
    showsRow: true,
    headFacts: ({ sourceFromNumber, createDate }) => [
      ['移库单号', sourceFromNumber],
      ['时间', unit.formatDate(createDate, 'YYYY-MM-DD HH:mm')],
    ],
    caption: ({ projectNo, customer }) => ({ left: `项目单号：${projectNo ?? ''}`, right: customer ?? '' }),
    lines: ({ outItemList, outBillNo }) =>
      (outItemList ?? []).map((item) => ({
        ...showGoods({ ...item, quantity: 0 }, `出库单号：${outBillNo ?? ''}`, [
          { label: '库位', value: item.subMidWarehouseName || item.warehouseName || '-' },
        ]),
        quantity: issuedOf(item),
      })),
    sum: ({ outItemList }) => `共${outItemList?.length ?? 0}件商品`,
  }),
});
