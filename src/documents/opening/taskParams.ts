import type { SystemTask } from '@/api/records/people/tasks';
import type { RouteParams } from '@/components/page/pageProps';

/** What the details of a record are opened with from the list of tasks. */
export function taskParams({ taskName, sourceType, taskType, sourceFromId, businessNo, status, itemList }: SystemTask): RouteParams {
  const [business] = itemList ?? [];
  const named = { dispatchId: sourceFromId, sourceFromId, dispatchNo: businessNo, approvalTypeName: taskName };
  return {
    ...named,
    tabValue: status,
    approvalType: sourceType || taskType,
    path: 'VodidiCommonWorkTasks',
    _sourceType: 'workTasks',
    ...(business && { businessDetailName: business.label, businessDetailNo: business.content }),
  };
}
