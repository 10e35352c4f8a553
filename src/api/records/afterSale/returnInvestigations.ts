import type { Id } from '../../endpoint';
import type { Amount } from '@/core/unit/money';

type Text = string | null;

export type InvestigationState = 'WAIT_INVESTIGATE' | 'WAIT_APPROVAL' | 'APPROVED';

export interface ResponsiblePerson {
  dutyPersonName?: Text;
  dutyPersonNo?: Text;
}

/** Who answers for goods that came back. */
export interface ReturnInvestigation {
  id?: Id;
  status?: InvestigationState;
  businessNo?: Text;
  productName?: Text;
  customerName?: Text;
  quantity?: Amount;
  price?: Amount;
  returnReason?: Text;
  /** Where the responsibility lies. */
  dutyAffiliation?: Text;
  handlerOpinion?: Text;
  dutyPersonList?: (ResponsiblePerson | null)[] | null;
}
