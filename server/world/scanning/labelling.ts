import type {
  LabelledStockIn,
  LabellingLine,
  LabellingRecord,
  NonStandardRecord,
  NonStandardStockIn,
  PackagingUnit,
} from '@/api/records/scanning/labelling';
import { math } from '@/core/unit/money';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { findGoods, goods } from '../goods';
import { addLabel } from './labels';
import { suppliers } from '../partners';
import { createPlan, documents, receive, type StockInDocument } from '../receiving/stockIn';

/** Goods that are labelled when they arrive. */

const inboundCategory = 'COMMODITY_STORAGE';
/** The shelf life of paint in days. */
const shelfLife = 730;

const isAwaited = (item: { noInboundQuantity?: number }): boolean => Number(item.noInboundQuantity) > 0;

/** The suppliers' deliveries that were not received yet. */
export const labellingPlans = (): StockInDocument[] =>
  documents.filter(
    (document) =>
      document.kind === 'plan' &&
      document.inboundCategory === inboundCategory &&
      document.status === 'ARRIVED' &&
      document.items.some(isAwaited),
  );

export const labellingLines = (plan: StockInDocument): LabellingLine[] =>
  plan.items.filter(isAwaited).map((item): LabellingLine => {
    const { productCode, brandId, classId, className, taxRate, packings } = findGoods(item['productId'])!;
    const { storageInputPlanId, customerId, customerName } = plan as LabellingLine;
    return {
      ...item,
      storageInputPlanId,
      customerId,
      customerName,
      brandId,
      classId,
      taxRate: taxRate / 100,
      productDecode: productCode,
      unitDTOList: packings.map(({ packageValue, smallUnitName, bigUnitName }) => ({ packageValue, smallUnitName, bigUnitName })),
      expirationDate: className.endsWith('涂料') ? shelfLife : undefined,
    };
  });

export const labellingRecords: LabellingRecord[] = [];
export const nonStandardRecords: NonStandardRecord[] = [];

interface Entry {
  quantity: number;
  batch?: string;
}

/** Receives goods of a plan's line, and puts a label on each pack. */
function store(
  ids: LabellingLine,
  place: [topId: unknown, placeId: unknown, name: string],
  entries: Entry[],
  packs: Entry[],
  createUser?: string,
) {
  const [warehouseTopId, warehouseId, warehouseName] = place;
  const { storageInputPlanId, storageInputPlanItemId } = ids;
  const order = receive({
    inboundCategory,
    createUser,
    storageInputPlanId,
    items: entries.map(({ quantity, batch = '' }) => ({
      storageInputPlanItemId,
      warehouseTopId,
      warehouseId,
      warehouseName,
      batch,
      qualifiedQuantity: quantity,
    })),
  });
  const { productId, sourceRelationOrderSn } = order.items[0] as { productId: string; sourceRelationOrderSn: string };
  const codes = packs.map(({ quantity, batch = '' }, index) => {
    const goodsOnIt = { productId, num: quantity, batch, placeId: String(warehouseId), sourceFromSN: sourceRelationOrderSn };
    return addLabel({ code: `BX${productId}-${order['storageInputId']}-${index + 1}`, codeType: 'PRODUCT', goods: [goodsOnIt] }).code;
  });
  return { id: String(order['storageInputId']), number: String(order['inboundOrderSn']), codes };
}

/** Divides a quantity into full packs and a rest. */
function packed(quantity: number, { packageValue }: PackagingUnit = {}): number[] {
  const size = Number(packageValue) || quantity;
  const full = Math.floor(quantity / size);
  return [...Array<number>(full).fill(size), math.subtract(quantity, math.multiply(full, size))].filter((count) => count > 0);
}

export function stockInLabelled(body: LabelledStockIn, userName?: string): void {
  const { topWarehouseId, warehouseId = topWarehouseId, warehouseName, warehousingQuantity, batchNo: batch, productId, unitName } = body;
  const packagingUnit = body.packagingUnit ? (JSON.parse(body.packagingUnit) as PackagingUnit) : undefined;
  const quantity = Number(warehousingQuantity);
  const packs = packed(quantity, packagingUnit).map((count) => ({ quantity: count, batch }));
  const { id, number, codes } = store(body, [topWarehouseId, warehouseId, warehouseName], [{ quantity, batch }], packs, userName);
  const { productCode, pic1 } = findGoods(productId)!;
  labellingRecords.unshift({
    labelingWarehousingBarcodeId: id,
    warehouseSn: number,
    barcodeKeyList: codes,
    businessTime: dateTime(),
    sourceOrderSn: body.sourceOrderSn,
    supplierName: body.supplierName,
    ...(body.inboundDate !== undefined && { expirationDate: shelfLife, inboundDate: body.inboundDate }),
    items: [
      {
        productName: body.productName,
        productDecode: productCode,
        productImg: pic1,
        packagingUnit,
        warehousingQuantity: quantity,
        unitName,
      },
    ],
  });
}

export function stockInPieces(body: NonStandardStockIn, userName?: string): void {
  const { warehouseTopId, midWarehouseId, warehouseId, nonStandardPutInStorageItemDtoList: pieces, productId } = body;
  const name = [body.midWarehouseName, body.warehouseName].filter(Boolean).join(' ');
  const entries = pieces.map(({ storageQuantity, batchNo }) => ({ quantity: Number(storageQuantity), batch: batchNo }));
  const { id, number } = store(body, [warehouseTopId, warehouseId ?? midWarehouseId ?? warehouseTopId, name], entries, entries, userName);
  const { productCode, pic1 } = findGoods(productId)!;
  const made = pieces[0]?.inboundDate;
  nonStandardRecords.unshift({
    id,
    storageSn: number,
    purchaseNo: body.purchaseNo,
    supplierName: body.supplierName,
    businessTime: dateTime(),
    ...(made !== undefined && { expirationDate: shelfLife, inboundDate: made }),
    items: pieces.map(({ packageName, customValve, storageQuantity, baseUnitName }) => ({
      productName: body.productName,
      productCode,
      productImg: pic1,
      diameterRangeStr: customValve,
      unitName: packageName,
      storageQuantity,
      baseUnitName,
    })),
  });
}

/** The ids and data of a plan's line that a stock-in repeats. */
const namesOf = (line: LabellingLine) => ({
  ...line,
  supplierId: line.customerId,
  supplierName: line.customerName,
  productName: line.productName ?? '',
});

function fill(): void {
  // A delivery with many lines, for two orders
  const { companyId: customerId, companyName: customerName } = suppliers[5]!;
  const items = goods.filter(({ firstStock }) => firstStock > 0).slice(6, 31);
  const plan = createPlan(
    inboundCategory,
    'ARRIVED',
    items.map(({ productId }, index) => `${productId} ${40 + index * 8}`).join(', '),
    { customerId, customerName, carSn: '苏B·T5518', logisticsCompanyType: 'ECTOCYST' },
    0,
  );
  plan.items.forEach((item, index) => {
    if (index > 20) item['sourceRelationOrderSn'] = billNumber('CG', '0903', daysAgo(12));
  });
  documents.push(plan);
  // Each drum of cable has its own number.
  for (const item of plan.items) {
    if (item['className'] === '电工电料') item['storageIndefiniteInfoDTO'] = { customAttribute: '盘号' };
  }

  // A part of the paint was already received. Its date of production is unknown.
  const paint = createPlan(inboundCategory, 'ARRIVED', '7003 400, 7500 120', { customerId, customerName, carSn: '苏B·T5518' }, 0);
  documents.push(paint);
  const [emulsion, waterproofing] = labellingLines(paint).map(namesOf) as [ReturnType<typeof namesOf>, ReturnType<typeof namesOf>];
  stockInLabelled({
    ...emulsion,
    sourceOrderSn: emulsion.sourceRelationOrderSn,
    warehousingQuantity: '90',
    batchNo: 'B1210',
    inboundDate: '',
    topWarehouseId: '8001',
    warehouseId: '8001010203',
    warehouseName: 'A区 02架 03位',
    linePrinterConnectionDto: {},
    packagingUnit: JSON.stringify(emulsion.unitDTOList?.[0]),
  });
  stockInPieces({
    ...waterproofing,
    purchaseNo: waterproofing.sourceRelationOrderSn,
    linePrinterConnectionDto: {},
    warehouseTopId: '8001',
    warehouseTopName: '成品仓',
    midWarehouseId: '800101',
    midWarehouseName: 'A区',
    warehouseId: '8001010204',
    warehouseName: '02架 04位',
    nonStandardPutInStorageItemDtoList: ['18.5', '20'].map((storageQuantity, index) => ({
      sortNo: String(index + 1),
      storageQuantity,
      baseUnitName: '千克',
      baseUnitType: 'Weight_Unit',
      inboundDate: inDays(-52),
      ...(index === 0 && { packageName: '桶' }),
    })),
  });
}

fill();
