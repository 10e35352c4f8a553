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
  /** The first day has come. */
  | 'BUSINESSTRIP'
  /** All legs are ended. */
  | 'CLOSING'
  | 'ACHIEVE'
  | 'ABATE'
  /** Approved, and cancelled afterwards. */
  | 'PENDING';

/** What is claimed for a trip goes through states of its own. */
export type ClaimState = 'NOTREIMBURSED' | 'RECUPERATEDCEN' | 'REIMBURSED' | 'ABATE';

export type TravelType = 'DOMESTIC' | 'ABROAD';

/** What a request for a trip says of each leg. At home a place is chosen: its names and codes, from the province down. */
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
  /** When and where it really was, once it is ended. */
  realityStaDate?: WrittenDate;
  realityEndDate?: WrittenDate;
  realityStaCity?: string;
  realityEndCity?: string;
  /** Of the claim that it is part of. */
  billBxNo?: string;
}

/** One kind of cost at one company that is paid. Amounts and counts are texts. */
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

/** What a claim consists of. */
export interface ClaimedCosts {
  businessTripWipeList?: ClaimLine[];
  businessTripAttrList?: ClaimFile[];
}

/** A request for a trip, then the trip itself, then what is claimed for it: the first letters of its number tell. */
export interface Trip extends ClaimedCosts {
  businessTripId?: Id;
  billNo?: string;
  /** Of the claim, once that is paid. */
  billBxNo?: string;
  /** By which a claim is changed. */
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

/** What can be claimed, as the company has arranged it. */
export interface CostItem {
  label?: string;
  value?: Id;
  children?: CostItem[];
}
