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

/** The kind of task in which a lead or an order was won. */
export type TaskSource = 'MARKETING_ACTIVITY' | 'MARKET_DEVELOPMENT' | 'MARKET_ACTIVITIES' | 'CUSTOMER_ACTIVITY';

/** Whether an order is the first one of its customer. */
export type OrderAim = 'NEW_SALES' | 'OLD_SALES';

/** A task for the staff of customer relations. Each kind has its own field for the id. */
export interface CrmTask {
  marketingCampaignId?: string;
  marketDevelopmentId?: string;
  marketActivityId?: string;
  /** The id of all other kinds. */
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

/** The fields about the activity that all requests have. */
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
  /** The colleague who has recommended the lead. */
  providerName?: string;
  providerNo?: string;
}

/** The names of goods in tasks. */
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
  /** The requested quantity. `receiveShopNum` is the quantity that was issued so far. */
  shopNum?: Amount;
  receiveShopNum?: Amount;
}

export interface TaskPurchaseLine extends TaskOrderLine {
  shopPic?: string;
  /** `orderQuantity` as member activities name it. */
  shopNum?: Amount;
}

/** Goods that are bought for an activity. */
export interface TaskPurchase {
  dispatchNo?: string;
  /** The seller. */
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

/** An employee's part of an activity, and its results. */
export interface TaskProject extends OfStaff {
  marketActivityUserId?: string;
  checkName?: string;
  handlingResults?: string;
  createDate?: WrittenDate;
}

/** A customer who is invited to an activity. */
export interface TaskCustomer {
  id?: string;
  customerName?: string;
  concatName?: string;
  phone?: string;
  signinType?: 'no_sign_in' | 'to_start' | 'signed_in';
}

// What an activity is

/** A participant, an invited customer, a goal or a project of an activity. It depends on the list that was asked for. */
export interface ActivityEntry extends TaskCustomer, TaskProject {
  staffName?: string;
  departName?: string;
}

export type ActivityDetail = 'JOIN_USER' | 'ACTIVITY_CUSTOMER' | 'ACTIVITY_GOAL' | 'CHECK_WAY' | 'USER_DISTRIBUTION' | 'ACTIVITY_GOODS';

/** The criteria by which an employee is assessed. */
export interface Assessment extends OfStaff {
  createDate?: WrittenDate;
  dtoList?: { checkName?: string; checkType?: 'POSITIVE_CHECK' | 'NEGATIVE_CHECK'; checkKpi?: Amount; checkMoney?: Amount }[];
}

/** The customers and the work for which an employee is responsible. */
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

/** The costs of a task, in yuan. The first line has the sums. */
export interface TaskBudget {
  addCostList?: BudgetLine[];
}

export interface MarketedProduct {
  productName?: string;
  picture?: string;
  /** The quantity that was ordered so far. `sales` is the amount. */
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

/** The planned route of an employee, and the real one. */
export interface TaskRoute {
  planLine?: { startTime?: WrittenDate; endTime?: WrittenDate; startLocation?: string; endLocation?: string }[];
  trueLine?: { trueStartTime?: WrittenDate; trueEndTime?: WrittenDate; trueStartLocation?: string; trueEndLocation?: string }[];
}

/** The goals and the results of a market's development. Sales are in units of ten thousand yuan. */
export interface TaskAim {
  lineNumber?: string | number;
  newSales?: Amount;
  trueNumber?: Amount;
  trueSales?: Amount;
}

/** An employee who takes part in a service, and the results. */
export interface ServiceStaff extends OfStaff {
  id?: string;
  otherServiceId?: string;
  staffName?: string;
  serviceContent?: string;
  handlingResult?: string;
  createDate?: WrittenDate;
}
