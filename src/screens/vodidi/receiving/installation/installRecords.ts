import type { ProductLine } from '@/components/card/KtProductItem';

/** A line of an outbound plan or of an issue made against it. */
export interface InstallItem extends ProductLine {
  sourceProductId?: string | number;
  storageOutPlanItemId?: string | number;
  storageOutItemId?: string | number;
  planCount?: number;
  untreadCount?: number;
  outPlanCount?: number;
  /** Set when the item is counted in a converted unit. */
  convertRatio?: number;
  convertPlanNum?: number;
  convertUntreadCount?: number;
  convertOutPlanCount?: number;
  productAttributes?: string;
  unitType?: string;
  unitName?: string;
  warehouseName?: string;
}

interface Plan {
  serviceName?: string;
  storageOutPlanItemList?: InstallItem[];
}

/** A plan that takes goods out of the installation stock, or an issue made against one. */
export interface InstallRecord {
  storageOutPlanId?: string | number;
  storageOutId?: string | number;
  installId?: string | number;
  planType?: string;
  planStatus?: string;
  outType?: string;
  /** "stop" once the issue is closed. */
  sendStatus?: string;
  storageOutPlan?: Plan;
  storageOutPlanList?: Plan[];
  storageOutPlanItemList?: InstallItem[];
  storageOutItemList?: InstallItem[];
  customerId?: string | number;
  customerName?: string;
  createDate?: string;
  billNo?: string;
  installUseNo?: string;
  sourceFromNumber?: string;
  sourceRelationOrderSn?: string;
  makeName?: string;
  orderNo?: string;
  projectNo?: string;
  projectName?: string;
  sourceId?: string | number;
  [field: string]: unknown;
}

/** A picking's plan stands alone or first in a list. */
export const planOf = ({ storageOutPlan, storageOutPlanList }: InstallRecord): Plan => storageOutPlan ?? storageOutPlanList?.[0] ?? {};

/** The record's lines, wherever its kind keeps them. */
export const itemsOf = (record: InstallRecord): InstallItem[] =>
  record.storageOutItemList ?? record.storageOutPlanItemList ?? planOf(record).storageOutPlanItemList ?? [];
