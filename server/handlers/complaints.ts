import type { ComplaintHandling } from '@/api/complaints';
import { math } from '@/core/unit/money';
import { changeComplaint, complaintOfLine, complaints as all, enterComplaint, findComplaint, inspect } from '../world/complaints';
import { awaitRepair } from '../world/repairs';
import { addReturn } from '../world/returns';
import { isWithin, search } from './collection';
import type { Body, Handlers } from './handler';
import { page } from './page';

/** Has goods of a complaint go back, be repaired, or stay where they are. */
function handle(body: ComplaintHandling, userName: string): void {
  const { returnOfGoodsType: method, returnOfGoodsBillDetailBOList: handled, invoiceStatus, invoiceNo } = body;
  const complaint = findComplaint(body.sourceComplaintBillId, 'SALE_QUALITY_CONTROL_PASS');
  const [line] = complaint.complaintBillDetailDTOList;
  if (!line || line.dealWithFalg) throw '投诉已处理，请勿重复提交';
  const { id, complaintBillNo, orderType, orderNo, purchaseEnterpriseId: partnerId } = complaint;
  const lines = handled.map((each) => ({
    ...{ materialCode: each.materialCode, price: each.businessDealPrice, quantity: each.plannedReturnQuantity },
  }));
  if (method === 'Rework_Goods') awaitRepair(complaint, math.add(...lines.map(({ quantity }) => quantity)));
  else if (method && method !== 'Not_Processed')
    addReturn(
      {
        ...{ orderType, partnerId, orderNo, method, invoiceStatus, invoiceNo, lines },
        ...{ sourceComplaintBillId: id, sourceComplaintBillNo: complaintBillNo },
        ...{ complaintItem: line.complaintItem ?? '', issueDescription: line.issueDescription ?? '', issuePic: line.issuePic ?? '' },
      },
      userName,
    );
  line.dealWithFalg = 1;
  Object.assign(complaint, { workflowFlag: 'SALE_HAS_DONE', returnOfGoodsType: method, returnOfGoodsBillDetailDTOList: handled });
}

/** Complaints about goods that were sold. */
export const complaints = {
  vodidiOrder: {
    complaintBillPage: ({ startTime, endTime, ...body }: Body) => {
      if (body['workflowFlag'] === 'SALE_QUALITY_CONTROL_PASS') inspect();
      return page(search(all, body).filter(isWithin({ startTime, endTime })), body);
    },
    complaintBillDetail: ({ id, complaintBillNo }) => findComplaint(id ?? complaintBillNo),
    addComplaintInfo: (body) => void enterComplaint(body),
    updateComplaintInfo: changeComplaint,
    saleProductComplaintDealWith: handle,
    removeTheDetailsOfTheComplaint: ({ id, returnWorkflowFlag }) =>
      void (complaintOfLine(id, 'SALE_COMPLAINTS_PENDING', 'SALE_QUALITY_CONTROL_PASS').workflowFlag = returnWorkflowFlag),
    bathRemoveComplaintBillNew: ({ ids }) =>
      ids.forEach((id) => void all.splice(all.indexOf(complaintOfLine(id, 'SALE_QUALITY_CONTROL_Expired')), 1)),
  },
} satisfies Handlers;
