import { type Call, call, prepared } from '@/api/endpoint';
import type { GoodsReturn, InvoiceRelease, ReturnMove, ReturnState } from '@/api/records/afterSale/returns';
import { vodidiOrder } from '@/api/vodidiOrder';
import { knownPriceDecimals } from '@/components/page/companySettings';
import { unit } from '@/core/unit';
import { dialog } from '@/documents/ask';
import { adding, editing } from '@/documents/usual';
import { ReturnDialog } from './ReturnDialog';
import { type EnteredReturn, toEntry, toGiven } from './returnEntry';
import { itemsOf } from './returnItems';
import type { ReturnSide } from './returnSides';

export const moveTo = ({ orderType }: ReturnSide, { id, returnOfGoodsType }: GoodsReturn, state: ReturnState): ReturnMove => ({
  orderType,
  returnGoodsId: id ?? '',
  returnOfGoodsType: returnOfGoodsType ?? '',
  returnGoodsWorkflowFlag: state,
});

/** Withdraws a return. It releases its invoice first. If that fails, the user is told, and the return is withdrawn all the same. */
export function withdrawing(side: ReturnSide, doc: GoodsReturn): Call {
  const move = moveTo(side, doc, side.states.expired);
  const items = itemsOf(doc);
  if (!items.some(({ returnOfGoodsType }) => returnOfGoodsType === 'Certified_Invoice_Return_Goods'))
    return call(vodidiOrder.updateReturnGoods, move);
  const release: InvoiceRelease = {
    ...move,
    returnOfGoodsType: 'Certified_Invoice_Return_Goods',
    invoiceNo: doc.invoiceNo,
    returnOfGoodsBillDetailBOList: items.map(({ purchaseOrderNo, saleOrderNo, purchaseProductId, saleProductId }) => ({
      purchaseOrderNo,
      saleOrderNo,
      purchaseProductId,
      saleProductId,
    })),
  };
  return prepared(async (permission) => {
    const { method, body } = call(vodidiOrder.updateReturnGoodsInvoiceOnNumber, release);
    void method({ ...body, ...permission }).catch(unit.Toast.show);
    return call(vodidiOrder.updateReturnGoods, move);
  });
}

/** Entering and changing returns of one side. */
export function entering(side: ReturnSide) {
  const add = adding({
    needed: 'never',
    ask: ({ permissions }) => dialog(ReturnDialog, { side, rel: permissions.perSearchRel }),
    send: (entered: EnteredReturn, { pageId }) => call(vodidiOrder.returnExchangeGoodsAdd, toEntry(entered, side, pageId)),
  });
  const edit = editing({
    needed: 'never',
    stays: false,
    ask: async (doc: GoodsReturn, { permissions: { perSearchRel: rel } }) =>
      dialog(ReturnDialog, { side, rel, given: await toGiven(doc, side, rel, knownPriceDecimals()) }),
    send: (doc, entered: EnteredReturn, { pageId }) => call(vodidiOrder.returnExchangeGoodsUpdate, toEntry(entered, side, pageId, doc)),
  });
  return { add, edit };
}
