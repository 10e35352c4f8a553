import type {
  ChangeableLine,
  ChangeableOrder,
  OrderChange,
  OrderChangeEntry,
  StateQuantity,
} from '@/api/records/saleProjects/orderChanges';
import type { OrderEntry } from '@/api/records/ordering/orders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { parsePackings } from '@/orders/goods/packing';
import { orderQuantityFault } from '@/orders/goods/quantityChecks';
import { rangeFault } from '../kit/grades';
import { lineOfEntry, pricedLine, type ProductEntry } from '../kit/productLine';
import { findOrder, namedOrder, type OrderValues, withRanges } from './changedOrder';
import { typedPriceFault } from './termChange';

export interface EnteredProducts {
  order: OrderValues;
  /** The lines of the order, followed by the new ones. */
  lines: ChangeableLine[];
  /** What has happened to the goods of a request since it was made. */
  remarks?: string;
}

export const isAdded = ({ operateStatus }: ChangeableLine): boolean => operateStatus === 'ADD';
export const isCancelled = ({ operateStatus }: StateQuantity): boolean => operateStatus === 'DELETE';

/** The warehouse from which an order is served. */
export function placeOf({ warehouseId, warehouseName, warehouseType }: ChangeableOrder) {
  const isOwn = !warehouseId || warehouseName === '本仓';
  return isOwn ? { warehouseType: 'LOCAL_WAREHOUSE' } : { warehouseType, warehouseId };
}

/** The lines of an order with the field names of other order lines. */
export const toLines = ({ warehouseId, warehouseName, warehouseType }: ChangeableOrder, lines: ChangeableLine[] = []): ChangeableLine[] =>
  lines
    .map(withRanges)
    .map((line) => ({
      warehouseId,
      warehouseName,
      warehouseType,
      ...line,
      operateStatus: line.operateStatus ?? 'UNKNOWN',
      materialId: line.productId,
      materialCode: line.productCode,
      smallestUnitId: line.smallestUnitId ?? line.unitId,
      smallestUnitName: line.smallestUnitName || line.unitName,
      orderProductGradeDTOS: line.gradeList ?? [],
      producePackageJson: line.packageRelationJson,
      packageJsonValue: line.packageRelationJson,
      packageValueList: line.packageRelationName ?? '',
      packingUnitDTOList: parsePackings(line.packageRelationJson),
    }));

/** What is wrong with a new line. */
export const entryFault = ({ product, price, quantity, packings, hasPackings, group, asked }: ProductEntry): string | undefined =>
  rangeFault(group, asked) ??
  typedPriceFault(price ?? '') ??
  (hasPackings && !packings.length ? '包装规格不能为空' : undefined) ??
  (quantity ? orderQuantityFault(quantity, product.unitType, '下单量') : '下单量不能为空');

/** All new lines of a request, for the server to price. */
export function additionBody({ order: chosen, lines }: EnteredProducts, entry: ProductEntry): OrderEntry {
  const { customerName, orderNo: order = {} } = chosen;
  const { warehouseName } = order;
  const added = { ...lineOfEntry(entry), ...placeOf(order), warehouseName };
  return {
    customerId: customerName?.value,
    orderNo: order.value,
    zezevaFlag: order.zezevaFlag,
    orderMerchandiseDTO: [...lines.filter(isAdded), added].map(pricedLine),
  };
}

const productOf = (line: ChangeableLine): ChangeableLine => ({
  itemId: line.itemId,
  productId: line.materialId,
  productCode: line.materialCode,
  productName: line.productName,
  picturePath: line.picturePath,
  unitId: line.smallestUnitId,
  unitName: line.smallestUnitName,
  unitType: line.unitType,
  packageRelationName: line.packageValueList,
  packageRelationJson: line.packageJsonValue,
  producePackageJson: line.producePackageJson,
  orderQuantity: line.orderQuantity,
  businessQuantity: line.businessQuantity,
  unitPrice: line.unitPrice,
  operateStatus: line.operateStatus,
  diameterRangeStr: line.diameterRangeStr,
  lengthRangeStr: line.lengthRangeStr,
  taxRate: line.taxRate,
  makeUpPrice: line.makeUpPrice,
  gradeList: line.orderProductGradeDTOS,
});

/** The request with the entered lines. Throws what is wrong with them. */
export function productBody({ order: { orderNo }, lines }: EnteredProducts): OrderChangeEntry {
  const quantities = lines.filter((line) => !isAdded(line)).flatMap(({ itemStatusList }) => itemStatusList ?? []);
  const added = lines.filter(isAdded);
  if (!added.length && !quantities.some(isCancelled)) throw '数据未变跟,请添加或取消后再提交';
  return { changeType: 'Product_Change', orderNo: orderNo?.value, productList: [...quantities, ...added.map(productOf)] };
}

export async function givenProducts(change: OrderChange, rel: PermissionRecord): Promise<EnteredProducts> {
  const { businessNo, customerId: customerEnterpriseId } = change;
  const [order, answer] = await Promise.all([
    findOrder(change, rel),
    vodidiOrder.queryProductChangeOrderByUpdate(withRel({ businessNo, customerEnterpriseId }, rel)),
  ]);
  const { customerName, orderNo } = namedOrder(change);
  const { orderItemList, exceptionRemarks: remarks } = answer ?? {};
  return { order: { customerName, orderNo: { ...order, ...orderNo } }, lines: toLines(order, orderItemList ?? []), remarks };
}
