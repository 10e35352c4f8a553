import { group, type Id, json, type Page, type PageQuery } from './endpoint';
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

type NamedCustomer = { companyId?: string | number; companyName?: string };
/** The customers of whom there are figures. */
type MeasuredCustomer = { customerId?: Id; customerName?: string | null };
type CustomerSearch = PageQuery & { customerName?: string };

export const crmCustomer = group('crmCustomer', {
  getSearchBrand: json<PageQuery & { brandName?: string }, Page<{ brandName?: string | null }>>(),
  getBuyPreferenceAdd: json<BuyPreference, void>(),
  getBuyPreferenceUpdate: json<BuyPreference, void>(),
  getListBuyPreference: json<PageQuery<'current' | 'size'> & Pick<BuyPreference, 'customerId' | 'classId'>, Page<BuyPreference>>(),
  /** What can be preferred among the products of a category. */
  getPreferenceDown: json<PageQuery & { classId?: Id; preferences?: string }, Page<{ preferences?: string | null }>>(),
  getComprehensiveValueCustomerPage: json<CustomerSearch & { analyseSource?: 'PROFIT_VALUE' }, Page<MeasuredCustomer>>(),
  getCrmCustomerListDown: json<PageQuery & { companyName?: string }, Page<NamedCustomer>>(),
  getCustomer: json<
    PageQuery & { condition?: string; analyseSource?: 'BRAND_VALUE' },
    Page<{ customerId?: Id; customerShortName?: string | null }>
  >(),
  getCustomerList: json<PageQuery<'current' | 'size'> & { companyName?: string }, Page<NamedCustomer>>(),
  getCustomerPageDown: json<PageQuery & { companyName?: string }, Page<NamedCustomer>>(),
  getSearchCustomer: json<CustomerSearch & { analyseSource?: 'BRAND_VALUE' }, Page<MeasuredCustomer>>(),
  /** Channels ("0") or categories ("1"). */
  getCustomerChannel: json<PageQuery & { queryType: '0' | '1'; className?: string }, Page<ChannelFigure>>(),
  getSearchCustomerComposite: json<CustomerSearch, Page<MeasuredCustomer>>(),
  getCustomerStaffPortrait: json<PageQuery & { customerId: Id; customerName: string }, StaffPortrait | null | undefined>(),
  getPageListDown: json<CustomerSearch, Page<MeasuredCustomer>>(),
  getIdentityByCustomerType: json<PageQuery & { crmCustomerType?: string }, Page<string>>(),
  getPortrait: json<{ customerId: Id; customerName: string; dateQueryType: PortraitPeriod }, Portrait | null | undefined>(),
  getListPurchaseByMonth: json<PageQuery & FigureQuery, Page<PurchaseFrequency>>(),
  getListPurchaseByOther: json<PageQuery & FigureQuery, Page<FrequencyShare>>(),
  getListSaleRank: json<CustomerSearch & { queryType?: '0' }, Page<MeasuredCustomer>>(),
  // Figures of the customers, each with the sum of all where there is one
  getSaleRankPage: json<PageQuery & FigureQuery, Page<SaleRank> & Summed>(),
  getCustomerPurchasePage: json<PageQuery & FigureQuery, Page<CustomerPurchase>>(),
  getChannelAnalysisPage: json<
    PageQuery & Pick<FigureQuery, 'startTime' | 'endTime'> & { queryType: '0' | '1'; channel?: string; classId?: Id },
    Page<ChannelFigure>
  >(),
  getCustomerBrandPage: json<PageQuery & FigureQuery & { brandName?: string }, Page<CustomerBrand> & Summed>(),
  getBrandValuePage: json<PageQuery & FigureQuery, Page<BrandValue>>(),
  getCompositeValuePage: json<PageQuery & FigureQuery, Page<CompositeValue> & Summed>(),
  getProfitValuePage: json<PageQuery & FigureQuery, Page<ProfitValue> & Summed>(),
  getCreditScorePage: json<PageQuery & FigureQuery, Page<CreditScore>>(),
  getCreditChangePage: json<PageQuery & FigureQuery, Page<CreditChange>>(),
});
