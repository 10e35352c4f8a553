import type { ProcessingFee } from '@/api/records/specialSales/processingFees';
import type { Tab } from '@/documents/kind';
import { OrderBody } from '@/orders/OrderBody';
import { customerFees, feesFor } from '../../specialSales/service/processingFees';
import { measure } from '../../specialSales/kit/specialFacts';

/** Adds volume and weight to the details. */
const measured: Partial<Tab<ProcessingFee>> = {
  Body: OrderBody,
  onDetail: {
    facts: ({ sumVolume, sumWeight }) => [
      ['体积', sumVolume === undefined ? '--' : `${measure(sumVolume)}立方米`],
      ['重量', sumWeight === undefined ? '--' : `${measure(sumWeight)}千克`],
    ],
  },
};

/** Fees that customers pay for the processing of their own goods. */
export const entrustedFees = { ...feesFor({ title: '受托加工费', ...customerFees, own: measured }), detailTitle: '详情' };

/** Fees that suppliers get for their work on the company's goods. */
export const supplierFees = {
  ...feesFor({
    title: '加工费',
    side: { orderType: 'Purchase', orderCategory: 'Subcontract_Order' },
    tabs: { 待付款: 'UnPaid', 已付款: 'Paid' },
    partner: 'supplierEnterprise',
    own: { ...measured, approvals: ({ orderNo }) => ({ billNo: orderNo, approvalType: 'Subcontract_Order_Approval' }) },
  }),
  detailTitle: '详情',
};
