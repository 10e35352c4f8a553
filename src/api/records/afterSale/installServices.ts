import type { WrittenDate } from '@/core/unit/dates';
import type { Amount } from '@/core/unit/money';
import type { Id } from '@/api/endpoint';
import type { Employee } from '../specialSales/maintenance';

/** How far an installation is: waits for approval, for its people, has them, is worked on, has ended, was given up. */
export type InstallState = '1' | '2' | '3' | '4' | '5' | '6';

/** What is installed, or is used for it. */
export interface InstallGoods {
  productId?: Id;
  productName?: string;
  installAmount?: Amount;
  unitName?: string;
  /** Stored path of its picture. */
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
  /** Who installs it. */
  employeeList?: Employee[];
}

export interface InstallServiceEntry extends Pick<InstallService, 'customerId'> {
  customerName: string;
  productList: InstallGoods[];
}

/** To be taken from the warehouse, taken, or given up. */
export type MaterialState = '1' | '2' | '3';

/** Material that is asked for to install something. */
export interface InstallMaterial {
  id?: Id;
  billNo?: string;
  status?: MaterialState;
  /** Number of the installation, and for whom it is. */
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
