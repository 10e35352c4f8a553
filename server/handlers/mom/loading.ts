import type { OrderNamed, ScanCodeType, StationProduct } from '@/api/records/mom/stationLoading';
import { readSortNo } from '@/vocabulary/manufacturing';
import { findGoods } from '../../world/goods';
import { findLabel } from '../../world/scanning/labels';
import { materialsOf } from '../../world/equipment/materialBoms';
import { findPack, packs } from '../../world/mom/materialPacks';
import { procedures } from '../../world/mom/production';
import { checkBelongs, isStation, loadingRecords, loadStation, stationOf, stepsOf } from '../../world/mom/loading';
import { search, unique } from '../collection';
import { type Handlers, refuse } from '../handler';
import { page } from '../page';

const productOf = (productId: string): StationProduct => {
  const { productName, classId: goodsId, className: goodsName, baseUnitName: unitName } = findGoods(productId)!;
  return { productId, productName, goodsId, goodsName, unitName };
};

const materialOf = (materialId: string): StationProduct => {
  const { materialName: productName, unitName } = packs.find((pack) => pack.materialId === materialId)!;
  return { productId: materialId, productName, goodsId: materialId, goodsName: productName, unitName };
};

function scannedProduct(scanCodeType: ScanCodeType, code: string): StationProduct {
  if (scanCodeType === 'SCAN_LOADING') {
    const { materialId, quantity } = findPack(code) ?? refuse('条码不存在');
    return { ...materialOf(materialId), quantity };
  }
  const [goods] = findLabel(code)?.goods ?? refuse('条码不存在');
  return { ...productOf(goods!.productId), quantity: goods!.num };
}

/** The stations of a material or a product: three for most materials, one for the last material in the list, and all for products. */
function stationsFor({ materialProductId, productId, ...order }: OrderNamed & { materialProductId?: string; productId?: string }) {
  const steps = stepsOf(order).filter((step) => !productId || step.productId === productId);
  const needed = materialsOf(productId).map((material) => String(material.productId));
  const place = needed.indexOf(materialProductId ?? '');
  if (place < 0) return steps;
  return place === needed.length - 1 ? steps.slice(0, 1) : steps.slice(0, 3);
}

const stationsPage = ({ prodLineNodeName, ...asked }: Parameters<typeof stationsFor>[0] & { prodLineNodeName?: string }) =>
  page(search(stationsFor(asked).map(stationOf), { prodLineNodeName }), asked);

/** Materials that are loaded at stations and unloaded. */
export const momStationLoadings = {
  momScan: {
    selectProdLineName: ({ prodLineName, ...asked }) => {
      const lines = stepsOf({}).map((step) => ({
        prodLineId: step.prodLineId,
        prodLineName: step.productionLineName ?? step.prodLineName,
      }));
      return page(search(unique(lines, 'prodLineId'), { prodLineName }), asked);
    },
    selectManufactureSn: (asked) =>
      page(
        unique(stepsOf({ prodLineId: asked.prodLineId }), 'manufactureSn').map(({ manufactureSn }) => ({ manufactureSn })),
        asked,
      ),
    selectOrderSn: ({ prodLineId, manufactureSn, ...asked }) =>
      page(
        unique(stepsOf({ prodLineId, manufactureSn }).reverse(), 'orderSn').map(({ lineManufactureOrderId: id, orderSn, productId }) => ({
          id,
          orderSn,
          productId,
        })),
        asked,
      ),
    selectMaterial: ({ productId, productName, ...asked }) =>
      page(
        search(
          materialsOf(productId).map((material) => materialOf(String(material.productId))),
          { productName },
        ),
        asked,
      ),
    selectUnloadingProduct: (asked) => productOf((stepsOf(asked)[0] ?? refuse('该来源单号没有产品')).productId),
    selectStation: stationsPage,
    selectUnloadingStation: stationsPage,
    selectScanUnloadingStation: ({ stationCode, ...asked }) =>
      stationOf(stationsFor(asked).find(isStation(stationCode)) ?? refuse('该条码不是可选的工位')),
    selectScanMaterial: ({ barcodeNum, ...order }) => {
      const scanned = scannedProduct(order.scanCodeType, barcodeNum);
      checkBelongs(order, scanned);
      return scanned;
    },
    getSortNo: ({ scanCodeLoadingId }) =>
      readSortNo(procedures.find((each) => each.lineManufactureOrderId === scanCodeLoadingId && each.sortNo?.length)?.sortNo?.[0]).serialNo,
    getBatchNo: ({ manufactureSn, productId, batchNo, ...asked }) => {
      const numbers = stepsOf({ manufactureSn })
        .filter((step) => step.productId === productId)
        .flatMap(({ sortNo }) => (sortNo ?? []).flatMap((text) => readSortNo(text).batchNo || []));
      return page(
        search(
          [...new Set(numbers)].map((number) => ({ batchNo: number })),
          { batchNo },
        ),
        asked,
      );
    },
    scanCodeLoading: (entry, userName) => loadStation(entry, userName),
    scanCodeUnLoading: (entry, userName) => loadStation(entry, userName),
    selectAlreadyLoading: ({ scanCodeType, prodLineId, departmentId = '', startDate = '', endDate = '9', ...asked }) =>
      page(
        search(loadingRecords, { scanCodeType, prodLineId }).filter(
          (each) => each.departmentId.startsWith(departmentId) && each.operateDate >= startDate && each.operateDate <= endDate,
        ),
        asked,
      ),
  },
} satisfies Handlers;
