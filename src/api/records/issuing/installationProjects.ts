import type { Id } from '../../endpoint';
import type { Staff } from '@/api/records/people/staff';
import type { Amount } from '@/core/unit/money';
import type { StockOutDocument, StockOutItem } from './stockOut';

/** The state of a project's goods: requested, to be issued, issued, returned, closed or invalid. The server spells "closed" like this. */
export type ProjectState = 'WAIT_APPROVE' | 'CAR_NOT_ARRIVED' | 'OUT_OF_STORAGE' | 'RETURNED' | 'COLSED' | 'INVALID';

/** Goods that are delivered to the place of installation. The warehouse's own requisitions ask for all others. */
export type ProjectSource = { sourceType?: 'PROJECT_INSTALLATION_INSTALL' };

/** Goods for an installation project. */
export interface ProjectItem extends StockOutItem {
  /** "固定资产" marks fixed assets, which can't be issued in parts. */
  subjectName?: string;
  /** Whether the second unit is counted in whole numbers, or measured. */
  convertUnitType?: string;
  /** The quantity that was not issued in time. */
  loseCount?: Amount;
  /** Whether this is a sold product, or material for its installation. */
  productNature?: string;
  /** The unit in which the quantity is shown. `subMidWarehouseName` is the location that the goods have left. */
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

/** The goods that a batch of an installation project will get, or that were issued or returned. */
export interface InstallationProject extends StockOutDocument {
  installationId?: Id;
  status?: ProjectState;
  projectId?: Id;
  projectName?: string;
  batch?: string;
  projectNo?: string;
  /** The customer's name. */
  customer?: string;
  /** The number of the issue or the return. `billNo` is the number of the requisition. */
  outBillNo?: string;
  outItemList?: ProjectItem[];
  logisticsInfo?: ProjectLogistics;
  serviceName?: string;
  createUser?: string;
  staff?: Staff;
  /** The product to which the goods for a site belong. */
  belongProductName?: string;
  quantity?: Amount;
}

/** Identifies an installation project. Approvals only know the number. */
export type ProjectQuery = ProjectSource &
  Pick<InstallationProject, 'installationId' | 'storageOutId' | 'billNo'> & { status?: ProjectState };

/** A batch of a project for which goods can be requested. */
export interface ProjectBatch {
  projectApplyId?: Id;
  projectName?: string;
  payBatch?: string;
}

/** The number of a project, and its customer. */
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
