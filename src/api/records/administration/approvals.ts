import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { CompanyInfo } from '../account/companyRecord';
import type { ManagedOrder, Order } from '../ordering/orders';
import type { Staff } from '../people/staff';

export type ExportState = 'CONDUCT' | 'RATIFY' | 'ABATE';

/** Somebody wants to take the company's data out of the system. */
export interface ExportRequest {
  id?: Id;
  exportNo?: string;
  status?: ExportState;
  createDate?: WrittenDate;
  createUser?: string;
  staff?: Staff;
  /** From which page, and what of it. */
  moduleName?: string;
  exportContent?: string;
  /** How many records. */
  exportCount?: number;
  reason?: string;
}

export type ScrapState = 'PENDING' | 'SCRAP' | 'EXPIRED';

/** Goods that are of no use any more. */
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

/** A sale that is held back because its customer owes money that is overdue. */
export interface OverdueOrder extends Order, Pick<ManagedOrder, 'staffDTOS'> {
  /** How far that has been looked at. */
  overdueStatus?: OverdueState;
  /** Of its shipping. Approvals call the order's own number so. */
  dispatchNo?: string;
  /** What the customer owes. */
  timeoutAccount?: Amount;
  companyInfo?: CompanyInfo;
  discountTotalPrice?: Amount;
  businessTotalVolume?: Amount;
  isPayed?: string | boolean;
  contractEditDTO?: { contractName?: string; contractNo?: string };
}
