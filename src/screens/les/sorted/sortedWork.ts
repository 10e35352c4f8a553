import { call } from '@/api/endpoint';
import { lesSort } from '@/api/lesSort';
import type { WorkState } from '@/api/records/les/deliveries';
import type { SortedWork } from '@/api/records/les/sorted';
import { type Fact, type Kind, noDetail, tab } from '@/documents/kind';
import { headed } from '../kit/linesBody';
import { hasteFacts } from '../kit/urgency';
import { placeSearch } from '../material/demandPlans';
import { driver, punctuality } from '../material/deliveryWork';

function facts(work: SortedWork): Fact[] {
  const { status, productName, demandQuantity, unitName, deliveryPeopleName, deliveryNo } = work;
  return [
    ['物料', productName],
    ['呼叫数量', `${demandQuantity ?? '-'}${unitName ?? ''}`],
    ...hasteFacts(work, status === 'ALREADY_DELIVERED'),
    ...(status === 'IN_CALL'
      ? []
      : ([
          ['配送单号', deliveryNo],
          ['配送人', deliveryPeopleName],
        ] satisfies Fact[])),
    ...(status === 'ALREADY_DELIVERED' ? [['准时情况', punctuality(work)] satisfies Fact] : []),
  ];
}

const inState = (title: string, status: WorkState) =>
  tab<SortedWork>({
    title,
    value: status,
    list: call(lesSort.listSortDeliveryWork, { status }),
    search: () => [...placeSearch('PRODUCTION_LINE'), ...(status === 'IN_CALL' ? [] : [driver])],
    detail: noDetail,
    owner: ({ productionLineName, manufactureSn }) => headed(productionLineName, '制令单号', manufactureSn),
    facts,
  });

/** Deliveries of sorted material that was called for. */
export const sortedWork: Kind<SortedWork> = {
  title: '配送作业',
  stateName: 'status',
  tabs: [
    inState('需料呼叫中', 'IN_CALL'),
    inState('已接单', 'RECEIVED_ORDER'),
    inState('配送中', 'DELIVERY_IN_PROGRESS'),
    inState('已配送', 'ALREADY_DELIVERED'),
  ],
};
