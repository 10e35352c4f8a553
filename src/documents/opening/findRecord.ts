import { common } from '@/api/common';

/** Kinds whose details are not those of the page that names them. */
const ownDetails: Record<string, string | undefined> = {
  AgencyCompanyApproval: 'VodidiSalaryWithholdAgentDetail',
  DELAYED_OR_MISSING: 'VodidiControlReportDelayAttrDetail',
  // These have none: their list says all.
  PROCESS_HOURS: 'MomWorkHourApproval',
};

/** These have a state of their own once they are approved. */
const seckillDetail = 'VodidiSalePolicySeckillGroupDetail';
const undecided = ['WAIT_AUDIT', 'ALREADY_FAIL'];

/**
 * Asks the server for the record that an approval or a notice names, whose state may have changed since: what its details are opened
 * with, and their route where it is not that of its page. Messages don't say of which type it is.
 */
export async function findRecord(approvalType?: string, billNo?: string) {
  const asked = { terminal: 'ALL', busType: approvalType, businessNo: billNo, approvalType } as const;
  const { pageConfig = {}, busData = {} } = (await common.getPageConfigByBusType(asked)) ?? {};
  const isValid = pageConfig.pageName === seckillDetail && !undecided.includes(busData.status ?? '');
  const status = isValid ? 'ALREADY_VALID' : busData.status;
  return { pageConfig, busData, status, ownDetail: ownDetails[pageConfig.busType ?? ''] };
}
