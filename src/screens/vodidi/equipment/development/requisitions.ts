import { call } from '@/api/endpoint';
import type { Requisition, RequisitionType } from '@/api/records/equipment/requisitions';
import { vodidiTechnology } from '@/api/vodidiTechnology';
import { getDistinctProductName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { approvedKind } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import { adding, editing } from '@/documents/usual';
import { withUnitName } from '@/vocabulary/quantities';
import { byName, stateTabs } from '../kit/stateTabs';
import { RequisitionDialog } from './RequisitionDialog';
import { requisitionBody, requisitionEntry } from './requisitionLines';
import { sampleSteps } from './steps';

/** The products of one type that research projects need. */
function requisitionKind(title: string, productType: RequisitionType, approvalType: string) {
  const idOf = ({ requisitionId }: Requisition) => ({ requisitionId });
  return approvedKind({
    title,
    pageId: 2654,
    detailTitle: '详情',
    canReject: true,
    steps: sampleSteps,
    paging: { pageSize: 10 },
    tabs: stateTabs({
      states: {
        待提交: 'WAIT_SUBMIT',
        待审批: 'WAIT_AUDIT',
        已通过: 'AUDIT',
        已领用: 'HAS_REQUISITION',
        已结案: 'HAS_CLOSE',
        已取消: 'CANCEL',
      },
      approvalType,
      list: vodidiTechnology.selectRequisition,
      id: 'requisitionId',
      number: 'billNo',
      asked: { productType },
      search: byName('研发单号', 'researchNo'),
      lines: ({ itemList }) =>
        (itemList ?? []).map((line) => ({
          productName: getDistinctProductName(line) || '--',
          picture: unit.getUploadUrl(line.productImg),
          quantity: withUnitName(line.planQuantity, line.unitName),
        })),
      facts: ({ billNo, researchNo }) => [
        ['申请单号', billNo],
        ['研发单号', researchNo],
      ],
    }),
    stateName: 'status',
    states: { waiting: 'WAIT_AUDIT', above: 'WAIT_AUDIT', passed: 'AUDIT', failed: 'CANCEL' },
    add: adding({
      needed: 'never',
      ask: () => dialog(RequisitionDialog, { title: '新增', productType }),
      send: (entered, { pageId }) => call(vodidiTechnology.addRequisition, requisitionBody(productType, entered, pageId)),
    }),
    edit: editing({
      needed: 'never',
      type: 'white',
      ask: (requisition: Requisition) => dialog(RequisitionDialog, { title: '修改', productType, given: requisitionEntry(requisition) }),
      send: (requisition, entered, { pageId }) =>
        call(vodidiTechnology.modifyRequisition, { ...requisitionBody(productType, entered, pageId), ...idOf(requisition) }),
    }),
    submit: ({ requisitionId }, { pageId }) => call(vodidiTechnology.batchSubmit, { ids: [requisitionId], moduleId: pageId }),
    cancel: (requisition) => call(vodidiTechnology.updateRequisitionByStatus, { ...idOf(requisition), status: 'CANCEL', productType }),
    approve: (requisition, { result, remark }) =>
      call(vodidiTechnology.updateRequisitionByStatus, {
        ...idOf(requisition),
        status: 'AUDIT',
        productType,
        auditStateEnum: result,
        approvalRemark: remark,
      }),
    remove: (requisition) => call(vodidiTechnology.deleteRequisition, { ...idOf(requisition), productType }),
    operations: ({ cancel }) => ({ AUDIT: [cancel] }),
  });
}

export const researchRequisitions = requisitionKind('研发领用', 'TECHNICAL', 'RESEARCH_REQUISITION');
export const softwareRequisitions = requisitionKind('软件领用', 'SOFTWARE', 'SOFTWARE_REQUISITION');
