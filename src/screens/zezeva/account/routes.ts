import { routesOf } from '@/core/route';

export const zezevaAccountRoutes = routesOf(
  () => import('../../vodidi/businessScreens'),
  [
    'Zezeva2SaleOrder',
    'Zezeva2SaleOrderDetail',
    'Zezeva2PurchaseDomestic',
    'Zezeva2PurchaseDomesticDetail',
    'Zezeva2SaleAnalysis',
    'Zezeva2SaleAnalysisDetail',
    'Zezeva2SaleCargoFlow',
    'Zezeva2SaleCargoFlowDetail',
    'Zezeva2SaleFile',
    'Zezeva2PurchaseCargoFlow',
    'Zezeva2PurchaseCargoFlowDetail',
    'Zezeva2PurchaseProductComplaint',
    'Zezeva2PurchaseProductComplaintDetail',
    'Zezeva2PurchaseAnalysis',
    'Zezeva2PurchaseAnalysisDetail',
    'Zezeva2PurchaseBalance',
    'Zezeva2PurchaseBalanceDetail',
    'Zezeva2PurchaseInvoice',
    'Zezeva2PurchaseInvoiceDetail',
    'Zezeva2PurchaseAvailableOrderList',
    'Zezeva2PurchaseCut',
    'Zezeva2PurchaseAccountCheck',
  ],
);
