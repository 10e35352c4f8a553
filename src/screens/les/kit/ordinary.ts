import { type Haste, urgencies } from './urgency';

/** The first values of a call: without a choice, it is not urgent. */
export const ordinary: Haste = { urgent: { label: urgencies.ORDINARY, value: 'ORDINARY' } };
