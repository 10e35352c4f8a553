import { get, group, json, paged } from './endpoint';
import type { Country } from './records/trade/foreignTrade';
import type { Province } from './records/crm/statistics';

/** The type of a bill, which is looked up by the bill's number. */
export interface BillType {
  billNo?: string;
  billTypeName?: string;
}

/** The state of a business record, and its page in the web application. */
export interface RecordPageConfig {
  pageConfig?: { url?: string; busType?: string; pageName?: string; pageState?: string; pageType?: string };
  busData?: { status?: string };
}

export const common = group('common', {
  getCountry: get<object, Country[] | undefined>('base/location/getCountry'),
  getAllLocationList: get<object, { adCode: string | number; name: string }[] | undefined>('base/location/getAddress'),
  getProvinceList: paged(get<object, Province[] | undefined>('base/location/getProvinceList'), 'currentPage', 'pageSize'),

  getAppUpdate: get<{ plat: string }, { version?: string }[] | undefined>('base/comm/getAppUpdate'),
  getSysTime: get('base/comm/time'),
  getPageConfigByBusType: get<
    { terminal: 'ALL'; busType?: string; businessNo?: string; approvalType?: string },
    RecordPageConfig | undefined
  >('base/getPageConfigByBusType'),
  waitPromptMessage: get('base/intangibleAssets/promptMessage/waitPromptMessage'),

  selectBillTypeByBillNo: get<{ billNo: string }, BillType | undefined>('billcenter/billType/selectBillTypeByBillNo'),
  selectBillTypeByBillNos: json<{ billNos: string[] }, Record<string, BillType> | undefined>('billcenter/billType/selectBillTypeByBillNos'),

  /** How many decimals the company's prices have. */
  getByCompanyId: get<{ companyId?: string }, number | string | undefined>('simple/app/attr/decimalPlaces/getByCompanyId'),
  queryCompanySizeUnit: get<object, { unitName?: string } | undefined>('merchandise/app/companySizeUnit/queryCompanySizeUnit'),
  /** Draws a text as a picture, and returns the path where the picture is stored. */
  geneDocumentToPng: json<{ title: string; content: string }, string | undefined>('zuul/fileUpload/geneDocumentToPng', {
    url: 'uploadApi',
  }),
});
