import { type Call, call, type PageOf } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import type { ScheduledProduct, SortedOrder } from '@/api/records/mom/lineSorting';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { unit } from '@/core/unit';
import { dialog } from '@/documents/ask';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import { prepareCaption } from '../../kit/caption';
import { lineSearch } from '../../kit/search';
import { type Branches, sortOf } from './orderSort';
import { SortDialog } from './SortDialog';

interface SortedLine {
  title: string;
  list: Call<PageOf<ScheduledProduct> | undefined>;
  /** The orders of a line, to be looked at or to be sorted. */
  read: (line: ScheduledProduct, page: Page, isSorted: boolean) => Promise<Branches>;
  /** The id by which the server knows an order here. */
  idOf: (order: SortedOrder) => string | undefined;
  search: (page: Page) => FormField[];
}

/** "早班次 08:00 - 16:00". Some teams work without shifts. */
const shiftOf = ({ schedulingName, startWorkTime, endWorkTime }: ScheduledProduct): string => {
  const times = [startWorkTime, endWorkTime].flatMap((time) => unit.formatDate(time, 'HH:mm') || []);
  return [schedulingName && `${schedulingName}班次`, times.join(' - ')].filter(Boolean).join(' ');
};

const sortingOf = ({ title, list, read, idOf, search }: SortedLine): Kind => {
  const ordersOf = (isSorted: boolean) => async (line: ScheduledProduct, page: Page) => {
    const readNow = () => read(line, page, isSorted);
    return dialog(SortDialog, { branches: await readNow(), readNow, isView: !isSorted });
  };
  const view = operation({ point: '查询', needed: 'never', title: '查看', type: 'white', changesNothing: true, ask: ordersOf(false) });
  const sort = operation({
    point: '修改',
    needed: 'never',
    title: '排序',
    done: '提交成功',
    ask: ordersOf(true),
    send: ({ lineSchedulingProductId }: ScheduledProduct, branches) => {
      if (!branches.flat().length) throw '支线不能为空';
      return call(momProduction.oneToManyLineProductBranchSort, {
        prodLineSchedulingProductId: lineSchedulingProductId,
        prodManufactureOrderSortList: sortOf(branches, idOf),
      });
    },
  });
  return {
    title,
    prepare: prepareCaption,
    paging: { pageSize: 10, dropsRows: true },
    tabs: [
      tab<ScheduledProduct>({
        title,
        list,
        search,
        detail: noDetail,
        total: (count) => `共有${count}条数据`,
        searchNames: { department: 'departmentId' },
        caption: ({ groupName }) => ({ left: groupName || '-' }),
        facts: (line) => [
          ['班次', shiftOf(line)],
          ['生产线名称', line.prodLineName],
        ],
        operations: [view, sort],
      }),
    ],
  };
};

const feedingDepartments = (): FormField[] => [
  {
    ...choiceField(
      '部门名称',
      'department',
      'departmentName',
      choices(momProduction.sameProductSortDepartmentPull, 'departmentName', 'departmentId'),
    ),
    required: true,
  },
];

/** A line that feeds several others has a run of orders for each. */
export const oneToManyLineSort = sortingOf({
  title: '一对多产线排序',
  list: call(momProduction.oneToManyLineProductSortPageList, {}),
  read: async ({ lineSchedulingProductId: prodLineSchedulingProductId, lineSchedulingId }, page) => {
    const found = await page.read(call(momProduction.getOneToManyLineProductSortItem, { prodLineSchedulingProductId, lineSchedulingId }));
    return (found?.branchList ?? []).map(({ orderList }) => orderList ?? []);
  },
  idOf: ({ manufactureOrderId }) => manufactureOrderId,
  search: feedingDepartments,
});

export const wholeLineSort = sortingOf({
  title: '整线排序',
  list: call(momProduction.sameProductSortPageList, {}),
  read: async ({ lineSchedulingProductId, lineSchedulingId }, page, viewFlag) => {
    const found = await page.read(
      call(momProduction.sameProductSortProductionList, { lineSchedulingProductId, lineSchedulingId, viewFlag }),
    );
    return [found?.orderList ?? []];
  },
  idOf: ({ lineManufactureOrderId }) => lineManufactureOrderId,
  search: lineSearch,
});
