import { user } from '@/core/user';
import type { HandOver, JumpParams } from './handOver';

type Navigate = (route: string, params?: object) => void;

const routeOfApproval: Record<string, string | undefined> = {
  DELAYED_OR_MISSING: 'VodidiControlReportDelayAttrDetail',
  CHECK_IN: 'VodidiDailyClockIn',
};

/** Pages of the leads that a CRM notice names. */
const routeOfLeadPage: Record<string, string | undefined> = { '1139': 'CrmCustomerClueTracking', '1111': 'CrmCustomerTracking' };

/** Contracts are not opened from a notification. */
const neverOpened = ['VodidiPurchaseSupplierContractDetail', 'VodidiSaleCustomerContractDetail'];

/** Opens what an opened notification names. A landing screen calls it with its route parameters; others than a notification's do nothing. */
export function alipushJumpDetail(navigate: Navigate, handOver?: Partial<HandOver>): void {
  if (handOver?.pushType !== 'alipush') return;
  const { pushPath, pushJumpParams: given = {} } = handOver;
  const { modelId, approvalType = '' } = given;
  const entry = !pushPath && modelId ? user.getAuthByPageId(modelId, approvalType) : {};
  const params: JumpParams = { ...entry, ...given };
  const lead = approvalType === 'CRM_CUSTOMER_CLUE_TRACKING' ? routeOfLeadPage[String(modelId)] : undefined;
  // The record may have a detail of its own; without the page the user may see neither.
  const detail = entry.detailPath && params.detailPath;
  const route = lead ?? routeOfApproval[approvalType] ?? (pushPath || detail);
  if (route && !neverOpened.includes(route)) navigate(route, params);
}
