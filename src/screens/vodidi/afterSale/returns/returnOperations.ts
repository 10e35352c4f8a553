import { type Call, call } from '@/api/endpoint';
import type { GoodsReturn, InvoiceRelease, ReturnMove, ReturnState } from '@/api/records/afterSale/returns';
import { vodidiOrder } from '@/api/vodidiOrder';
import { knownPriceDecimals } from '@/components/page/companySettings';
import { switchPoints } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { approval, dialog } from '@/documents/ask';
import { type Operation, operation } from '@/documents/operation';
import { approving, cancelling, deleting } from '@/documents/usual';
import { ReturnDialog } from './ReturnDialog';
import { type EnteredReturn, toEntry, toGiven } from './returnEntry';
import { itemsOf } from './returnItems';
import type { ReturnSide } from './returnSides';

const moveTo = ({ orderType }: ReturnSide, { id, returnOfGoodsType }: GoodsReturn, state: ReturnState): ReturnMove => ({
  ...{ orderType, returnGoodsId: id ?? '', returnOfGoodsType: returnOfGoodsType ?? '' },
  returnGoodsWorkflowFlag: state,
});

/** Withdraws a return. One that has named an invoice lets go of it first; if that fails, the user hears of it, and it is withdrawn all the same. */
function withdrawing(side: ReturnSide, doc: GoodsReturn): Call {
  const move = moveTo(side, doc, side.states.expired);
  const items = itemsOf(doc);
  if (!items.some(({ returnOfGoodsType }) => returnOfGoodsType === 'Certified_Invoice_Return_Goods'))
    return call(vodidiOrder.updateReturnGoods, move);
  const release: Omit<InvoiceRelease, keyof ReturnMove> = {
    invoiceNo: doc.invoiceNo,
    returnOfGoodsBillDetailBOList: items.map(({ purchaseOrderNo, saleOrderNo, purchaseProductId, saleProductId }) => ({
      ...{ purchaseOrderNo, saleOrderNo, purchaseProductId, saleProductId },
    })),
  };
  const both = (body: ReturnMove = move): Promise<void> => {
    vodidiOrder
      .updateReturnGoodsInvoiceOnNumber({ ...body, ...release, returnOfGoodsType: 'Certified_Invoice_Return_Goods' })
      .catch(unit.Toast.show);
    return vodidiOrder.updateReturnGoods(body);
  };
  return { method: both, body: move };
}

export function returnOperations(side: ReturnSide) {
  const add = operation({
    point: '新增',
    ask: (_none: undefined, { permissions }) => dialog(ReturnDialog, { side, rel: permissions.perSearchRel }),
    send: (_none, entered: EnteredReturn, { pageId }) => call(vodidiOrder.returnExchangeGoodsAdd, toEntry(entered, side, pageId)),
  });
  const edit = operation({
    point: '修改',
    ask: async (doc: GoodsReturn, { permissions: { perSearchRel: rel } }) =>
      dialog(ReturnDialog, { side, rel, given: await toGiven(doc, side, rel, knownPriceDecimals()) }),
    send: (doc, entered: EnteredReturn, { pageId }) => call(vodidiOrder.returnExchangeGoodsUpdate, toEntry(entered, side, pageId, doc)),
  });
  const cancel = operation({
    ...cancelling,
    point: switchPoints,
    title: '取消',
    send: (doc: GoodsReturn) => withdrawing(side, doc),
  });
  const approve = operation({
    ...approving,
    point: switchPoints,
    title: '审批',
    ask: (_doc: GoodsReturn) => approval(),
    send: ({ returnOfGoodsBillNo, id, returnOfGoodsType, invoiceNo }, { result, remark }, { pageId }) =>
      call(side.approve, {
        approvalType: 'Order_Return_Goods',
        approvalEnum: result,
        returnOfGoodsBillBOList: [{ returnOfGoodsBillNo, id, returnOfGoodsType, invoiceNo }],
        pageId,
        approvalRemark: remark,
      }),
  });
  const remove = operation({
    ...deleting,
    send: (doc: GoodsReturn) => call(vodidiOrder.updateReturnGoods, moveTo(side, doc, side.states.removed)),
  });

  /** What a complaint has led to is changed with the complaint alone. */
  const pending = ({ sourceComplaintBillId }: GoodsReturn): Operation<GoodsReturn>[] =>
    side.hasReason && sourceComplaintBillId ? [approve] : [cancel, edit, approve];
  return { add, pending, remove };
}
