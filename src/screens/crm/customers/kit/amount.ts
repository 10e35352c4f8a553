import { yuan } from '@/core/unit/money';

/** Empty if the amount is unknown. An amount of 0 is known, and is shown. */
export const amountOf = (value?: string | number): string => yuan(value) ?? '';
