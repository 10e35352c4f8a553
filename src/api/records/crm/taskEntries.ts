import type { Amount } from '@/core/unit/money';
import type { Id, Typed } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { OrderLine, PackingUnit, PaymentTerms } from '../ordering/orders';
import type { Department } from '../people/departments';
import type { ActivityType, OrderAim, TaskSource } from './tasks';

/** A company or a person met during a task. */
export interface TaskLeadEntry {
  activityId?: string;
  activitySource?: TaskSource;
  companyName: string;
  customerType: string;
  /** Only for companies. */
  socalCode?: string;
  concatName: string;
  phone: string;
  companyMobile?: string;
  /** The source in words. */
  source: string;
  province: string;
  city: string;
  area: string;
  address: string;
  industrySubdivision: string;
  market: string;
  recommendPerson?: string;
  logoUrl?: string;
  /** The colleague who has recommended the lead. */
  providerId?: Id;
  providerName?: string;
  providerNo?: string;
  providerDepartId?: Id;
  providerDepartName?: string;
}

export interface OpportunityEntry {
  opportunitySourceEnum: 'MARKETING_MANAGEMENT';
  /** The marketing activity in which the opportunity was found, if any. */
  relationId?: string;
  addPeopleId?: Id;
  addPeopleName: string;
  source: string;
  opportunityType: string;
  opportunityContent: string;
  recommendPerson?: string;
}

/** A customer for whom something can be ordered in a task. */
export interface TaskBuyer {
  companyId?: Id;
  companyName?: string;
  relationId?: Id;
}

/** A product that a task's customer may order. */
export interface TaskProduct extends ProductNames {
  productId?: Id;
  productCode?: string;
  productName?: string;
  unitType?: string;
  commodityType?: string;
  /** The lowest price of one unit. */
  minPrice?: Amount;
}

export interface TaskOrderEntry {
  activityId?: string;
  source?: TaskSource;
  orderType?: OrderAim;
  relationId?: Id;
  customerId?: Id;
  customerName?: string;
  productList: {
    productId?: Id;
    packingInfoId: Id;
    planVolume?: Amount;
    planPrice?: Amount;
    producePackageJson: string;
    packageValueList?: string;
  }[];
}

export interface ActivityOrderLine extends OrderLine {
  /** The id of the product in the look-up. */
  value?: string;
  smallUnitName?: string;
  shopPic?: string;
  baseUnitId?: Id;
  gradeId?: Id;
  stardId?: Id;
  modelId?: Id;
  colorId?: Id;
}

/** Lines whose prices the server calculates together. */
export interface ActivityOrderPricing {
  /** The id of the relation with the customer. */
  customerId?: Id;
  companyName?: string;
  paymentTerms: PaymentTerms;
  orderMerchandiseDTO: ActivityOrderLine[];
}

/** Goods that can be requisitioned or bought for an activity. */
export interface ActivityGoods extends ProductNames {
  productId?: Id;
  productCode?: string;
  productName?: string;
  classId?: Id;
  brandId?: Id;
  gradeId?: Id;
  stardId?: Id;
  modelId?: Id;
  colorId?: Id;
  baseUnitId?: Id;
  smallUnitName?: string;
  unitType?: string;
  price?: Amount;
  pic?: string;
  pic1?: string;
  packageJsonValue?: string;
  packingUnitDTO?: PackingUnit;
  taxRate?: Amount;
  subjectId?: Id | number;
  subjectName?: string;
}

/** A supplier who is not connected on the platform. */
export interface UnlinkedSupplier {
  companyId?: Id;
  companyName?: string;
  relationId?: Id;
  clientId?: Id;
}

/** The fields about the activity that all its documents have. */
interface OfActivity {
  activityType?: ActivityType;
  activityNo?: string;
  activityName?: string;
}

/** A line of goods in the documents of an activity. */
export interface ActivityLine extends Omit<ActivityGoods, 'productCode' | 'pic' | 'pic1' | 'packingUnitDTO' | 'packageJsonValue'> {
  activityType?: ActivityType;
  taskType: 'Use_Goods' | 'Sample_Buy';
  materialCode?: string;
  unitId?: Id;
  shopPic?: string;
  unitJson?: string;
  /** The price when the goods were chosen. */
  showPrice?: Amount;
  quantity?: Amount;
}

export interface UseEntry extends OfActivity {
  taskType: 'Use_Goods';
  detailDTOS: ActivityLine[];
}

export interface ActivityPurchaseEntry extends OfActivity {
  taskType: 'Sample_Buy';
  supplierName: string;
  supplierId?: Id;
  relationId?: Id;
  paymentState: string;
  advancesPersonName: string;
  advancesPersonId: Id;
  detailDTOS: (ActivityLine & { money?: Amount; packingStard?: string; packingUnitList: string })[];
}

export interface ActivityExpenseEntry extends OfActivity {
  taskType: 'Expense_Reimbursement';
  customerId?: Id;
  customerName?: string;
  subjectId?: Id | number;
  subjectName?: string;
  money: Typed;
  invoiceNumber: string;
  staffId?: Id;
  staffName?: string;
}

export interface ActivityFileEntry {
  marketingActivityId?: string;
  fileName: string;
  filePath?: string;
  fileSize?: number;
  blurb: string;
}

export interface ProjectResult {
  marketActivityUserId?: string;
  activityType?: ActivityType;
  handlingResults: string;
}

/** A company that has become a customer through an opportunity. */
export interface CustomerFromOpportunity {
  source: string;
  companyName: string;
  phone: string;
  companyMobile: string;
  classId: string;
  brandName: string;
  concatName: string;
  province: string;
  city: string;
  area: string;
  address: string;
  logoUrl: string;
}

/** What an opportunity leads to: a department is told about it, or a company becomes a customer. */
export interface OpportunityUse {
  id?: string;
  opportunityType?: string;
  opportunityStatus: 'USED';
  opportunityContent?: string;
  industryInfoDTO?: {
    enterpriseName: string;
    relatedIndustryName: string;
    shareDepartment: Department;
    picture: string;
    opportunityManagementId?: string;
  };
  crmCompanyDTO?: CustomerFromOpportunity;
}
