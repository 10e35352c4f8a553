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
    'Zezeva2SaleCargoFlowDetail',
    'Zezeva2PurchaseCargoFlowDetail',
    'Zezeva2PurchaseAnalysisDetail',
    'Zezeva2PurchaseBalanceDetail',
    'Zezeva2PurchaseInvoice',
    'Zezeva2PurchaseInvoiceDetail',
  ],
);
