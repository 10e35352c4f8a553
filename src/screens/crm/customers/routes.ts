import { routesOf } from '@/core/route';

export const crmCustomersRoutes = routesOf(
  async () => (await import('../../vodidi/businessScreens')).businessScreens.customerRelations(),
  [
    'CrmBusinessTripTaskApplyVisit',
    'CrmBusinessTripTaskApplyVisitTypeList',
    'CrmBusinessTripTaskApplyVisitDetail',
    'CrmCommonCustomerTab',
    'CrmCommonCustomerList',
    'CrmCustomerBasicInfo',
    'CrmCustomerBasicInfoDetail',
    'CrmEnterpriseCustomer',
    'CrmEnterpriseCustomerDetail',
    'CrmCustomerSaleList',
    'CrmCustomerSaleDetail',
    'CrmNearbyCustomerMap',
    'CrmCustomerMap',
    'CrmCustomerMapList',
    'VodidiNearbyCustomer',
    'VodidiNearbyCustomerMap',
    'CrmProjectList',
  ],
);
