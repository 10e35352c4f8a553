import type { WrittenDate } from '@/core/unit/dates';
import Big from 'big.js';
import type { CustomLine, InstallAddress } from '@/api/records/specialSales/customOrders';
import type { CustomOffer, CustomPrice, CustomPriceQuery, CustomProduct } from '@/api/records/specialSales/customPurchases';
import { askFor, decide, requireAsked, tellAsked } from '../approvals';
import { addressIn } from '../cities';
import { type Consignment, sendAway } from '../ordering/consignments';
import { boughtForSale, customCategory, make } from './making';
import { customClasses, customTypes } from './personalized';
import { daysAgo } from '../dates';
import { findGoods, sizeNames, sizeText } from '../goods';
import { createOrder, findUndecided, setState, specialOrders, type StoredOrder } from '../ordering/orders';
import { findPartner } from '../partners';
import { priceOrder } from '../ordering/pricing';
import { projects } from '../projects';
import type { Body } from '../record';
import { decideOn, findSpecial } from './specialOrders';

/** Purchases of products that are made to measure: for a sales order, or without one. */

export const purchaseCategory = 'CUSTOM_PURCHASE_MADE_ORDER';
/** The types of these purchases, as lists name them. */
const typeNumbers = { FromBySale: boughtForSale, FromByPurchase: 3 } as const;

export const typeOf = (orderNo: string): keyof typeof typeNumbers =>
  findSpecial({ orderNo })['customOrderType'] === typeNumbers.FromByPurchase ? 'FromByPurchase' : 'FromBySale';

// Products of suppliers

const made = (productId: string, typeId: string, more: Partial<CustomProduct> = {}): CustomProduct => {
  const { pic1, productCode, taxRate } = findGoods(productId)!;
  const { classId, customTypeName, sizeType, sizeCustomList } = customTypes.find(({ customTypeId }) => customTypeId === typeId)!;
  const { className = '', unitType, unitName } = customClasses.find((each) => each.classId === classId)!;
  return {
    productId,
    productCode,
    pic1,
    taxRate,
    classId,
    className,
    productName: `${className} ${customTypeName}`,
    sizeType,
    sizeCustomList,
    unitType,
    baseUnitName: unitName ?? '',
    smallestUnitName: unitName ?? '',
    lowVolume: 1,
    ...more,
  };
};

export const customProducts: CustomProduct[] = [
  made('7891', '611'),
  // This product is sold in packs of 12, and at least 30 pieces.
  made('7892', '621', { lowVolume: 30, packingUnitDTO: { packageValue: 12, smallUnitName: '樘', bigUnitName: '托', packingName: '托' } }),
  // A product without a size
  made('7893', '631', { lowVolume: 5 }),
];

const materialsOf: Record<string, string[]> = { '7891': ['胡桃木饰面', '白橡木饰面', '烤漆'], '7892': ['白橡木', '红松'] };
const prices: Record<string, number> = { '7891': 1980, '7892': 860, '7893': 29.5 };

/** Suppliers that make no such products: 石桥五金. */
const makesNothing = ['2002'];

const cents = (amount: Big): number => amount.round(2).toNumber();

/** The price of a product. Cupboards are paid by the metre, doors and paints by the piece. Undefined if a size is still to be chosen. */
export function customPrice({ productId, materialName, customLength, ...sizes }: CustomPriceQuery): CustomPrice | undefined {
  const product = customProducts.find((each) => each.productId === String(productId));
  if (!product || (product.sizeType && !sizeText({ customLength, ...sizes }))) return undefined;
  const metres = Big(Number(customLength) || 1000).div(1000);
  const rate = materialName?.startsWith('白橡木') ? 0.95 : 1;
  const standardUnitPrice = cents(metres.times(prices[String(productId)]!));
  return {
    standardUnitPrice,
    unitPrice: cents(Big(standardUnitPrice).times(rate)),
    customRate: rate,
    customDiscountFormula: 'P*R',
    floatingDiscountFormula: 'P*R',
  };
}

/** A supplier's offer for a line of a sales order, at three quarters of the sales price. */
const offerFor = (line: Body & CustomLine): CustomOffer => {
  const standardUnitPrice = cents(Big(line.unitPrice ?? 0).times(0.75));
  return {
    productId: line.materialId,
    productCode: line.materialCode,
    materialId: line.customMateriaId,
    materialName: line.customMateriaName,
    ...Object.fromEntries(sizeNames.map((name) => [name, line[name]])),
    customDriftSizeTwo: sizeText(line),
    regularSizeValue: undefined,
    customDiscountFormula: 'P*R',
    floatingDiscountFormula: 'P*R',
    dealUnitPrice: standardUnitPrice,
    standardUnitPrice,
    customRate: 1,
    orderQuantity: line.businessQuantity,
  };
};

export function customOffers({ supplierId, orderNo, productId }: Body): CustomOffer[] {
  if (makesNothing.includes(String(supplierId))) return [];
  if (orderNo) return findSpecial({ orderNo }).orderMerchandiseDTO.map(offerFor);
  return (materialsOf[String(productId)] ?? []).map((materialName, index) => ({ productId, materialId: `65${index}`, materialName }));
}

// Orders

/** The data of made-to-measure goods, which replace those of the base product. */
function describe(line: Body): Body {
  const {
    productName,
    baseUnitName: unitName,
    unitType,
    lowVolume,
    sizeType,
  } = customProducts.find(({ productId }) => productId === line['materialId'])!;
  return {
    ...line,
    productName,
    unitName,
    smallestUnitName: unitName,
    baseUnitName: unitName,
    unitType,
    lowVolume,
    sizeType,
    brandName: undefined,
    customMateriaName: line['customMateriaName'] ?? line['customMaterialName'],
    customMateriaId: line['customMateriaId'] ?? line['customMaterialId'],
    customDriftSizeTwo: line['customDriftSizeTwo'] || sizeText(line),
    selectedPolicyList: ['Base'],
  };
}

export function pricePurchase(body: Body): Body {
  const priced = priceOrder(body, 'Purchase', 'offered');
  return { ...priced, orderMerchandiseDTO: priced['orderMerchandiseDTO'].map(describe) };
}

interface Placing {
  createUser: string;
  createDate?: WrittenDate;
}

function createPurchase(body: Body, placing: Placing): StoredOrder {
  const order = createOrder(body, 'Purchase', { ...placing, pricing: 'offered' });
  return Object.assign(order, {
    orderMerchandiseDTO: order.orderMerchandiseDTO.map(describe),
    orderCategory: purchaseCategory,
    approvalType: 'CustomPurchanse',
    discountTotalPrice: order['orderDealTotalPrice'],
    transferOrderNo: body['transferOrderNo'],
    customizeInstallAddressDTO: body['customizeInstallAddressDTO'],
  });
}

/** Whether a sales order still needs a supplier or the company's own production. */
const isToBeBought = (order: StoredOrder): boolean =>
  order['orderCategory'] === customCategory && order.orderStatus === 'ACCEPT_ORDER_STATUS' && order['businessStatus'] === 'Submit_Complete';

/** Places a purchase order. If it is for a sales order, that order follows its progress. */
export function placePurchase(body: Body, placing: Placing): StoredOrder {
  const { transferOrderNo, customOrderType } = body;
  const sale = transferOrderNo && findSpecial({ orderNo: transferOrderNo });
  if (sale && !isToBeBought(sale)) throw '订单已转单，请刷新后查看';
  const order = createPurchase(body, placing);
  Object.assign(order, { customOrderType: typeNumbers[customOrderType as keyof typeof typeNumbers] });
  specialOrders.unshift(tellAsked(order, order.orderNo));
  askFor(order.orderNo);
  if (sale) setState(sale, 'PENDING_ORDER_STATUS');
  return order;
}

/** Changes an order. It keeps its number, its author and its sales order. */
export function changePurchase(body: Body): void {
  const order = findUndecided(body);
  const { orderId, orderNo, createDate, createUser, transferOrderNo } = order as Body & StoredOrder;
  const changed = createPurchase(body, { createUser, createDate });
  Object.assign(order, changed, { orderId, orderNo, transferOrderNo });
}

/** Approves or refuses orders. An approved one goes to the supplier. After a refusal, its sales order needs another supplier. */
export function approvePurchases({ orderDTOList, approvalEnum, approvalRemark }: Body, userName: string): void {
  for (const { orderNo } of orderDTOList as Body[]) {
    const order = findSpecial({ orderNo });
    if (order.orderStatus !== 'PENDING_REVIEW_ORDER_STATUS') throw '订单已经审批过了';
    requireAsked(order);
    decide(order.orderNo, userName, approvalEnum, undefined, approvalRemark);
    const isForSale = order['customOrderType'] === boughtForSale;
    if (approvalEnum !== 'Already_Ratify') {
      setState(order, 'INVALID_ORDER_STATUS');
      if (order['transferOrderNo']) setState(findSpecial({ orderNo: order['transferOrderNo'] }), 'ACCEPT_ORDER_STATUS');
    } else if (isForSale) make(order, 'PENDING_ORDER_STATUS');
    else setState(order, 'ACCEPT_ORDER_STATUS');
  }
}

/** The sales orders that still need a supplier. */
export const toBeBought = (): Body[] =>
  specialOrders
    .filter(isToBeBought)
    .map((order) => ({
      ...order,
      orderType: 'Purchase',
      orderCategory: purchaseCategory,
      customOrderType: typeNumbers.FromBySale,
      businessStatus: undefined,
      supplierName: undefined,
      supplierEnterpriseId: undefined,
      orderMerchandiseDTO: order.orderMerchandiseDTO.map((line) => ({ ...line, customDriftSizeTwo: sizeText(line) })),
    }));

// Orders in all states

const cupboard = {
  materialId: '7891',
  customMateriaName: '胡桃木饰面',
  customMateriaId: '650',
  customLength: 3200,
  customWidth: 600,
  customHigh: 850,
};
const door = { materialId: '7892', customMateriaName: '红松', customMateriaId: '651', customWidth: 900, customHigh: 2100, customThick: 40 };
/** A line with a total of 300.30. */
const paint = { materialId: '7893', customMateriaName: '水性', customMateriaId: '650', orderQuantity: 7.15, unitPrice: 42 };
const cupboards = { ...cupboard, orderQuantity: 2, unitPrice: 6336 };
const doors = { ...door, orderQuantity: 36, unitPrice: 860 };

const site = (contactPerson: string, city: string, index: number): InstallAddress => {
  const { provinceName, provinceCode, cityName, cityCode, areaName, areaCode, address } = addressIn(city, index);
  return {
    contactPerson,
    contactPhone: `1390000${7300 + index}`,
    address,
    province: provinceName,
    provinceCode,
    city: cityName,
    cityCode,
    area: areaName,
    areaCode,
  };
};

let age = 26;

const entering = (customOrderType: keyof typeof typeNumbers) => {
  const enter = (customerId: string, orderMerchandiseDTO: Body[], more: Body = {}): StoredOrder => {
    age -= 1;
    const lines = orderMerchandiseDTO.map((line) => ({ warehouseType: 'LOCAL_WAREHOUSE', warehouseName: '本仓', ...line }));
    const body = { customerId, customOrderType, orderMerchandiseDTO: lines, ...more };
    return placePurchase(body, { createUser: 'luowenjing', createDate: daysAgo(age, '10:20').getTime() });
  };
  const decided = (state: StoredOrder['orderStatus'], ...given: Parameters<typeof enter>): StoredOrder => {
    const order = enter(...given);
    decideOn(order, state, daysAgo(age, '16:05'));
    return order;
  };
  const sent = (state: Consignment['orderStatus'], ...given: Parameters<typeof enter>): Consignment =>
    sendAway(decided('IN_THE_WAREHOUSE_ORDER_STATUS', ...given), state, age);
  return { enter, decided, sent };
};

const forSales = entering('FromBySale');
forSales.decided('INVALID_ORDER_STATUS', '3007', [paint]);
forSales.sent('STORAGE_ORDER_STATUS', '3007', [cupboards]);
forSales.decided('IN_THE_WAREHOUSE_ORDER_STATUS', '3007', [doors]);
forSales.decided('MAKING_ORDER_STATUS', '3006', [doors]);
forSales.enter('3007', [cupboards], { customizeInstallAddressDTO: site('陆萍', '杭州市', 3) });

const own = entering('FromByPurchase');
own.decided('INVALID_ORDER_STATUS', '3003', [paint]);
own.sent('STORAGE_ORDER_STATUS', '3007', [doors]);
own.sent('THE_ARRIVAL_ORDER_STATUS', '3006', [cupboards]);
own.sent('ON_THE_WAY_ORDER_STATUS', '3007', [cupboards]);
own.sent('LOADING_ORDER_STATUS', '3007', [doors]);
own.sent('TO_BE_DELIVERED_ORDER_STATUS', '3006', [doors]);
// These goods have no unit for the shipment.
own.decided('IN_THE_WAREHOUSE_ORDER_STATUS', '3006', [doors]).orderMerchandiseDTO[0]!['smallestUnitId'] = undefined;
own.decided('IN_THE_WAREHOUSE_ORDER_STATUS', '3007', [cupboards]);
own.decided('MAKING_ORDER_STATUS', '3007', [cupboards]);
own.decided('PENDING_ORDER_STATUS', '3007', [doors]);
own.decided('ACCEPT_ORDER_STATUS', '3007', [cupboards, paint]);
// A record that another user has to approve
own.enter('3006', [doors]).orderMerchandiseDTO[0]!['approvalFlag'] = false;
own.enter('3003', [paint], { earnestMoney: 100 });
own.enter('3007', [cupboards, doors], {
  itemNumber: projects[0]?.projectNo,
  earnestMoney: 2e3,
  customizeInstallAddressDTO: site('顾海峰', '上海市', 5),
});

/** For 顺达物流, no payment terms are defined. */
findPartner('2010')!.payment = { codeListId: '', codeListName: '' };

/** Only one of the sales orders has the address of the installation. */
Object.assign(specialOrders.find(isToBeBought) ?? {}, {
  itemNumber: projects[0]?.projectNo,
  earnestMoney: 3e3,
  customizeInstallAddressDTO: site('钱玉梅', '南京市', 7),
});
