/*
 * Offers bills, projects, personal matters and trips that an application can refer to. The project
 * numbers and the generated bills are collections built once at load, while matters and trips are
 * read anew for each request. Each method narrows its rows first and pages them last, so paging
 * works on the filtered rows.
 */
import { billNumber, daysAgo } from '../world/dates';
import { projects } from '../world/projects';
import { staff } from '../world/staff';
import { currentTrips } from '../world/people/trips';
import { agreedMatters } from '../world/administration/otherMatters';
import { collection } from './collection';
import type { Handlers } from './handler';
import { page } from './page';

/** 36 bills of one kind, with three days between them. */
const bills = (kind: string, field: string): Record<string, string>[] =>
  staff.slice(0, 36).map(({ staffName }, index) => ({ [field]: billNumber(kind, index + 1, daysAgo(3 * index + 1)), staffName }));

/**
 * The request field named by searchedBy is matched against the record's own field: list('FW',
 * 'projectNo', 'conditionId2') looks for conditionId2 in projectNo. The bills are made once at
 * load, the first dated 1 day ago and a 36th 3 * 35 + 1 = 106 days ago.
 */
const list = (kind: string, field: string, searchedBy = field) => collection(bills(kind, field), field).list({ [searchedBy]: field });
const projectList = collection(projects, 'projectId').list({ queryProjectNo: 'projectNo' });

/** The documents that an application for approval can refer to. */
export const linkedBills = {
  vodidiPersonal: {
    getAllOverLoad: ({ otherNo = '', filterApprovalUserId, ...asked }) => {
      // Both ids are compared as text, so a number and a string with the same digits count as
      // equal, and matters of that approver are left out.
      const offered = agreedMatters().filter(
        ({ approveNo, approvalUserId }) => approveNo.includes(otherNo) && String(approvalUserId) !== String(filterApprovalUserId),
      );
      // The client knows approveNo as approvalNo here, so the field is renamed.
      return page(
        offered.map(({ approveNo: approvalNo, approvalUser, createDate }) => ({ approvalNo, approvalUser, createDate })),
        asked,
      );
    },
  },
  vodidiSale: { getServiceProjectNo: list('FW', 'projectNo', 'conditionId2'), getProjectNoDown: projectList },
  vodidiHuman: {
    // A trip whose billNo equals its sqBillNo is not offered. An empty queryNo matches every
    // remaining number.
    getTripBillNoListForPrePayment: ({ queryNo = '', ...asked }) =>
      page(
        currentTrips()
          .filter(({ billNo, sqBillNo }) => billNo !== sqBillNo && billNo.includes(queryNo))
          .map(({ billNo, staffName }) => ({ billNo, staffName })),
        asked,
      ),
  },
  vodidiFixedAssets: { project: { getProjectInfoNoNew: projectList } },
} satisfies Handlers;
