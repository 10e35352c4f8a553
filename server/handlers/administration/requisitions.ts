import type { Requisition } from '@/api/records/administration/requisitions';
import { open, requisitionOf, requisitions, type StoredRequisition } from '../../world/administration/requisitions';
import { projects } from '../../world/projects';
import { planLine, planStockOut } from '../../world/issuing/stockOut';
import { inState, labels } from './purchases';
import { approvedBills } from '../approvedBills';
import { isWithin, search } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

const course = approvedBills({
  rows: requisitions,
  id: 'id',
  billNo: 'receiveNo',
  state: 'status',
  states: { entered: 'WAIT_SUBMIT', waiting: 'Wait_Audit', passed: 'Already_Ratify', failed: 'Already_Fail' },
  kind: {
    type: 'ReceiveApproval',
    name: '领用审批',
    path: 'VodidiControlReceive',
    // For requisitions, a missing `isAudit` means that the user may not decide.
    isAudit: ({ isAudit }) => isAudit === true,
  },
});

const shown = ({ status, ...requisition }: StoredRequisition): Requisition => ({ ...requisition, auditState: labels[status] });

const withProject = (entry: Body): Body => ({
  ...entry,
  correlationNo: entry['correlationNo'],
  correlationKindName: projects.find(({ projectNo }) => projectNo === entry['correlationNo'])?.projectName,
});

/** Goods that departments ask for. */
export const departmentRequisitions = {
  vodidiControl: {
    receiveApprovalList: ({ auditState, ...asked }: Body) =>
      page(search(requisitions.filter(inState(auditState)).filter(isWithin(asked)), asked).map(shown), asked),
    receiveApprovalDetail: ({ id, receiveNo }) =>
      requisitions.filter((row) => (receiveNo ? row.receiveNo === receiveNo : row.id === String(id))).map(shown)[0],
    receiveApprovalSubmitInsert: (entry, userName) => course.add({ ...requisitionOf(userName, 'WAIT_SUBMIT', 0, withProject(entry)) }),
    receiveApprovalSubmitUpdate: (entry) => course.change(withProject(entry)),
    receiveApprovalSubmit: ({ id }) => {
      course.submit(id);
      Object.assign(course.find(id), open);
    },
    receiveApprovalSubmitCancel: ({ id }) => course.cancel(id),
    receiveApprovalCancel: ({ id }) => course.revoke(id),
    receiveApprovalDelete: ({ id }) => course.remove(id),
    receiveBatchApproval: ({ ids, auditState, approvalRemark }, userName) => {
      course.decide(ids, auditState, userName, approvalRemark);
      if (auditState !== 'Already_Ratify') return;
      // The warehouse issues the goods of approved requisitions.
      for (const { receiveNo, receiveDepartName, receiveShopList } of ids.map(course.find)) {
        const lines = (receiveShopList ?? []).map(({ productId, shopNum }) => planLine(String(productId), Number(shopNum)));
        planStockOut('USE', lines, { sourceFromNumber: receiveNo, departmentName: receiveDepartName });
      }
    },
  },
} satisfies Handlers;
