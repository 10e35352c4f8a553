import type { Amount } from '@/core/unit/money';
import type { Id, Typed } from '../../endpoint';
import type { FinanceDocument } from './documents';

export type ElectricityState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAITING' | 'APPROVED' | 'INVALIDED';

export interface ElectricityCostEntry {
  costingType?: string;
  receCompanyId?: Id;
  receCompanyName?: string;
  price: Typed;
  useQuantity: Typed;
  money: Typed;
}

export interface ElectricityCost extends FinanceDocument {
  elecCostingId?: Id;
  costingType?: string;
  receCompanyId?: Id;
  receCompanyName?: string;
  price?: Amount;
  useQuantity?: Amount;
  money?: Amount;
  status?: ElectricityState;
}
