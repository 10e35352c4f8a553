import type { WrittenDate } from '@/core/unit/dates';
import type { Amount } from '@/core/unit/money';
import type { Id } from '@/api/endpoint';
import type { Employee } from '../specialSales/maintenance';

/** The state of an installation: 1 waits for approval, 2 waits for staff, 3 has staff, 4 in progress, 5 finished, 6 cancelled. */
export type InstallState = '1' | '2' | '3' | '4' | '5' | '6';

/** Goods that are installed, or used for the installation. */
export interface InstallGoods {
  productId?: Id;
  productName?: string;
  installAmount?: Amount;
  unitName?: string;
  /** The stored path of the picture. */
  picturePath?: string;
}

/** The installation of goods at a customer's. */
export interface InstallService {
  id?: Id;
  billNo?: string;
  status?: InstallState;
  customerId?: Id;
  customerName?: string;
  createDate?: WrittenDate;
  productList?: InstallGoods[];
  /** The staff who install the goods. */
  employeeList?: Employee[];
}

export interface InstallServiceEntry extends Pick<InstallService, 'customerId'> {
  customerName: string;
  productList: InstallGoods[];
}

/** The state of material: 1 must be taken from the warehouse, 2 was taken, 3 cancelled. */
export type MaterialState = '1' | '2' | '3';

/** Requested material for an installation. */
export interface InstallMaterial {
  id?: Id;
  billNo?: string;
  status?: MaterialState;
  /** The number of the installation, and its customer. */
  serviceNo?: string;
  customerName?: string;
  createDate?: WrittenDate;
  itemList?: InstallGoods[];
}

export interface InstallMaterialEntry {
  serviceNo: string;
  itemList: InstallGoods[];
}

export interface InstallQuery<State> {
  status?: State;
  billNo?: string;
}
