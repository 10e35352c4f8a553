import type { RouteParams } from '@/components/page/pageProps';

/** Something that a business record has the user do. */
export interface SystemTask {
  taskName?: string;
  /** What kind of record it is; older tasks name it as their type. */
  sourceType?: string;
  taskType?: string;
  sourceFromId?: string | number;
  businessNo?: string;
  /** The state that the record was in when the task was made. */
  status?: string;
  itemList?: { label?: string; content?: string }[];
}

/** What the details of a record are opened with from the list of tasks. */
export function taskParams({ taskName, sourceType, taskType, sourceFromId, businessNo, status, itemList = [] }: SystemTask): RouteParams {
  const [business] = itemList;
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
