import { call } from '@/api/endpoint';
import type { ExportRequest, ExportState } from '@/api/records/administration/approvals';
import { vodidiControl } from '@/api/vodidiControl';
import type { FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import { approvedKind } from '@/documents/approvedKind';
import { tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { adminRules } from '../kit/adminRules';

const search: FormField[] = [
  { type: 'input', title: '申请单号', name: 'exportNo' },
  { type: 'input', title: '导出模块', name: 'moduleName' },
  periodField,
];

const inState = (title: string, status: ExportState) =>
  tab<ExportRequest>({
    title,
    value: status,
    search: () => search,
    list: call(vodidiControl.exportApprovalList, { status }),
    complete: withMakers,
    detail: ({ id, exportNo, dispatchNo }) =>
      call(vodidiControl.exportApprovalDetail, exportNo || !dispatchNo ? { id, exportNo } : { exportNo: dispatchNo }),
    approvals: ({ exportNo }) => ({ billNo: exportNo, approvalType: 'ExportApproval' }),
    owner: makerOf,
    facts: ({ exportNo, moduleName, exportContent, exportCount, reason }) => [
      { label: '申请单号', value: exportNo, type: 'orderName' },
      ['导出模块', moduleName],
      ['导出内容', exportContent],
      ['数据条数', exportCount],
      ['导出原因', reason],
    ],
  });

/** Requests to export the company's data. They are entered on a computer. */
export const exportRequests = approvedKind({
  title: '导出审批',
  tabs: [inState('待审批', 'CONDUCT'), inState('已批准', 'RATIFY'), inState('已失效', 'ABATE')],
  stateName: 'status',
  states: { waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' },
  // Requests cannot be sent back, since nobody could correct them here.
  steps: adminRules.steps,
  approve: ({ id }, { result, remark }) =>
    call(vodidiControl.exportBatchApproval, {
      ids: [id],
      status: result === 'Already_Ratify' ? 'RATIFY' : 'ABATE',
      approvalRemark: remark,
    }),
});
