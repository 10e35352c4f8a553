import type { DemandTerms } from '@/api/demands';

/** The payment terms of what is sold before any are agreed on. */
export const noTerms: DemandTerms = {
  ...{ payTerm: null, maxPayDayAfterReceipt: null },
  ...{ firstPayTime: null, firstPayMoney: 0, secondPayTime: null, secondPayMoney: 0, thirdPayTime: null, thirdPayMoney: 0 },
};
