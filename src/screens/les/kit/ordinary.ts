import { type Haste, urgencies } from './urgency';

/** What stands in a call at first, so that nobody calls very urgently by omission. */
export const ordinary: Haste = { urgent: { label: urgencies.ORDINARY, value: 'ORDINARY' } };
