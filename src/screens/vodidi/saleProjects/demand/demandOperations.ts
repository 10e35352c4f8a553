import type { Demand } from '@/api/records/purchasing/demands';
import { call } from '@/api/endpoint';
import type { OrderType } from '@/api/records/ordering/orders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { type Point, switchPoints } from '@/components/page/permissions';
import { approval, approvalEnum } from '@/documents/ask';
import { type Operation, operation } from '@/documents/operation';
import { approving, cancelling, closing, deleting, submitting } from '@/documents/usual';

interface Settings {
  /** Customers' demands lead to sales, those of departments to purchases. */
  orderType: OrderType;
  /** The permission under which one is cancelled. */
  cancelPoint: Point | readonly Point[];
  /** Where the permissions are needed. */
  needed?: Operation<Demand>['needed'];
}

/** The server decides who may do something with a demand. */
export const free = { needed: 'never' } as const;

/** What is done with demands, whoever has them. */
export const demandOperations = ({ orderType, cancelPoint, needed = 'never' }: Settings) => ({
  submit: operation({
    ...submitting,
    needed,
    ask: '您确认要提交吗？',
    send: ({ approveNo }: Demand, _answer, { pageId }) =>
      call(vodidiOrder.orderDemandSubmit, { orderType, approveNos: [approveNo], moduleId: pageId }),
  }),
  cancel: operation({
    ...cancelling,
    needed,
    point: cancelPoint,
    title: '取消',
    send: ({ orderDemandId, approveNo, state }: Demand) =>
      state === 'Submit_Wait'
        ? call(vodidiOrder.odrerDemandCancleWait, { orderDemandId, approveNo, workflowFlag: 'Already_Fail' })
        : call(vodidiOrder.odrerDemandCancle, { orderDemandId, approveNo, workflowFlag: state }),
  }),
  approve: operation({
    ...approving,
    needed,
    point: switchPoints,
    title: '审批',
    ask: (_demand: Demand) => approval({ canReject: true }),
    send: ({ approveNo }, { result, remark }) =>
      call(vodidiOrder.cashBonusAudit, {
        orderType,
        approveNos: [approveNo],
        approvalEnum: approvalEnum[result],
        approvalRemark: remark,
      }),
  }),
  close: operation({
    ...closing,
    needed,
    point: switchPoints,
    title: '结案',
    ask: '您确认要结案吗？',
    send: ({ orderDemandId }: Demand) => call(vodidiOrder.odrerDemandCloseIds, { orderDemandIds: [orderDemandId] }),
  }),
  remove: operation({
    ...deleting,
    needed,
    send: ({ orderDemandId }: Demand) => call(vodidiOrder.orderDemandDelete, { orderDemandIds: [orderDemandId] }),
  }),
});
