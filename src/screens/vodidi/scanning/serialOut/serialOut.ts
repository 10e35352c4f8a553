import { call } from '@/api/endpoint';
import type { GoodsToIssue } from '@/api/records/scanning/scanning';
import { vodidiBarcode } from '@/api/vodidiBarcode';
import { waitToOpen } from '@/components/overlay/waitFor';
import { commodity, stockOutJob } from '../stockOut/stockOutJobs';
import { sentWork } from '../stockOut/stockOutWork';
import { choose } from '../work/choose';
import type { ScanJob } from '../work/scanJob';
import { codeFacts, goodsTotal } from '../work/shownGoods';

const cancel = '取消';

/** Whether single units leave, or whole packs. Goods without a pack can leave with either. */
const choiceIn = (lines: readonly Pick<GoodsToIssue, 'singleStorageOutState'>[]): boolean | undefined =>
  lines.map(({ singleStorageOutState }) => singleStorageOutState).find((choice) => choice !== undefined);

/** A serial code stands for a unit, and for the pack of that unit. One stock-out takes either units or packs. */
const askForUnit: typeof commodity.codeOf = async (label, page, { lines }) => {
  const found = await waitToOpen('数据加载中...', () => page.read(call(vodidiBarcode.getBarCode, { barCodeNum: label })));
  if (!found?.barCodeNum) throw '单据号不存在';
  const { barCodeNum: code, unitName, pageUnitName } = found;
  const before = choiceIn(lines);
  if (!unitName || !pageUnitName) return { code, label, isSingle: before };
  const [pack, single] = [`整${pageUnitName}出库`, `单${unitName}出库`];
  const answer = await choose('请选择', [pack, single, cancel], pack);
  if (!answer || answer === cancel) return undefined;
  const isSingle = answer === single;
  if (before === undefined || before === isSingle) return { code, label, isSingle };
  throw `已有${isSingle ? pack : single},请清空后再扫`;
};

const byCodes = stockOutJob({
  ...commodity,
  codeOf: askForUnit,
  scan: vodidiBarcode.scanSerialCodeOut,
  execWay: 'SERIAL_CODE_STORAGE',
  factsOf: ({ barcodeNum, pageNum, packingName }) => codeFacts(barcodeNum, pageNum, packingName),
  issuedFactsOf: ({ barcodeNum, packageQuantity, packageName }) => codeFacts(barcodeNum ? [barcodeNum] : [], packageQuantity, packageName),
  send: (work, planType) => {
    const { common, planId, staff } = sentWork(work, planType);
    return {
      method: vodidiBarcode.serialCodeOut,
      body: {
        ...common,
        execWay: 'SERIAL_CODE_STORAGE',
        singleStorageOutState: choiceIn(work.lines),
        stockOutPlanId: planId,
        sendStaffOutBOList: staff,
        storageOutItemList: common.storageOutItemList.map(({ barcodeNum: codeList, singleStorageOutState: _state, ...line }) => ({
          ...line,
          codeList,
        })),
      },
    };
  },
});

/** Goods that were sold or rented leave by their serial codes. */
export const serialOut: ScanJob = { ...byCodes, sum: goodsTotal };
