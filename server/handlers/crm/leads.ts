/*
 * Lists leads and customers, and moves leads through their states. The table of next states
 * governs updates, while a separate method brings an ended lead back to the start. Lists filter
 * the shared records first, and rowOf then adds who entered a lead and its latest contact. The
 * lists of people to contact and the choices of sellers work for leads and customers alike,
 * depending on which records they are given. Rewards for leads follow the shared approval course.
 */
import type { DueQuery, LeadEntry, LeadSearch, LeadState } from '@/api/records/crm/leads';
import { type CrmRecord, crmCustomers, dueOf, knownCrmCustomer, leads } from '../../world/crm/customers';
import { addLead, adderOf, assign, leadIncentives } from '../../world/crm/leads';
import { findPartner } from '../../world/partners';
import { staff } from '../../world/staff';
import { approvedBills } from '../approvedBills';
import { isWithin, search, unique } from '../collection';
import { addTaskLead } from './entries';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

/** The states that can follow each state of a lead. */
const next: Record<LeadState, LeadState[]> = {
  TO_BE_ASSIGNED: ['TRACKING', 'NO_NEEDED_CUSTOMER'],
  TRACKING: ['TRACKING', 'TERMINATED'],
  TERMINATED: [],
  NO_NEEDED_CUSTOMER: [],
};

/** A lead as lists show it. */
const rowOf = ({ trackings, ...record }: CrmRecord) => ({
  ...record,
  ...adderOf({ ...record, trackings }),
  nextClueTime: trackings[0]?.nextClueTime,
  clueResult: trackings[0]?.clueResult,
});

/**
 * The request calls the state clueCustomerType, while the records call it status. The dates are
 * left in asked for isWithin.
 */
const searchLeads = ({ clueCustomerType: status, province, companyName, ...asked }: LeadSearch & Body): CrmRecord[] =>
  search(leads.filter(isWithin(asked)), { status, province, companyName });

/**
 * Evaluated at each call, because the states change while the program runs.
 */
const tracked = (): CrmRecord[] => leads.filter(({ status }) => status === 'TRACKING');

/** A row that only has the sellers' names. Their other data are only in the details. */
const namingSellers = ({
  saleSupervisorId: _id,
  saleSupervisorCode: _code,
  saleSupervisorPhone: _phone,
  saleSupervisorDTOS,
  ...row
}: ReturnType<typeof rowOf>) => ({
  ...row,
  saleSupervisorDTOS: saleSupervisorDTOS?.map(({ saleSupervisorId: _own, ...seller }) => seller),
});

/** Leads or customers that have to be contacted today, later, or are overdue. */
function due(records: CrmRecord[], { customerTrackType, companyId, saleSupervisorId, ...asked }: DueQuery & Body) {
  const found = records.filter((record) => dueOf(record) === customerTrackType).filter(isWithin(asked));
  // The order matters: the search needs the seller's id, which namingSellers removes from the
  // rows.
  return page(search(found, { companyId, saleSupervisorId }).map(rowOf).map(namingSellers), asked);
}

const supervisorsOf = (records: CrmRecord[], { saleSupervisor = '', ...asked }: Body) => {
  // Records that lack the name or the id of a seller are left out. flatMap drops them by returning
  // an empty list.
  const people = records.flatMap(({ saleSupervisor: name, saleSupervisorId }) =>
    name && saleSupervisorId ? [{ saleSupervisor: name, saleSupervisorId }] : [],
  );
  // A seller with several records appears once, recognised by id and not by name, so two people
  // with the same name both stay.
  return page(
    unique(people, 'saleSupervisorId').filter((person) => person.saleSupervisor.includes(saleSupervisor)),
    asked,
  );
};

const departmentOf = ({ saleSupervisorId }: CrmRecord) => {
  // A record without a seller finds nobody, and both fields of the department are then undefined.
  const person = staff.find(({ staffId }) => staffId === String(saleSupervisorId));
  return { saleSupervisorDepartId: person?.departmentId, saleSupervisorDepartName: person?.departmentName };
};

/** The average number of days between two contacts. */
function intervalOf({ trackings }: CrmRecord): number | undefined {
  const times = trackings.map(({ createDate }) => Number(createDate));
  // A single contact has no interval, and the division below would be by zero.
  if (times.length < 2) return undefined;
  // Contacts are stored with the newest first, so the first minus the last gives the whole span.
  // Contacts on days 0, 4 and 10 give 10 / 2 = 5 days. The result is rounded to whole days.
  return Math.round((times[0]! - times.at(-1)!) / (times.length - 1) / 86_400_000);
}

/**
 * Connects the rewards with the shared approval: the names of their fields and the values of their
 * states.
 */
const course = approvedBills({
  rows: leadIncentives,
  id: 'incentiveId',
  billNo: 'incentiveNo',
  state: 'approvalStatus',
  states: { entered: 'Wait_Submit', waiting: 'Approval_Wait', passed: 'Approval_Agree', failed: 'Already_Fail' },
  kind: { type: 'CLUE_INCENTIVE', name: '线索激励', path: 'CrmCustomerClueIncentive' },
});

/** Leads, and the people who have to contact them and the customers. */
export const crmLeads = {
  crmCompany: {
    startUseClueCustomer: ({ crmCompanyId }) => {
      const lead = knownCrmCustomer(crmCompanyId);
      // Just the two ended states can be started again. The table of next states offers no way out
      // of them, so updateClueCustomer can't do this.
      if (lead.status !== 'TERMINATED' && lead.status !== 'NO_NEEDED_CUSTOMER') refuse('线索状态已变更，请刷新后重试');
      // Back at the start the lead has no sellers listed, and it must be assigned again before it
      // is tracked.
      Object.assign(lead, { status: 'TO_BE_ASSIGNED', saleSupervisorDTOS: [] });
    },
  },
  crmCustomerVisit: {
    // Leads
    getClueCustomerPageList: ({ clueCustomerType: status, companyId, addPeopleId, ...asked }) =>
      page(search(leads.map(rowOf), { status, companyId, addPeopleId }).map(namingSellers), asked),
    getClueCustomerListDown: ({ clueCustomerType: status, companyName, ...asked }) => page(search(leads, { status, companyName }), asked),
    getClueAddPeopleListDown: ({ clueCustomerType: status, addPeople = '', ...asked }) => {
      // Each lead is reduced to the person who entered it. Duplicates are removed below by that
      // person's id.
      const people = search(leads, { status }).map(adderOf);
      return page(
        unique(people, 'addPeopleId').filter((person) => person.addPeople.includes(addPeople)),
        asked,
      );
    },
    // An entry with an activityId was made during a task and also goes into the list of that task.
    // The key alone decides, whatever its value is.
    addClueCustomer: (entry, userName) => ('activityId' in entry ? addTaskLead(entry, userName) : addLead(entry as LeadEntry, userName)),
    updateClueCustomer: ({ companyId, clueCustomerType, saleSupervisorId, trackDeadline }) => {
      const lead = knownCrmCustomer(companyId);
      // A lead without a state is refused as well. TRACKING may follow itself, which lets a
      // tracked lead pass to another seller or get a new deadline.
      if (!next[lead.status!]?.includes(clueCustomerType)) refuse('线索状态已变更，请刷新后重试');
      // Assigned before the state changes, so the lead keeps its old state when the assignment
      // fails.
      if (clueCustomerType === 'TRACKING') assign(lead, saleSupervisorId, trackDeadline);
      lead.status = clueCustomerType;
    },
    getClueDistribution: ({ groupType, ...asked }) => {
      const values = searchLeads(asked).map(({ status, province }) => (groupType === 'STATUS' ? status : province) ?? '');
      // Counts the leads for each value in the order in which the values first appear. Two leads
      // in TRACKING and one in TERMINATED give the numbers 2 and 1. Leads without a value are
      // counted together under empty text.
      return [...new Set(values)].map((value) => ({ value, number: values.filter((other) => other === value).length }));
    },
    getClueInfoPageList: (asked) => page(searchLeads(asked).map(rowOf), asked),
    getClueNotTrackPageList: (asked) => due(tracked(), asked),
    getClueNotTrackPageDetail: ({ companyId }) => {
      const { companyName, trackings } = knownCrmCustomer(companyId);
      return { companyId, companyName, clueTrackDetailDTOS: trackings };
    },
    getClueTrackMonitorPageList: ({ saleSupervisorDepartId, saleSupervisorId, ...asked }) => {
      // The rows get their department before the search, because a lead itself stores just the
      // seller, and saleSupervisorDepartId couldn't be matched otherwise.
      const rows = tracked()
        .filter(isWithin(asked))
        .map((lead) => ({ ...rowOf(lead), ...departmentOf(lead), trackNumer: lead.trackings.length, avgTrackInterval: intervalOf(lead) }));
      return page(search(rows, { saleSupervisorDepartId, saleSupervisorId }), asked);
    },
    getClueTrackDepartmentDown: ({ saleSupervisorDepartName, customerType: _customerType, ...asked }) =>
      page(search(unique(tracked().map(departmentOf), 'saleSupervisorDepartId'), { saleSupervisorDepartName }), asked),
    getClueTrackSaleSupervisorDown: (asked) => supervisorsOf(tracked(), asked),
    // Rewards for leads
    getClueIncentivePageList: (asked) => page(search(leadIncentives.filter(isWithin(asked)), asked), asked),
    getClueIncentiveDetail: ({ incentiveId }) => course.find(incentiveId),
    // Takes several rewards at once and gives them the same decision and remark.
    approveClueIncentive: ({ incentiveIds, approvalStatus, approvalRemark }, userName) =>
      course.decide(incentiveIds, approvalStatus, userName, approvalRemark),
    cancelClueIncentive: ({ incentiveIds }) => course.cancel(incentiveIds),
    // Customers
    getCustomerNotTrackPageList: (asked) => due(crmCustomers(), asked),
    getCustomerTrackDetail: ({ companyId: asked }) => {
      // The id and the name are left out of the answer, and the rest of the record is returned.
      const { companyId: _id, companyName: _name, ...customer } = knownCrmCustomer(asked);
      return customer;
    },
    getCustomerTrackPolicy: ({ companyId }) => {
      const { payment } = findPartner(companyId) ?? refuse('客户不存在');
      // A policy is named only if there is a credit limit. A limit of 50 gives 授信50万元, while 0 or
      // none gives undefined.
      return { policyName: payment.limitMoney ? `授信${payment.limitMoney}万元` : undefined, paymentType: payment.codeListName };
    },
    // The state from the request is set aside, so it has no influence on which customers are
    // offered.
    getCustomerTrackCustomerDown: ({ companyName, status: _status, ...asked }) => page(search(crmCustomers(), { companyName }), asked),
    getCustomerTrackSaleSupervisorDown: (asked) => supervisorsOf(crmCustomers(), asked),
  },
} satisfies Handlers;
