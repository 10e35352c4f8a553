import type { TrainingState } from '@/api/records/people/training';
import type { Fact } from '@/documents/kind';
import type { Page } from '@/documents/operation';

/** A list of all requests says of each how far it is. */
const titles: Record<TrainingState, string> = {
  WAIT_SUBMIT: '待提交',
  ALREADY_REJECT: '已驳回',
  CONDUCT: '审批中',
  RATIFY: '已生效',
  FINISH: '已结束',
  ABATE: '已失效',
};

export const stateFact = (status?: TrainingState): Fact => ['状态', status && titles[status]];

/** The same for lists whose tabs are states: only what the tab's title doesn't say already. */
export const stateBeside = (tabValue: string, status: TrainingState | undefined, { isDetail }: Page): Fact[] =>
  isDetail || status !== tabValue ? [stateFact(status)] : [];
