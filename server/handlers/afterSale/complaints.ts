import type { ComplaintHandling, ComplaintState } from '@/api/records/afterSale/complaints';
import { math } from '@/core/unit/money';
import {
  approveComplaint,
  changeComplaint,
  complaintOfLine,
  complaints as all,
  conclude,
  enterComplaint,
  findComplaint,
  inspect,
} from '../../world/afterSale/complaints';
import { ownCompany } from '../../world/companies';
import { awaitRepair, sendToRepair } from '../../world/afterSale/repairs';
import { addReturn } from '../../world/afterSale/returns';
import { tradingCompany } from '../../world/zezeva/accounts';
import { isWithin, search } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

/** The states in which a complaint can still be withdrawn. */
const open: ComplaintState[] = [
  ...(['SALE_COMPLAINTS_PENDING', 'SALE_QUALITY_CONTROL_PASS'] as const),
  ...(['PURCHASE_COMPLAINTS_PENDING', 'PURCHASE_QUALITY_CONTROL_PASS'] as const),
];

/** Handles a complaint: the goods are returned, repaired, or kept. */
function handle(body: ComplaintHandling, userName: string): void {
  const { returnOfGoodsType: method, returnOfGoodsBillDetailBOList: handled, invoiceStatus, invoiceNo } = body;
  const complaint = findComplaint(body.sourceComplaintBillId, 'SALE_QUALITY_CONTROL_PASS', 'PURCHASE_QUALITY_CONTROL_PASS');
  const [line] = complaint.complaintBillDetailDTOList;
  if (!line || line.dealWithFalg) throw '投诉已处理，请勿重复提交';
  const { id, complaintBillNo, orderType, orderNo } = complaint;
  const isSale = orderType === 'Sale';
  const partnerId = isSale ? complaint.purchaseEnterpriseId : complaint.saleEnterpriseId;
  const lines = handled.map((each) => ({
    materialCode: each.materialCode,
    price: each.businessDealPrice,
    quantity: each.plannedReturnQuantity,
  }));
  // Whether goods of a trading account are taken back is up to their seller.
  const way = isSale || complaint.purchaseEnterpriseId === ownCompany ? method : 'Not_Processed';
  if (way === 'Rework_Goods') (isSale ? awaitRepair : sendToRepair)(complaint, math.add(...lines.map(({ quantity }) => quantity)));
  else if (way && way !== 'Not_Processed')
    addReturn(
      {
        orderType,
        partnerId,
        orderNo,
        method: way,
        invoiceStatus,
        invoiceNo,
        lines,
        sourceComplaintBillId: id,
        sourceComplaintBillNo: complaintBillNo,
        complaintItem: line.complaintItem ?? '',
        issueDescription: line.issueDescription ?? '',
        issuePic: line.issuePic ?? '',
      },
      userName,
    );
  conclude(complaint, body);
}

/** The complaints of the user's company. */
const complaintsOf = (userName: string) => {
  const company = tradingCompany(userName);
  return all.filter(({ orderType, purchaseEnterpriseId }) => (orderType === 'Sale' ? ownCompany : purchaseEnterpriseId) === company);
};

/** Complaints about goods that were sold, or bought. */
export const complaints = {
  vodidiOrder: {
    complaintBillPage: (body, userName) => {
      if (String(body.returnWorkflowFlag).endsWith('_PASS')) inspect();
      return page(search(complaintsOf(userName), body).filter(isWithin(body)), body);
    },
    complaintBillDetail: ({ id, complaintBillNo }) => findComplaint(id ?? complaintBillNo),
    addComplaintInfo: (body) => void enterComplaint(body),
    updateComplaintInfo: changeComplaint,
    productComplaintApproval: ({ complaintBillDTOList, approvalEnum, approvalRemark }, userName) =>
      complaintBillDTOList.forEach(({ complaintBillNo }) => approveComplaint(complaintBillNo, userName, approvalEnum, approvalRemark)),
    saleProductComplaintDealWith: handle,
    purchaseProductComplaintDealWith: handle,
    complaintEvaluate: ({ id, star, comment }) => void Object.assign(findComplaint(id, 'PURCHASE_HAS_DONE'), { star, comment }),
    removeTheDetailsOfTheComplaint: ({ id, returnWorkflowFlag }) =>
      void (complaintOfLine(id, ...open).returnWorkflowFlag = returnWorkflowFlag),
    bathRemoveComplaintBillNew: ({ ids }) =>
      ids.forEach(
        (id) => void all.splice(all.indexOf(complaintOfLine(id, 'SALE_QUALITY_CONTROL_Expired', 'PURCHASE_COMPLAINTS_Expired')), 1),
      ),
  },
} satisfies Handlers;
