import { byPage, change, group, type Id, json, type PageOf, type PageQuery } from './endpoint';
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
/** A customer for whom the server has figures. */
type MeasuredCustomer = { customerId?: Id; customerName?: string };
type CustomerSearch = { customerName?: string };

export const crmCustomer = group('crmCustomer', {
  getSearchBrand: byPage<{ brandName?: string }, PageOf<{ brandName?: string }>>(),
  getBuyPreferenceAdd: change<BuyPreference>(),
  getBuyPreferenceUpdate: change<BuyPreference>(),
  getListBuyPreference: json<PageQuery<'current' | 'size'> & Pick<BuyPreference, 'customerId' | 'classId'>, PageOf<BuyPreference>>(),
  /** The possible preferences for the products of a category. */
  getPreferenceDown: byPage<{ classId?: Id; preferences?: string }, PageOf<{ preferences?: string }>>(),
  getComprehensiveValueCustomerPage: byPage<CustomerSearch & { analyseSource?: 'PROFIT_VALUE' }, PageOf<MeasuredCustomer>>(),
  getCrmCustomerListDown: json<{ companyName?: string }, PageOf<NamedCustomer>>(),
  getCustomer: byPage<{ condition?: string; analyseSource?: 'BRAND_VALUE' }, PageOf<{ customerId?: Id; customerShortName?: string }>>(),
  getCustomerList: json<PageQuery<'current' | 'size'> & { companyName?: string }, PageOf<NamedCustomer>>(),
  getCustomerPageDown: json<{ companyName?: string }, PageOf<NamedCustomer>>(),
  getSearchCustomer: byPage<CustomerSearch & { analyseSource?: 'BRAND_VALUE' }, PageOf<MeasuredCustomer>>(),
  /** The figures of channels ("0") or of categories ("1"). */
  getCustomerChannel: byPage<{ queryType: '0' | '1'; className?: string }, PageOf<ChannelFigure>>(),
  getSearchCustomerComposite: byPage<CustomerSearch, PageOf<MeasuredCustomer>>(),
  getCustomerStaffPortrait: byPage<{ customerId: Id; customerName: string }, StaffPortrait | undefined>(),
  getPageListDown: byPage<CustomerSearch, PageOf<MeasuredCustomer>>(),
  getIdentityByCustomerType: json<{ crmCustomerType?: string }, PageOf<string>>(),
  getPortrait: json<{ customerId: Id; customerName: string; dateQueryType: PortraitPeriod }, Portrait | undefined>(),
  getListPurchaseByMonth: byPage<FigureQuery, PageOf<PurchaseFrequency>>(),
  getListPurchaseByOther: byPage<FigureQuery, PageOf<FrequencyShare>>(),
  getListSaleRank: byPage<CustomerSearch & { queryType?: '0' }, PageOf<MeasuredCustomer>>(),
  // Figures of customers. Some answers also have the sum of all customers
  getSaleRankPage: byPage<FigureQuery, PageOf<SaleRank> & Summed>(),
  getCustomerPurchasePage: byPage<FigureQuery, PageOf<CustomerPurchase>>(),
  getChannelAnalysisPage: byPage<
    Pick<FigureQuery, 'startTime' | 'endTime'> & { queryType: '0' | '1'; channel?: string; classId?: Id },
    PageOf<ChannelFigure>
  >(),
  getCustomerBrandPage: byPage<FigureQuery & { brandName?: string }, PageOf<CustomerBrand> & Summed>(),
  getBrandValuePage: byPage<FigureQuery, PageOf<BrandValue>>(),
  getCompositeValuePage: byPage<FigureQuery, PageOf<CompositeValue> & Summed>(),
  getProfitValuePage: byPage<FigureQuery, PageOf<ProfitValue> & Summed>(),
  getCreditScorePage: byPage<FigureQuery, PageOf<CreditScore>>(),
  getCreditChangePage: byPage<FigureQuery, PageOf<CreditChange>>(),
});
