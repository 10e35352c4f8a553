import { ownStaff } from '@/api/ownStaff';
import type { SystemTask, TaskView } from '@/api/records/people/tasks';
import { grantedPage } from '@/components/page/granted';
import type { RouteParams } from '@/components/page/pageProps';
import { detailPath } from '@/core/menus/menu';
import { taskParams } from './taskParams';
import { taskSourceRoutes } from './taskSourceRoutes';

type Target = [route: string, params: RouteParams];

/** Where a task leads: to the details of its record. Throws the reason why these cannot be opened. */
export async function taskTarget(task: SystemTask, view: TaskView): Promise<Target> {
  const { taskName = '', sourceType, taskType = '' } = task;
  const type = sourceType || taskType;
  const isOfOthers = type === 'BUSINESS_TRIP' && view === 'DEPARTMENT_TASK';
  const [list, detail] = taskSourceRoutes[isOfOthers ? 'BUSINESS_TRIP_DEPART' : type] ?? [];
  if (!list) throw `${taskName}模块暂无详情，请到电脑端操作！`;
  const page = await grantedPage(list);
  // Goods that have arrived are first looked at.
  const isForInspectors = type === 'PURCHASE_RECEIPT' || type === 'WAREHOUSING_OF_PRODUCTS';
  if (isForInspectors && (await ownStaff()).departmentProperty !== 'inspect') throw `${taskName}需要登录用户是检验属性部门`;
  return [detail ?? detailPath(list), { ...taskParams(task), ...page }];
}
