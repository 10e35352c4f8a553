import { changeComplaint, complaintOfLine, complaints as all, enterComplaint, findComplaint, inspect } from '../world/complaints';
import { isWithin, search } from './collection';
import type { Body, Handlers } from './handler';
import { page } from './page';

/** Complaints about goods that were sold. */
export const complaints = {
  vodidiOrder: {
    complaintBillPage: ({ startTime, endTime, ...body }: Body) => {
      if (body['workflowFlag'] === 'SALE_QUALITY_CONTROL_PASS') inspect();
      return page(search(all, body).filter(isWithin({ startTime, endTime })), body);
    },
    complaintBillDetail: ({ id }) => findComplaint(id),
    addComplaintInfo: (body) => void enterComplaint(body),
    updateComplaintInfo: changeComplaint,
    removeTheDetailsOfTheComplaint: ({ id, returnWorkflowFlag }) =>
      void (complaintOfLine(id, 'SALE_COMPLAINTS_PENDING', 'SALE_QUALITY_CONTROL_PASS').workflowFlag = returnWorkflowFlag),
    bathRemoveComplaintBillNew: ({ ids }) =>
      ids.forEach((id) => void all.splice(all.indexOf(complaintOfLine(id, 'SALE_QUALITY_CONTROL_Expired')), 1)),
  },
} satisfies Handlers;
