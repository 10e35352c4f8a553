import type {
  OfficeGoods,
  OfficeSupplies,
  NonContractPurchase,
  RequestedGoods,
  RequestState,
} from '@/api/records/administration/purchases';
import { math } from '@/core/unit/money';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { findGoods, packingText } from '../goods';
import { agreedMatters } from './otherMatters';
import { findPartner, suppliers } from '../partners';
import { projects } from '../projects';
import { type Body, idsAfter } from '../record';
import { findStaff } from '../staff';

/** Office purchases from suppliers without a contract: the requests and their orders. */

const nextId = idsAfter(15_500);

interface Requested {
  id: string;
  status: RequestState;
  createUser: string;
  staffId: string;
  departmentId: string;
  createDate: string;
  isAudit?: boolean;
  isStart?: boolean;
  deleteSign?: boolean;
}

export type StoredPurchase = Omit<NonContractPurchase, 'auditState' | 'id' | 'staffId' | 'createDate'> & Requested & { dispatchNo: string };
export type StoredSupplies = Omit<OfficeSupplies, 'businessStatus' | 'id' | 'createDate' | 'createUser'> & Requested & { applyNo: string };

export function requestedBy(userName: string, status: RequestState, days = 0): Requested {
  const { staffId, departmentId } = findStaff(userName)!;
  return { id: nextId(), status, createUser: userName, staffId, departmentId, createDate: dateTime(daysAgo(days)) };
}

// Orders

/** The time from the approval to the delivery, and to the payment. */
const [delivery, payment] = [8_000, 16_000];

export const orders: Body[] = [];

interface Bought {
  orderCategory: string;
  supplier: unknown;
  lines: { productId?: unknown; productName?: string; quantity: unknown; price: unknown; unitName?: string }[];
}

/** Makes the order for a request. With `isOld`, its goods have arrived and are paid. */
export function orderFor(request: Requested & Body, { orderCategory, supplier, lines }: Bought, isOld = false): Body {
  const { companyId, relationId, shortname } = findPartner(supplier) ?? {};
  const orderId = nextId();
  const since = isOld ? 0 : Date.now();
  const order = {
    orderId,
    orderNo: billNumber('CG', orderId, new Date(request.createDate)),
    orderCategory,
    orderType: 'Purchase',
    supplierId: relationId,
    supplierEnterpriseId: companyId,
    supplierName: shortname,
    createUser: request.createUser,
    staffId: request.staffId,
    createDate: request.createDate,
    tax: 0,
    arrivesAt: since + delivery,
    paidAt: since + payment,
    orderMerchandiseDTO: lines.map(({ productId, quantity, price, ...line }) => {
      const { classId, className, pic1, productCode, baseUnitName } = findGoods(productId) ?? {};
      return {
        id: nextId(),
        materialId: productId,
        materialCode: productCode,
        classId,
        className,
        picturePath: pic1,
        ...line,
        unitName: line.unitName ?? baseUnitName,
        businessQuantity: Number(quantity),
        businessDealPrice: Number(price),
      };
    }),
  };
  orders.unshift(order);
  return order;
}

/** The orders whose goods have arrived. */
export const delivered = (): Body[] =>
  orders
    .filter(({ arrivesAt }) => arrivesAt <= Date.now())
    .map(({ arrivesAt: _arrivesAt, paidAt, ...order }) => ({
      ...order,
      orderStatus: 'STORAGE_ORDER_STATUS',
      isPayed: paidAt <= Date.now() ? 'PAYED' : 'NOT_PAYED',
    }));

// Purchases without a contract

export const purchases: StoredPurchase[] = [];

export const worthOf = (lines: RequestedGoods[]): number =>
  math.add(...lines.map(({ shopNum, singleShopPrice }) => math.multiply(shopNum, singleShopPrice)));

export const orderPurchase = (request: StoredPurchase, isOld = false): Body =>
  Object.assign(
    orderFor(
      request,
      {
        orderCategory: 'OrderCategory_No_Contract_Order',
        supplier: request.customerId,
        lines: (request.notTreatyShopList ?? []).map((line) => ({
          productId: line.productId,
          productName: line.productName,
          quantity: line.shopNum,
          price: line.singleShopPrice,
          unitName: line.smallUnitName,
        })),
      },
      isOld,
    ),
    { requestNo: request.dispatchNo, paymentState: request.paymentState },
    { relationTypeEnum: request.relationTypeEnum, otherNo: request.otherNo },
  );

/** A line of a request with this number of packs. */
function packs(productId: string, count: number, price: number): RequestedGoods {
  const product = findGoods(productId)!;
  const { classId, className, brandId, brandName, productName, productCode, baseUnitName, unitType, taxRate, pic1 } = product;
  const [packing] = product.packings;
  return {
    productId,
    classId,
    className,
    brandId,
    brandName,
    productName,
    materialCode: productCode,
    unitType,
    // The tax rate of a request already contains the %.
    taxRate: `${taxRate}%`,
    shopPic: pic1,
    smallUnitName: baseUnitName,
    shopNum: count * (packing?.packageValue ?? 1),
    singleShopPrice: price,
    packingStard: packing ? packingText(packing) : '',
    packingUnitList: packing ? JSON.stringify([packing]) : '',
  };
}

const sellers = suppliers.filter(({ connectionFlag }) => connectionFlag === 'no_connect');

function purchase(userName: string, status: RequestState, days: number, own: Partial<StoredPurchase> = {}): StoredPurchase {
  const request = requestedBy(userName, status, days);
  const supplier = sellers[purchases.length % sellers.length]!;
  const notTreatyShopList = own.notTreatyShopList ?? [packs('7002', 3, 12.5), packs('7003', 2, 260)];
  const made = {
    ...request,
    dispatchNo: billNumber('FHT', request.id, daysAgo(days)),
    billNo: '',
    customerId: supplier.companyId,
    customerName: supplier.shortname,
    relationId: supplier.relationId,
    connectionFlag: supplier.connectionFlag,
    relationTypeEnum: undefined,
    otherNo: '',
    paymentState: '预付',
    notTreatyShopList,
    money: worthOf(notTreatyShopList),
    ...own,
  };
  if (status === 'Already_Ratify' || status === 'Already_Fail') decide(made.dispatchNo, approver, status, daysAgo(days - 1));
  purchases.push(made);
  return made;
}

/** The number of a research project, as in the list of projects. */
const researchNumber = (place: number): string => billNumber('YF', place + 1, daysAgo(3 * place + 1));
const matters = agreedMatters().map(({ approveNo }) => approveNo);
const payer = findStaff('chenyu')!;
const advance = { paymentState: '垫付', advanceStaffId: payer.staffId, advanceStaffName: payer.staffName, advanceStaffNo: payer.staffNo };

purchase('wangfang', 'WAIT_SUBMIT', 0, { relationTypeEnum: '其他事务单号', otherNo: matters.slice(0, 2).join(',,') });
purchase('baijie', 'WAIT_SUBMIT', 1, { ...advance, notTreatyShopList: [packs('7004', 1, 680)] });
purchase('wangfang', 'ALREADY_REJECT', 3, { paymentState: '货到付款', maxPayDayAfterReceipt: 30 });
purchase('wangfang', 'Wait_Audit', 1, { relationTypeEnum: '研发', otherNo: researchNumber(1) });
purchase('zhoujianguo', 'Wait_Audit', 1, { ...advance, relationTypeEnum: '在建工程', otherNo: projects[2]!.projectNo });
// This request waits for another approver, and has few data.
purchase('baijie', 'Wait_Audit', 2, {
  isStart: false,
  isAudit: false,
  customerName: undefined,
  paymentState: undefined,
  otherNo: undefined,
  notTreatyShopList: undefined,
  money: undefined,
});
const bought = [purchase('wangfang', 'Already_Ratify', 12, { relationTypeEnum: '研发', otherNo: researchNumber(3) })];
bought.push(purchase('linjianjun', 'Already_Ratify', 20));
purchase('wangfang', 'Already_Fail', 25);
purchase('linjianjun', 'Already_Fail', 30, { deleteSign: false });
for (const request of bought) orderPurchase(request, true);
// The goods of this order have arrived, but are not paid yet.
orders[0]!['paidAt'] = Number.POSITIVE_INFINITY;

// Office supplies

export const officeSupplies: StoredSupplies[] = [];

export const orderSupplies = (application: StoredSupplies, isOld = false): Body =>
  Object.assign(
    orderFor(
      application,
      {
        orderCategory: 'OrderCategory_Office_Supplies_Order',
        supplier: application.supplierEnterpriseId,
        lines: (application.merchandiseList ?? []).map((line) => ({
          productId: line.materialId,
          productName: line.productName,
          quantity: line.orderQuantity,
          price: line.dealPrice,
          unitName: line.unitName,
        })),
      },
      isOld,
    ),
    { requestNo: application.applyNo, paymentState: application.payTerms },
  );

const piece = (productId: string, orderQuantity: number, dealPrice: number): OfficeGoods => {
  const { productName, productCode: materialCode, classId, className, unitType, baseUnitName, pic1 } = findGoods(productId)!;
  const units = { unitId: `u${classId}`, unitName: baseUnitName, smallUnitId: `u${classId}`, smallUnitName: baseUnitName };
  return {
    materialId: productId,
    materialCode,
    productName,
    classId,
    className,
    unitType,
    ...units,
    picturePath: pic1,
    orderQuantity,
    dealPrice,
  };
};

function supplies(userName: string, status: RequestState, days: number, own: Partial<StoredSupplies> = {}): StoredSupplies {
  const request = requestedBy(userName, status, days);
  const supplier = sellers[(officeSupplies.length + 4) % sellers.length]!;
  const made = {
    ...request,
    applyNo: billNumber('BG', request.id, daysAgo(days)),
    zezevaFlag: false,
    connectionFlag: supplier.connectionFlag,
    supplierEnterpriseId: supplier.companyId,
    supplierId: supplier.relationId,
    supplierName: supplier.companyName,
    payTerms: '3',
    merchandiseList: [piece('7004', 2, 45), piece('7005', 6, 8.5)],
    ...own,
  };
  if (status === 'Already_Ratify' || status === 'Already_Fail') decide(made.applyNo, approver, status, daysAgo(days - 1));
  officeSupplies.push(made);
  return made;
}

supplies('baijie', 'WAIT_SUBMIT', 0, { payTerms: '2', maxPayDayAfterReceipt: 15 });
supplies('wangfang', 'ALREADY_REJECT', 4);
supplies('wangfang', 'Wait_Audit', 1, { payTerms: '1', ...advance });
supplies('zhoujianguo', 'Wait_Audit', 2, {
  isAudit: false,
  isStart: false,
  supplierName: undefined,
  payTerms: undefined,
  merchandiseList: undefined,
});
orderSupplies(supplies('baijie', 'Already_Ratify', 15), true);
supplies('wangfang', 'Already_Fail', 28);
