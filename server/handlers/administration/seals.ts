import type { SealState, SealWord } from '@/api/records/administration/seals';
import { purposes, sealRecord, seals as all, sealTypes, numberOf } from '../../world/administration/seals';
import { approvedBills } from '../approvedBills';
import { isWithin, search } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

const course = approvedBills({
  rows: all,
  id: 'sealApprovalId',
  billNo: 'sqBillNo',
  state: 'approvalState',
  states: { entered: 'WAIT_SUBMIT', waiting: 'Wait_Audit', passed: 'Already_Audit', failed: 'Invalid' },
  kind: { type: 'SEAL_APPROVAL', name: '公章使用', path: 'VodidiControlSeal' },
});

/** The states under each tab: returned requests are listed with new ones, and the second step of an approval with the first one. */
const listedAs: Partial<Record<SealState, SealState[]>> = {
  WAIT_SUBMIT: ['WAIT_SUBMIT', 'ALREADY_REJECT'],
  Wait_Audit: ['Wait_Audit', 'Wait_Up_Audit'],
};

const verdicts = { PASS_APPROVE: 'Already_Audit', EXPIRE: 'Invalid', ALREADY_REJECT: 'ALREADY_REJECT' } as const;

/** The form data as the server stores them. */
const entry = ({ pageId: _pageId, sealApprovalTypeList, approvalState: _state, ...own }: Body) => ({
  ...own,
  sealApprovalTypeList: (sealApprovalTypeList as string[]).map((sealType) => ({ sealType })),
});

const words = (name: keyof SealWord, offered: string[]) => (asked: Body) =>
  page(
    offered.filter((word) => word.includes(asked[name] ?? '')).map((word) => ({ [name]: word })),
    asked,
  );

/** Requests to use the company's seals. */
export const seals = {
  vodidiControl: {
    sealApprovalList: ({ approvalState, ...asked }) => {
      const states = approvalState && (listedAs[approvalState as SealState] ?? [approvalState]);
      return page(search(all, { ...asked, approvalState: states }).filter(isWithin(asked)), asked);
    },
    sealTypeList: words('sealType', sealTypes),
    sealUseInfoList: words('useInfo', purposes),
    sealApprovalAdd: (body, userName) => course.add(sealRecord(entry(body), userName) as (typeof all)[number]),
    updateSeal: (body) => course.change(entry(body)),
    sealApprovalSubmit: ({ ids }) => course.submit(ids),
    cancelSealInfo: ({ sealApprovalId, approvalStateFinal }) =>
      approvalStateFinal === 'Invalid' ? course.revoke(sealApprovalId) : refuse('单据状态已变更，请刷新后重试'),
    approvalSealInfo: ({ sealApprovalId }) => {
      const seal = course.find(sealApprovalId);
      if (seal.approvalState !== 'Already_Audit') refuse('单据状态已变更，请刷新后重试');
      seal.approvalState = 'Use';
    },
    approvalSealInfoBatch: ({ idList, stateEnum, approvalRemark }, userName) => {
      for (const id of idList) {
        const seal = course.find(id);
        // The first decision was made by a superior, so this is the second one.
        if (seal.approvalState === 'Wait_Up_Audit') Object.assign(seal, { approvalState: 'Wait_Audit', isAudit: true });
        course.decide(id, verdicts[stateEnum], userName, approvalRemark);
        if (stateEnum === 'PASS_APPROVE') seal.gzsyBillNo = numberOf(seal);
      }
    },
    deleteSeal: ({ sealApprovalId }) => course.remove(sealApprovalId),
  },
} satisfies Handlers;
