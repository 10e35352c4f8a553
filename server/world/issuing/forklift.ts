import { math } from '@/core/unit/money';
import type { OrderState } from '@/vocabulary/orders';
import { approver, askFor, decide, requireAsked, tellAsked, withhold } from '../approvals';
import { billNumber, daysAgo, inDays } from '../dates';
import { findPartner, suppliers } from '../partners';
import { projects } from '../projects';
import { type Body, idsAfter, refuse } from '../record';
import { onlyBegun } from '../leftOut';

/** Forklifts: the offered models, the orders, and the company's own ones. */

export const forkliftCategory = 'OrderCategory_Purchase_Forklift_FixedAssets_Order';

/** Asset categories, from the widest to the narrowest. */
export const assetCategories = [
  {
    label: '运输工具',
    value: '6201',
    children: [
      { label: '电动叉车', value: '620101' },
      { label: '内燃叉车', value: '620102' },
    ],
  },
  { label: '机器设备', value: '6202', children: [{ label: '充电设备', value: '620201' }] },
];

const model = (productId: string, subjectId: string, productName: string, specificationName: string, more?: Body): Body => ({
  productId,
  productCode: `CC-${productId}`,
  productName,
  specificationName,
  subjectId,
  subjectName: assetCategories.flatMap(({ children }) => children).find(({ value }) => value === subjectId)!.label,
  unitName: '台',
  baseUnitName: '台',
  unitType: 'Quantity_Unit',
  pic1: '',
  taxRate: 13,
  ...more,
});

export const models = [
  model('7901', '620101', '山禾电动叉车', '2吨 平衡重式'),
  model('7902', '620101', '山禾前移式叉车', '1.5吨 举高6米'),
  model('7903', '620102', '铁象柴油叉车', '5吨'),
  // A product that is sold by the metre, without a picture or a specification
  model('7904', '620201', '充电电缆', '', {
    specificationName: undefined,
    unitName: '米',
    baseUnitName: '米',
    unitType: 'Length_Unit',
    pic1: undefined,
  }),
];

export const sellers = suppliers.filter(({ shortname }) => ['天工机械', '通达配件', '正源钢材'].includes(shortname));

export const forkliftOrders: Body[] = [];
export const forklifts: Body[] = [];
const nextId = idsAfter(79_000);

/** Calculates the prices and taxes of an order's lines. */
export const priceLines = (lines: Body[], offered = models): Body[] =>
  lines.map((line) => {
    const found = offered.find(({ productId }) => productId === String(line['materialId'])) ?? refuse('商品不存在或已停售，请重新选择');
    const quantity = Number(line['orderQuantity']);
    const price = Number(line['unitPrice']);
    if (!(quantity > 0 && price > 0)) throw `请填写${found['productName']}的数量和单价`;
    const total = math.multiply(quantity, price);
    const { productId, productCode, taxRate: percent, ...product } = found;
    const taxRate = Number(percent) / 100;
    return {
      ...product,
      materialId: productId,
      materialCode: productCode,
      taxRate,
      unitPrice: price,
      orderQuantity: quantity,
      businessQuantity: quantity,
      dealPrice: price,
      businessDealPrice: price,
      dealTotalPrice: total,
      totalTax: Number((total - total / (1 + taxRate)).toFixed(2)),
    };
  });

/** The data of an order for fixed assets, from the form. */
export function toForkliftOrder({ customerId, orderMerchandiseDTO }: Body, offered = models): Body {
  const supplier = findPartner(customerId) ?? refuse('供应商不存在');
  const lines = priceLines(orderMerchandiseDTO, offered);
  const total = math.add(...lines.map(({ dealTotalPrice }) => dealTotalPrice));
  return {
    supplierId: supplier.relationId,
    supplierEnterpriseId: supplier.companyId,
    supplierName: supplier.shortname,
    zezevaDemandConnection: supplier.connectionFlag,
    orderMerchandiseDTO: lines.map((line) => ({ ...line, id: nextId() })),
    orderDealTotalPrice: total,
    discountTotalPrice: total,
    tax: math.add(...lines.map(({ totalTax }) => totalTax)),
  };
}

export function placeForkliftOrder(body: Body, createUser: string, date = new Date()): Body {
  const orderId = nextId();
  const order = {
    ...toForkliftOrder(body),
    orderId,
    orderNo: billNumber('CC', orderId.slice(-4), date),
    orderCategory: forkliftCategory,
    orderType: 'Purchase',
    orderStatus: 'PENDING_REVIEW_ORDER_STATUS' satisfies OrderState,
    payTerm: 'UnKnown',
    isPayed: 'NOT_PAYED',
    ordercutbillTotalPrice: 0,
    earnestMoney: undefined,
    itemNumber: undefined,
    createUser,
    createDate: date.getTime(),
  };
  forkliftOrders.unshift(tellAsked(order, order.orderNo));
  askFor(order.orderNo);
  return order;
}

/** Turns each piece of a delivered order into an asset. Measured goods become a single asset. */
function receive(order: Body): void {
  const lines = ((order['orderMerchandiseDTO'] ?? []) as Body[]).flatMap((line) =>
    Array.from({ length: line['unitType'] === 'Quantity_Unit' ? line['businessQuantity'] : 1 }, (_, index) => {
      const fixedId = nextId();
      const { productName, subjectName, businessDealPrice } = line;
      forklifts.unshift({
        fixedId,
        assetsName: productName,
        assetsNo: `CC${fixedId.slice(-4)}`,
        subjectName,
        useStatus: 'WAITUSE',
        sourceInformation: 'BUY',
        providerId: order['supplierEnterpriseId'],
        providerName: order['supplierName'],
        originValue: businessDealPrice,
        createUser: order['createUser'],
        createDate: Date.now(),
      });
      const one = line['unitType'] === 'Quantity_Unit' && { orderQuantity: 1, businessQuantity: 1, dealTotalPrice: businessDealPrice };
      return {
        ...line,
        ...one,
        id: index ? nextId() : line['id'],
        fixedAssetsItemId: fixedId,
        orderNo: order['orderNo'],
        useStatus: 'WAITUSE',
      };
    }),
  );
  Object.assign(order, { orderStatus: 'STORAGE_ORDER_STATUS', orderMerchandiseDTO: lines, arrivesAt: undefined });
}

/** The time between the approval of an order and the delivery. */
const delivery = 8_000;

export function approveForkliftOrder(order: Body, userName: string, { approvalEnum: result, approvalRemark }: Body): void {
  requireAsked(order);
  decide(order['orderNo'], userName, result, undefined, approvalRemark);
  const isApproved = result === 'Already_Ratify';
  Object.assign(order, {
    orderStatus: isApproved ? 'ACCEPT_ORDER_STATUS' : 'INVALID_ORDER_STATUS',
    arrivesAt: isApproved ? Date.now() + delivery : undefined,
  });
}

/** Cancels an order, with its approval and its delivery. */
export function cancelForkliftOrder(order: Body): void {
  if (order['orderStatus'] === 'STORAGE_ORDER_STATUS') throw '叉车已经入库，不能取消';
  if (order['orderStatus'] === 'PENDING_REVIEW_ORDER_STATUS') withhold(order['orderNo']);
  Object.assign(order, { orderStatus: 'INVALID_ORDER_STATUS', arrivesAt: undefined });
}

/** The orders. Those that are due are delivered now. */
export function deliverForklifts(): Body[] {
  forkliftOrders.filter(({ arrivesAt }) => arrivesAt && arrivesAt <= Date.now()).forEach(receive);
  return forkliftOrders;
}

export function giveForklift(fixedId: unknown, place: Body): void {
  const forklift = forklifts.find((row) => row['fixedId'] === String(fixedId)) ?? refuse('叉车不存在');
  Object.assign(forklift, place);
  const lines = forkliftOrders.flatMap(({ orderMerchandiseDTO }) => (orderMerchandiseDTO ?? []) as Body[]);
  const line = lines.find(({ fixedAssetsItemId }) => fixedAssetsItemId === String(fixedId));
  if (line) line['useStatus'] = forklift['useStatus'];
}

function fill(): void {
  const [first, second, third] = sellers.map(({ relationId }) => relationId);
  const line = (materialId: string, orderQuantity: number, unitPrice: number): Body => ({ materialId, orderQuantity, unitPrice });
  const enter = (customerId: unknown, lines: Body[], days: number, more: Body = {}): Body =>
    Object.assign(placeForkliftOrder({ customerId, orderMerchandiseDTO: lines }, 'zhoujianguo', daysAgo(days, '10:20')), more);

  enter(first, [line('7903', 1, 168_000)], 60, { orderStatus: 'INVALID_ORDER_STATUS' });
  const received = enter(second, [line('7901', 3, 86_500)], 40, { payTerm: 'CashShip', isPayed: 'PAYED' });
  enter(third, [line('7902', 1, 118_000)], 12, {
    payTerm: 'CashOnDelivery',
    maxPayDayAfterReceipt: 30,
    orderStatus: 'ON_THE_WAY_ORDER_STATUS',
  });
  enter(first, [line('7901', 1, 88_000), line('7904', 40, 62.5)], 3, {
    payTerm: 'Installment',
    firstPayTime: inDays(20),
    firstPayMoney: 4e4,
    secondPayTime: inDays(50),
    secondPayMoney: 50500,
    earnestMoney: 5e3,
    itemNumber: projects[0]?.projectNo,
  });
  enter(second, [line('7901', 1, 86_500)], 1);
  enter(third, [line('7902', 1, 118_000)], 2, onlyBegun);
  for (const { orderNo, orderStatus } of forkliftOrders) {
    if (orderStatus === 'PENDING_REVIEW_ORDER_STATUS' && orderNo !== received['orderNo']) continue;
    decide(orderNo, approver, orderStatus === 'INVALID_ORDER_STATUS' ? 'Already_Fail' : 'Already_Ratify', daysAgo(10));
  }
  receive(received);
  giveForklift(forklifts[0]!['fixedId'], { useStatus: 'USING', departmentName: '仓储部', staffName: '许大勇' });
  giveForklift(forklifts[1]!['fixedId'], { useStatus: 'SCRAPED' });
  // This forklift was a gift, so it has no supplier.
  forklifts.push({
    fixedId: nextId(),
    assetsName: '老象叉车',
    assetsNo: undefined,
    subjectName: undefined,
    useStatus: 'USING',
    sourceInformation: 'BENEFICIARY',
    providerId: undefined,
    providerName: undefined,
    createUser: undefined,
    createDate: daysAgo(900).getTime(),
  });
}

fill();
