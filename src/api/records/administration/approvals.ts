import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { CompanyInfo } from '../account/companyRecord';
import type { ManagedOrder, Order } from '../ordering/orders';
import type { Staff } from '../people/staff';

export type ExportState = 'CONDUCT' | 'RATIFY' | 'ABATE';

/** A request to export data of the company. */
export interface ExportRequest {
  id?: Id;
  exportNo?: string;
  status?: ExportState;
  createDate?: WrittenDate;
  createUser?: string;
  staff?: Staff;
  /** The page whose data is exported. `exportContent` says which data. */
  moduleName?: string;
  exportContent?: string;
  /** The number of exported records. */
  exportCount?: number;
  reason?: string;
}

export type ScrapState = 'PENDING' | 'SCRAP' | 'EXPIRED';

/** A request to scrap goods. */
export interface ScrapRequest {
  id?: Id;
  scrapNo?: string;
  status?: ScrapState;
  createDate?: WrittenDate;
  createUser?: string;
  staff?: Staff;
  warehouseName?: string;
  reason?: string;
  itemList?: ScrappedGoods[];
}

export interface ScrappedGoods {
  productId?: Id;
  productName?: string;
  brandName?: string;
  unitName?: string;
  productImg?: string;
  quantity?: Amount;
}

export type OverdueState = 'PENDING_REVIEW_ORDER_STATUS' | 'ACCEPT_ORDER_STATUS' | 'INVALID_ORDER_STATUS';

/** A sales order that is held back because its customer has overdue debts. */
export interface OverdueOrder extends Order, Pick<ManagedOrder, 'staffDTOS'> {
  /** The state of the review of the debts. */
  overdueStatus?: OverdueState;
  /** The number of the order's shipment. In approvals, `dispatchNo` is the order's own number. */
  dispatchNo?: string;
  /** What the customer owes. */
  timeoutAccount?: Amount;
  companyInfo?: CompanyInfo;
  discountTotalPrice?: Amount;
  businessTotalVolume?: Amount;
  isPayed?: string | boolean;
  contractEditDTO?: { contractName?: string; contractNo?: string };
}
