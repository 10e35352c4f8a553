import type { ProjectApplication, QuoteEntry } from '@/api/records/saleProjects/saleProjects';
import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/form/formField';
import { regexp } from '@/core/regexp';
import { unit } from '@/core/unit';

/** What is entered of an offer to the customer. */
export interface Quotation {
  quotation?: Choice;
  contractNo?: Choice;
}

/** What is sent of it. Throws what is wrong. */
export function quoteEntry(application: ProjectApplication, { quotation, contractNo }: Quotation, isLast: boolean): QuoteEntry {
  // People write 012 and mean 12.
  const price = Number(textOf(quotation));
  if (!regexp.currencyM.test(String(price))) throw '请输入数字（大于0，可保留2位小数）';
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
