import type { OtherMatterEntry } from '@/api/records/administration/otherMatters';
import { matterOf, matters, type StoredMatter } from '../../world/administration/otherMatters';
import { askFor } from '../../world/approvals';
import { approvedBills } from '../approvedBills';
import { isWithin, search, withRejected } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

const course = approvedBills({
  rows: matters,
  id: 'id',
  billNo: 'approveNo',
  state: 'workflowFlag',
  states: { entered: 'WAIT_SUBMIT', waiting: 'Approval_Wait', passed: 'Approval_Agree', failed: 'Approval_Refuse' },
  kind: { type: 'AdminCenterOtherApproval', name: '其他事务', path: 'VodidiControlApprovalOther' },
});

const shown = (matter: StoredMatter): StoredMatter => ({
  ...matter,
  canCel: matter.workflowFlag === 'Approval_Wait' && matter.isStart !== false,
});

const entered = ({ approvalUser, approvalUserId, approvalUserNo, title, content, enableTemplate, imageUrl }: OtherMatterEntry) => {
  if (!approvalUser || !approvalUserId) refuse('请选择审批人');
  return { approvalUser, approvalUserId, approvalUserNo, title, content, enableTemplate, imageUrl };
};

const isEntered = ({ workflowFlag }: StoredMatter): boolean => ['WAIT_SUBMIT', 'ALREADY_REJECT'].includes(workflowFlag);

const numbered = (businessNo: unknown): StoredMatter | undefined => matters.find(({ approveNo }) => approveNo === businessNo);

export const otherMatters = {
  vodidiPersonal: {
    listOtherApproval: ({ workflowFlag, title = '', ...asked }: Body) => {
      const named = matters.filter((matter) => isWithin(asked)(matter) && matter.title?.includes(title));
      return page(search(named, { ...asked, workflowFlag: withRejected(workflowFlag) }).map(shown), asked);
    },
    getOtherApprovalByBusinessNo: ({ businessNo }) => {
      const found = numbered(businessNo);
      return found && shown(found);
    },
    getStatusByBusinessNo: ({ businessNo }) => numbered(businessNo)?.workflowFlag,
    addOtherData: (body, userName) => course.add({ ...matterOf(userName, 'WAIT_SUBMIT', 0), ...entered(body) }),
    updateApproval: ({ id, ...body }) => {
      const matter = course.find(id);
      const isWaiting = matter.workflowFlag === 'Approval_Wait';
      const asked = matter.approvalUserId;
      // A submitted matter can also be changed until it is approved.
      if (!isEntered(matter) && !isWaiting) refuse('单据状态已变更，请刷新后重试');
      Object.assign(matter, entered(body));
      if (isWaiting && matter.approvalUserId !== asked) askFor(matter.approveNo, matter.approvalUserId);
    },
    updateBatchSubmit: ({ ids }) => course.submit(ids),
    cancel: ({ id }) => course.cancel(id),
    approveList: (verdicts, userName) => {
      for (const { id, workflowFlag, approveExplain } of verdicts) course.decide(id, workflowFlag, userName, approveExplain);
    },
    deleteApproval: ({ id }) => {
      if (isEntered(course.find(id))) course.cancel(id);
      course.remove(id);
    },
    viewApplication: ({ id }) => (course.find(id).content ? 'sample.docx' : undefined),
  },
} satisfies Handlers;
