import type { WrittenDate } from '@/core/unit/dates';
import type { VehicleTime } from '@/vocabulary/vehicleStates';
import type { Id } from '@/api/endpoint';
import type { ConsignmentLine } from '../ordering/orders';

/** Goods on a vehicle: to a customer, or from a supplier. */
export interface Cargo extends Partial<Record<VehicleTime, Id>> {
  deliveryApplyNo?: string;
  createDate?: WrittenDate;
  /** A key of `vehicleStates`, or a state that the application doesn't know. */
  logisticsStatus?: string;
  numberPlate?: string;
  driverName?: string;
  driverPhone?: string;
  /** The company at the other end of the way: a customer or a supplier. */
  customerId?: Id;
  customerName?: string;
  senderAddress?: string;
  recipientAddress?: string;
  orderMerchandiseDTOS?: Pick<ConsignmentLine, 'productName' | 'businessQuantity' | 'smallestUnitName'>[];
}

/** Outgoing or incoming goods. Without a state, all are found. */
export interface CargoScope {
  type: 'go' | 'come';
  isLogis?: true;
  logisticsStatus: string;
}

export interface CargoQuery extends CargoScope {
  cargoType: 'order';
  deliveryApplyNo?: string;
  numberPlate?: string;
  customerId?: Id;
  startDate?: string;
  endDate?: string;
}

export type CargoPlateQuery = CargoScope & { numberPlate?: string };
export type CargoPartnerQuery = CargoScope & { customerEnterpriseName?: string };
