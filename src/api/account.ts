import type { DealingsUnit, DealingsUnitQuery } from './records/administration/owned';
import type { CompanyInfo, CompanyRecord } from './records/account/companyRecord';
import type { OutsideSupplier } from './records/equipment/drawingSync';
import type { PayingUnit, PayingUnitQuery } from './records/people/pay';
import type { StaffDetails } from './records/people/staff';
import type { Connection } from '@/vocabulary/orders';
import type { Authority, Company, Edition, UserInfo } from '@/core/store/records';
import type { ContractPartner } from './records/saleProjects/contracts';
import { byEither, byIndex, byPage, change, get, group, type Id, json, type PageOf, type PageQuery } from './endpoint';
import type { CompanyName } from './records/finance/fixedAssets';
import type { FeeUnit } from './records/trade/foreignTrade';
import type { OutsourceCompany, PayType } from './records/production/installation';
import type { MarkupCheck, MarkupEntry, MarkupList, MarkupQuery } from './records/saleProjects/markups';
import type { CustomerEntry, CustomerQuery, CustomerState, SaleCustomer } from './records/saleProjects/saleCustomers';
import type { SampleCustomer, SampleCustomerQuery } from './records/saleProjects/samples';
import type { PartnerAddress, PartnerAddressEntry } from './records/ordering/shipping';
import type { WarehouseLimits } from './records/ordering/trade';
import type { PlacedCustomer } from './records/crm/customerRecords';
import type { SaleMaterial, SaleMaterialQuery } from './records/zezeva/tradingFiles';
import type { Welfare, WelfareType } from './records/people/welfare';
import type { FinanceUnit } from './records/finance/documents';
import type { RepairSupplier } from './records/equipment/tooling';
import type { CostUnit } from './records/administration/expenses';
import type { ContractCompany } from './records/administration/contracts';

/** What finds an account again after its password was lost. */
export interface AccountRecord {
  userAccountId?: string;
  userName?: string;
  mobile?: string;
}

/** The server's record of one page that the user keeps at hand. */
export interface ActionBill {
  actionBillId?: Id;
  url?: string;
  path?: string;
  authId?: number;
  sort?: number;
}

/** The same on the homes of manufacturing and customer relations. */
export interface HomeBill extends Omit<ActionBill, 'actionBillId'> {
  id?: Id;
  name?: string;
}

/** A new company with its main account. */
export interface Registration {
  companyName: string;
  registrationType: Edition;
  userName: string;
  password: string;
  concatName: string;
  mobile: string;
  msgCode: string;
  messageTypeEnum: 'TAR_VEX';
  sysId: number;
}

/** A new password for a lost one, proven by the code that the phone got. */
export interface PasswordReset {
  userAccountId?: string;
  telephone?: string;
  verificationCode: string;
  password: string;
}

/** An SMS login names the accounts of its number instead of signing one of them in. */
interface LoginAnswer extends UserInfo {
  accountList?: { userName?: string; sysId?: number[] }[];
  authorizationCode?: string;
}

/** A company with which the own one trades, and its bank account. */
export interface ChildCompany {
  companyId?: Id;
  companyName?: string;
  shortname?: string;
  accountName?: string;
  accountBankCard?: string;
  /** The relation with it. */
  relationId?: Id;
  connectionFlag?: Connection;
  isZezeva?: boolean;
}

export const account = group('account', {
  // Signing in
  getCaptcha: get<{ uniqueCode: string }, string>(undefined, { buffer: true }),
  checkPicCode: json<{ picCode: string; uniqueCode: string }, string>(),
  sendMessage: json<{ uniquePic: string; mobile: string; messageType: 'TAR_VEX' }, void>(),
  login: json<{ username: string; password: string; messageTypeEnum?: 'TAR_VEX' }, LoginAnswer | undefined>(),
  loginSwitch: json<{ username: string; authorizationCode?: string }, UserInfo>(),
  getListByMobile: json<{ username?: string; loginTypeEnum: 'MOBILE_AFTER_LOGIN' }, Company[] | undefined>(),
  getUserAuthorityById: json<object, (Omit<Authority, 'parentId'> & { parentId?: Id | number })[] | undefined>(),
  addPushDevice: json<Record<'deviceId' | 'deviceType' | 'sendChannel' | 'sendTerminal', string>, void>(),

  // Signing up, and a lost password
  registration: change<Registration>(),
  checkCompanyName: json(),
  getCompanyInfo: json<object, CompanyRecord | undefined>(),
  accountUpdatePerson: change<CompanyRecord>(),
  companyMessageUpdate: change<CompanyRecord & { coinName?: string; coinPart?: string }>(),
  checkUserExist: json<{ userNameOrMobile: string }, boolean>(),
  checkSMSCode: json<{ mobile: string; code: string; messageType: 'TAR_VEX' }, boolean>(),
  getUserInfoByAccountBo: json<{ userName: string }, AccountRecord | undefined>(),
  getUserAccountListByMobile: json<{ mobile: string }, AccountRecord[] | undefined>(),
  updatePassWordForget: change<PasswordReset>(),
  cancelAccount: change<{ reason: string; mobile: string; code: string }>(),

  // The user, and the pages kept at hand
  myDetails: json<object, StaffDetails | undefined>(),
  getWelfarePage: json<PageQuery<'current' | 'size'> & { welfareType: WelfareType }, PageOf<Welfare> | undefined>(),
  /** What a company is in one of the platform's systems; empty where it is nothing there. */
  getUserInfoWhitChildchildId: json<{ sysId: string; companyId?: Id }, object | undefined>(),
  getActionBills: json<object, ActionBill[] | undefined>(),
  addActionBills: json<{ actionBills: ActionBill[] }, void>(),
  deleteActionBills: json<{ actionBillIds: Id[] }, void>(),
  /** Those on the homes of manufacturing and customer relations: each system's own, by the one from which they are asked for. */
  getAllMomActionBillsByUid: json<object, HomeBill[] | undefined>(),
  addMomActionBillsByUid: json<{ actionBills: HomeBill[] }, void>(),
  deleteMomActionBillsByUid: json<{ ids: Id[] }, void>(),

  // Companies
  getCompanyListByIds: json<{ companyIdList: Id[] }, CompanyInfo[] | undefined>(),
  getChildCompany: byPage<{ companyName?: string; accountType?: 'supplier'; connectionFlag?: Connection }, ChildCompany[] | undefined>(),
  getChildCompanyPage: byIndex<SampleCustomerQuery, PageOf<SampleCustomer> | undefined>(),
  getChildAndInternationalListPage: byPage<{ companyName?: string }, PageOf<CompanyName> | undefined>(),
  getAllSupplierInfoPage: json<
    PageQuery<'current' | 'size'> & { companyName?: string },
    PageOf<{ companyId?: Id; companyName?: string }> | undefined
  >(),
  getSupplierCompanyInfoPage: byIndex<{ companyName?: string }, PageOf<OutsideSupplier> | undefined>(),
  /** Customers and suppliers together. */
  getCustomerSupplierByCompanyId: byPage<{ companyName?: string }, PageOf<ContractCompany>>(),
  getSaleOrSupplierPeopleInfo: byPage<{ companyName?: string }, ContractPartner[] | undefined>(),
  /** Those within so many kilometres of a place. */
  getAroundCustomersByCondition: json<
    { latitude: number; longitude: number; distance: string; customerName?: string },
    PlacedCustomer[] | undefined
  >(),
  crmCompanyAddForCustomer: change<CustomerEntry>(),
  crmCompanyDetailForCustomer: json<Pick<SaleCustomer, 'companyId'>, SaleCustomer | undefined>(),
  /** Makes customers of companies that are on the platform already. */
  crmCompanyImportForCustomer: change<{ companyIds: Id[] }>(),
  crmCompanyPageForCustomer: json<CustomerQuery, PageOf<SaleCustomer>>(),
  /** Companies on the platform that are no customers yet. */
  crmCompanySearchForCustomer: byPage<Pick<SaleCustomer, 'companyName'>, PageOf<SaleCustomer> | undefined>(),
  crmCompanySwitchForCustomer: change<{ companyIds: (Id | undefined)[]; status: CustomerState }>(),
  crmCompanyUpdateForCustomer: change<CustomerEntry>(),
  saleMaterialListForBusinessMan: byIndex<SaleMaterialQuery, PageOf<SaleMaterial>>(),
  downLimit: json<
    { auditStatus: string; orderType: string; supplierEnterpriseId?: Id; purchaseEnterpriseId?: Id },
    WarehouseLimits | undefined
  >(),
  checkWarehouseProductExist: json<MarkupCheck, void>(),
  addWarehouseMakeUp: change<MarkupEntry>(),
  getWarehouseMakeUpPage: json<MarkupQuery, PageOf<MarkupList>>(),
  updateWarehouseMakeUp: change<MarkupEntry>(),

  // Parties that are paid or pay
  dealingsUnitListSearch: byEither<PayingUnitQuery, PageOf<PayingUnit>>(),
  /** Those that are paid for one of these. */
  getDealingsUnitInfoPage: json<DealingsUnitQuery, PageOf<DealingsUnit & RepairSupplier> | undefined>(),
  searchUnitInfoPage: json<PageQuery<'current' | 'size'> & { unitName?: string }, PageOf<OutsourceCompany> | undefined>(),
  /** "5": those who hold shares of the company. */
  unitListSearchAccordingTypes: byPage<{ typeString: string }, { itemList?: { label?: string; value?: string | number }[] } | undefined>(),
  unitListSearchAccordingTypesPage: byPage<{ unitName?: string }, PageOf<CostUnit>>(),
  unitNameListGet: byPage<{ type: 'Government_Sector' | 'Bank' }, PageOf<FinanceUnit> | undefined>(),
  unitNameListAllGetPage: byIndex<{ type?: string; selectStr?: string }, PageOf<FeeUnit> | undefined>(),
  /** The offices to which a tax is paid. */
  unitNameGetByTaxPage: byIndex<{ taxName: string; unitName?: string }, PageOf<FeeUnit> | undefined>(),
  unitNameListAllGetForFinance: byPage<{ selectStr?: string }, PageOf<FinanceUnit> | undefined>(),
  /** `cost`: those that are paid for it on a business trip. */
  getFeeUnitList: byPage<{ cost?: string }, PageOf<FeeUnit> | undefined>(),
  getFeeUnitLists: byPage<object, PageOf<FeeUnit> | undefined>(),
  feeUnitListByCost: byPage<{ unitName?: string }, PageOf<FeeUnit> | undefined>(),
  /** Those that are paid for a cost, by its name. */
  feeUnitListByCostPage: byIndex<{ cost: string; unitName?: string }, PageOf<FeeUnit> | undefined>(),
  payTypeListSearchByUnitId: byPage<{ unitId?: Id }, { itemList?: PayType[] } | undefined>(),

  // Addresses
  customerReceivingAddressListSearch: byIndex<{ customerId?: Id }, PageOf<PartnerAddress> | undefined>(),
  customerReceivingAddressListSearchPlusSuperLink: json<
    { purchaseEnterpriseId?: Id; customerId?: Id; orderCategory?: string },
    PartnerAddress[] | undefined
  >(),
  addCustomerReceivingAddress: change<PartnerAddressEntry>(),
  updateCustomerReceivingAddress: change<PartnerAddressEntry>(),
  deleteCustomerReceivingAddressStatus: change<Pick<PartnerAddressEntry, 'receivingAddressId'>>(),
  supplierDeliveryAddressListSearch: byPage<{ supplierId?: Id }, PageOf<PartnerAddress> | undefined>(),
  supplierDeliveryAddressListSearchCondition: byIndex<{ supplierId?: Id }, PartnerAddress[] | PageOf<PartnerAddress> | undefined>(),
  addSupplierDeliveryAddress: change<PartnerAddressEntry>(),
  updateCustomerShipAddress: change<PartnerAddressEntry>(),
  /** The relation with a company, to which its addresses belong. */
  getCustomerRelationId: json<{ customerId?: Id }, string | number | undefined>(),
  getSupplierRelationId: json<{ supplierId?: Id }, string | number | undefined>(),
});
