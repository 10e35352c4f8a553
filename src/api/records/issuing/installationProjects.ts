import type { Id } from '../../endpoint';
import type { Staff } from '@/api/records/people/staff';
import type { Amount } from '@/core/unit/money';
import type { StockOutDocument, StockOutItem } from './stockOut';

/** How far the goods of a project are: asked for, to be issued, issued, returned, closed or lapsed. The server spells "closed" so. */
export type ProjectState = 'WAIT_APPROVE' | 'CAR_NOT_ARRIVED' | 'OUT_OF_STORAGE' | 'RETURNED' | 'COLSED' | 'INVALID';

/** Goods that are delivered to where they are installed; all others are asked for by the warehouse's own requisitions. */
export type ProjectSource = { sourceType?: 'PROJECT_INSTALLATION_INSTALL' };

/** Goods for an installation project. */
export interface ProjectItem extends StockOutItem {
  /** "固定资产" marks fixed assets, which leave whole. */
  subjectName?: string;
  /** The second unit counts these in whole numbers, or measures them. */
  convertUnitType?: string;
  /** What was not issued in time. */
  loseCount?: Amount;
  /** A product that is sold, or something that its installation needs. */
  productNature?: string;
  /** The unit in which it is shown, and the location that it has left. */
  oldUnitName?: string;
  subMidWarehouseName?: string;
  createUser?: string;
}

/** Who sends the goods, who gets them, and in which vehicle. */
export type ProjectLogistics = Pick<
  StockOutDocument,
  | 'logisticsCompanyType'
  | 'plateStatus'
  | 'driverName'
  | 'driverTel'
  | 'senderName'
  | 'senderTel'
  | 'senderAddress'
  | 'receiverName'
  | 'receiverTel'
  | 'receiverAddress'
> & { logisticsCompanyName?: string; carSn?: string };

/** What one batch of an installation project is to get, or what was issued or returned of it. */
export interface InstallationProject extends StockOutDocument {
  installationId?: Id;
  status?: ProjectState;
  projectId?: Id;
  projectName?: string;
  batch?: string;
  projectNo?: string;
  /** The customer's name. */
  customer?: string;
  /** The number of what was issued or returned; `billNo` is that of the requisition. */
  outBillNo?: string;
  outItemList?: ProjectItem[];
  logisticsInfo?: ProjectLogistics;
  serviceName?: string;
  createUser?: string;
  staff?: Staff;
  /** What goods for a site belong to. */
  belongProductName?: string;
  quantity?: Amount;
}

/** Which one is meant. Approvals know no more than the number. */
export type ProjectQuery = ProjectSource &
  Pick<InstallationProject, 'installationId' | 'storageOutId' | 'billNo'> & { status?: ProjectState };

/** A batch of a project for which goods can be asked. */
export interface ProjectBatch {
  projectApplyId?: Id;
  projectName?: string;
  payBatch?: string;
}

/** The number of a project, and whose it is. */
export interface ProjectNumber {
  projectNo?: string;
  payBatch?: string;
  customerName?: string;
  customerId?: Id;
}

/** A requisition as its author enters it. */
export interface ProjectEntry {
  installationId?: Id;
  projectId?: Id;
  projectName?: string;
  batch?: string;
  projectNo?: string;
  customer?: string;
  customerId?: Id;
  outItemList: Pick<ProjectItem, 'planCount' | 'sourceProductId' | 'productName'>[];
  moduleId: number;
}
