import type { GrantLine } from '@/api/records/people/pay';
import {
  agencyRecords,
  agencyUnits,
  assessmentRecords,
  assessments,
  commissions,
  currentGrants,
  deductionRecords,
  deductions,
  grantRecords,
  grants,
  payingUnits,
  salaryPayments,
  savedLine,
  staffSubsidies,
  subsidyRecords,
  subsidyTypes,
  workloads,
} from '../../world/people/pay';
import { investableUnits } from '../../world/finance/capital';
import { banks } from '../../world/finance/loans';
import { handOn } from '../../world/laterSteps';
import { approvedBills } from '../approvedBills';
import { collection, search, unique } from '../collection';
import { type Handlers, refuse } from '../handler';
import { listed, peopleIn } from './hrLists';
import { page } from '../page';

const usual = {
  billNo: 'billNo',
  state: 'status',
  states: { entered: 'WAIT_SUBMIT', waiting: 'CONDUCT', passed: 'ADOPT', failed: 'ABATE' },
} as const;

const deductionCourse = approvedBills({
  rows: deductions,
  id: 'specialDeductionId',
  ...usual,
  kind: { type: 'SpecialDeductionApproval', name: '专项扣除', path: 'VodidiSalaryDeduction', opens: ({ type }) => ({ type }) },
});
const agencyCourse = approvedBills({
  rows: agencyUnits,
  id: 'agencyCompanyId',
  ...usual,
  kind: { type: 'AgencyCompanyApproval', name: '代理企业', path: 'VodidiSalaryWithholdAgent' },
});
const subsidyCourse = approvedBills({
  rows: staffSubsidies,
  id: 'staffSubsidyId',
  ...usual,
  kind: { type: 'StaffSubsidyApproval', name: '员工补贴', path: 'VodidiSalarySubsidy' },
});
const grantCourse = approvedBills({
  rows: grants,
  id: 'staffWealId',
  ...usual,
  kind: {
    type: 'StaffWealApproval',
    name: '福利发放',
    path: 'VodidiSalaryWelfare',
    current: currentGrants,
    // An approved grant that is being cancelled
    means: { PENDING: 'Already_Ratify' },
  },
});
const assessmentCourse = approvedBills({
  rows: assessments,
  id: 'examineId',
  ...usual,
  kind: { type: 'ExamineApproval', name: '考核奖惩', path: 'VodidiSalaryAssess', opens: ({ examineType }) => ({ subject: examineType }) },
});

const moved = '单据状态已变更，请刷新后重试';
const closed = '核算已关闭，不能再修改';

const isRegistered = (unitId: unknown, agencyCompanyId?: unknown): boolean =>
  agencyUnits.some((unit) => unit.unitId === unitId && unit.status !== 'ABATE' && unit.agencyCompanyId !== agencyCompanyId);

/** Companies that the company pays, invests in, or borrows from. */
const dealingsUnits = { Paying_Unit: payingUnits, Foreign_Investment: investableUnits, Bank: banks };

/** The wages and benefits of the staff. */
export const pay = {
  account: { dealingsUnitListSearch: ({ selectStr, type, ...asked }) => page(search(dealingsUnits[type], { unitName: selectStr }), asked) },
  vodidiHuman: {
    salaryPaymentList: ({ date, startDate, endDate, ...asked }) => {
      const inMonth = salaryPayments.filter(({ salaryPayment }) => !date || salaryPayment.month === date);
      const found = listed(inMonth)({ ...asked, startTime: startDate, endTime: endDate });
      // Only `salaryPayment` contains the number.
      const itemList = found.itemList.map((payment) => ({ ...payment, billNo: undefined }));
      return { ...found, itemList, records: itemList };
    },
    clickConfirmByBillNo: ({ billNo }) => {
      const payment = salaryPayments.find((each) => each.billNo === billNo) ?? refuse('工资单不存在');
      if (payment.status !== 'ADOPT') refuse(moved);
      payment.status = 'CONFIRMED';
    },

    reckonOngoingList: listed(workloads),
    updateWorkLoadById: ({ id, workLoad }) => {
      const workload = collection(workloads, 'reckonOngoingId').find(id);
      if (workload.status !== 'PendingClosure') refuse(closed);
      workload.workload = workLoad;
    },
    salesCommissionList: listed(commissions),
    salesCommissionEdit: ({ id, royaltyRate }) => {
      const commission = collection(commissions, 'salesCommissionId').find(id);
      if (commission.status !== 'PendingClosure') refuse(closed);
      commission.royaltyRate = royaltyRate;
    },

    specialDeductionList: listed(deductions),
    specialDeductionAdd: (body, userName) => deductionCourse.add(deductionRecords.enter(body, userName)),
    specialDeductionUpdate: ({ pageId: _pageId, ...body }) => deductionCourse.change(body),
    specialDeductionBatchSubmit: ({ ids }) => deductionCourse.submit(ids),
    specialDeductionGeneralCancel: ({ specialDeductionId }) => deductionCourse.cancel(specialDeductionId),
    specialDeductionUpdateStatus: ({ ids, status, approvalRemark }, userName) =>
      deductionCourse.decide(ids, status, userName, approvalRemark),
    specialDeductionDelete: ({ specialDeductionId }) => deductionCourse.remove(specialDeductionId),

    getAgencyCompanyApprovalList: listed(agencyUnits),
    getAgencyCompanyApprovalUnitNameList: ({ unitName, status, ...asked }) =>
      page(unique(search(agencyUnits, { unitName, status }), 'unitId'), asked),
    agencyCompanyApprovalAdd: (body, userName) => {
      if (isRegistered(body.unitId)) refuse('该代理企业已登记');
      agencyCourse.add(agencyRecords.enter(body, userName));
    },
    agencyCompanyApprovalUpdate: (body) => {
      if (isRegistered(body.unitId, body.agencyCompanyId)) refuse('该代理企业已登记');
      agencyCourse.change(body);
    },
    agencyCompanyApprovalBatchSubmit: ({ ids }) => agencyCourse.submit(ids),
    agencyCompanyApprovalCancel: ({ agencyCompanyId }) => agencyCourse.cancel(agencyCompanyId),
    agencyCompanyApprovalUpdateStatus: ({ ids, status, approvalRemark }, userName) =>
      agencyCourse.decide(ids, status, userName, approvalRemark),
    agencyCompanyApprovalDelete: ({ agencyCompanyId }) => agencyCourse.remove(agencyCompanyId),

    staffSubsidyList: listed(staffSubsidies),
    staffSubsidyTypeList: ({ staffSubsidyTypeName, ...asked }) => page(search(subsidyTypes, { staffSubsidyTypeName }), asked),
    staffSubsidyAdd: ({ staffSubsidyNewBOS }, userName) =>
      staffSubsidyNewBOS.forEach((subsidy) => subsidyCourse.add(subsidyRecords.enter(subsidy, userName))),
    staffSubsidyUpdate: (body) => subsidyCourse.change(body),
    staffSubsidyBatchSubmit: ({ ids }) => subsidyCourse.submit(ids),
    staffSubsidyGeneralCancel: ({ staffSubsidyId }) => subsidyCourse.cancel(staffSubsidyId),
    staffSubsidyCancelAdopt: ({ staffSubsidyId }) => subsidyCourse.revoke(staffSubsidyId),
    staffSubsidyUpdateStatus: ({ staffSubsidyId, status, approvalRemark }, userName) =>
      subsidyCourse.decide(staffSubsidyId, status, userName, approvalRemark),
    staffSubsidyDelete: ({ staffSubsidyId }) => subsidyCourse.remove(staffSubsidyId),

    staffWealList: (asked) => listed(currentGrants())(asked),
    staffWealListAdd: ({ wealProductList }, userName) =>
      grantCourse.add(grantRecords.enter({ wealProductList: wealProductList.map(savedLine) }, userName)),
    staffWealListUpdate: ({ staffWealId, wealProductList }) => {
      const { wealProductList: before } = grantCourse.find(staffWealId);
      // For an existing line, the client only sends changed fields.
      const lineOf = (line: GrantLine): GrantLine => {
        const saved = before?.find(({ staffWealProductId }) => staffWealProductId === line.staffWealProductId);
        return saved ? { ...saved, ...line } : savedLine(line);
      };
      grantCourse.change({ staffWealId, wealProductList: wealProductList.map(lineOf) });
    },
    staffWealBatchSubmit: ({ ids }) => grantCourse.submit(ids),
    staffWealGeneralCancel: ({ staffWealId }) => grantCourse.cancel(staffWealId),
    // Cancels the grant. The state in the request is ignored, since the warehouse releases the goods at once.
    updateStatusById: ({ staffWealId }) => grantCourse.revoke(staffWealId),
    staffWealUpdateStatus: ({ staffWealId, status, approvalRemark }, userName) => {
      grantCourse.decide(staffWealId, status, userName, approvalRemark);
      if (status === 'ADOPT') handOn(grantCourse.find(staffWealId));
    },
    staffWealPublish: ({ staffWealId }) => {
      const grant = grantCourse.find(staffWealId);
      if (grant.status !== 'INSTOCK') refuse(moved);
      grant.status = 'PUBLISHED';
    },
    staffWealDelete: ({ staffWealId }) => grantCourse.remove(staffWealId),

    examineList: listed(assessments),
    examineNameListSearch: peopleIn(assessments),
    examineAdd: (body, userName) => assessmentCourse.add(assessmentRecords.enter(body, userName)),
    examineUpdate: ({ pageId: _pageId, ...body }) => assessmentCourse.change(body),
    examineBatchSubmit: ({ ids }) => assessmentCourse.submit(ids),
    examineGeneralCancel: ({ examineId }) => assessmentCourse.cancel(examineId),
    examineUpdateStatus: ({ ids, status, approvalRemark }, userName) => assessmentCourse.decide(ids, status, userName, approvalRemark),
    examineDelete: ({ examineId }) => assessmentCourse.remove(examineId),
  },
} satisfies Handlers;
