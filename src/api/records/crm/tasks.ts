import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id, PageQuery } from '@/api/endpoint';
import type { Staff } from '../people/staff';
import type { CrmCustomer } from './customers';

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
  activityName?: string;
  status?: string;
  staffId?: string;
  staffName?: string;
  startTime?: WrittenDate;
  endTime?: WrittenDate;
  address?: string;
  createDate?: WrittenDate;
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
  companyMobile?: string;
  /** The colleague who has named it. */
  providerName?: string;
  providerNo?: string;
}

/** What goods are called in tasks. */
export interface TaskGoods {
  productName?: string;
  brandName?: string;
  className?: string;
  gradeName?: string;
  stardName?: string;
  modelName?: string;
  colorName?: string;
}

export interface TaskOrderLine extends TaskGoods {
  materialId?: Id;
  productImg?: string;
  pic?: string;
  orderQuantity?: Amount;
  unitPrice?: Amount;
  unitName?: string;
  baseUnitName?: string;
  packageValueList?: string;
}

export interface TaskOrder extends OfStaff {
  customerId?: Id;
  orderNo?: string;
  purchaseEnterpriseName?: string;
  createDate?: WrittenDate;
  bossName?: string;
  orderDealTotalPrice?: Amount;
  orderMerchandiseDTO?: TaskOrderLine[];
}

export interface Opportunity {
  id?: string;
  opportunityType?: string;
  opportunityStatus?: 'RELEASED' | 'USED';
  source?: string;
  opportunityContent?: string;
  addPeopleId?: Id;
  addPeopleName?: string;
  recommendPeopleName?: string;
  logoUrl?: string;
  updateDate?: WrittenDate;
  createDate?: WrittenDate;
}

/** Goods that are requisitioned for an activity. */
export interface TaskUse extends TaskGoods {
  shopPic?: string;
  customerName?: string;
  baseUnitName?: string;
  /** Asked for, and handed out so far. */
  shopNum?: Amount;
  receiveShopNum?: Amount;
}

export interface TaskPurchaseLine extends TaskOrderLine {
  shopPic?: string;
  /** The same quantity, as member activities have it. */
  shopNum?: Amount;
}

/** Goods that are bought for an activity. */
export interface TaskPurchase {
  dispatchNo?: string;
  /** Who sells them. */
  customerName?: string;
  createDate?: WrittenDate;
  staffName?: string;
  bossName?: string;
  auditStaffDTOS?: { staffName?: string }[];
  money?: Amount;
  notTreatyShopList?: TaskPurchaseLine[];
}

export interface TaskExpense {
  approveNo?: string;
  createDate?: WrittenDate;
  customerName?: string;
  subjectName?: string;
  invoiceNumber?: string | number;
  money?: Amount;
  staffName?: string;
}

export interface TaskFile {
  fileName?: string;
  filePath?: string;
  fileUrl?: string;
  /** In bytes. */
  fileSize?: number;
  blurb?: string;
  createDate?: WrittenDate;
  staffName?: string;
}

/** What somebody has to do in an activity, and what has come of it. */
export interface TaskProject extends OfStaff {
  marketActivityUserId?: string;
  checkName?: string;
  handlingResults?: string;
  createDate?: WrittenDate;
}

/** Who is invited to an activity. */
export interface TaskCustomer {
  id?: string;
  customerName?: string;
  concatName?: string;
  phone?: string;
  signinType?: 'no_sign_in' | 'to_start' | 'signed_in';
}

// What an activity is

/** One who takes part, one who is invited, a goal or a project: what the server lists of an activity depends on what it is asked for. */
export interface ActivityEntry extends TaskCustomer, TaskProject {
  staffName?: string;
  departName?: string;
}

export type ActivityDetail = 'JOIN_USER' | 'ACTIVITY_CUSTOMER' | 'ACTIVITY_GOAL' | 'CHECK_WAY' | 'USER_DISTRIBUTION' | 'ACTIVITY_GOODS';

/** By what somebody is judged. */
export interface Assessment extends OfStaff {
  createDate?: WrittenDate;
  dtoList?: { checkName?: string; checkType?: 'POSITIVE_CHECK' | 'NEGATIVE_CHECK'; checkKpi?: Amount; checkMoney?: Amount }[];
}

/** For whom and what somebody is there. */
export interface StaffDivision extends OfStaff {
  createDate?: WrittenDate;
  customerList?: string[];
  projectList?: string[];
}

/** Goods that can be ordered at an activity, for some days. */
export interface ActivityGoods extends TaskGoods {
  pic?: string;
  orderStartDate?: WrittenDate;
  orderEndDate?: WrittenDate;
}

export interface BudgetLine extends TaskGoods {
  sumMoney?: Amount;
  activitySubsidy?: Amount;
  goodsSupport?: Amount;
  money?: Amount;
  quantity?: Amount;
  baseUnitName?: string;
}

/** The first line has the figures of the whole. All in yuan. */
export interface TaskBudget {
  addCostList?: BudgetLine[];
}

export interface MarketedProduct {
  productName?: string;
  picture?: string;
  /** What was ordered of it so far, and for how much. */
  orderNumber?: Amount;
  sales?: Amount;
}

export interface MarketingArea {
  staffName?: string;
  picture?: string;
  areaList?: { province?: string; area?: string }[];
}

export interface MarketingAim extends OfStaff {
  marketingAimList?: { checkName?: string; checkAim?: Amount; trueAim?: Amount }[];
}

/** Where somebody wants to go, and where they went. */
export interface TaskRoute {
  planLine?: { startTime?: WrittenDate; endTime?: WrittenDate; startLocation?: string; endLocation?: string }[];
  trueLine?: { trueStartTime?: WrittenDate; trueEndTime?: WrittenDate; trueStartLocation?: string; trueEndLocation?: string }[];
}

/** What the development of a market has to bring, and has brought. Sales are in units of ten thousand yuan. */
export interface TaskAim {
  lineNumber?: string | number;
  newSales?: Amount;
  trueNumber?: Amount;
  trueSales?: Amount;
}

/** Somebody who takes part in a service, and what has come of it. */
export interface ServiceStaff extends OfStaff {
  id?: string;
  otherServiceId?: string;
  staffName?: string;
  serviceContent?: string;
  handlingResult?: string;
  createDate?: WrittenDate;
}
