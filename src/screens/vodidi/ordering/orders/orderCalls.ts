import type { Params } from '@/api/endpoint';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { PermissionRecords } from '@/components/page/permissions';
import { allLinesOf, linesOf, type OrderRowRecord } from './orderRow';
import type { BatchRule } from './shippingRules';

/** One request that moves an order on, and the permission under which it is made. */
interface OrderCall {
  send: (body: any) => Promise<unknown>;
  permission: keyof PermissionRecords;
}

/** How the sides of an order differ in what is done with it. */
export interface OrderCalls {
  orderType: 'Purchase' | 'Sale';
  approve: OrderCall;
  cancel: OrderCall & { body: (row: OrderRowRecord) => Params };
  ship: OrderCall;
  driver: OrderCall;
  delivery: OrderCall;
  /** For one shipment of several orders. */
  batchRules: readonly BatchRule[];
  /** Whether the vehicle may have arrived already, so that driver and addresses are settled. */
  asksArrival: (row: OrderRowRecord) => boolean;
}

const connection: BatchRule = ['zezevaDemandConnection', '有链无链不能同时进行申请发货'];

export const purchaseCalls: OrderCalls = {
  orderType: 'Purchase',
  approve: { send: vodidiOrder.approvalOrder, permission: 'perSwitchRel' },
  cancel: {
    send: vodidiOrder.orderMerchandiseCancelApproval,
    permission: 'perSwitchRel',
    body: (row) => ({ orderMerchandiseIdList: allLinesOf(row).map(({ id }) => id) }),
  },
  ship: { send: vodidiOrder.applyForDelivery, permission: 'perEditRel' },
  driver: { send: vodidiOrder.modifyLogisticsChauffeur, permission: 'perEditRel' },
  delivery: { send: vodidiOrder.modifyTheConsignee, permission: 'perEditRel' },
  batchRules: [['supplierId', '不同供应商不能同时进行申请发货'], connection],
  asksArrival: ({ connectionFlag }) => connectionFlag === 'connect',
};

export const saleCalls: OrderCalls = {
  orderType: 'Sale',
  approve: { send: vodidiOrder.saleApprovalOrder, permission: 'perSwitchRel' },
  cancel: {
    send: vodidiOrder.orderMerchandiseCancel,
    permission: 'perSearchRel',
    // The server reads pairs: a line, and its first gift or tied product.
    body: (row) => ({ orderMerchandiseIdList: linesOf(row).flatMap((line) => [line.id, line.orderMerchandiseDTOList?.[0]?.id ?? null]) }),
  },
  ship: { send: vodidiOrder.applyForDelivery, permission: 'perEditRel' },
  driver: { send: vodidiOrder.modifyLogisticsChauffeur, permission: 'perEditRel' },
  delivery: { send: vodidiOrder.modifyTheConsignee, permission: 'perEditRel' },
  batchRules: [
    ['purchaseEnterpriseId', '不同供应商不能同时进行申请发货'],
    ['agentCompanyId', '同一客户不同代理商不能同时进行申请发货'],
    connection,
  ],
  asksArrival: () => true,
};

/** The lines that are open to approval; an order paid by instalments is approved as a whole. */
export function approvalBody(row: OrderRowRecord, pageId: number, result: string, remark: string): Params {
  const lines = linesOf(row).filter(({ approvalFlag }) => approvalFlag);
  const { orderNo, payTerm, orderCategory } = row;
  return {
    approvalEnum: result,
    pageId,
    payTerms: payTerm,
    approvalRemark: remark,
    orderDTOList: [payTerm === 'Installment' ? { orderNo } : { orderNo, orderMerchandiseDTO: lines.map(({ itemId = 0 }) => ({ itemId })) }],
    ...(orderCategory === 'OrderCategory_FixedAssets_Car_Order' && { orderCategory }),
  };
}
