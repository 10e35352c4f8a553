/*
 * Describes an investigation of returned goods; its fields are all optional, so code that reads
 * one must handle undefined, even for the state.
 */
import type { Id } from '../../endpoint';
import type { Amount } from '@/core/unit/money';

export type InvestigationState = 'WAIT_INVESTIGATE' | 'WAIT_APPROVAL' | 'APPROVED';

export interface ResponsiblePerson {
  dutyPersonName?: string;
  dutyPersonNo?: string;
}

/** Who is responsible for returned goods. */
export interface ReturnInvestigation {
  id?: Id;
  status?: InvestigationState;
  businessNo?: string;
  productName?: string;
  customerName?: string;
  quantity?: Amount;
  price?: Amount;
  returnReason?: string;
  /** The responsible party. */
  dutyAffiliation?: string;
  handlerOpinion?: string;
  /**
   * Single entries can be null too, so check each before reading a name.
   */
  dutyPersonList?: (ResponsiblePerson | null)[];
}
