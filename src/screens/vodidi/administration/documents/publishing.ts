import type { ReleaseState } from '@/api/records/administration/codeRules';

/** The tabs of documents and of the rules for their numbers. Both become valid when they are published, after their approval. */
export const releaseTabs: Record<string, ReleaseState> = {
  待提交: 'WAIT_SUBMIT',
  待审批: 'WAIT_AUDIT',
  待发布: 'WAIT_RELEASE',
  已发布: 'ALREADY_RELEASE',
  已失效: 'INVALID',
};

export const releaseStates = { waiting: 'WAIT_AUDIT', passed: 'WAIT_RELEASE', failed: 'INVALID' } as const;

export const publishing = { point: '修改', title: '发布', ask: '您确认要发布吗?' } as const;
