import { isYes } from '@/core/flags';
import type { Complaint, ComplaintLine, ComplaintState } from '@/api/records/afterSale/complaints';
import { call } from '@/api/endpoint';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { ProductLine } from '@/components/card/KtProductItem';
import { periodField } from '@/components/form/periodField';
import { unitPriceDecimal } from '@/components/page/companySettings';
import { switchPoints } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { approval, confirmation, dialog } from '@/documents/ask';
import { customerOwner } from '@/documents/owners';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { type Operation, operation } from '@/documents/operation';
import { adding, approving, cancelling, deleting, editing } from '@/documents/usual';
import { partnerField } from '../returnable/lookups';
import { reasonFacts, said } from '../returnable/reason';
import { ComplaintDialog } from './ComplaintDialog';
import { complaintBody, lineOf, toValues } from './complaintEntry';
import { type ComplaintSide, ofCustomers } from './complaintSide';
import { getHandleMethod, handlingBody } from './handling';
import { HandlingDialog } from './HandlingDialog';

const linesOf = ({ complaintBillDetailDTOList }: Complaint): ComplaintLine[] => complaintBillDetailDTOList ?? [];

/** The product of a complaint, without quantity and price, which are only decided later. */
export const formatItem = (line: ComplaintLine, { orderText }: Pick<ComplaintSide, 'orderText'> = ofCustomers): ProductLine => ({
  ...line,
  billNo: orderText(line),
  picture: unit.getUploadUrl(line.picturePath),
  smallUnitName: line.smallestUnitName,
  price: undefined,
  disPrice: undefined,
  quantity: undefined,
});

/** How the goods were dealt with. */
function handledFacts(complaint: Complaint): Fact[] {
  const { returnOfGoodsType, returnOfGoodsBillDetailDTOList: handled } = complaint;
  const quantity = unit.math.add(...(handled ?? []).map(({ plannedReturnQuantity }) => plannedReturnQuantity));
  const unitName = linesOf(complaint)[0]?.smallestUnitName ?? '';
  return [['处理方式', getHandleMethod(returnOfGoodsType)], ...said('处理量', handled?.length ? `${quantity}${unitName}` : undefined)];
}

const evaluationFacts = ({ star, comment }: Complaint): Fact[] => [
  ...said('商品评分', star ? `${star}星` : undefined),
  ...said('评语', comment),
];

const approvalType = 'Product_Complaint_Approval';

/** The complaints of one side, from their entry to the decision on the goods. */
export function complaintsOf(side: ComplaintSide): Kind<Complaint> {
  const { states, partnerId, partnerName } = side;
  const add = adding({
    needed: 'never',
    ask: ({ permissions }) => dialog(ComplaintDialog, { title: '新增', side, rel: permissions.perSearchRel }),
    send: (values, { pageId }) => call(vodidiOrder.addComplaintInfo, complaintBody(side, values, pageId)),
  });

  const edit = editing({
    needed: 'never',
    ask: (complaint: Complaint, { permissions }) =>
      dialog(ComplaintDialog, { title: '修改', side, rel: permissions.perSearchRel, given: toValues(side, complaint) }),
    send: (complaint, values, { pageId }) =>
      call(vodidiOrder.updateComplaintInfo, {
        ...complaintBody(side, values, pageId),
        id: complaint.id,
        complaintBillNo: lineOf(complaint).complaintBillNo ?? complaint.complaintBillNo,
      }),
  });

  const cancel = operation({
    ...cancelling,
    needed: 'never',
    point: switchPoints,
    title: '取消',
    ask: (complaint: Complaint) => lineOf(complaint) && confirmation(cancelling.ask),
    send: (complaint) => call(vodidiOrder.removeTheDetailsOfTheComplaint, { id: lineOf(complaint).id, returnWorkflowFlag: states.expired }),
  });

  const handle = operation({
    needed: 'never',
    point: '修改',
    title: '处理',
    allows: (complaint: Complaint) => !isYes(linesOf(complaint)[0]?.dealWithFalg),
    ask: (complaint, { permissions }) =>
      dialog(HandlingDialog, { side, complaint, decimals: side.decimalsOf(complaint), rel: permissions.perSearchRel }),
    send: (complaint, { head, lines }) => call(side.handle, handlingBody(side, complaint, head, lines)),
  });

  const approve = operation({
    ...approving,
    needed: 'never',
    point: switchPoints,
    title: '审批',
    ask: () => approval(),
    send: ({ complaintBillNo }: Complaint, { result, remark }, { pageId }) =>
      call(vodidiOrder.productComplaintApproval, {
        pageId,
        approvalType,
        approvalEnum: result,
        approvalRemark: remark,
        complaintBillDTOList: [{ complaintBillNo }],
      }),
  });

  const remove = operation({
    ...deleting,
    needed: 'never',
    ask: (complaint: Complaint) => lineOf(complaint) && confirmation(deleting.ask),
    send: (complaint) => call(vodidiOrder.bathRemoveComplaintBillNew, { ids: [lineOf(complaint).id], ...side.removal }),
  });

  const facts = (complaint: Complaint, withPhotos = false): Fact[] => {
    const [line] = linesOf(complaint);
    const reason = reasonFacts(withPhotos ? (line ?? {}) : { ...line, issuePic: undefined });
    return [...reason, ...(complaint.returnOfGoodsType ? handledFacts(complaint) : []), ...evaluationFacts(complaint)];
  };

  const inState = (title: string, returnWorkflowFlag: ComplaintState, operations: Operation<Complaint>[]) =>
    tab({
      title,
      value: returnWorkflowFlag,
      list: call(vodidiOrder.complaintBillPage, { orderType: side.orderType, returnWorkflowFlag }),
      detail: ({ id, complaintBillNo, dispatchNo }) =>
        call(vodidiOrder.complaintBillDetail, { id, complaintBillNo: complaintBillNo ?? dispatchNo }),
      approvals: ({ complaintBillNo }) => (states.approved ? { billNo: complaintBillNo, approvalType } : undefined),
      search: () => [partnerField(side, partnerId), periodField],
      owner: ({ [partnerName]: name, createDate }) => customerOwner(name, createDate),
      headFacts: ({ complaintBillNo }) => [['投诉单号', complaintBillNo]],
      lines: (complaint) => linesOf(complaint).map((line) => formatItem(line, side)),
      facts: (complaint) => facts(complaint),
      onDetail: { facts: (complaint) => facts(complaint, true) },
      showsRow: true,
      operations,
    });

  const tabs = [
    ...(states.approved
      ? [inState('待审批', states.pending, [cancel, edit, approve]), inState('待品控', states.approved, [])]
      : [inState('待品控', states.pending, [cancel, edit])]),
    inState('待处理', states.passed, [cancel, handle]),
    inState('已处理', states.done, side.afterwards ?? []),
    inState('已失效', states.expired, [remove]),
  ];

  return {
    title: side.title,
    detailTitle: '详情',
    tabs,
    tabCount: tabs.length,
    add,
    prepare: ({ permissions }) => unitPriceDecimal(permissions.perSearchRel),
    stateName: 'returnWorkflowFlag',
    states: states.approved && { waiting: states.pending, passed: states.approved, failed: states.expired },
  };
}

export const saleComplaints = complaintsOf(ofCustomers);
