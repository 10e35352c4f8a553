import { standards } from '../../world/quality/standards';
import { documents } from '../../world/quality/documents';
import type { ApprovedKind } from './kind';

/** Of what goods are measured by. */
export const qualityKinds: ApprovedKind[] = [
  {
    approvalType: 'EXECUTION_STANDARD',
    approvalTypeName: '执行标准',
    path: 'VodidiQualityExecutionStandard',
    bills: () =>
      standards.map(({ billNo, id, status, isAudit, createUser }) => ({
        billNo,
        id: String(id),
        isAudit,
        createUser,
        status: { INVALID: 'Already_Fail', APPROVED: 'Already_Ratify' }[status as string] ?? status,
      })),
  },
  ...(
    [
      ['DELIVERY_INSPECTION', '出货检验'],
      ['PURCHASED_INSPECTION', '采购检验'],
      ['PRODUCT_INSPECTION', '产品检验'],
    ] as const
  ).map(([approvalType, approvalTypeName]) => ({
    approvalType,
    approvalTypeName,
    path: 'VodidiQualityInspectionDocuments',
    bills: () =>
      documents
        .filter(({ businessType }) => businessType === approvalType)
        .map(({ businessNo, documentsId, status, isAudit, createUser }) => ({
          billNo: businessNo,
          documentsId: String(documentsId),
          isAudit,
          createUser,
          status: { HANDLE_OK: 'Already_Ratify', HANDLE_NO: 'WAIT_SUBMIT' }[status as string] ?? status,
        })),
  })),
];
