import { productionLines } from '../../world/production/lines';
import { boms, projects as installProjects, receipts, teams } from '../../world/production/installation';
import { teamReceipts } from '../../world/production/teams';
import { forecasts } from '../../world/production/forecast';
import { offcuts, reformPlans } from '../../world/production/reform';
import type { ApprovedKind } from './kind';

/** What production installs, with the teams and materials for it. */
const installKind = (
  approvalType: string,
  approvalTypeName: string,
  path: string,
  id: string,
  rows: readonly { billNo: string; status?: string; isAudit?: boolean; createUser: string }[],
): ApprovedKind => ({
  approvalType,
  approvalTypeName,
  path,
  bills: () =>
    rows.map((row) => ({
      billNo: row.billNo,
      [id]: String(Reflect.get(row, id)),
      isAudit: row.isAudit,
      createUser: row.createUser,
      status:
        {
          PENDING_APPROVAL: 'Wait_Audit',
          WAIT_APPROVE: 'Wait_Audit',
          EXPIRED: 'Already_Fail',
          WAIT_SUBMIT: 'Wait_Submit',
          ALREADY_REJECT: 'ALREADY_REJECT',
        }[row.status ?? ''] ?? 'Already_Ratify',
    })),
});

/** How far the approval of a bill is, by the states that say so. */
const auditStateIn = (states: Record<string, string | undefined>, status: string): string =>
  states[status] ?? { WAIT_SUBMIT: 'Wait_Submit', ALREADY_REJECT: 'ALREADY_REJECT' }[status] ?? 'Already_Ratify';

/** Of what is made, and installed. */
export const productionKinds: ApprovedKind[] = [
  {
    approvalType: 'PROCESS_INGREDIENTS_RECEIVE',
    approvalTypeName: '班组辅料领用',
    path: 'VodidiProdTeamReceive',
    bills: () =>
      teamReceipts.map(({ billNo, processIngredientsReceiveId, isAudit, createUser, status }) => ({
        billNo: String(billNo),
        processIngredientsReceiveId: String(processIngredientsReceiveId),
        isAudit,
        createUser,
        status: {
          WAIT_SUBMIT: 'Wait_Submit',
          WAIT_APPROVE: 'Wait_Audit',
          EXPIRED: 'Already_Fail',
          APPROVED: 'Already_Ratify',
          ALREADY_REJECT: 'ALREADY_REJECT',
        }[status!],
      })),
  },
  {
    approvalType: 'PRODUCTION_LINE',
    approvalTypeName: '生产线',
    path: 'VodidiProdProductionLine',
    bills: () =>
      productionLines.map(({ billNo, productionLineId, approvalStatus, isAudit, createUser }) => ({
        billNo,
        productionLineId,
        isAudit,
        createUser,
        status:
          { WAIT_AUDIT: 'Wait_Audit', ALREADY_FAIL: 'Already_Fail', WAIT_SUBMIT: 'Wait_Submit', ALREADY_REJECT: 'ALREADY_REJECT' }[
            approvalStatus as string
          ] ?? 'Already_Ratify',
      })),
  },
  installKind('INSTALL_PROJECT', '安装项目', 'VodidiProdInstallProject', 'projectManagementId', installProjects),
  installKind('INSTALL_TEAM', '安装班组', 'VodidiProdInstallTeam', 'installTeamId', teams),
  installKind('INSTALL_BOM', '安装材料清单', 'VodidiProdInstallBom', 'installBomId', boms),
  installKind('INSTALL_RECEIVE', '安装领料单', 'VodidiProdInstallReceive', 'installReceiveId', receipts),
  {
    approvalType: 'PRODUCT_REFORM_PLAN',
    approvalTypeName: '产品改制计划',
    path: 'VodidiProdReformPlan',
    bills: () =>
      reformPlans.map(({ billNo, orderProductReformPlanId, status, isAudit, createUser }) => ({
        billNo,
        orderProductReformPlanId,
        isAudit,
        createUser,
        status: auditStateIn({ PENDING_APPROVAL: 'Wait_Audit', ALREADY_FAIL: 'Already_Fail' }, status),
      })),
  },
  {
    approvalType: 'OFFCUT_PRODUCT_REFORM',
    approvalTypeName: '边角料改制',
    path: 'VodidiProdReformOffcut',
    bills: () =>
      offcuts.map(({ applySn: billNo, offcutProductReformId, status, isAudit, createUser }) => ({
        billNo,
        offcutProductReformId,
        isAudit,
        createUser,
        status: auditStateIn({ WAIT_APPROVAL: 'Wait_Audit', EXPIRED: 'Already_Fail' }, status),
      })),
  },
  {
    approvalType: 'FORECASTING_QUEUE_MANAGEMENT',
    approvalTypeName: '销售预测订单',
    path: 'VodidiMrpForecastOrder',
    bills: () =>
      forecasts.map(({ billNo, id, status, isAudit, createUser }) => ({
        billNo,
        id,
        isAudit,
        createUser,
        status: auditStateIn({ WAIT_APPROVE: 'Wait_Audit', INVALID: 'Already_Fail' }, status),
      })),
  },
];
