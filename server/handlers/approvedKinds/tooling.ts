import { externalLoans, loans, repairs, scraps } from '../../world/toolingBills';
import type { ApprovedKind } from './kind';

const auditStates: Record<string, string | undefined> = {
  ...{ WAIT_SUBMIT: 'Wait_Submit', NOT_EDIT: 'Wait_Submit', ALREADY_REJECT: 'ALREADY_REJECT' },
  ...{ PENDING: 'Wait_Audit', PENGING_APPROVAL: 'Wait_Audit', EXPIRED: 'Already_Fail' },
};

interface Row {
  id: string;
  billNo: string;
  status: string;
  isAudit?: boolean;
  createUser: string;
}

const toolingKind = (approvalType: string, approvalTypeName: string, path: string, rows: readonly Row[]): ApprovedKind => ({
  ...{ approvalType, approvalTypeName, path },
  bills: () =>
    rows.map(({ id, billNo, status, isAudit, createUser }) => ({
      ...{ id, billNo, isAudit, createUser, status: auditStates[status] ?? 'Already_Ratify' },
    })),
});

/** Tooling that is borrowed, scrapped and repaired. */
export const toolingKinds: ApprovedKind[] = [
  toolingKind('FrockBorrow', '工装借用', 'VodidiFrockBorrow', loans),
  toolingKind('DeviceToolingExternal', '外部工装借用', 'VodidiDeviceToolingExternal', externalLoans),
  toolingKind('FrockScrap', '工装报废', 'VodidiFrockScrap', scraps),
  toolingKind('FrockRepair', '工装维修', 'VodidiFrockRepair', repairs),
];
