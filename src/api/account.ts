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

/** An account that is looked up to reset its password. */
export interface AccountRecord {
  userAccountId?: string;
  userName?: string;
  mobile?: string;
}

/** The server's record of one page that the user has chosen for their home. */
export interface ActionBill {
  actionBillId?: Id;
  url?: string;
  path?: string;
  authId?: number;
  sort?: number;
}

/** A chosen page on the homes of manufacturing and customer relations. */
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

/** A new password after the old one was lost. It needs the code that was sent to the phone. */
export interface PasswordReset {
  userAccountId?: string;
  telephone?: string;
  verificationCode: string;
  password: string;
}

/** An SMS login returns the accounts of the mobile number, and signs in to none of them. */
interface LoginAnswer extends UserInfo {
  accountList?: { userName?: string; sysId?: number[] }[];
  authorizationCode?: string;
}

/** A company with which the user's company trades, and its bank account. */
export interface ChildCompany {
  companyId?: Id;
  companyName?: string;
  shortname?: string;
  accountName?: string;
  accountBankCard?: string;
  /** The relation between the two companies. */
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

  // The user, and their chosen pages
  myDetails: json<object, StaffDetails | undefined>(),
  getWelfarePage: json<PageQuery<'current' | 'size'> & { welfareType: WelfareType }, PageOf<Welfare> | undefined>(),
  /** The company's record in another system of the platform. Empty if the company isn't known there. */
  getUserInfoWhitChildchildId: json<{ sysId: string; companyId?: Id }, object | undefined>(),
  getActionBills: json<object, ActionBill[] | undefined>(),
  addActionBills: json<{ actionBills: ActionBill[] }, void>(),
  deleteActionBills: json<{ actionBillIds: Id[] }, void>(),
  /** The chosen pages on the homes of manufacturing and customer relations. The server returns those of the system that asks. */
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
  /** The customers within `distance` kilometres of a position. */
  getAroundCustomersByCondition: json<
    { latitude: number; longitude: number; distance: string; customerName?: string },
    PlacedCustomer[] | undefined
  >(),
  crmCompanyAddForCustomer: change<CustomerEntry>(),
  crmCompanyDetailForCustomer: json<Pick<SaleCustomer, 'companyId'>, SaleCustomer | undefined>(),
  /** Adds companies that are already on the platform as customers. */
  crmCompanyImportForCustomer: change<{ companyIds: Id[] }>(),
  crmCompanyPageForCustomer: json<CustomerQuery, PageOf<SaleCustomer>>(),
  /** Companies on the platform that are not customers yet. */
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
  /** The parties that are paid for one of the given costs. */
  getDealingsUnitInfoPage: json<DealingsUnitQuery, PageOf<DealingsUnit & RepairSupplier> | undefined>(),
  searchUnitInfoPage: json<PageQuery<'current' | 'size'> & { unitName?: string }, PageOf<OutsourceCompany> | undefined>(),
  /** `typeString` "5" asks for the shareholders of the company. */
  unitListSearchAccordingTypes: byPage<{ typeString: string }, { itemList?: { label?: string; value?: string | number }[] } | undefined>(),
  unitListSearchAccordingTypesPage: byPage<{ unitName?: string }, PageOf<CostUnit>>(),
  unitNameListGet: byPage<{ type: 'Government_Sector' | 'Bank' }, PageOf<FinanceUnit> | undefined>(),
  unitNameListAllGetPage: byIndex<{ type?: string; selectStr?: string }, PageOf<FeeUnit> | undefined>(),
  /** The offices to which a tax is paid. */
  unitNameGetByTaxPage: byIndex<{ taxName: string; unitName?: string }, PageOf<FeeUnit> | undefined>(),
  unitNameListAllGetForFinance: byPage<{ selectStr?: string }, PageOf<FinanceUnit> | undefined>(),
  /** With `cost`, the parties that are paid for this cost on a business trip. */
  getFeeUnitList: byPage<{ cost?: string }, PageOf<FeeUnit> | undefined>(),
  getFeeUnitLists: byPage<object, PageOf<FeeUnit> | undefined>(),
  feeUnitListByCost: byPage<{ unitName?: string }, PageOf<FeeUnit> | undefined>(),
  /** The parties that are paid for a cost, which is given by its name. */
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
  /** The id of the relation with a customer, to which the customer's addresses belong. */
  getCustomerRelationId: json<{ customerId?: Id }, string | number | undefined>(),
  getSupplierRelationId: json<{ supplierId?: Id }, string | number | undefined>(),
});
