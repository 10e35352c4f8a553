import type { Complaint } from '@/api/records/afterSale/complaints';
import { call } from '@/api/endpoint';
import { vodidiOrder } from '@/api/vodidiOrder';
import { dialog } from '@/documents/ask';
import { operation } from '@/documents/operation';
import { complaintsOf } from '../../afterSale/complaints/complaints';
import type { ComplaintSide } from '../../afterSale/complaints/complaintSide';
import { handlingRule } from '../../afterSale/complaints/handling';
import { bought } from '../../afterSale/returnable/lookups';
import { EvaluationDialog } from './EvaluationDialog';

/** Rates a complaint. That can be done once, after it is settled. */
const evaluate = operation({
  point: '修改',
  needed: 'never',
  title: '评价',
  stays: true,
  isFor: ({ star }: Complaint, { isDetail }) => isDetail && !star,
  ask: () => dialog(EvaluationDialog, {}),
  send: ({ id, complaintBillNo }, { star, comment }) => {
    if (!star) throw '请选择商品评分';
    return call(vodidiOrder.complaintEvaluate, { id, complaintBillNo, star, comment });
  },
});

const toSuppliers: ComplaintSide = {
  ...bought,
  title: '采购投诉',
  states: {
    pending: 'PURCHASE_COMPLAINTS_PENDING',
    approved: 'PURCHASE_QUALITY_CONTROL_PENDING',
    passed: 'PURCHASE_QUALITY_CONTROL_PASS',
    done: 'PURCHASE_HAS_DONE',
    expired: 'PURCHASE_COMPLAINTS_Expired',
  },
  partnerId: 'saleEnterpriseId',
  partnerName: 'saleEnterpriseName',
  enteredPartner: 'supplierEnterpriseId',
  orderText: ({ purchaseOrderNo }) => `采购单号：${purchaseOrderNo ?? ''}`,
  invoicesOf: ({ orderNo }) => ({ handling: 'Return_Goods', orderOn: orderNo }),
  decimalsOf: ({ unitPriceDecimal = 4 }) => unitPriceDecimal,
  ruleOf: () => handlingRule(4, '处理量>0且最大保留4位小数的值'),
  handle: vodidiOrder.purchaseProductComplaintDealWith,
  handling: { moduleId: 1606 },
  productId: 'purchaseProductId',
  removal: { returnWorkflowFlag: 'PURCHASE_COMPLAINTS_Deleted' },
  afterwards: [evaluate],
};

/** Our complaints to suppliers. */
export const purchaseComplaints = complaintsOf(toSuppliers);
