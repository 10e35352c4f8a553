import { call } from '@/api/endpoint';
import type { GoodsReturn, ReturnState } from '@/api/records/afterSale/returns';
import { vodidiOrder } from '@/api/vodidiOrder';
import { labelOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { unitPriceDecimal } from '@/components/page/companySettings';
import { switchPoints } from '@/components/page/permissions';
import { getDistinctProductName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { knownCurrency } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { moneyOn, withSecrecy } from '@/orders/secrecy';
import { reasonFacts, said } from '../returnable/reason';
import { itemsOf, returnItem, totalOf } from './returnItems';
import { entering, moveTo, withdrawing } from './returnOperations';
import { boughtReturns, methodOf, orderNoName, returnMethods, type ReturnSide, soldReturns, taxTypeMap } from './returnSides';

/** The number of a return, and the other company. A return that was settled with the account has another number. */
function headFacts(doc: GoodsReturn, side: ReturnSide, state: ReturnState): Fact[] {
  const isCut = state === side.states.cut;
  const name = isCut && side.orderType === 'Purchase' ? '割账单号' : orderNoName(doc.returnOfGoodsType);
  // Lists and details name the other company in different fields.
  const partner = side.orderType === 'Sale' ? (doc.customer ?? doc.customerName) : (doc.supplierName ?? doc.saleEnterpriseName);
  return [
    { label: name, value: (isCut ? doc.cutTheBillNo : doc.returnOfGoodsBillNo) ?? '', type: 'orderName' },
    { label: side.partnerTitle, value: partner ?? '', type: 'supplier' },
  ];
}

const detailFacts = (doc: GoodsReturn, { orderTitle }: ReturnSide): Fact[] => [
  ['退货方式', labelOf(returnMethods, methodOf(doc.returnOfGoodsType))],
  [orderTitle, doc.orderNo],
  ...said('发票状态', doc.returnOfGoodsType && taxTypeMap[doc.returnOfGoodsType]),
  ...said('发票号码', doc.invoiceNo),
  ...said('投诉单号', doc.sourceComplaintBillNo),
  ...reasonFacts(doc),
  ['创建时间', unit.formatDate(doc.createDate, 'YYYY-MM-DD HH:mm')],
];

const search =
  ({ orderType, partnerTitle }: ReturnSide, returnGoodsWorkflowFlag: ReturnState) =>
  (): FormField[] => {
    const given = () => ({ orderType, returnGoodsWorkflowFlag });
    const partners = choices(vodidiOrder.queryCorrespondStatusCustomerInfo, 'purchaseEnterpriseName', 'purchaseEnterpriseId', given);
    const products = choices(vodidiOrder.queryCorrespondStatusGoodsInfo, getDistinctProductName, 'materialId', given);
    const placeholder = '请选择';
    return [
      choiceField(partnerTitle, 'customerName', 'customerName', partners, { placeholder }),
      {
        ...choiceField('商品信息', 'product', 'condition', products, { placeholder }),
        within: { row: 'customerName', as: 'purchaseEnterpriseId' },
      },
      { ...periodField, attr: { placeholder } },
    ];
  };

const approvalType = 'Order_Return_Goods';

function returnsOf(title: string, side: ReturnSide, states: [title: string, state: ReturnState][]): Kind {
  const { orderType, states: known } = side;
  // A return that was made from a complaint can only be changed with the complaint.
  const isFor = ({ sourceComplaintBillId }: GoodsReturn): boolean => !side.hasReason || !sourceComplaintBillId;
  const { add, edit } = entering(side);
  return approvedKind({
    title,
    tabs: states.map(([name, state]) =>
      tab<GoodsReturn>({
        title: name,
        value: state,
        list: call(vodidiOrder.pageQueryReturnGoods, { orderType, returnGoodsWorkflowFlag: state }),
        search: search(side, state),
        searchNames: { customerName: 'purchaseEnterpriseId', product: 'materialId', date: ['startTime', 'endTime'] },
        detail: ({ returnOfGoodsBillNo, dispatchNo }) =>
          call(vodidiOrder.queryReturnGoodsDetail, { orderType, returnOfGoodsBillNo: returnOfGoodsBillNo ?? dispatchNo }),
        approvals: ({ returnOfGoodsBillNo }) => ({ billNo: returnOfGoodsBillNo, approvalType }),
        headFacts: (doc) => headFacts(doc, side, state),
        lines: (doc) => itemsOf(doc).map((item) => returnItem(item, state, side.orderLabel)),
        sum: (doc, page) => `合计：${moneyOn(page)(knownCurrency(totalOf(doc, state), { format: true, fixed: 2 }) ?? '--')}`,
        facts: (doc) => reasonFacts({ ...doc, issuePic: undefined }),
        onDetail: {
          lines: (doc) => itemsOf(doc).map((item) => returnItem(item, state, side.orderLabel, true)),
          facts: (doc) => [...headFacts(doc, side, state), ...detailFacts(doc, side)],
        },
      }),
    ),
    prepare: (page) => unitPriceDecimal(page.permissions.perSearchRel),
    stateName: 'returnGoodsWorkflowFlag',
    states: { waiting: known.pending, passed: known.approved, failed: known.expired },
    steps: {
      all: { needed: 'never' },
      // Cancelling releases the invoice. The return is read again first: one that a colleague has approved must keep it.
      cancel: { point: switchPoints, isFor, ofWhole: true },
      approve: { point: switchPoints },
    },
    add,
    cancel: (doc) => withdrawing(side, doc),
    approve: ({ returnOfGoodsBillNo, id, returnOfGoodsType, invoiceNo }, { result, remark }, { pageId }) =>
      call(side.approve, {
        approvalType,
        approvalEnum: result,
        approvalRemark: remark,
        pageId,
        returnOfGoodsBillBOList: [{ returnOfGoodsBillNo, id, returnOfGoodsType, invoiceNo }],
      }),
    remove: (doc) => call(vodidiOrder.updateReturnGoods, moveTo(side, doc, known.removed)),
    operations: ({ cancel, approve }) => ({ [known.pending]: [cancel, { ...edit, isFor }, approve] }),
  });
}

/** Returns from customers. */
export const saleReturns = withSecrecy(
  returnsOf('销售退换货单', soldReturns, [
    ['待审批', 'Sale_Return_Pending'],
    ['待退回', 'Sale_Return_Waiting_Return'],
    ['已到货', 'Sale_Return_It_Has_Arrived'],
    ['已检验', 'Sale_Return_Tested'],
    ['已入库', 'Sale_Return_Warehousing'],
    ['已割账', 'Sale_Return_Cuttered'],
    ['已失效', 'Sale_Return_Expired'],
  ]),
);

/** Returns to suppliers. */
export const purchaseReturns = returnsOf('采购退换货单', boughtReturns, [
  ['待审批', 'Purchase_Return_Pending'],
  ['待出库', 'Purchase_Return_Out_Of_The_Library'],
  ['已出库', 'Purchase_Out_Of_Stock'],
  ['已割账', 'Purchase_Return_Cuttered'],
  ['已失效', 'Purchase_Return_Expired'],
]);
