import { inTime } from '@/core/requests/inTime';
import { AsRead } from '@/documents/AsRead';
import { dialog, type Question } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import type { DispatchQuery, DispatchRecord } from '@/api/records/receiving/dispatch';
import { crewRel, readCrew } from './crew';
import { DispatchModal } from './DispatchModal';
import { dispatchedTo, type Job } from './roles';

interface Sent {
  jobs: Job[];
  /** Throws, once, if a colleague has sent somebody since the dialog was opened: whoever isn't sent again is taken off the plan. */
  checkCrew: () => Promise<void>;
}

export type CrewSettings = Pick<React.ComponentProps<typeof DispatchModal>, 'keepsChoice' | 'isNumbered'>;

/** Asks who is to move the goods of a plan. */
export async function askForCrew(
  storageInputPlanId: DispatchQuery['storageInputPlanId'],
  page: Page,
  workloadSourceOrderType: DispatchQuery['workloadSourceOrderType'],
  { planned, ...settings }: CrewSettings & { planned?: DispatchRecord[] },
): Promise<Question<Sent>> {
  const { sent, names } = await readCrew(storageInputPlanId, page, workloadSourceOrderType);
  const asked = { storageInputPlanId, workloadSourceOrderType };
  // With a weak network the dispatch doesn't wait for it.
  const asRead = new AsRead(sent, () => inTime(5000, '', () => dispatchedTo(asked, crewRel(page.permissions))));
  const question = dialog(DispatchModal, { sent: sent.length ? sent : (planned ?? []), names, ...settings });
  return ({ onSubmit, ...rest }) =>
    question({
      ...rest,
      onSubmit: (jobs) => {
        // After a lost answer, it may be the user's own change.
        if (rest.isInDoubt?.()) asRead.isKnown = true;
        onSubmit({ jobs, checkCrew: asRead.check });
      },
    });
}
