import { call } from '@/api/endpoint';
import type { ScrapRequest, ScrapState } from '@/api/records/administration/approvals';
import { vodidiControl } from '@/api/vodidiControl';
import type { FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { approvedKind } from '@/documents/approvedKind';
import { tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { shownQuantity } from '@/vocabulary/quantities';
import { adminRules } from '../kit/adminRules';

const search: FormField[] = [{ type: 'input', title: '报废单号', name: 'scrapNo' }, periodField];

const inState = (title: string, status: ScrapState) =>
  tab<ScrapRequest>({
    title,
    value: status,
    search: () => search,
    list: call(vodidiControl.scrapApprovalList, { status }),
    complete: withMakers,
    detail: ({ id, scrapNo, dispatchNo }) =>
      call(vodidiControl.scrapApprovalDetail, scrapNo || !dispatchNo ? { id, scrapNo } : { scrapNo: dispatchNo }),
    approvals: ({ scrapNo }) => ({ billNo: scrapNo, approvalType: 'ScrapApproval' }),
    owner: makerOf,
    headFacts: ({ scrapNo, warehouseName }) => [{ label: '报废单号', value: scrapNo, type: 'orderName' }, ['仓库', warehouseName]],
    lines: ({ itemList }) =>
      (itemList ?? []).map(({ productName, brandName, productImg, quantity, unitName }) => ({
        productName,
        brandName,
        picture: unit.getUploadUrl(productImg),
        quantity: shownQuantity(quantity, unitName),
      })),
    facts: ({ reason }) => [['报废原因', reason]],
  });

/** Requests to scrap goods that are of no use any more. They are entered on a computer. */
export const scrapRequests = approvedKind({
  title: '废品审批',
  tabs: [inState('待审批', 'PENDING'), inState('已报废', 'SCRAP'), inState('已失效', 'EXPIRED')],
  stateName: 'status',
  states: { waiting: 'PENDING', passed: 'SCRAP', failed: 'EXPIRED' },
  // Requests cannot be sent back, since nobody could correct them here.
  steps: adminRules.steps,
  approve: ({ id }, { result, remark }) =>
    call(vodidiControl.scrapBatchApproval, {
      ids: [id],
      status: result === 'Already_Ratify' ? 'SCRAP' : 'EXPIRED',
      approvalRemark: remark,
    }),
});
