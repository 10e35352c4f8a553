/*
 * Answers requests about visits to customers: planning them, signing in, reporting, and the sales
 * that a visitor wants to look up. Visits and their records are separate lists joined by
 * `visitId`, so a handler that needs both looks up the other side and has to allow for a missing
 * match. Writing is left to functions of the visits store, while the code here mostly renames
 * request fields, filters, sorts and pages. Rows for lists go through `rowOf`, or lose their
 * details, before they are sent.
 */
import type { CustomerVisit, GroupedBy, RoleHolder, Visit, VisitGroup } from '@/api/records/crm/visits';
import { crmCustomers, findCrmCustomer } from '../../world/crm/customers';
import {
  addVisit,
  changeRecord,
  newRecordNumber,
  signVisit,
  type StoredVisit,
  visitRecords,
  visits,
  writeRecord,
} from '../../world/crm/visits';
import { orders } from '../../world/ordering/orders';
import { findPartner } from '../../world/partners';
import { findStaff, staff } from '../../world/staff';
import { isWithin, search, unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

/** A visit as lists show it. The customer only has a name, and the visitor only an id. */
const rowOf = ({
  status: _status,
  source: _source,
  signs: _signs,
  customerId: _customer,
  staffName: _staff,
  ...visit
}: StoredVisit): Visit => visit;

const newestFirst = (one: StoredVisit, other: StoredVisit): number => other.createDate - one.createDate;

/**
 * The period applies to the sign-out time, while the order follows `createDate`.
 */
const finished = ({ customerId, staffId, startTime, endTime, ...asked }: Body) => {
  const found = search(visits, { status: 'FINISH', customerId, staffId });
  // `isWithin` reads `createDate`, so the sign-out time is handed over under that name.
  const inTime = found.filter(({ signOutTime }) => isWithin({ startTime, endTime })({ createDate: signOutTime }));
  return page(inTime.sort(newestFirst).map(rowOf), asked);
};

/** The visitors, or the visited customers with their last visitor. Some customers have no id. */
export const grouped = (found: StoredVisit[], by: GroupedBy): VisitGroup[] =>
  by === 'EMPLOYEE'
    ? unique(found, 'staffId').map(({ staffId, staffName }) => ({ staffId, staffName }))
    : unique(found, 'customerName').map(({ customerId, customerName, staffId, staffName }) => ({
        customerId,
        customerName,
        staffId,
        staffName,
      }));

/** The people who serve a customer, or the customer's own contacts. */
function rolesOf(companyId: unknown, isTheirs = false): RoleHolder[] {
  const customer = findCrmCustomer(companyId);
  // Some customers were only entered by name for a visit.
  if (!customer) return [];
  // For contacts, a fixed reception entry is present even if the customer has no named contact.
  if (isTheirs) {
    const { concatName, phone } = customer;
    const others = [{ staffName: '前台', jobTitle: '行政', businessRoleType: '接待', phone: undefined, mobile: undefined, isVisit: false }];
    // The contact's id is the company id with a 1 added as text, so C20 becomes C201.
    const known = {
      staffId: `${customer.companyId}1`,
      staffName: concatName,
      jobTitle: '采购经理',
      businessRoleType: '决策人',
      phone,
      isVisit: true,
    };
    return concatName ? [known, ...others] : others;
  }
  // The customer holds only the ids of its salespeople, so their details are looked up in `staff`.
  // Ids that are not found there are left out.
  return (customer.saleSupervisorDTOS ?? []).flatMap(({ saleSupervisorId }) => {
    const person = staff.find(({ staffId }) => staffId === saleSupervisorId);
    if (!person) return [];
    const { staffId, staffName, departmentName: departName, positionName: jobTitle, phone } = person;
    return [{ staffId, staffName, departName, jobTitle, businessRoleType: '销售', phone }];
  });
}

/** The visits to a customer, as the customer's page shows them. */
function visitsOf(companyId: unknown): CustomerVisit[] {
  // Turns the status into 1 or 0 for sorting. A visit that is under way gives 1 - 0 against a
  // finished one and so comes first, whatever its date.
  const isOpen = ({ status }: StoredVisit): number => Number(status === 'UNDERWAY');
  return visits
    .filter(({ customerId, status }) => customerId === String(companyId) && status !== 'WAIT')
    .sort((one, other) => isOpen(other) - isOpen(one) || newestFirst(one, other))
    .map(({ id, sign, signId, interviewee, createDate, createUser, signs }) => {
      // A visit may have no record yet. The empty object then leaves `result` and `info` undefined
      // instead of failing.
      const { result, info } = visitRecords.find(({ visitId }) => visitId === id) ?? {};
      return { id, sign, signId, interviewee, createDate, createUser, photo: signs.photo, result, info };
    });
}

/**
 * Orders know their customer by the partner's `relationId`, so each company id is translated
 * through `findPartner` before comparing. Only orders of the type Sale count.
 */
const soldTo = (ids: unknown[]) =>
  orders.filter(({ orderType, customerId }) => orderType === 'Sale' && ids.some((id) => findPartner(id)?.relationId === customerId));

/** Visits to customers, with the places where people signed in, and their reports. */
export const crmVisits = {
  crmCustomerVisit: {
    // The template depends on the department, so that developers can see both.
    queryAttrVisitTemplate: (_asked, userName) => (findStaff(userName)?.departmentProperty === 'sale' ? 'SIMPLIFIED' : 'DETAILED'),
    // The request names differ from the stored ones: `businessStatus` is the `status` of a visit,
    // and `sign` its `source`.
    getCustomerVisitTask: ({ businessStatus: status, sign: source, id, ...asked }) =>
      page(search(visits, { status, source, id }).map(rowOf), asked),
    // Sorting has to come before `grouped`, which takes the visitor from the row that `unique`
    // keeps for each customer.
    getCustomerVisitTaskClose: ({ responsibleType, customerId, customerName, staffName, ...asked }) => {
      const found = search(visits, { status: 'FINISH', customerId, customerName, staffName }).sort(newestFirst);
      return page(grouped(found, responsibleType), asked);
    },
    getVisitTaskCloseById: finished,
    getVisitResultById: (asked) => finished(asked),
    getVisitCustomerDown: ({ companyName, ...asked }) => page(search(crmCustomers(), { companyName }), asked),
    addVisitOut: (entered, userName) => {
      const { province, city, area, interviewee, visitAddType: _type, ...visit } = entered;
      // Empty parts are skipped, so a missing city leaves no double space between province and
      // area.
      const endLocation = [province, city, area].filter(Boolean).join(' ');
      addVisit({ ...visit, interviewee, intervieweeList: [interviewee], endLocation }, userName);
    },
    addCustomerVisitSign: signVisit,
    getCustomerVisitSign: ({ id }) => visits.find((visit) => visit.id === String(id))?.signs,
    // Returns the whole list, without paging.
    getCustomerVisitItem: ({ companyId }) => visitsOf(companyId),
    getCustomerStaffRole: ({ companyId, flag, ...asked }) => page(rolesOf(companyId, flag), asked),
    addVisitResult: writeRecord,
    updateVisitResult: changeRecord,
    // `projectId` is the id of a visit here. Records are narrowed by their own `time`, then by the
    // customer name of their visit.
    getVisitResult: ({ projectId: visitId, startTime, endTime, ...asked }: Body) => {
      const found = search(visitRecords, { visitId }).filter(({ time }) => isWithin({ startTime, endTime })({ createDate: time }));
      const named = found.filter((record) => {
        const visit = visits.find(({ id }) => id === record.visitId);
        // A record whose visit is not found has no name, so it stays only if the request asks for
        // none.
        return (visit?.customerName ?? '').includes(asked['name'] ?? '');
      });
      return page(
        named.map(({ visitDetailDTOS: _details, ...record }) => record),
        asked,
      );
    },
    // Gives the record with its details, which the list leaves out. An unknown id is refused, but
    // a record without its visit is still shown, with no customer name.
    getVisitResultDetail: ({ id }) => {
      const record = visitRecords.find((each) => each.id === String(id)) ?? refuse('拜访记录不存在');
      const { customerName } = visits.find((visit) => visit.id === record.visitId) ?? {};
      return { customerName, ...record };
    },
    getVisitRecordNumber: newRecordNumber,
  },
  vodidiOrder: {
    // Gives the latest order, or undefined if there is none. `filter` in `soldTo` makes a new
    // array, so sorting does not disturb `orders`.
    querySaleOrderInfoLately: ({ customerIds }) => soldTo(customerIds).sort((one, other) => other.createDate - one.createDate)[0],
    // Totals what the customers bought in the period, one row per product, the largest amount
    // first.
    querySaleOrderInfoForCrm: ({ customerIds, startTime, endTime, ...asked }) => {
      const lines = soldTo(customerIds)
        .filter(isWithin({ startTime, endTime }))
        .flatMap(({ orderMerchandiseDTO }) => orderMerchandiseDTO);
      // `??` falls back to the unit price only if there is no deal price, so a deal price of 0
      // counts as 0. A deal price of 40 and a quantity of 3 give 120.
      const priceOf = (line: Body): number => Number(line['dealPrice'] ?? line['unitPrice']) * Number(line['businessQuantity']);
      // The other fields of a row, such as its name, come from the single line that `unique` keeps
      // for the product.
      const ranked = unique(lines, 'materialId').map((line) => {
        const same = lines.filter(({ materialId }) => materialId === line['materialId']);
        const sum = (valueOf: (each: Body) => number): number => same.reduce((total, each) => total + valueOf(each), 0);
        return {
          ...line,
          goodsName: line['productName'],
          businessQuantity: sum((each) => Number(each['businessQuantity'])),
          businessDealTotalPrice: sum(priceOf),
        };
      });
      // The total covers all products and is added to each row before paging, so it is the same on
      // each page.
      const sumMoney = ranked.reduce((total, { businessDealTotalPrice }) => total + businessDealTotalPrice, 0);
      const rows = ranked.map((line) => ({ ...line, sumMoney }));
      return page(
        rows.sort((one, other) => other.businessDealTotalPrice - one.businessDealTotalPrice),
        asked,
      );
    },
  },
} satisfies Handlers;
