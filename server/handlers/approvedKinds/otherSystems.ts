/*
 * Declares the approvals of advertising costs, group sales, central purchasing, replenishment and
 * reported hours through `kindOf`. Two of them bend the usual reading of states: advertising gives
 * one word another meaning with `means`, and hours compute theirs, Wait_Audit until they are
 * decided and the result afterwards.
 */
import type { DeliveryTarget } from '@/api/records/les/plans';
import { approver } from '../../world/approvals';
import { expenses } from '../../world/crm/market';
import { distributions } from '../../world/group/distribution';
import { managerSales } from '../../world/group/sales';
import { requests } from '../../world/les/requests';
import { isDecided, reportedHours } from '../../world/mom/approvals';
import { type ApprovedKind, kindOf } from './kind';

/**
 * The target makes both the type, such as REPLENISH_PROCESSES, and the filter. Id and number are
 * the same field, in which case `kindOf` leaves `id` of the bill undefined but still puts
 * `replenishMaterialId` into `busData`.
 */
const replenishKind = (target: DeliveryTarget, name: string, path: string): ApprovedKind =>
  kindOf(
    {
      type: `REPLENISH_${target}`,
      name,
      path,
      has: (request) => request.type === target,
      opens: ({ manufactureSn }) => ({ manufactureSn }),
    },
    { rows: () => requests, id: 'replenishMaterialId', billNo: 'replenishMaterialId', state: 'status' },
  );

/** Approvals of customer relations, manufacturing, logistics and the group. */
export const otherKinds: ApprovedKind[] = [
  kindOf(
    {
      type: 'CrmAdvertisingPublicityApproval',
      name: '广告宣传费用',
      path: 'CrmMarketAdvertisingPublicity',
      means: { APPROVED: 'Wait_Audit' },
      // APPROVED still waits for a decision here, as `means` says, and it is `approver` who makes
      // it. For other states nobody is named. The two lines must name the same state, or a waiting
      // bill would lack its approver.
      asked: ({ status }) => (status === 'APPROVED' ? [approver] : undefined),
    },
    { rows: () => expenses, id: 'id', billNo: 'applyNo', state: 'status' },
  ),
  kindOf(
    { type: 'GROUP_SALE', name: '集团销售', path: 'GroupManagerSale' },
    { rows: () => managerSales, id: 'id', billNo: 'billNo', state: 'status' },
  ),
  kindOf(
    { type: 'GROUP_DISTRIBUTION', name: '集中采购分配', path: 'GroupCentralizedDistribute' },
    { rows: () => distributions, id: 'id', billNo: 'billNo', state: 'status' },
  ),
  replenishKind('PRODUCTION_LINE', '产线补料申请', 'LesLineReplenish'),
  replenishKind('PROCESSES', '工序补料申请', 'LesProcessReplenish'),
  kindOf(
    { type: 'PROCESS_HOURS', name: '工序工时', path: 'MomWorkHourApproval', opens: ({ manufactureSn }) => ({ manufactureSn }) },
    { rows: reportedHours, id: 'id', billNo: 'id', state: (hours) => (isDecided(hours) ? String(hours.approvalResult) : 'Wait_Audit') },
  ),
];
