/*
 * Lists building projects, material requisitions and equipment orders as bills to approve. Each
 * kind maps its table afresh when `bills` is called, renames the record's number to `billNo` and
 * keeps the id under the record's own field name. The three share `approvalOf`, so one table of
 * words translates the states of them all.
 */
import { constructionProjects } from '../../world/finance/projects';
import { equipmentOrders } from '../../world/finance/equipmentOrders';
import { requisitions } from '../../world/finance/projectRequisitions';
import type { ApprovedKind } from './kind';

/**
 * A word must mean the same in all three tables, as nothing here tells them apart. The `undefined`
 * in the type makes the compiler insist on a fallback for words that aren't listed.
 */
const states: Record<string, string | undefined> = {
  WAIT_SUBMIT: 'Wait_Submit',
  ALREADY_REJECT: 'ALREADY_REJECT',
  WAIT: 'Wait_Audit',
  CANCEL: 'Already_Fail',
  PENDING_REVIEW_ORDER_STATUS: 'Wait_Audit',
  INVALID_ORDER_STATUS: 'Already_Fail',
};

/**
 * The match is exact, including case: WAIT gives Wait_Audit, and a word not listed gives
 * Already_Ratify.
 */
const approvalOf = (state: string): string => states[state] ?? 'Already_Ratify';

/** What the company builds and equips itself with. */
export const constructionKinds: ApprovedKind[] = [
  {
    approvalType: 'projectContent',
    approvalTypeName: '在建工程',
    path: 'VodidiAssetsProject',
    // The state goes out twice: raw as `projectState` and translated as `status`. Both come from
    // the same field, so they can't disagree.
    bills: () =>
      constructionProjects.map(({ applyNo, projectId, projectType, projectState, isAudit, createUser }) => ({
        billNo: applyNo,
        projectId,
        type: projectType,
        projectState,
        isAudit,
        createUser,
        status: approvalOf(projectState),
      })),
  },
  {
    approvalType: 'projectReceive',
    approvalTypeName: '工程领料',
    path: 'VodidiAssetsProjectRequisition',
    bills: () =>
      requisitions.map(({ receiveNo, receiveId, receiveStatus, isAudit, createUser }) => ({
        billNo: receiveNo,
        receiveId: String(receiveId),
        isAudit,
        createUser,
        status: approvalOf(receiveStatus),
      })),
  },
  {
    approvalType: 'OrderCategory_Purchase_Equipment_FixedAssets_Approval',
    approvalTypeName: '设备采购',
    path: 'VodidiAssetsEquipmentPurchase',
    // An order has no separate id here, so its number serves as `billNo` and again under its own
    // name.
    bills: () =>
      equipmentOrders.map(({ orderNo, orderStatus, createUser }) => ({
        billNo: orderNo,
        orderNo,
        createUser,
        status: approvalOf(orderStatus),
      })),
  },
];
