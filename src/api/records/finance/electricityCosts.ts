import type { Id } from '../../endpoint';
import type { FinanceDocument } from './documents';

export type ElectricityState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAITING' | 'APPROVED' | 'INVALIDED';

export interface ElectricityCostEntry {
  costingType?: string;
  receCompanyId?: Id;
  receCompanyName?: string;
  price: string;
  useQuantity: string;
  money: number | string;
}

export interface ElectricityCost extends FinanceDocument {
  elecCostingId?: Id;
  costingType?: string;
  receCompanyId?: Id;
  receCompanyName?: string;
  price?: number | string;
  useQuantity?: number | string;
  money?: number | string;
  status?: ElectricityState;
}
