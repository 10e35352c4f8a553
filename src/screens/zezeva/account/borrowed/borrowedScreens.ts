import { detailOf, listOf } from '@/documents/screens';
import { promoVideos } from '@/screens/vodidi/afterSale/promoVideos/promoVideos';
import { purchaseComplaints } from '@/screens/vodidi/purchasing/complaints/purchaseComplaints';
import { statistics } from '@/screens/vodidi/purchasing/needs/statistics';

// These are screens of the ERP, which trading accounts see under other titles.

const productComplaints = { ...purchaseComplaints, title: '产品投诉', detailTitle: '产品投诉详情' };
/** Files to show customers. The ERP's staff publishes them. */
const saleFiles = { title: '销售文件', tabs: promoVideos.tabs };

export const Zezeva2PurchaseAnalysis = listOf(statistics);
export const Zezeva2PurchaseProductComplaint = listOf(productComplaints);
export const Zezeva2PurchaseProductComplaintDetail = detailOf(productComplaints);
export const Zezeva2SaleFile = listOf(saleFiles);
