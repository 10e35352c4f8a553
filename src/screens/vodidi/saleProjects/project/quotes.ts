/*
 * Turns the entered quotation into the request for an offer, taking the project and its unit from
 * the application and working out the profit.
 */
import type { ProjectApplication, QuoteEntry } from '@/api/records/saleProjects/saleProjects';
import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';

/** The entered offer to the customer. */
export interface Quotation {
  quotation?: Choice;
  /**
   * An empty number adds no contractNo key to the request at all.
   */
  contractNo?: Choice;
}

/** The offer as it is sent. */
export function quoteEntry(application: ProjectApplication, { quotation, contractNo }: Quotation, isLast: boolean): QuoteEntry {
  // A quotation of 120 against a unitPrice of 100 gives a profit of 20.
  const price = Number(textOf(quotation));
  const { projectApplyId, projectNo, unitName, unitPrice } = application;
  return {
    projectApplyId,
    projectNo,
    lastFlag: isLast ? 'YES' : 'NO',
    quatePrice: price,
    quateUnitName: unitName,
    quateProfit: unit.math.subtract(price, unitPrice),
    ...(contractNo?.value && { contractNo: contractNo.value }),
  };
}
