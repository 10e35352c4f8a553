import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { Amount } from '@/core/unit/money';
import type { Staff } from './staff';

export type TripState =
  | 'WAIT_SUBMIT'
  | 'ALREADY_REJECT'
  | 'CONDUCT'
  | 'Wait_Up_Audit'
  | 'RATIFY'
  /** The first day of the trip has come. */
  | 'BUSINESSTRIP'
  /** All parts of the trip have ended. */
  | 'CLOSING'
  | 'ACHIEVE'
  | 'ABATE'
  /** The trip was approved, and is being cancelled. */
  | 'PENDING';

/** The state of the claim for a trip's costs. */
export type ClaimState = 'NOTREIMBURSED' | 'RECUPERATEDCEN' | 'REIMBURSED' | 'ABATE';

export type TravelType = 'DOMESTIC' | 'ABROAD';

/** One part of a trip, in the request. In the home country, the place is chosen: its names and codes, starting with the province. */
export interface LegEntry {
  travelType: TravelType;
  staDate: string;
  endDate: string;
  staCity: string;
  endCity: string;
  staCityCode: string;
  endCityCode: string;
  purpose: string;
}

export interface TripLeg extends Partial<Record<keyof Omit<LegEntry, 'travelType'>, string>> {
  businessTripDeteilId?: Id;
  businessTripId?: Id;
  travelType?: TravelType;
  /** When and where this part of the trip really was. Only set after its end. */
  realityStaDate?: WrittenDate;
  realityEndDate?: WrittenDate;
  realityStaCity?: string;
  realityEndCity?: string;
  /** The number of the claim that includes this part. */
  billBxNo?: string;
}

/** One kind of cost, paid to one company. Amounts and counts are texts. */
export interface ClaimLine {
  item: string;
  itemId?: Id;
  consumptionLocationId?: Id;
  consumptionLocationName?: string;
  receiptCount?: Amount;
  money?: Amount;
  taxRate?: Amount;
  receiptType?: string;
}

export interface ClaimFile {
  attName?: string;
  attUrl?: string;
}

/** The costs of a claim. */
export interface ClaimedCosts {
  businessTripWipeList?: ClaimLine[];
  businessTripAttrList?: ClaimFile[];
}

/** A request for a trip, the trip itself, or the claim for its costs. The first letters of its number say which. */
export interface Trip extends ClaimedCosts {
  businessTripId?: Id;
  billNo?: string;
  /** The number of the claim, once it was paid. */
  billBxNo?: string;
  /** The id by which a claim is changed. */
  billId?: Id;
  status?: string;
  staffName?: string;
  staffNo?: string;
  staff?: Staff & { departmentId?: Id };
  createDate?: WrittenDate;
  reimbursementMoney?: Amount;
  attName?: string;
  attUrl?: string;
  businessTripDeteilList?: TripLeg[];
}

export interface TripBody extends ClaimFile {
  businessTripId?: Id;
  businessTripDeteilList: LegEntry[];
  pageId?: number;
}

export interface EndedLeg {
  businessTripDeteilId?: Id;
  businessTripId?: Id;
  realityStaCity: string;
  realityEndCity: string;
  realityStaDate: string;
  realityEndDate: string;
  status: 'CLOSING';
}

export interface ClaimBody {
  businessTripDeteilIdList: (Id | undefined)[];
  businessTripWipeList: ClaimLine[];
  businessTripAttrList: ClaimFile[];
}

/** A kind of cost that can be claimed, as the company has defined it. */
export interface CostItem {
  label?: string;
  value?: Id;
  children?: CostItem[];
}
