/*
 * Holds the stock of the sales vehicles and the bills of what was sold from them, in the two lists
 * `stocks` and `sales`, which the functions change in place. A bill starts in `write` as
 * `Wait_Submit`, and `order` turns it into a sales order and takes the goods out of the vehicle.
 * After that, `collect` books money against it and `takeBack` returns goods and lowers the price.
 * The calls of `enter` further down run when the module loads and take the same path, so stock and
 * totals agree with the bills they leave.
 */
import type { VehicleSale, VehicleSaleEntry, VehicleSaleLine, VehicleSaleState } from '@/api/records/issuing/vehicleSales';
import { math } from '@/core/unit/money';
import { billNumber, dateTime, daysAgo } from '../dates';
import { findGoods, type Packing } from '../goods';
import { findOrder, placeOrder, repriceOrder, setState } from '../ordering/orders';
import { customers } from '../partners';
import { type Body, refuse } from '../record';

/** Goods that sellers take along in their vehicles, and the sales. */

/** The vehicles, which are also warehouses. They have no total stock. */
export const vehicles = [
  { warehouseId: '8201', warehouseName: '一号销售车', status: 'ENABLE' },
  { warehouseId: '8202', warehouseName: '二号销售车', status: 'ENABLE' },
  { warehouseId: '8203', warehouseName: '三号销售车', status: 'DISABLE' },
].map((vehicle) => ({ ...vehicle, nature: 'LOCAL', level: 1, offSiteType: 'VEHICLE_WAREHOUSE' }));

/**
 * One row for a product in one vehicle. `stock` is counted in the same unit as the quantity of a
 * bill line, because the two are compared and subtracted directly.
 */
interface Held extends Body {
  vehicleId: string;
  productId: string;
  stock: number;
}

/** The stock of a product in a vehicle. If the product is sold in packs, `packing` is given. */
function held(vehicleId: string, productId: string, stock: number, packing?: Packing): Held {
  const { packings: _packings, policies: _policies, volume: _volume, weight: _weight, ...goods } = findGoods(productId)!;
  // The lowest price is 90% of the unit price, for a whole pack if there is a packing. A unit
  // price of 10 gives 9, or 180 with 20 in a pack.
  const minPrice = math.multiply(goods.unitPrice, 0.9, packing?.packageValue ?? 1);
  // The key `packingUnitDTO` exists only with a packing. `inBaseUnits` decides by it whether a
  // price has to be divided.
  return { ...goods, vehicleId, stock, minPrice, unitName: goods.baseUnitName, ...(packing && { packingUnitDTO: packing }) };
}

/**
 * The same product can be sold in packs from one vehicle and loose from another, as 7003 is here,
 * so the packing belongs to the row and not to the product.
 */
export const stocks: Held[] = [
  held('8201', '7001', 160),
  held('8201', '7003', 12, findGoods('7003')!.packings[0]),
  // The unit type of this product is unknown.
  { ...held('8201', '7004', 20), unitType: undefined },
  // This product is sold out.
  held('8201', '7002', 0),
  held('8202', '7005', 60),
  held('8202', '7003', 45.5),
];

/**
 * The newest bill comes first, because `write` adds at the front.
 */
export const sales: VehicleSale[] = [];
let lastSerial = 0;

export function findSale(businessNo: unknown): VehicleSale {
  return sales.find((each) => each.businessNo === businessNo) ?? refuse('单据不存在或已被处理');
}

/** Finds a bill that was not submitted yet. */
export function findWaiting(businessNo: unknown): VehicleSale {
  const sale = findSale(businessNo);
  // Both `write` and `order` pass through this check, so a bill can't be changed after its
  // submission, and its goods can't leave the stock twice.
  if (sale.tabValue !== 'Wait_Submit') throw '单据已提交';
  return sale;
}

const linesOf = (sale: VehicleSale): VehicleSaleLine[] => sale.vehicleWarehouseSellDetailDTOS ?? [];

const priceOf = (lines: VehicleSaleLine[]): number => math.add(...lines.map((line) => math.multiply(line.unitPrice, line.quantity)));

/**
 * Ids are compared as strings, so a numeric id from a request matches too. The row itself is
 * returned, and changes to its `stock` are lasting.
 */
const stockOf = (sale: Pick<VehicleSale, 'vehicleWarehouseId'>, productId: unknown): Held => {
  return (
    stocks.find((each) => each.vehicleId === String(sale.vehicleWarehouseId) && each.productId === String(productId)) ??
    refuse('车辆仓库中没有该商品')
  );
};

/** Saves a new bill, or changes the one with this number. */
export function write({ pageId: _pageId, businessNo, ...entry }: VehicleSaleEntry, date = new Date()): VehicleSale {
  const { vehicleWarehouseId, vehicleWarehouseName } = entry;
  // The packing comes from the vehicle's stock and replaces what the caller sent. A product that
  // the vehicle doesn't carry is refused here, before anything is saved. Quantities are not
  // compared with the stock until `order`.
  const vehicleWarehouseSellDetailDTOS = (entry.vehicleWarehouseSellDetailDTOS ?? []).map((line) => ({
    ...line,
    vehicleWarehouseId,
    vehicleWarehouseName,
    packingUnitDTO: stockOf(entry, line.productId)['packingUnitDTO'],
  }));
  // The price is worked out from the lines and wins over a price in the entry: 2 at 10 and 3 at 5
  // give 35.
  const content = { ...entry, vehicleWarehouseSellDetailDTOS, orderPrice: priceOf(vehicleWarehouseSellDetailDTOS) };
  // A change keeps the stored object, with its number and its place in the list. It returns before
  // the serial is raised, so it uses up no number.
  if (businessNo) return Object.assign(findWaiting(businessNo), content);
  lastSerial += 1;
  // The fields after the spread win, so an entry copied from an older bill still gets its own
  // number, state and date.
  const sale: VehicleSale = {
    ...content,
    businessNo: billNumber('CX', lastSerial, date),
    tabValue: 'Wait_Submit',
    createDate: dateTime(date),
  };
  sales.unshift(sale);
  return sale;
}

/** Converts a line into base units, as orders need it. If it was sold in packs, the packing is added. */
function inBaseUnits(line: Body, sale: VehicleSale): Body {
  const packing: Packing | undefined = stockOf(sale, line['materialId'])['packingUnitDTO'];
  // The price for a pack becomes the price for a base unit: 180 for a pack of 20 gives 9. The
  // quantity is passed on as it is, next to the packing.
  return packing ? { ...line, packingUnitDTOList: [packing], unitPrice: math.divide(line['unitPrice'], packing.packageValue) } : line;
}

/** Makes a sales order from a bill. The goods are handed over at once. */
export function order(body: Body, createUser: string, createDate = Date.now()): void {
  const sale = findWaiting(body['applicationNo']);
  // Pairs the stock row itself with the quantity, so that the subtraction below reaches `stocks`.
  const taken = linesOf(sale).map((line) => [stockOf(sale, line.productId), line.quantity] as const);
  // All lines are checked before anything changes, so a refusal leaves bill and stock as they
  // were. Selling exactly the whole stock is allowed.
  for (const [{ productName, stock }, quantity] of taken) if (quantity > stock) throw `${productName}库存不足`;
  const orderMerchandiseDTO = (body['orderMerchandiseDTO'] as Body[]).map((line) => inBaseUnits(line, sale));
  const { orderNo, orderDealTotalPrice } = placeOrder({ ...body, orderMerchandiseDTO }, 'Sale', { createUser, createDate });
  // Comes after `placeOrder`, so that an order that fails with an error takes nothing out of the
  // vehicle.
  for (const [stock, quantity] of taken) stock.stock = math.subtract(stock.stock, quantity);
  // The total of the order replaces the price from `write`. `collect` adds to the `amountReceived`
  // that starts here at 0.
  Object.assign(sale, { tabValue: 'Submit_Complete', orderNo, orderPrice: orderDealTotalPrice, amountReceived: 0 });
}

/** Takes returned goods back into the vehicle. */
export function takeBack({ businessNo, productId, quantity }: Body): void {
  const sale = findSale(businessNo);
  const line = linesOf(sale).find((each) => String(each.productId) === String(productId));
  // `line.quantity` is what is left after earlier returns. With 10 sold and 4 returned, 6 can
  // still come back and 7 are refused.
  if (!line || Number(quantity) > line.quantity) throw '退回量不能大于销售量';
  const stock = stockOf(sale, productId);
  stock.stock = math.add(stock.stock, quantity);
  line.quantity = math.subtract(line.quantity, quantity);
  const order = findOrder({ orderNo: sale.orderNo })!;
  // Lines that were returned completely stay on the bill with quantity 0, but are left out of the
  // order.
  const left = linesOf(sale).filter((each) => each.quantity > 0);
  // With nothing left there is no order to price again, so the order becomes invalid and the bill
  // fails with price 0.
  if (!left.length) {
    setState(order, 'INVALID_ORDER_STATUS');
    Object.assign(sale, { tabValue: 'Already_Fail', orderPrice: 0 });
    return;
  }
  const orderMerchandiseDTO = left.map((each) =>
    inBaseUnits({ materialId: each.productId, orderQuantity: each.quantity, unitPrice: each.unitPrice }, sale),
  );
  repriceOrder(order, { customerId: sale.relationId, paymentTerms: order['paymentTerms'], orderMerchandiseDTO });
  // Must follow `repriceOrder`, as the new total is read from the order.
  sale.orderPrice = order['orderDealTotalPrice'];
  // The remaining goods may already be paid.
  if (Number(sale.amountReceived) >= Number(sale.orderPrice)) sale.tabValue = 'Receive';
}

export function collect({ businessNo, amountReceived }: Body): void {
  const sale = findSale(businessNo);
  // Payments add up. With a price of 120 and 50 received, 80 more is refused because 70 are open,
  // and 70 completes the bill.
  const received = math.add(sale.amountReceived, amountReceived);
  if (received > Number(sale.orderPrice)) throw `收款金额不能大于未收金额:${math.subtract(sale.orderPrice, sale.amountReceived)}元`;
  sale.amountReceived = received;
  if (received === Number(sale.orderPrice)) sale.tabValue = 'Receive';
}

/** Enters a bill of some days ago. `items` is "product quantity, product quantity". */
function enter(state: VehicleSaleState, customer: number, vehicleId: string, items: string, days: number): void {
  const { companyId: customerId, shortname: customerName, relationId } = customers[customer]!;
  const sale = write(
    {
      customerId,
      customerName,
      relationId,
      pageId: 0,
      vehicleWarehouseId: vehicleId,
      vehicleWarehouseName: vehicles.find(({ warehouseId }) => warehouseId === vehicleId)!.warehouseName,
      vehicleWarehouseSellDetailDTOS: items.split(', ').map((item) => {
        const [productId = '', quantity] = item.split(' ');
        const { classId, className, brandId, brandName, productName, productCode, pic1, baseUnitName, unitType, unitPrice } =
          findGoods(productId)!;
        return {
          classId,
          className,
          brandId,
          brandName,
          productId,
          productName,
          productCode,
          unitType,
          picturePath: pic1,
          unitName: baseUnitName,
          quantity: Number(quantity),
          unitPrice: Number(unitPrice),
          taxRate: 13,
        };
      }),
    },
    daysAgo(days, '07:50'),
  );
  const orderMerchandiseDTO = linesOf(sale).map(({ productId, quantity, unitPrice }) => ({
    materialId: productId,
    orderQuantity: quantity,
    unitPrice,
  }));
  const { businessNo: applicationNo } = sale;
  // An `Already_Fail` or `Wait_Submit` bill skips this step, so it gets no order and takes nothing
  // from the stock.
  if (state === 'Submit_Complete' || state === 'Receive')
    order(
      { applicationNo, customerId: relationId, paymentTerms: { payTerm: 'CashOnDelivery' }, orderMerchandiseDTO },
      'wangfang',
      daysAgo(days, '08:00').getTime(),
    );
  // Pays the price that `order` has just stored, so the bill is settled in full.
  if (state === 'Receive') collect({ businessNo: applicationNo, amountReceived: sale.orderPrice });
  sale.tabValue = state;
}

enter('Already_Fail', 5, '8202', '7005 4', 6);
// Together with the next bill this takes 16 of product 7005 from vehicle 8202, which leaves 44 of
// 60.
enter('Receive', 1, '8202', '7005 10', 4);
enter('Submit_Complete', 11, '8202', '7005 6, 7003 4.5', 2);
enter('Submit_Complete', 12, '8201', '7004 2', 1);
// Entered last, so it is `sales[0]`, the bill that is copied below.
enter('Wait_Submit', 2, '8201', '7001 20, 7004 3', 0);

// The platform leaves out empty fields.
Object.assign(write({ ...sales[0], pageId: 0, businessNo: undefined } as VehicleSaleEntry, daysAgo(0, '08:05')), {
  customerName: undefined,
  vehicleWarehouseName: undefined,
});
