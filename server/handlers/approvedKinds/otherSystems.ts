import type { DeliveryTarget } from '@/api/records/les/plans';
import { approver } from '../../world/approvals';
import { contracts } from '../../world/crm/contracts';
import { leadIncentives } from '../../world/crm/leads';
import { welfares } from '../../world/crm/loyalty';
import { expenses } from '../../world/crm/market';
import { distributions } from '../../world/group/distribution';
import { managerSales } from '../../world/group/sales';
import { requests } from '../../world/les/requests';
import { isDecided, reportedHours } from '../../world/mom/approvals';
import { type ApprovedKind, kindOf } from './kind';

const replenishKind = (target: DeliveryTarget, approvalTypeName: string, path: string): ApprovedKind => ({
  approvalType: `REPLENISH_${target}`,
  approvalTypeName,
  path,
  bills: () =>
    requests
      .filter(({ type }) => type === target)
      .map(({ replenishMaterialId, manufactureSn, status, isAudit, createUser }) => ({
        billNo: replenishMaterialId,
        replenishMaterialId,
        manufactureSn,
        status: { WAIT_AUDIT: 'Wait_Audit', ALREADY_RATIFY: 'Already_Ratify', ALREADY_FAIL: 'Already_Fail' }[status],
        isAudit,
        createUser,
      })),
});

/** Of customer relations, manufacturing, logistics and the group. Notices open them; the approval centre has those of the ERP alone. */
export const otherKinds: ApprovedKind[] = [
  kindOf('CrmContractApproval', '客户合同', 'CrmContractApproval', () => contracts, ['contractId', 'contractNo', 'workflowFlag']),
  kindOf('CLUE_INCENTIVE', '线索激励', 'CrmCustomerClueIncentive', () => leadIncentives, ['incentiveId', 'incentiveNo', 'approvalStatus']),
  kindOf('CrmMemberWelfare', '会员福利', 'CrmLoyaltyMemberWelfare', () => welfares, ['id', 'welfareNo', 'status']),
  {
    approvalType: 'CrmAdvertisingPublicityApproval',
    approvalTypeName: '广告宣传费用',
    path: 'CrmMarketAdvertisingPublicity',
    bills: () =>
      expenses.map(({ applyNo, id, status, isAudit, createUser }) => ({
        billNo: applyNo,
        id,
        status: { WAIT_APPROVAL: 'Wait_Audit', APPROVED: 'Wait_Audit', DISABLED: 'Already_Fail' }[status as string] ?? 'Already_Ratify',
        isAudit,
        createUser,
        ...(status === 'APPROVED' && { asked: [approver] }),
      })),
  },
  kindOf('GROUP_SALE', '集团销售', 'GroupManagerSale', () => managerSales, ['id', 'billNo', 'status']),
  kindOf('GROUP_DISTRIBUTION', '集中采购分配', 'GroupCentralizedDistribute', () => distributions, ['id', 'billNo', 'status']),
  replenishKind('PRODUCTION_LINE', '产线补料申请', 'LesLineReplenish'),
  replenishKind('PROCESSES', '工序补料申请', 'LesProcessReplenish'),
  {
    approvalType: 'PROCESS_HOURS',
    approvalTypeName: '工序工时',
    path: 'MomWorkHourApproval',
    bills: () =>
      reportedHours().map((hours) => ({
        billNo: hours.id,
        id: hours.id,
        manufactureSn: hours.manufactureSn,
        status: isDecided(hours) ? String(hours.approvalResult) : 'Wait_Audit',
        isAudit: hours.isAudit,
        createUser: hours.createUser,
      })),
  },
];
