import { detailOf, listOf } from '@/documents/screens';
import { promoVideos } from '@/screens/vodidi/afterSale/promoVideos/promoVideos';
import { purchaseComplaints } from '@/screens/vodidi/purchasing/complaints/purchaseComplaints';
import { statistics } from '@/screens/vodidi/purchasing/needs/statistics';

// The ERP has these already: a trading account gets them under its own titles.

const productComplaints = { ...purchaseComplaints, title: '产品投诉', detailTitle: '产品投诉详情' };
/** What there is to show customers. The ERP's staff publishes it. */
const saleFiles = { title: '销售文件', tabs: promoVideos.tabs };

export const Zezeva2PurchaseAnalysis = listOf(statistics);
export const Zezeva2PurchaseProductComplaint = listOf(productComplaints);
export const Zezeva2PurchaseProductComplaintDetail = detailOf(productComplaints);
export const Zezeva2SaleFile = listOf(saleFiles);
