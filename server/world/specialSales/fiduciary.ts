import type { WrittenDate } from '@/core/unit/dates';
import { withhold } from '../approvals';
import { billNumber, daysAgo, inDays, midnightIn } from '../dates';
import { enterMade, madeToOrder } from './madeGoods';
import { createOrder, findUndecided, repriceOrder, setState, specialOrders, type StoredOrder } from '../ordering/orders';
import { findPartner } from '../partners';
import type { Body } from '../record';
import { decideOn, findSpecial, nameUnits, submitSpecial, termsOf } from './specialOrders';
import { findStaff } from '../staff';

/** Processing of customers' materials, and goods that are made as customers describe them. */

const orderCategory = 'Fiduciary_Order';
export const fiduciaryKinds = [
  { orderCategory, approvalType: 'SaleApplyApproval' },
  { orderCategory, approvalType: 'processOrderBeEntrusted' },
] as const;

interface Entering {
  createUser: string;
  createDate?: WrittenDate;
}

/** Adds the special fields of these orders. */
function complete(order: StoredOrder): void {
  const partner = findPartner(order['customerId']);
  nameUnits(order);
  Object.assign(order, {
    orderCategory,
    purchaseEnterpriseName: partner?.companyName,
    purchaseEnterpriseShortName: partner?.shortname,
    discountTotalPrice: order['orderDealTotalPrice'],
  });
}

const numberOf = ({ orderId, createDate }: Body): string => billNumber('ST', orderId.slice(-4), new Date(createDate));

export function entrust(body: Body, { createUser, createDate = Date.now() }: Entering): StoredOrder {
  const order = createOrder(body, 'Sale', { createUser, createDate });
  complete(order);
  Object.assign(order, {
    approvalType: fiduciaryKinds[0].approvalType,
    saleProcessNo: numberOf(order),
    staffDTOS: [{ staffName: findStaff(createUser)?.staffName }],
    ...(body['paymentTerms'] && termsOf(body['paymentTerms'])),
  });
  setState(order, 'Wait_Submit');
  withhold(order.orderNo);
  specialOrders.unshift(order);
  return order;
}

export function changeEntrusted(body: Body): void {
  const order = findUndecided(body);
  complete(repriceOrder(order, body));
  Object.assign(order, termsOf(body['paymentTerms']));
}

export function enterProcessing(body: Body, { createUser, createDate }: Entering): StoredOrder {
  const order = enterMade(body, { ...fiduciaryKinds[1], createUser, createDate });
  return Object.assign(order, {
    customOrderType: madeToOrder,
    saleProcessNo: numberOf(order),
    purchaseEnterpriseShortName: findPartner(body['customerId'])?.shortname,
  });
}

/** The progress of an accepted order: a quarter is finished. For the second line, it is unknown. */
export const progressOf = ({ purchaseNo, items }: Body): Body => {
  const order = findSpecial({ orderNo: purchaseNo });
  const lines = order.orderMerchandiseDTO.flatMap((line) => [line, ...(line['orderMerchandiseDTOList'] as Body[])]);
  return {
    purchaseNo,
    items: (items as Body[]).flatMap(({ itemId }, index) => {
      const quantity = Number(lines.find((line) => line['itemId'] === itemId)?.['businessQuantity']) / 4;
      return index === 1 ? [] : [{ itemId, quantity, planDate: daysAgo(-9 - index, '17:30').getTime() }];
    }),
  };
};

// The first records

const tiles = { materialId: '7001', unitPrice: 12.5, warehouseType: 'LOCAL_WAREHOUSE' };
/** A product with a gift for each hundred pieces. */
const antique = { materialId: '7002', unitPrice: 3.3, warehouseType: 'LOCAL_WAREHOUSE' };

/** Sets four instalments. The last one includes the remaining cents. */
function inFour(order: StoredOrder): void {
  const total: number = order['orderDealTotalPrice'];
  const quarter = Math.floor(total / 4);
  const payDetailList = [1, 2, 3, 4].map((payNumber) => ({
    payNumber,
    payTime: inDays(30 * payNumber),
    payMoney: payNumber < 4 ? quarter : Number((total - 3 * quarter).toFixed(2)),
  }));
  Object.assign(order, termsOf({ payTerm: 'Installment', payDetailList }));
}

let age = 20;
const entering = (): Entering => ({ createUser: 'wangfang', createDate: daysAgo((age -= 1), '09:50').getTime() });
const work = (customerId: string, orderMerchandiseDTO: Body[]): StoredOrder => entrust({ customerId, orderMerchandiseDTO }, entering());
const made = (customerId: string, line: Body): StoredOrder => enterProcessing({ customerId, orderMerchandiseDTO: [line] }, entering());

function submitted(order: StoredOrder): StoredOrder {
  submitSpecial({ orderNoList: [order.orderNo] });
  return order;
}

function decided(state: StoredOrder['orderStatus'], order: StoredOrder): StoredOrder {
  submitted(order);
  decideOn(order, state, daysAgo(age, '15:20'));
  return order;
}

const slab = {
  classId: '501',
  className: '瓷砖',
  brandName: '来图定制',
  stardName: '抛光',
  customBaseSize: '900×1800',
  colorName: '深灰',
  customFeatureList: [
    { featureName: '倒角方式', attrValueName: '45度倒角' },
    { featureName: '背面刻字', attrValueName: '江湾' },
  ],
  unitPrice: 100.1,
  businessQuantity: 3,
  demandDeliveryTime: midnightIn(21),
};
/** Goods of a class without attributes. */
const tool = {
  classId: '503',
  className: '工具',
  customFeatureList: undefined,
  unitPrice: 46,
  businessQuantity: 8,
  demandDeliveryTime: undefined,
};

decided('INVALID_ORDER_STATUS', work('3109', [{ ...antique, orderQuantity: 20 }]));
decided('STORAGE_ORDER_STATUS', work('3106', [{ ...tiles, orderQuantity: 40 }]));
decided('ON_THE_WAY_ORDER_STATUS', work('3110', [{ ...tiles, orderQuantity: 60 }]));
decided(
  'MAKING_ORDER_STATUS',
  work('3112', [
    { ...tiles, orderQuantity: 8 },
    { ...antique, orderQuantity: 40 },
  ]),
);
decided(
  'ACCEPT_ORDER_STATUS',
  work('3106', [
    { ...tiles, orderQuantity: 120 },
    { ...antique, orderQuantity: 20 },
  ]),
);
// The customer's company is unknown.
Object.assign(submitted(work('3109', [{ ...antique, orderQuantity: 25 }])), {
  purchaseEnterpriseId: '9999',
  purchaseEnterpriseShortName: undefined,
  purchaseEnterpriseName: undefined,
  earnestMoney: undefined,
  staffDTOS: undefined,
  tax: undefined,
});
inFour(submitted(work('3112', [{ ...tiles, orderQuantity: 100 }])));
submitted(
  work('3106', [
    { ...tiles, orderQuantity: 30 },
    { ...antique, orderQuantity: 60 },
  ]),
);
work('3110', [{ ...tiles, orderQuantity: 12 }]);

decided('INVALID_ORDER_STATUS', made('3109', tool));
decided('ON_THE_WAY_ORDER_STATUS', made('3106', slab));
decided('ACCEPT_ORDER_STATUS', made('3110', { ...slab, businessQuantity: 8 }));
submitted(made('3112', slab));
made('3109', tool);
made('3106', slab);
