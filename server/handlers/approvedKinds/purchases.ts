import { officeSupplies, purchases } from '../../world/administration/purchases';
import { requisitions } from '../../world/administration/requisitions';
import { heldOrders } from '../../world/administration/heldOrders';
import { exportRequests, scrapRequests } from '../../world/administration/approvals';
import type { ApprovedKind } from './kind';

const stateOf = (status: string): string =>
  ({
    CONDUCT: 'Wait_Audit',
    PENDING: 'Wait_Audit',
    PENDING_REVIEW_ORDER_STATUS: 'Wait_Audit',
    ABATE: 'Already_Fail',
    EXPIRED: 'Already_Fail',
    INVALID_ORDER_STATUS: 'Already_Fail',
    RATIFY: 'Already_Ratify',
    SCRAP: 'Already_Ratify',
    ACCEPT_ORDER_STATUS: 'Already_Ratify',
  })[status] ?? status;

interface Row {
  id: string;
  status: string;
  createUser: string;
  isAudit?: boolean;
}

const kind = <Asked extends Row>(
  [approvalType, approvalTypeName, path]: [string, string, string],
  rows: Asked[],
  numberOf: (row: Asked) => string,
  mayDecide = ({ isAudit }: Asked) => isAudit !== false,
): ApprovedKind => ({
  approvalType,
  approvalTypeName,
  path,
  bills: () =>
    rows.map((row) => ({
      billNo: numberOf(row),
      id: row.id,
      isAudit: mayDecide(row),
      createUser: row.createUser,
      status: stateOf(row.status),
    })),
});

/** What the office buys, gives away or lets go. */
export const purchaseKinds: ApprovedKind[] = [
  kind(['NotTreatyPurchase', '非合同采购', 'VodidiControlNoContract'], purchases, ({ dispatchNo }) => dispatchNo),
  kind(['Office_Supplies_Purchase', '办公用品采购', 'VodidiControlOfficeSupplies'], officeSupplies, ({ applyNo }) => applyNo),
  kind(
    ['ReceiveApproval', '领用审批', 'VodidiControlReceive'],
    requisitions,
    ({ receiveNo }) => receiveNo,
    ({ isAudit }) => isAudit === true,
  ),
  kind(['ExportApproval', '导出审批', 'VodidiControlApprovalExport'], exportRequests, ({ exportNo }) => exportNo),
  kind(['ScrapApproval', '废品审批', 'VodidiControlScrapApproval'], scrapRequests, ({ scrapNo }) => scrapNo),
  {
    approvalType: 'OVERDUE_ORDER_APPROVAL',
    approvalTypeName: '超期账款订单审批',
    path: 'VodidiControlOverdueOrderApproval',
    bills: () =>
      heldOrders.map(({ order: { orderNo, orderId, createUser, isAudit }, overdueStatus }) => ({
        billNo: orderNo,
        orderId,
        isAudit: isAudit as boolean | undefined,
        createUser: createUser as string,
        status: stateOf(overdueStatus),
      })),
  },
];
