import type { Id } from '../../endpoint';
import type { CompanyInfo } from '../account/companyRecord';
import type { ManagedOrder, Order } from '../ordering/orders';
import type { Staff } from '../people/staff';

type Text = string | null;

export type ExportState = 'CONDUCT' | 'RATIFY' | 'ABATE';

/** Somebody wants to take the company's data out of the system. */
export interface ExportRequest {
  id?: Id;
  exportNo?: string;
  status?: ExportState;
  createDate?: string | number;
  createUser?: Text;
  staff?: Staff;
  /** From which page, and what of it. */
  moduleName?: Text;
  exportContent?: Text;
  /** How many records. */
  exportCount?: number | null;
  reason?: Text;
}

export type ScrapState = 'PENDING' | 'SCRAP' | 'EXPIRED';

/** Goods that are of no use any more. */
export interface ScrapRequest {
  id?: Id;
  scrapNo?: string;
  status?: ScrapState;
  createDate?: string | number;
  createUser?: Text;
  staff?: Staff;
  warehouseName?: Text;
  reason?: Text;
  itemList?: ScrappedGoods[] | null;
}

export interface ScrappedGoods {
  productId?: Id;
  productName?: Text;
  brandName?: Text;
  unitName?: Text;
  productImg?: Text;
  quantity?: number | string | null;
}

export type OverdueState = 'PENDING_REVIEW_ORDER_STATUS' | 'ACCEPT_ORDER_STATUS' | 'INVALID_ORDER_STATUS';

/** A sale that is held back because its customer owes money that is overdue. */
export interface OverdueOrder extends Order, Pick<ManagedOrder, 'staffDTOS'> {
  /** How far that has been looked at. */
  overdueStatus?: OverdueState;
  /** What the customer owes. */
  timeoutAccount?: number | string | null;
  companyInfo?: CompanyInfo;
  discountTotalPrice?: number | string | null;
  businessTotalVolume?: number | string | null;
  isPayed?: string | boolean | null;
  contractEditDTO?: { contractName?: Text; contractNo?: Text } | null;
}
