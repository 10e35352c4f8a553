import { switchPoints } from '@/components/page/permissions';
import { bySwitch, confirmedBySwitch } from '@/documents/approvedKind';

/** The steps of changes and of their reviewers. They are sent under the permission to switch, and the server decides. */
export const changeSteps = {
  all: { needed: 'never' },
  submit: { ...bySwitch.submit, ask: '是否确认提交?' },
  cancel: { ...bySwitch.cancel, done: '取消成功' },
  approve: { ...bySwitch.approve, done: '审批成功' },
  remove: { done: '删除成功' },
} as const;

/** The steps of samples and of research requisitions. Deleting is sent under the permission to switch, too. */
export const sampleSteps = { ...confirmedBySwitch, all: { needed: 'never' }, remove: { point: switchPoints } } as const;
