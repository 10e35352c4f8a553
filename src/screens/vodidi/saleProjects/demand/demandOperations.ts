import type { Demand } from '@/api/records/purchasing/demands';
import { call } from '@/api/endpoint';
import type { OrderType } from '@/api/records/ordering/orders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { type Point, switchPoints } from '@/components/page/permissions';
import { type Approval, approvalEnum } from '@/documents/ask';
import type { Operation, Page } from '@/documents/operation';

interface Settings {
  /** Customers' demands lead to sales, those of departments to purchases. */
  orderType: OrderType;
  /** The permission under which a demand is cancelled. */
  cancelPoint: Point | readonly Point[];
  /** On which pages the permissions are needed. */
  needed?: Operation<Demand>['needed'];
}

/** The approval of demands, of customers and of departments. */
export const demandApproval = ({ orderType, cancelPoint, needed }: Settings) =>
  ({
    stateName: 'state',
    states: { entered: ['Submit_Wait'], waiting: 'Approval_Wait', passed: 'Approval_Agree', failed: 'Already_Fail' },
    canReject: true,
    steps: { all: { needed }, submit: { ask: '您确认要提交吗？' }, cancel: { point: cancelPoint }, approve: { point: switchPoints } },
    submit: ({ approveNo }: Demand, { pageId }: Page) =>
      call(vodidiOrder.orderDemandSubmit, { orderType, approveNos: [approveNo], moduleId: pageId }),
    cancel: ({ orderDemandId, approveNo, state }: Demand) =>
      state === 'Submit_Wait'
        ? call(vodidiOrder.odrerDemandCancleWait, { orderDemandId, approveNo, workflowFlag: 'Already_Fail' })
        : call(vodidiOrder.odrerDemandCancle, { orderDemandId, approveNo, workflowFlag: state }),
    approve: ({ approveNo }: Demand, { result, remark }: Approval) =>
      call(vodidiOrder.cashBonusAudit, { orderType, approveNos: [approveNo], approvalEnum: approvalEnum[result], approvalRemark: remark }),
    remove: ({ orderDemandId }: Demand) => call(vodidiOrder.orderDemandDelete, { orderDemandIds: [orderDemandId] }),
  }) as const;
