import type { Allocation, ArrivalNeed, PurchaseFigure } from '@/api/records/purchasing/purchaseNeeds';
import { math } from '@/core/unit/money';
import { billNumber, daysAgo } from '../../world/dates';
import { findGoods } from '../../world/goods';
import { suppliers } from '../../world/partners';
import { purchasesOf } from '../../world/ordering/orderSides';
import { collection, isWithin, search, unique } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

const productOf = (id: unknown) => {
  const { productId, productName, pic1, baseUnitName, unitType } = findGoods(id)!;
  return { productId, productName, pic1, unitName: baseUnitName, unitType };
};

/** "product quantity supplier", and the number of days until the goods are needed. */
const arrivals = (
  [
    ['7001 1200 0', 12],
    ['7003 640.5 1', 9],
    ['7005 300 0', 20],
    ['7002 90 2', 6, 8],
    ['7004 45 1', 4, 3],
  ] as const
).map(([need, days, answered], index): ArrivalNeed => {
  const [product, quantity = '', supplier] = need.split(' ');
  const { relationId: supplierId, shortname: supplierName } = suppliers[Number(supplier)]!;
  return {
    ...productOf(product),
    id: String(75001 + index),
    purchaseOrderNo: billNumber('CG', 7501 + index, daysAgo(index + 1)),
    quantity,
    supplierId,
    supplierName,
    createDate: daysAgo(index + 1).getTime(),
    demandDate: daysAgo(-days).getTime(),
    deliveryDate: answered ? daysAgo(-answered).getTime() : undefined,
  };
});
// A need without a supplier or an order
arrivals.push({
  ...productOf('7001'),
  id: '75009',
  quantity: undefined,
  productName: undefined,
  purchaseOrderNo: undefined,
  supplierId: undefined,
  supplierName: undefined,
  demandDate: undefined,
  deliveryDate: undefined,
});

const arrivalsFor = ({ flag, supplierId }: { flag: boolean; supplierId?: unknown }): ArrivalNeed[] =>
  search(arrivals, { supplierId }).filter(({ deliveryDate }) => Boolean(deliveryDate) === flag);

const allocations = (
  [
    ['7001', 500],
    ['7003', 120.5],
    ['7005', 80],
    ['7002', 60, 20],
  ] as const
).map(([product, quantity, selfQuantity], index): Allocation => ({
  ...productOf(product),
  id: String(76001 + index),
  billNo: billNumber('FP', 7601 + index, daysAgo(index + 1)),
  createDate: daysAgo(index + 1).getTime(),
  quantity,
  status: selfQuantity ? 'Already_Allocated_Status' : 'Pending_Allocation_Status',
  ...(selfQuantity && { selfQuantity, outsourcingQuantity: quantity - selfQuantity }),
}));
// A product without unit and picture
allocations.push({
  id: '76009',
  billNo: billNumber('FP', 7609),
  quantity: 10,
  productName: '临时物料',
  status: 'Pending_Allocation_Status',
});
const allocationsBy = collection(allocations, 'id');

/** The lines of all purchase orders that suppliers have accepted. */
const bought = (userName: string): PurchaseFigure[] =>
  purchasesOf(userName)
    .filter(({ orderStatus }) => !/PENDING_REVIEW|INVALID/.test(orderStatus))
    .flatMap(({ supplierId, supplierName, orderNo, createDate, orderMerchandiseDTO }) =>
      orderMerchandiseDTO.map(({ materialId, businessQuantity, dealTotalPrice }) => ({
        ...productOf(materialId),
        supplierId,
        supplierName,
        orderNo,
        createDate,
        quantity: businessQuantity,
        amount: dealTotalPrice,
      })),
    );

/** The total for each product of a supplier. */
function summedUp(figures: PurchaseFigure[]): PurchaseFigure[] {
  const sums = new Map<string, PurchaseFigure>();
  for (const figure of figures) {
    const key = `${figure.supplierId} ${figure.productId}`;
    const { quantity = 0, amount = 0 } = sums.get(key) ?? {};
    sums.set(key, {
      ...figure,
      orderNo: undefined,
      createDate: undefined,
      quantity: math.add(quantity, figure.quantity),
      amount: math.add(amount, figure.amount),
    });
  }
  return [...sums.values()];
}

/** Goods that are needed, their arrival, and former purchases. */
export const purchaseNeeds = {
  vodidiOrder: {
    getEmergencyForPage: (body) => page(arrivalsFor(body), body),
    getEmergencyCustomerForPage: ({ customerName, ...body }) =>
      page(
        unique(
          search(arrivalsFor(body), { supplierName: customerName }).filter(({ supplierId }) => supplierId),
          'supplierId',
        ),
        body,
      ),
    respondEmergency: ({ id, deliveryDate }) => {
      const need = arrivals.find((arrival) => arrival.id === id);
      if (!need || need.deliveryDate) throw '该需求已被应对，请刷新后重试';
      need.deliveryDate = deliveryDate;
    },
    makeOrBuyPage: (body) => page(search(allocations, body).filter(isWithin(body)), body),
    allocateMakeOrBuy: (body) => {
      if (allocationsBy.find(body.id).status !== 'Pending_Allocation_Status') throw '该需求已被分配，请刷新后重试';
      allocationsBy.change({ ...body, status: 'Already_Allocated_Status' });
    },
    purchaseStatisticsPage: ({ type, supplierIds = [], productIds = [], ...body }, userName) => {
      const figures = search(bought(userName), { supplierId: supplierIds, productId: productIds });
      return page(type === '0' ? summedUp(figures) : figures, body);
    },
    selectSupplierName: ({ customerName, ...body }, userName) =>
      page(unique(search(bought(userName), { supplierName: customerName }), 'supplierId'), body),
    queryGoods: ({ condition, ...body }, userName) => page(unique(search(bought(userName), { productName: condition }), 'productId'), body),
  },
} satisfies Handlers;
