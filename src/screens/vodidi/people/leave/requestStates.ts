import type { TrainingState } from '@/api/records/people/training';
import type { Fact } from '@/documents/kind';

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
