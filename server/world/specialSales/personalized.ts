import type { WrittenDate } from '@/core/unit/dates';
import type {
  CustomClass,
  CustomLine,
  CustomOrderEntry,
  CustomType,
  MaterialAttribute,
  MaterialFeature,
} from '@/api/records/specialSales/customOrders';
import { changePlan, type Consignment, sendAway } from '../ordering/consignments';
import { daysAgo, midnightIn } from '../dates';
import { findGoods } from '../goods';
import { findUndecided, setState, specialOrders, type StoredOrder } from '../ordering/orders';
import { type Body, refuse } from '../record';
import { customCategory } from './making';
import { decideOn, enterSpecial, settleTerms, submitSpecial } from './specialOrders';

/** Cupboards, doors and paints that are made to measure. */

/** The product for each class. */
const bases: Record<string, string> = { '601': '7891', '602': '7892', '603': '7893' };

export const customClasses: CustomClass[] = [
  { classId: '601', className: '定制橱柜', unitType: 'Quantity_Unit', unitName: '套' },
  // The unit type of this class is unknown.
  { classId: '602', className: '定制木门', unitType: undefined, unitName: '樘' },
  { classId: '603', className: '定制色漆', unitType: 'Weight_Unit', unitName: '千克' },
];

const materials = (names: string) =>
  names.split(' ').map((customMateriaName, index) => ({ customMateriaId: `65${index}`, customMateriaName }));
const colors = (names: string) => names.split(' ').map((colorName, index) => ({ colorId: `66${index}`, colorName }));
const limit = (customSizeTypeEnum: string, customMinSize: number, customMaxSize: number) => ({
  customSizeTypeEnum,
  customMinSize,
  customMaxSize,
});

const board: MaterialFeature = { productId: '7701', attrId: '36', featureId: '1', productName: '生态板 17mm' };
const hinge: MaterialFeature = { productId: '7202', attrId: '32', featureId: '2', productName: '阻尼铰链' };

export const customTypes: (CustomType & { classId: string })[] = [
  {
    classId: '601',
    customTypeId: '611',
    customTypeName: '一字型',
    sizeType: 'LENGTH_WIDTH_HIGH',
    sizeCustomList: [limit('LENGTH', 600, 4800), limit('WIDTH', 450, 650), limit('HIGH', 700, 2400)],
    materialCustomList: materials('胡桃木饰面 白橡木饰面 烤漆'),
    colorCustomList: colors('原木色 象牙白 深灰'),
    materialFeatureDTOList: [board, hinge],
  },
  {
    classId: '601',
    customTypeId: '612',
    customTypeName: '转角型',
    sizeType: 'LENGTH_HIGH',
    sizeCustomList: [limit('LENGTH', 900, 3200), { customSizeTypeEnum: 'HIGH', customMinSize: 300 }],
    materialCustomList: undefined,
    colorCustomList: [],
    materialFeatureDTOList: undefined,
  },
  {
    classId: '602',
    customTypeId: '621',
    customTypeName: '平开门',
    sizeType: 'WIDTH_HIGH_THICK',
    sizeCustomList: [limit('WIDTH', 600, 1200), limit('HIGH', 1800, 2600), limit('THICK', 38, 60)],
    materialCustomList: materials('白橡木 红松'),
    materialFeatureDTOList: [],
  },
  { classId: '603', customTypeId: '631', customTypeName: '木器漆', colorCustomList: colors('天青 赭石 象牙白') },
];

const offered: Record<string, string> = { '36': 'E0级 E1级 ENF级', '32': '缓冲型 普通型' };

/** The possible values for raw materials. */
export const valuesOf = (features: MaterialFeature[]): MaterialAttribute[] =>
  features.map(({ productId, attrId, featureId }) => ({
    productId,
    attrId,
    featureId,
    attrList: (offered[String(attrId)] ?? '').split(' ').map((attrName, index) => ({ attrName, attrValueId: `${attrId}${index}` })),
  }));

interface Entering {
  createUser: string;
  createDate?: WrittenDate;
  approvalType?: string;
}

export function enterCustom(
  entry: Omit<CustomOrderEntry, 'orderCategory'>,
  { approvalType = 'CustomSale', ...entering }: Entering,
): StoredOrder {
  const [line = {}] = entry.orderMerchandiseDTO;
  const { classId, className, customTypeName } = line;
  const base = bases[String(classId)] ?? refuse('品名不存在');
  const order = enterSpecial({
    orderCategory: customCategory,
    approvalType,
    customerId: String(entry.customerId),
    ...entering,
    lines: [[[base, Number(line.orderQuantity), Number(line.unitPrice)]]],
  });
  const { unitName } = customClasses.find((each) => each.classId === String(classId))!;
  Object.assign(order.orderMerchandiseDTO[0]!, line, {
    unitName,
    smallestUnitName: unitName,
    productName: [className, customTypeName].filter(Boolean).join(' '),
    brandName: undefined,
  });
  Object.assign(order, {
    businessStatus: 'Wait_Submit',
    customOrderType: entry.customOrderType,
    earnestMoney: Number(entry.earnestMoney) || 0,
    // Orders that the company enters itself are not in the customer's own system.
    ...(entry.customOrderType && { zezevaDemandConnection: 'no_connect' }),
  });
  settleTerms({ orderNo: order.orderNo, paymentTerms: entry.paymentTerms });
  return order;
}

/** Changes an order. It only keeps its number, author and state, and all other fields are replaced. */
export function changeCustom(entry: CustomOrderEntry): void {
  const order = findUndecided(entry);
  const { orderId, orderNo, orderStatus, createDate, createUser, approvalType, customOrderType, zezevaDemandConnection } = order as Body &
    StoredOrder;
  const changed = enterCustom(entry, { createUser, createDate, approvalType });
  specialOrders.splice(specialOrders.indexOf(changed), 1);
  const { itemNumber, customizeInstallAddressDTO } = entry;
  Object.assign(order, changed, { orderId, orderNo, customOrderType, zezevaDemandConnection, itemNumber, customizeInstallAddressDTO });
  setState(order, orderStatus);
}

// Orders in all states

const cupboard: CustomLine = {
  classId: '601',
  className: '定制橱柜',
  customTypeId: '611',
  customTypeName: '一字型',
  sizeType: 'LENGTH_WIDTH_HIGH',
  customLength: 3200,
  customWidth: 600,
  customHigh: 850,
  customMateriaId: '650',
  customMateriaName: '胡桃木饰面',
  colorId: '660',
  colorName: '原木色',
  stardName: '带水槽',
  modelName: 'YZ-32',
  demandDeliveryTime: midnightIn(25),
  materialFeatureDTOList: [
    { ...board, attrValueId: '362', attrName: 'ENF级' },
    { ...hinge, attrValueId: '320', attrName: '缓冲型' },
  ],
  orderQuantity: 2,
  unitPrice: 6850,
};
const door: CustomLine = {
  classId: '602',
  className: '定制木门',
  customTypeId: '621',
  customTypeName: '平开门',
  sizeType: 'WIDTH_HIGH_THICK',
  customWidth: 900,
  customHigh: 2100,
  customThick: 42.5,
  customMateriaId: '650',
  customMateriaName: '白橡木',
  demandDeliveryTime: midnightIn(30),
  orderQuantity: 12,
  unitPrice: 1280,
};
/** A line with few data, and a total of 300.30. */
const paint: CustomLine = {
  classId: '603',
  className: '定制色漆',
  customTypeId: '631',
  customTypeName: '木器漆',
  colorId: '661',
  colorName: '赭石',
  orderQuantity: 7.15,
  unitPrice: 42,
  stardName: undefined,
  modelName: undefined,
  demandDeliveryTime: undefined,
};

const onDelivery = { payTerm: '2', maxPayDayAfterReceipt: 15 };
const beforeShipping = { payTerm: '1' };
const inTwo = (first: number, second: number) => ({
  payTerm: '4',
  firstPayTime: midnightIn(10),
  firstPayMoney: first,
  secondPayTime: midnightIn(40),
  secondPayMoney: second,
});

let age = 28;

/** Enters orders. `customOrderType` is missing if the customer has placed the order. */
const enterer =
  (customOrderType?: 'UnStoreCustomers') =>
  (customerId: string, line: CustomLine, paymentTerms: Body = onDelivery): StoredOrder => {
    age -= 0.5;
    const createDate = daysAgo(Math.ceil(age), age % 1 ? '09:40' : '15:20').getTime();
    const entry = { customerId, orderMerchandiseDTO: [line], paymentTerms, earnestMoney: 0, customOrderType: customOrderType! };
    return enterCustom(entry, { createUser: 'wangfang', createDate, approvalType: customOrderType ? 'CustomSale' : 'CustomPurchase' });
  };

function fill(enter: ReturnType<typeof enterer>): void {
  const submitted = (...given: Parameters<typeof enter>): StoredOrder => {
    const order = enter(...given);
    submitSpecial({ orderNoList: [order.orderNo] });
    return order;
  };
  const decided = (state: StoredOrder['orderStatus'], ...given: Parameters<typeof enter>): StoredOrder => {
    const order = submitted(...given);
    decideOn(order, state, daysAgo(Math.floor(age), '17:10'));
    return Object.assign(order, { businessStatus: state === 'ACCEPT_ORDER_STATUS' ? 'Wait_Submit' : 'Submit_Complete' });
  };
  const sent = (state: Consignment['orderStatus'], ...given: Parameters<typeof enter>): Consignment =>
    sendAway(decided('IN_THE_WAREHOUSE_ORDER_STATUS', ...given), state, Math.floor(age));

  decided('INVALID_ORDER_STATUS', '3114', paint);
  sent('STORAGE_ORDER_STATUS', '3106', cupboard);
  sent('THE_ARRIVAL_ORDER_STATUS', '3110', door);
  sent('ON_THE_WAY_ORDER_STATUS', '3106', cupboard);
  sent('LOADING_ORDER_STATUS', '3108', door);
  sent('TO_BE_DELIVERED_ORDER_STATUS', '3101', paint)['connectionFlag'] = 'connect';
  sent('TO_BE_DELIVERED_ORDER_STATUS', '3109', cupboard)['connectionFlag'] = 'no_connect';
  // This consignment waits for a vehicle.
  changePlan(
    Object.assign(sent('TO_BE_DELIVERED_ORDER_STATUS', '3106', door), {
      numberPlate: undefined,
      driverName: undefined,
      driverPhone: undefined,
    }),
  );
  // One product has no unit for the shipment.
  decided('IN_THE_WAREHOUSE_ORDER_STATUS', '3112', door).orderMerchandiseDTO[0]!['smallestUnitId'] = undefined;
  decided('IN_THE_WAREHOUSE_ORDER_STATUS', '3108', cupboard);
  decided('MAKING_ORDER_STATUS', '3112', door);
  decided('PENDING_ORDER_STATUS', '3109', cupboard);
  decided('ACCEPT_ORDER_STATUS', '3110', door)['businessStatus'] = 'Submit_Complete';
  decided('ACCEPT_ORDER_STATUS', '3106', cupboard, beforeShipping);
  submitted('3112', cupboard, inTwo(5000, 8700))['earnestMoney'] = 1000;
  // This order is also in the customer's own system.
  submitted('3102', paint)['zezevaDemandConnection'] = 'connect';
}

const own = enterer('UnStoreCustomers');
fill(enterer());
fill(own);
own('3106', door, beforeShipping);
own('3101', cupboard);
own('3102', paint)['zezevaDemandConnection'] = 'connect';
Object.assign(own('3110', paint, inTwo(100.1, 200.2)), { staffDTOS: undefined, isPayed: undefined, tax: undefined });

/** The tax rate of a class in per cent. */
export const taxPercentOf = (classId: unknown): number => findGoods(bases[String(classId)])?.taxRate ?? 0;
