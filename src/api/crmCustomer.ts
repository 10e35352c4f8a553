import { byPage, change, group, type Id, json, type Page, type PageQuery } from './endpoint';
import type {
  BrandValue,
  BuyPreference,
  ChannelFigure,
  CompositeValue,
  CreditChange,
  CreditScore,
  CustomerBrand,
  CustomerPurchase,
  FigureQuery,
  FrequencyShare,
  Portrait,
  PortraitPeriod,
  ProfitValue,
  PurchaseFrequency,
  SaleRank,
  StaffPortrait,
  Summed,
} from './records/crm/behaviour';

type NamedCustomer = { companyId?: Id; companyName?: string };
/** The customers of whom there are figures. */
type MeasuredCustomer = { customerId?: Id; customerName?: string };
type CustomerSearch = { customerName?: string };

export const crmCustomer = group('crmCustomer', {
  getSearchBrand: byPage<{ brandName?: string }, Page<{ brandName?: string }>>(),
  getBuyPreferenceAdd: change<BuyPreference>(),
  getBuyPreferenceUpdate: change<BuyPreference>(),
  getListBuyPreference: json<PageQuery<'current' | 'size'> & Pick<BuyPreference, 'customerId' | 'classId'>, Page<BuyPreference>>(),
  /** What can be preferred among the products of a category. */
  getPreferenceDown: byPage<{ classId?: Id; preferences?: string }, Page<{ preferences?: string }>>(),
  getComprehensiveValueCustomerPage: byPage<CustomerSearch & { analyseSource?: 'PROFIT_VALUE' }, Page<MeasuredCustomer>>(),
  getCrmCustomerListDown: json<{ companyName?: string }, Page<NamedCustomer>>(),
  getCustomer: byPage<{ condition?: string; analyseSource?: 'BRAND_VALUE' }, Page<{ customerId?: Id; customerShortName?: string }>>(),
  getCustomerList: json<PageQuery<'current' | 'size'> & { companyName?: string }, Page<NamedCustomer>>(),
  getCustomerPageDown: json<{ companyName?: string }, Page<NamedCustomer>>(),
  getSearchCustomer: byPage<CustomerSearch & { analyseSource?: 'BRAND_VALUE' }, Page<MeasuredCustomer>>(),
  /** Channels ("0") or categories ("1"). */
  getCustomerChannel: byPage<{ queryType: '0' | '1'; className?: string }, Page<ChannelFigure>>(),
  getSearchCustomerComposite: byPage<CustomerSearch, Page<MeasuredCustomer>>(),
  getCustomerStaffPortrait: byPage<{ customerId: Id; customerName: string }, StaffPortrait | undefined>(),
  getPageListDown: byPage<CustomerSearch, Page<MeasuredCustomer>>(),
  getIdentityByCustomerType: json<{ crmCustomerType?: string }, Page<string>>(),
  getPortrait: json<{ customerId: Id; customerName: string; dateQueryType: PortraitPeriod }, Portrait | undefined>(),
  getListPurchaseByMonth: byPage<FigureQuery, Page<PurchaseFrequency>>(),
  getListPurchaseByOther: byPage<FigureQuery, Page<FrequencyShare>>(),
  getListSaleRank: byPage<CustomerSearch & { queryType?: '0' }, Page<MeasuredCustomer>>(),
  // Figures of the customers, each with the sum of all where there is one
  getSaleRankPage: byPage<FigureQuery, Page<SaleRank> & Summed>(),
  getCustomerPurchasePage: byPage<FigureQuery, Page<CustomerPurchase>>(),
  getChannelAnalysisPage: byPage<
    Pick<FigureQuery, 'startTime' | 'endTime'> & { queryType: '0' | '1'; channel?: string; classId?: Id },
    Page<ChannelFigure>
  >(),
  getCustomerBrandPage: byPage<FigureQuery & { brandName?: string }, Page<CustomerBrand> & Summed>(),
  getBrandValuePage: byPage<FigureQuery, Page<BrandValue>>(),
  getCompositeValuePage: byPage<FigureQuery, Page<CompositeValue> & Summed>(),
  getProfitValuePage: byPage<FigureQuery, Page<ProfitValue> & Summed>(),
  getCreditScorePage: byPage<FigureQuery, Page<CreditScore>>(),
  getCreditChangePage: byPage<FigureQuery, Page<CreditChange>>(),
});
