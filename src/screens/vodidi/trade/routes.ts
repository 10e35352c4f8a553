import { routesOf } from '@/core/route';

export const tradeRoutes = routesOf(
  async () => (await import('@/screens/businessScreens')).businessScreens.trade(),
  [
    'VodidiInterCustomer',
    'VodidiInterSupplier',
    'VodidiInterImportOrder',
    'VodidiInterImportOrderDetail',
    'VodidiInterImportCost',
    'VodidiInterImportCostDetail',
    'VodidiInterImportDeposit',
    'VodidiInterImportDepositDetail',
    'VodidiInterInquiryOffer',
    'VodidiInterInquiryOfferDetail',
    'VodidiInterExportOrder',
    'VodidiInterExportOrderDetail',
    'VodidiInterExportPackingApproval',
    'VodidiInterExportCost',
    'VodidiInterExportCostDetail',
    'VodidiInterExportDeposit',
    'VodidiInterExportDepositDetail',
  ],
);
