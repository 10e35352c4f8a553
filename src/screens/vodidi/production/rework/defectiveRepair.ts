import { call } from '@/api/endpoint';
import type { FloorTask, ReworkProgress } from '@/api/records/production/rework';
import { vodidiProduction } from '@/api/vodidiProduction';
import type { FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import { type Kind, noDetail, tab } from '@/documents/kind';
import type { Opener } from '@/documents/operation';
import { dispatchFacts } from '../../afterSale/repairs/dispatch';
import { shownGoods } from './workGoods';

/** The types of work, with the routes to their details. */
const works = {
  DEFECTIVE: { name: '次品返工', route: 'VodidiProdReworkDefectiveDetail', id: 'defectiveId', tabValue: 'DISPATCHED' },
  REPAIR: { name: '返修', route: 'VodidiProdReworkRepairDetail', id: 'id', tabValue: 'ALREADY_DISPATCH' },
} as const;

/** The type of a task's work. Undefined if it isn't one of these. */
const workOf = ({ workType }: FloorTask): (typeof works)[keyof typeof works] | undefined => works[workType ?? 'DEFECTIVE'];

const opens: Opener<FloorTask> = (task, { routeParams: { authorityId, pointList } }) => {
  const work = workOf(task);
  if (!work) throw '无法查看该类型的单据';
  const { route, id, tabValue } = work;
  return [route, { [id]: task.id, tabValue, authorityId, pointList, path: 'VodidiProdDefectiveRepair' }];
};

const search: FormField[] = [
  { type: 'input', title: '单号', name: 'billNo' },
  {
    type: 'picker',
    title: '类型',
    name: 'workType',
    attr: { items: Object.entries(works).map(([value, { name: label }]) => ({ label, value })) },
  },
  periodField,
];

const inState = (title: string, tabValue: ReworkProgress) =>
  tab({
    title,
    value: tabValue,
    list: call(vodidiProduction.defectiveRepairPage, { tabValue }),
    detail: noDetail,
    opens,
    search: () => search,
    caption: (task) => ({ left: task.billNo ?? '', right: workOf(task)?.name }),
    lines: ({ products }) => (products ?? []).map((product) => shownGoods(product)),
    facts: (task) => dispatchFacts(task, []).slice(0, 4),
  });

/** Defective goods and goods for repair, from the moment when a team gets them. */
export const defectiveRepair: Kind<FloorTask> = {
  title: '次品/返修',
  tabs: [inState('已排产', 'DISPATCHED'), inState('生产中', 'PRODUCE'), inState('已结案', 'CLOSED')],
};
