import type { Delivery } from '@/api/records/mom/deliveries';
import type { Verdict } from '@/api/records/mom/inspections';
import type { TextRow } from '@/components/card/KtTextItem';
import { role } from '@/components/theme';
import type { Fact } from '@/documents/kind';
import { orderCaption } from '../../kit/caption';

/** A judgment that was given. Bad ones stand out. */
export const verdictFact = (label: string, verdict?: Verdict | null): TextRow => ({
  label,
  value: verdict === 'QUALIFIED' ? '合格' : '不合格',
  ...(verdict !== 'QUALIFIED' && { color: role.danger }),
});

export const deliveryFacts = (delivery: Delivery): Fact[] => {
  const { procedureName, produceNo, productionLineName, sortNo, checkResult, reviewResult } = delivery;
  return [
    ['工序名称', procedureName],
    [orderCaption(), produceNo],
    ['生产线名称', productionLineName],
    ...(sortNo ? [['产品序号', sortNo] as Fact] : []),
    ...(checkResult ? [verdictFact('检验结果', checkResult)] : []),
    ...(reviewResult ? [verdictFact('检阅结果', reviewResult)] : []),
  ];
};
