import type { Id, PageQuery } from '@/api/endpoint';
import type { Staff } from '../people/staff';
import type { CrmCustomer } from './customers';

type Text = string | null;

/** The activities of market and loyalty. */
export type ActivityType = 'MARKET_ACTIVITY' | 'CUSTOMER_ACTIVITY' | 'MEMBER_ACTIVITY';

export type TaskType =
  | ActivityType
  | 'MARKETING_ACTIVITY'
  | 'MARKET_DEVELOPMENT'
  | 'MARKET_SURVEY'
  | 'MARKET_SUPERVISION'
  | 'SATISFACTION_SURVEY'
  | 'OTHER_SERVICE';

/** In which kind of task a lead or an order was won. */
export type TaskSource = 'MARKETING_ACTIVITY' | 'MARKET_DEVELOPMENT' | 'MARKET_ACTIVITIES' | 'CUSTOMER_ACTIVITY';

/** Whether an order is the first one of its customer. */
export type OrderAim = 'NEW_SALES' | 'OLD_SALES';

/** Something that customer relations have their people do. Each kind has an id of its own. */
export interface CrmTask {
  marketingCampaignId?: string;
  marketDevelopmentId?: string;
  marketActivityId?: string;
  /** Of all other kinds. */
  id?: string;
  activityNo?: string;
  activityName?: Text;
  status?: string;
  staffId?: string;
  staffName?: Text;
  startTime?: Id | null;
  endTime?: Id | null;
  address?: Text;
  createDate?: Id | null;
}

/** What all requests about an activity say of it. */
export interface ActivityQuery extends PageQuery<'current' | 'size'> {
  marketingActivityId?: string;
  activityType: ActivityType;
  activityNo?: string;
}

interface OfStaff {
  staffId?: Id;
  staff?: Staff;
}

export interface TaskLead extends CrmCustomer, OfStaff {
  companyMobile?: Text;
  /** The colleague who has named it. */
  providerName?: Text;
  providerNo?: Text;
}

/** What goods are called in tasks. */
export interface TaskGoods {
  productName?: Text;
  brandName?: Text;
  className?: Text;
  gradeName?: Text;
  stardName?: Text;
  modelName?: Text;
  colorName?: Text;
}

export interface TaskOrderLine extends TaskGoods {
  materialId?: Id;
  productImg?: Text;
  pic?: Text;
  orderQuantity?: Id | null;
  unitPrice?: Id | null;
  unitName?: Text;
  baseUnitName?: Text;
  packageValueList?: Text;
}

export interface TaskOrder extends OfStaff {
  customerId?: Id;
  orderNo?: string;
  purchaseEnterpriseName?: Text;
  createDate?: Id | null;
  bossName?: Text;
  orderDealTotalPrice?: Id | null;
  orderMerchandiseDTO?: TaskOrderLine[] | null;
}

export interface Opportunity {
  id?: string;
  opportunityType?: string;
  opportunityStatus?: 'RELEASED' | 'USED';
  source?: Text;
  opportunityContent?: Text;
  addPeopleId?: Id | null;
  addPeopleName?: Text;
  recommendPeopleName?: Text;
  logoUrl?: Text;
  updateDate?: Id | null;
  createDate?: Id | null;
}

/** Goods that are requisitioned for an activity. */
export interface TaskUse extends TaskGoods {
  shopPic?: Text;
  customerName?: Text;
  baseUnitName?: Text;
  /** Asked for, and handed out so far. */
  shopNum?: Id | null;
  receiveShopNum?: Id | null;
}

export interface TaskPurchaseLine extends TaskOrderLine {
  shopPic?: Text;
  /** The same quantity, as member activities have it. */
  shopNum?: Id | null;
}

/** Goods that are bought for an activity. */
export interface TaskPurchase {
  dispatchNo?: string;
  /** Who sells them. */
  customerName?: Text;
  createDate?: Id | null;
  staffName?: Text;
  bossName?: Text;
  auditStaffDTOS?: { staffName?: Text }[] | null;
  money?: Id | null;
  notTreatyShopList?: TaskPurchaseLine[] | null;
}

export interface TaskExpense {
  approveNo?: string;
  createDate?: Id | null;
  customerName?: Text;
  subjectName?: Text;
  invoiceNumber?: Id | null;
  money?: Id | null;
  staffName?: Text;
}

export interface TaskFile {
  fileName?: Text;
  filePath?: Text;
  fileUrl?: Text;
  /** In bytes. */
  fileSize?: number | null;
  blurb?: Text;
  createDate?: Id | null;
  staffName?: Text;
}

/** What somebody has to do in an activity, and what has come of it. */
export interface TaskProject extends OfStaff {
  marketActivityUserId?: string;
  checkName?: Text;
  handlingResults?: Text;
  createDate?: Id | null;
}

/** Who is invited to an activity. */
export interface TaskCustomer {
  id?: string;
  customerName?: Text;
  concatName?: Text;
  phone?: Text;
  signinType?: 'no_sign_in' | 'to_start' | 'signed_in' | null;
}

// What an activity is

/** One who takes part, one who is invited, a goal or a project: what the server lists of an activity depends on what it is asked for. */
export interface ActivityEntry extends TaskCustomer, TaskProject {
  staffName?: Text;
  departName?: Text;
}

export type ActivityDetail = 'JOIN_USER' | 'ACTIVITY_CUSTOMER' | 'ACTIVITY_GOAL' | 'CHECK_WAY' | 'USER_DISTRIBUTION' | 'ACTIVITY_GOODS';

/** By what somebody is judged. */
export interface Assessment extends OfStaff {
  createDate?: Id | null;
  dtoList?: { checkName?: Text; checkType?: 'POSITIVE_CHECK' | 'NEGATIVE_CHECK'; checkKpi?: Id | null; checkMoney?: Id | null }[] | null;
}

/** For whom and what somebody is there. */
export interface StaffDivision extends OfStaff {
  createDate?: Id | null;
  customerList?: string[] | null;
  projectList?: string[] | null;
}

/** Goods that can be ordered at an activity, for some days. */
export interface ActivityGoods extends TaskGoods {
  pic?: Text;
  orderStartDate?: Id | null;
  orderEndDate?: Id | null;
}

export interface BudgetLine extends TaskGoods {
  sumMoney?: Id | null;
  activitySubsidy?: Id | null;
  goodsSupport?: Id | null;
  money?: Id | null;
  quantity?: Id | null;
  baseUnitName?: Text;
}

/** The first line has the figures of the whole. All in yuan. */
export interface TaskBudget {
  addCostList?: BudgetLine[] | null;
}

export interface MarketedProduct {
  productName?: Text;
  picture?: Text;
  /** What was ordered of it so far, and for how much. */
  orderNumber?: Id | null;
  sales?: Id | null;
}

export interface MarketingArea {
  staffName?: Text;
  picture?: Text;
  areaList?: { province?: Text; area?: Text }[] | null;
}

export interface MarketingAim extends OfStaff {
  marketingAimList?: { checkName?: Text; checkAim?: Id | null; trueAim?: Id | null }[] | null;
}

/** Where somebody wants to go, and where they went. */
export interface TaskRoute {
  planLine?: { startTime?: Id | null; endTime?: Id | null; startLocation?: Text; endLocation?: Text }[] | null;
  trueLine?: { trueStartTime?: Id | null; trueEndTime?: Id | null; trueStartLocation?: Text; trueEndLocation?: Text }[] | null;
}

/** What the development of a market has to bring, and has brought. Sales are in units of ten thousand yuan. */
export interface TaskAim {
  lineNumber?: Id | null;
  newSales?: Id | null;
  trueNumber?: Id | null;
  trueSales?: Id | null;
}

/** Somebody who takes part in a service, and what has come of it. */
export interface ServiceStaff extends OfStaff {
  id?: string;
  otherServiceId?: string;
  staffName?: Text;
  serviceContent?: Text;
  handlingResult?: Text;
  createDate?: Id | null;
}
