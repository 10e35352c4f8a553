import type { WrittenDate } from '@/core/unit/dates';
import type { MadeLine } from '@/api/records/specialSales/madeGoods';
import { askFor } from '../approvals';
import { type Consignment, sendAway } from '../ordering/consignments';
import { daysAgo, midnightIn } from '../dates';
import { changeMade, enterMade } from './madeGoods';
import { findUndecided, setState, type StoredOrder } from '../ordering/orders';
import { findPartner } from '../partners';
import type { Body } from '../record';
import { decideOn, termsOf } from './specialOrders';

/** Goods that customers describe by attributes. The orders wait for their approval from the start. */

export const openCustomKind = { orderCategory: 'OPEN_CUSTOM_MADE_ORDER', approvalType: 'sale_open_custom_order_approval' } as const;

export function enterOpenCustom(body: Body, entering: { createUser: string; createDate?: WrittenDate }): StoredOrder {
  const order = enterMade(body, { ...openCustomKind, ...entering });
  Object.assign(order, { businessStatus: 'Wait_Submit', ...termsOf({ payTerm: findPartner(body['customerId'])?.payment.codeListId }) });
  setState(order, 'PENDING_REVIEW_ORDER_STATUS');
  askFor(order.orderNo);
  return order;
}

/** Changes an order. It keeps the payment by instalments, even if the instalments themselves are removed. */
export function changeOpenCustom(body: Body): void {
  const order = findUndecided(body);
  const { payTerm } = order as Body;
  changeMade(body);
  if (order['payTerm'] !== payTerm) Object.assign(order, termsOf({ payTerm }));
}

// Orders in all states

const slab: MadeLine = {
  classId: '501',
  className: '瓷砖',
  brandName: '来图定制',
  stardName: '哑光',
  customBaseSize: '900×1800',
  colorName: '浅灰',
  customFeatureList: [
    { featureName: '倒角方式', attrValueName: '圆边' },
    { featureName: '背面刻字', attrValueName: undefined },
  ],
  unitPrice: 168,
  businessQuantity: 60,
  demandDeliveryTime: midnightIn(20),
};
const paint: MadeLine = {
  classId: '502',
  className: '涂料',
  brandName: '云彩',
  stardName: '18升',
  modelName: 'N2',
  colorName: '定制色',
  unitPrice: 15.6,
  businessQuantity: 360,
  demandDeliveryTime: midnightIn(12),
};
/** Goods of a class without attributes, with a total of 300.30. */
const tool: MadeLine = { classId: '503', className: '工具', customFeatureList: undefined, unitPrice: 100.1, businessQuantity: 3 };

let age = 24;

function entered(customerId: string, ...orderMerchandiseDTO: MadeLine[]): StoredOrder {
  age -= 1;
  const createDate = daysAgo(age, '10:25').getTime();
  return enterOpenCustom({ customerId, orderMerchandiseDTO }, { createUser: 'wangfang', createDate });
}

function decided(state: StoredOrder['orderStatus'], customerId: string, line: MadeLine): StoredOrder {
  const order = entered(customerId, line);
  decideOn(order, state, daysAgo(age, '16:10'));
  return Object.assign(order, { businessStatus: state === 'ACCEPT_ORDER_STATUS' ? 'Wait_Submit' : 'Submit_Complete' });
}

const sent = (state: Consignment['orderStatus'], customerId: string, line: MadeLine): Consignment =>
  sendAway(decided('IN_THE_WAREHOUSE_ORDER_STATUS', customerId, line), state, age);

decided('INVALID_ORDER_STATUS', '3114', tool);
sent('STORAGE_ORDER_STATUS', '3106', slab);
sent('THE_ARRIVAL_ORDER_STATUS', '3110', paint);
sent('ON_THE_WAY_ORDER_STATUS', '3106', slab);
sent('LOADING_ORDER_STATUS', '3108', paint);
sent('TO_BE_DELIVERED_ORDER_STATUS', '3109', slab);
decided('IN_THE_WAREHOUSE_ORDER_STATUS', '3110', slab);
decided('MAKING_ORDER_STATUS', '3112', slab);
decided('PENDING_ORDER_STATUS', '3109', paint);
decided('ACCEPT_ORDER_STATUS', '3110', slab)['businessStatus'] = 'Submit_Complete';
decided('ACCEPT_ORDER_STATUS', '3106', paint);
// Only the customer can change this order. One policy was granted twice.
Object.assign(entered('3101', paint).orderMerchandiseDTO[0]!, {
  isMain: true,
  policyType: ['Base', 'Non'],
  selectedPolicyList: ['Base', 'Quantity'],
});
Object.assign(entered('3112', slab), { staffDTOS: undefined, isPayed: undefined, tax: undefined, earnestMoney: undefined });
// Payment by instalments, which have no dates yet
entered('3107', tool);
// The class has no attribute for packing any more.
const packed = { ...slab, customFeatureList: [...slab.customFeatureList!, { featureName: '包装要求', attrValueName: '木架' }] };
entered('3106', packed, paint);
