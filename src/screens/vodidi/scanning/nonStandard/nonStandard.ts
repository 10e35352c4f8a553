import { call } from '@/api/endpoint';
import type { LabellingLine, NonStandardRecord, NonStandardRecordItem, NonStandardStockIn } from '@/api/records/scanning/labelling';
import type { Printer } from '@/api/records/receiving/stockIn';
import { vodidiBarcode } from '@/api/vodidiBarcode';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { asListed, type Fact, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { askForPrinter, printing, toPrinter } from '@/stock/outbound/printing';
import type { LabelledGoods, LabellingWork } from '../labelling/labellingWork';
import { shownQuantity } from '@/vocabulary/quantities';

/** The packings as choices. They hold no fixed quantity, so only their kind is named. */
const packingsOf = ({ unitDTOList }: LabellingLine): Choice[] => [
  { label: '无', value: '' },
  ...[...new Set((unitDTOList ?? []).map(({ bigUnitName }) => bigUnitName))].flatMap((name) =>
    name ? [{ label: name, value: name }] : [],
  ),
];

function toStockIn(line: LabellingLine, { place: { warehouse, area, location }, printer, pieces }: LabelledGoods): NonStandardStockIn {
  const { classId, resourceClassId, brandId, brandName, gradeId, gradeName, stardId, stardName, modelId, modelName } = line;
  const { colorId, colorName, packageName, productId, productName, goodsId, goodsName, unitName, unitType } = line;
  const { storageInputPlanId, storageInputPlanItemId, storageInspectionItemId } = line;
  return {
    classId: classId || goodsId,
    resourceClassId,
    className: line.className || goodsName,
    brandId,
    brandName,
    gradeId,
    gradeName,
    stardId,
    stardName,
    modelId,
    modelName,
    colorId,
    colorName,
    packageName,
    storageInputPlanId,
    storageInputPlanItemId,
    storageInspectionItemId,
    warehouseTopId: warehouse?.value ?? null,
    warehouseTopName: warehouse?.label ?? null,
    midWarehouseId: area?.value ?? null,
    midWarehouseName: area?.label ?? null,
    warehouseId: location?.value ?? null,
    warehouseName: location?.label ?? null,
    purchaseNo: line.sourceRelationOrderSn,
    supplierId: line.customerId,
    supplierName: line.customerName,
    productId,
    productName,
    goodsId,
    goodsName,
    baseUnitName: unitName,
    nonStandardPutInStorageItemDtoList: pieces.map(({ quantity, ...piece }, index) => ({
      sortNo: String(index + 1),
      storageQuantity: quantity,
      baseUnitName: unitName,
      baseUnitType: unitType,
      ...piece,
    })),
    linePrinterConnectionDto: toPrinter(printer),
  };
}

const print = operation({
  ...printing,
  title: '打印标签',
  ask: askForPrinter,
  send: ({ id }: NonStandardRecord, printer: Printer) =>
    call(vodidiBarcode.printNonStandardBarcode, { id, linePrinterConnectionDto: printer }),
});

const facts = ({ storageSn, purchaseNo, supplierName, businessTime, expirationDate, inboundDate }: NonStandardRecord): Fact[] => [
  ['入库单号', storageSn],
  ['来源单号', purchaseNo],
  ['供应商名称', supplierName],
  ['时间', businessTime && unit.formatDate(businessTime, 'YYYY-MM-DD')],
  ...(expirationDate ? [['生产日期', inboundDate && unit.formatDate(inboundDate, 'YYYY-MM-DD')] as Fact] : []),
];

const shown = (item: NonStandardRecordItem): ProductLine => ({
  className: item.productName,
  productExtendList: [item.diameterRangeStr, item.lengthRangeStr, item.productCode].filter((text): text is string => Boolean(text)),
  picture: item.productImg ? unit.getUploadUrl(item.productImg) : undefined,
  quantityLabel: '',
  quantity: `${item.unitName ?? ''}*1  ${shownQuantity(item.storageQuantity, item.baseUnitName)}`,
});

/** "非标入库": a plan line comes in as several different pieces. */
export const nonStandard: LabellingWork = {
  title: '非标入库',
  isInputFixed: true,
  hasPieces: true,
  packingsOf,
  notCounted: '入库量为正整数',
  stockIn: (line, goods) => call(vodidiBarcode.nonStandardPutInStorage, toStockIn(line, goods)),
  done: {
    title: '非标入库',
    detailTitle: '非标入库详情',
    tabs: [
      tab({
        title: '已办作业',
        list: call(vodidiBarcode.getAlreadyWorkRecord, { inputWay: 'SCAN', inboundCategory: 'COMMODITY_STORAGE' }),
        detail: asListed,
        facts,
        lines: ({ items }) => (items ?? []).map(shown),
        operations: [print],
      }),
    ],
  },
};
