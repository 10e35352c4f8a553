import { call } from '@/api/endpoint';
import type { SortingState, SortingTask } from '@/api/records/production/sorting';
import { vodidiProduction } from '@/api/vodidiProduction';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { shownQuantity } from '@/vocabulary/quantities';
import { customerRow, productRow } from './packRecords';

const inState = (title: string, status: SortingState) =>
  tab<SortingTask>({
    title,
    value: status,
    list: call(vodidiProduction.sortingTaskPage, { status }),
    detail: noDetail,
    opens: ({ id }, { routeParams: { authorityId, pointList } }) => ['VodidiProdSortingPack', { id, authorityId, pointList }],
    search: () => [productRow(status), customerRow('customer', status), periodField],
    searchNames: { product: 'productId', customer: 'customerId' },
    facts: (task) => [
      ['任务单号', task.taskNo],
      ['产品信息', task.productName],
      ['客户名称', task.customerName],
      ['生产线', task.productionLineName],
      ['已包装/剩余', `${shownQuantity(task.packQuantity)}/${shownQuantity(task.unPackMoveQuantity, task.unitName)}`],
      ['任务时间', unit.formatDate(task.createDate, 'YYYY-MM-DD HH:mm')],
    ],
  });

/** Goods that wait to be sorted and packed. */
export const sortingTasks: Kind<SortingTask> = {
  title: '分拣任务',
  tabs: [inState('待分拣', 'WAIT_SORTING'), inState('已分拣', 'SORTED')],
};
