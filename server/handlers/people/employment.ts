import type { BorrowingEntry } from '@/api/records/people/employment';
import { fitsQuantity } from '@/vocabulary/quantities';
import { askFor, decide, isAsked } from '../../world/approvals';
import {
  agreementRecords,
  agreements,
  agreementTemplates,
  borrowingRecords,
  borrowings,
  endOfDay,
  freshStandards,
  leavingItems,
  probations,
  resignationRecords,
  resignations,
} from '../../world/people/employment';
import { goods } from '../../world/goods';
import { findStaff, staff } from '../../world/staff';
import { approvedBills } from '../approvedBills';
import { search } from '../collection';
import { type Handlers, refuse } from '../handler';
import { listed, peopleIn } from './hrLists';
import { page } from '../page';

const states = { entered: 'WAIT_SUBMIT', waiting: 'CONDUCT', failed: 'ABATE' } as const;
const named = { billNo: 'billNo', state: 'status' } as const;

const probationCourse = approvedBills({
  rows: probations,
  id: 'probationId',
  ...named,
  states: { ...states, passed: 'ADOPT' },
  kind: { type: 'ProbationApproval', name: '转正申请', path: 'VodidiEmployeeProbation' },
});
const resignationCourse = approvedBills({
  rows: resignations,
  id: 'resignId',
  ...named,
  states: { ...states, passed: 'RATIFY' },
  kind: { type: 'ResignApproval', name: '离职申请', path: 'VodidiEmployeeResign' },
});
const borrowingCourse = approvedBills({
  rows: borrowings,
  id: 'borrowId',
  ...named,
  states: { ...states, passed: 'RATIFY' },
  kind: { type: 'BorrowApproval', name: '物品借用', path: 'VodidiEmployeeBorrow' },
});
const agreementCourse = approvedBills({
  rows: agreements,
  id: 'agreementId',
  ...named,
  states: { ...states, passed: 'ADOPT' },
  kind: { type: 'AgreementApproval', name: '劳动合同', path: 'VodidiEmployeeContract' },
});

const moved = '单据状态已变更，请刷新后重试';

/** Checks a borrowed quantity. The unit type comes from the product, since the request lacks it. Pieces must be whole numbers. */
function checkQuantity({ productCodeStr, number }: Pick<BorrowingEntry, 'productCodeStr' | 'number'>): void {
  const { unitType } = goods.find(({ productCode }) => productCode === productCodeStr) ?? refuse('物品不存在');
  if (!fitsQuantity(String(number), unitType)) refuse('借用数量不正确');
}

/** Resigning staff whose work has been handed over to somebody. */
const leaving = () =>
  resignations
    .filter(({ handoverStaffId }) => handoverStaffId)
    .map((resignation) => ({ ...resignation, status: resignation.isHandled ? ('ADOPT' as const) : ('CONDUCT' as const) }));

/** Probation, borrowed goods, and resignations. */
export const employment = {
  vodidiHuman: {
    probationList: listed(probations),
    exprotProbationApplyFormById: ({ probationId }) => {
      const { summary, standardList, reviewList } = probationCourse.find(probationId);
      return { summary, standardList, reviewList };
    },
    probationApply: ({ probationId, summary }) => {
      const probation = probationCourse.find(probationId);
      if (probation.status !== 'WAIT_SUBMIT') refuse(moved);
      Object.assign(probation, { summary, status: 'SELF_REVIEW', standardList: freshStandards() });
    },
    saveProbationScore: ({ probationId, scoreList, isSubmit }) => {
      const probation = probationCourse.find(probationId);
      const { status, standardList } = probation;
      // The score is given by the employee's superior.
      if (status === 'MARK' && !isAsked(staff.find(({ staffId }) => staffId === probation.staffId)!.userName)) refuse('您不能为该员工评分');
      const own = ({ SELF_REVIEW: 'selfScore', MARK: 'score' } as const)[status as 'MARK'] ?? refuse(moved);
      probation.standardList = (standardList ?? []).map((standard) => ({
        ...standard,
        [own]: scoreList.find(({ standardId }) => standardId === standard.standardId)?.score,
      }));
      if (!isSubmit) return;
      probation.status = status === 'MARK' ? 'CONDUCT' : 'MARK';
      if (status === 'MARK') askFor(probation.billNo);
    },
    probationReview: ({ probationId, explanation, conclusion }, userName) => {
      const probation = probationCourse.find(probationId);
      if (probation.status !== 'CONDUCT' || probation.isAudit === false) refuse(moved);
      if (probation.isLastReview && !conclusion) refuse('请选择评审意见');
      const review = { staffName: findStaff(userName)?.staffName, explanation, conclusion, createDate: Date.now() };
      probation.reviewList = [...(probation.reviewList ?? []), review];
      const isRefused = conclusion === 'SUGGEST_DISMISSAL';
      decide(probation.billNo, userName, isRefused ? 'Already_Fail' : 'Already_Ratify', new Date(), explanation);
      if (probation.isLastReview) probation.status = isRefused ? 'ABATE' : 'ADOPT';
      else probation.isLastReview = true;
    },
    probationDelete: ({ probationId }) => probationCourse.remove(probationId),

    resignList: listed(resignations),
    resignAdd: (body, userName) => resignationCourse.add(resignationRecords.enter(body, userName)),
    resignUpdate: ({ pageId: _pageId, ...body }) => resignationCourse.change(body),
    resignBatchSubmit: ({ ids }) => resignationCourse.submit(ids),
    resignGeneralCancel: ({ resignId }) => resignationCourse.cancel(resignId),
    resignApproval: ({ ids, status, approvalRemark }, userName) => resignationCourse.decide(ids, status, userName, approvalRemark),
    resignDelete: ({ resignId }) => resignationCourse.remove(resignId),
    resignationHandoverName: ({ staffName }) => search(staff, { staffName }),
    resignationHandover: ({ resignId, handoverStaffId, handoverStaffName }) => {
      const resignation = resignationCourse.find(resignId);
      if (resignation.status !== 'RATIFY' || resignation.handoverStaffId) refuse(moved);
      Object.assign(resignation, { handoverStaffId, handoverStaffName });
    },
    resignHandleList: (asked) => listed(leaving())(asked),
    resignHandleItemList: () => leavingItems,
    resignUpdateStatus: ({ resignId }) => {
      const resignation = resignationCourse.find(resignId);
      if (resignation.isHandled) refuse(moved);
      resignation.isHandled = true;
    },

    borrowList: listed(borrowings),
    borrowNameListSearch: peopleIn(borrowings),
    selectBorrowNameListSearch: peopleIn(borrowings),
    borrowAdd: (body, userName) => {
      checkQuantity(body);
      borrowingCourse.add(borrowingRecords.enter(body, userName));
    },
    borrowUpdate: ({ pageId: _pageId, ...body }) => {
      checkQuantity(body);
      borrowingCourse.change(body);
    },
    borrowBatchSubmit: ({ borrowIds }) => borrowingCourse.submit(borrowIds),
    borrowGeneralCancel: ({ borrowId }) => borrowingCourse.revoke(borrowId),
    borrowApprovalStatus: ({ borrowIds, status, approvalRemark }, userName) =>
      borrowingCourse.decide(borrowIds, status, userName, approvalRemark),
    borrowDelete: ({ borrowId }) => borrowingCourse.remove(borrowId),

    agreementList: listed(agreements),
    agreementTemplateList: ({ contractName, ...asked }) => page(search(agreementTemplates, { contractName }), asked),
    agreementListAdd: ({ codeRuleDTO: _codeRuleDTO, endTime, ...body }, userName) => {
      if (agreements.some(({ contractNumber }) => contractNumber === body.contractNumber)) refuse('合同编号已存在');
      agreementCourse.add(agreementRecords.enter({ ...body, endTime: endOfDay(endTime) }, userName));
    },
    agreementUpdate: ({ pageId: _pageId, endTime, ...body }) => agreementCourse.change({ ...body, endTime: endOfDay(endTime) }),
    staffBatchSubmit: ({ ids }) => agreementCourse.submit(ids),
    agreementGeneralCancel: ({ agreementId }) => agreementCourse.cancel(agreementId),
    agreementBatchUpdateStatus: ({ ids, status, approvalRemark }, userName) =>
      agreementCourse.decide(ids, status, userName, approvalRemark),
    agreementDelete: ({ agreementId }) => agreementCourse.remove(agreementId),
    agreementRenew: ({ agreementId, endDate }) => {
      const agreement = agreementCourse.find(agreementId);
      if (agreement.status !== 'ADOPT') refuse(moved);
      agreement.endTime = Date.parse(endDate.replace(' ', 'T'));
    },
  },
} satisfies Handlers;
