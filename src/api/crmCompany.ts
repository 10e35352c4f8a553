import { group, json } from './endpoint';
import type { PlacedCustomer } from './records/crm/customerRecords';

export const crmCompany = group('crmCompany', {
  getCustomerContractForPage: json(),
  addCustomerDemandSurvey: json(),
  addCustomerExpectationInfo: json(),
  modifyCustomerExpectationInfo: json(),
  customerLifeCycleAdjustment: json(),
  /** Those within so many metres of a place. */
  getCustomerMap: json<{ latitude: number; longitude: number; radius: string; customerName?: string }, PlacedCustomer[] | undefined>(),
  getCustomerProductForPage: json(),
  getCustomerSupplierForPage: json(),
  addCustomerTargetCommodity: json(),
  updateCustomerTargetCommodity: json(),
  addCustomerVieProductAnalysis: json(),
  pageQueryDepartmentName: json(),
  pageQueryExchangesCustomerLeader: json(),
  modifyExecutiveInteractionInfo: json(),
  saveExecutiveInteractionInfo: json(),
  improveCustomerExpectation: json(),
  pageQueryLifeCustomer: json(),
  getProductForPage: json(),
  pageQuerySeedCustomerAnalysisDetail: json(),
  startUseClueCustomer: json<{ crmCompanyId?: string | number }, void>(),
  addSuccessChanceInfo: json(),
  updateSuccessChanceInfo: json(),
  pageQueryTargetCustomer: json(),
});
