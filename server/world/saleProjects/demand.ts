import type { Demand, DemandEntry, DemandHandling, DemandState, PurchaseDemand } from '@/api/records/purchasing/demands';
import type { OrderType } from '@/api/records/ordering/orders';
import { askFor, decide, passTo, requireAsked, tellAsked, withhold } from '../approvals';
import { billNumber, daysAgo, inDays } from '../dates';
import { goods } from '../goods';
import { placeOrder } from '../ordering/orders';
import { customers, findPartner } from '../partners';
import { requestQuotation } from './quotations';
import { idsAfter, refuse } from '../record';

/** Customers' demands for products that they can't simply order. */

/** A demand of a customer or a department. Both are kept in one list. */
export type StoredDemand = Omit<Demand, 'orderDemandMerchandiseDTOS'> & PurchaseDemand & { orderType?: OrderType };

export const demands: StoredDemand[] = [];
const nextId = idsAfter(63_000);

/** The content of a customer's demand. */
function toContent({ relationId, classId, className, performanceDesc, priceDesc }: Partial<DemandEntry>): StoredDemand {
  const customer = findPartner(relationId) ?? refuse('客户不存在，请重新选择');
  return {
    orderType: 'Sale',
    relationId: customer.relationId,
    purchaseEnterpriseId: customer.companyId,
    purchaseEnterpriseName: customer.shortname,
    zezevaDemandConnection: customer.connectionFlag === 'connect' ? 'connect' : undefined,
    classId,
    className,
    performanceDesc,
    priceDesc,
  };
}

/** Adds a demand, which its author still has to submit. */
export function addDemand(demand: StoredDemand & { approveNo: string }): StoredDemand {
  withhold(demand.approveNo);
  demands.unshift(tellAsked(demand, demand.approveNo));
  return demand;
}

export function enterDemand(entry: Partial<DemandEntry>, date = new Date()): StoredDemand {
  const content = toContent(entry);
  const orderDemandId = nextId();
  const approveNo = billNumber('XQ', orderDemandId.slice(-4), date);
  return addDemand({ ...content, orderDemandId, approveNo, state: 'Submit_Wait', createDate: date.getTime() });
}

/** Finds a demand by its id or number. It must be in the given state. */
export function findDemand({ orderDemandId, approveNo }: Pick<Demand, 'orderDemandId' | 'approveNo'>, state?: DemandState): StoredDemand {
  const found =
    demands.find((demand) => demand.orderDemandId === String(orderDemandId) || demand.approveNo === approveNo) ??
    refuse('需求不存在或已被删除');
  if (state && found.state !== state) throw '需求的状态已变更，请刷新后重试';
  return found;
}

export const changeDemand = (entry: DemandEntry): void => void Object.assign(findDemand(entry, 'Submit_Wait'), toContent(entry));

export function submitDemand(approveNo: string | undefined): void {
  findDemand({ approveNo }, 'Submit_Wait').state = 'Approval_Wait';
  askFor(approveNo!);
}

const stateAfter = { Already_Ratify: 'Approval_Agree', Already_Fail: 'Already_Fail', Reject: 'Submit_Wait' } as const;

export function approveDemand(approveNo: string | undefined, userName: string, result: keyof typeof stateAfter, remark?: string): void {
  requireAsked(findDemand({ approveNo }, 'Approval_Wait')).state = stateAfter[result];
  decide(approveNo!, userName, result === 'Reject' ? 'ALREADY_REJECT' : result, new Date(), remark);
}

/** Handles a demand: existing products are ordered at once, and all others get a request for a quotation. */
export function handleDemand({ schemeType, orderDemandMerchandiseDTO: product, ...handling }: DemandHandling, createUser: string): void {
  const demand = findDemand(handling, 'Approval_Agree');
  const { materialId, orderQuantity, unitPrice } = product;
  const { relationId: customerId, paymentTerms } = handling;
  if (schemeType === 'Existing_Products' || schemeType === 'Update_Products') {
    const line = { materialId, orderQuantity, unitPrice, warehouseType: 'LOCAL_WAREHOUSE' };
    const order = placeOrder({ customerId, paymentTerms, orderMerchandiseDTO: [line] }, 'Sale', { createUser, pricing: 'offered' });
    Object.assign(order, { payTerm: paymentTerms.payTerm, maxPayDayAfterReceipt: paymentTerms.maxPayDayAfterReceipt });
  }
  if (schemeType === 'Transfer_Quotation') {
    const { purchaseEnterpriseId, priceDesc } = demand;
    requestQuotation({ purchaseEnterpriseId, materialId, priceAnalysis: priceDesc ?? '', orderQuantity: String(orderQuantity) });
  }
  const state = schemeType === 'Already_Fail' ? 'Already_Fail' : 'Already_Handle';
  Object.assign(demand, { state, schemeType, paymentTerms, orderDemandMerchandiseDTOS: materialId ? [product] : [] });
}

function enter(state: DemandState, customer: number, className: string, wish: string, days: number, more?: Demand): void {
  const { relationId } = customers[customer]!;
  const { classId } = goods.find((each) => each.className === className)!;
  const [performanceDesc, priceDesc] = wish.split('|');
  const demand = enterDemand({ relationId, classId, className, performanceDesc, priceDesc }, daysAgo(days, '14:20'));
  passTo(state, demand.approveNo!, days);
  Object.assign(demand, { state }, more);
}

enter('Already_Fail', 6, '工具', '充电式切割机，单次续航2小时以上|预算每台不超过300元', 30);
enter('Already_Close', 1, '涂料', '外墙弹性涂料，耐候10年|同行报价16元/千克', 25, { schemeType: 'New_Products_Asset_Not' });
enter('Already_Handle', 0, '瓷砖', '防滑地砖，R11以上，用于厨房|可接受每片20元以内', 14, {
  schemeType: 'Existing_Products',
  orderDemandMerchandiseDTOS: [
    { productId: '7001', productName: '抛光砖 600×600', orderQuantity: '80', unitPrice: '19.2', unitName: '片' },
  ],
  paymentTerms: {
    payTerm: 'Installment',
    maxPayDayAfterReceipt: undefined,
    thirdPayTime: undefined,
    thirdPayMoney: '',
    firstPayTime: inDays(22),
    firstPayMoney: '800',
    secondPayTime: inDays(53),
    secondPayMoney: '736.00',
  },
});
enter(
  'Approval_Agree',
  2,
  '涂料',
  '室内用，24小时内无气味，客房翻新时夜间施工、次日入住，色号按客户提供的色卡调配，每桶误差不超过2%|比现用品牌低10%',
  5,
);
enter('Approval_Agree', 11, '工具', '加长柄滚筒刷，伸缩1.2至3米|每把18元左右', 4, { unitPriceDecimal: 2 });
enter('Approval_Wait', 7, '瓷砖', '800×800，哑光，防污|每片45元以内', 2);
enter('Approval_Wait', 5, '工具', '瓷砖切割刀，刀头可更换|每把35元以内', 2);
enter('Submit_Wait', 4, '涂料', '防霉乳胶漆，用于地下室|13元/千克', 1);
// The platform leaves out empty fields.
enter('Submit_Wait', 8, '瓷砖', '', 1, {
  purchaseEnterpriseName: undefined,
  className: undefined,
  performanceDesc: undefined,
  priceDesc: undefined,
  createDate: undefined,
});
