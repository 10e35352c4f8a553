import { switchPoints } from '@/components/page/permissions';
import { bySwitch, confirmedBySwitch } from '@/documents/approvedKind';

/** Changes, and who reviews them: whoever may start and stop them moves them on. */
export const changeSteps = {
  submit: { ...bySwitch.submit, ask: '是否确认提交?' },
  cancel: { ...bySwitch.cancel, done: '取消成功' },
  approve: { ...bySwitch.approve, done: '审批成功' },
  remove: { done: '删除成功' },
} as const;

/** Samples, and what is drawn for research: they are deleted under the same permission. */
export const sampleSteps = { ...confirmedBySwitch, remove: { point: switchPoints } } as const;
