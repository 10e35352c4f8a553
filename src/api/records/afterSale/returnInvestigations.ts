import type { Id } from '../../endpoint';
import type { Amount } from '@/core/unit/money';

export type InvestigationState = 'WAIT_INVESTIGATE' | 'WAIT_APPROVAL' | 'APPROVED';

export interface ResponsiblePerson {
  dutyPersonName?: string;
  dutyPersonNo?: string;
}

/** Who answers for goods that came back. */
export interface ReturnInvestigation {
  id?: Id;
  status?: InvestigationState;
  businessNo?: string;
  productName?: string;
  customerName?: string;
  quantity?: Amount;
  price?: Amount;
  returnReason?: string;
  /** Where the responsibility lies. */
  dutyAffiliation?: string;
  handlerOpinion?: string;
  dutyPersonList?: (ResponsiblePerson | null)[];
}
