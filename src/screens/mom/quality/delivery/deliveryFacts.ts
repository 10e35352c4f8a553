import type { Delivery } from '@/api/records/mom/deliveries';
import type { Fact } from '@/documents/kind';
import { orderCaption } from '../../kit/caption';
import { judgmentRow } from '../../kit/inspection/records';

export const deliveryFacts = (delivery: Delivery): Fact[] => {
  const { procedureName, produceNo, productionLineName, sortNo, checkResult, reviewResult } = delivery;
  return [
    ['工序名称', procedureName],
    [orderCaption(), produceNo],
    ['生产线名称', productionLineName],
    ...(sortNo ? [['产品序列号', sortNo] as Fact] : []),
    ...judgmentRow(checkResult, '检验结果'),
    ...judgmentRow(reviewResult, '检阅结果'),
  ];
};
