import type { OrderLine } from '@/api/records/ordering/orders';
import { isSame } from '@/core/trees';

type Told = Pick<OrderLine, 'materialId' | 'productName' | 'packageValueList' | 'unitPrice'>;
type Rule = (line: Told, answer: Told) => boolean;

/** Whether both are of one product, as far as they name it: a new product gets its id from the server. */
const ofProduct: Rule = (line, { materialId }) => materialId === undefined || !line.materialId || isSame(materialId, line.materialId);
const packedSo: Rule = (line, { packageValueList }) => packageValueList === undefined || packageValueList === (line.packageValueList ?? '');
const atPrice: Rule = (line, { unitPrice }) => unitPrice === undefined || Number(unitPrice) === Number(line.unitPrice);

/**
 * What was answered to each line that the server has priced. The answers may come in another order. Throws if a line got none:
 * nobody could say what it costs, or how much it is.
 */
export function answersTo<Answer extends Told>(lines: Told[], answers: Answer[]): Answer[] {
  const found: (Answer | undefined)[] = lines.map(() => undefined);
  const free = new Set(answers);
  // Lines that agree with an answer in all are served first, so that no other line takes it.
  for (const rules of [[ofProduct, packedSo, atPrice], [ofProduct, packedSo], [ofProduct]]) {
    lines.forEach((line, index) => {
      if (found[index]) return;
      const answer = [answers[index], ...answers].find((each) => each && free.has(each) && rules.every((rule) => rule(line, each)));
      if (!answer) return;
      found[index] = answer;
      free.delete(answer);
    });
  }
  return found.map((answer, index) => {
    if (!answer) throw `${lines[index]?.productName || '商品'}未能计价，请核对后重试`;
    return answer;
  });
}
