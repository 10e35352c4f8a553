import type { Complaint, ComplaintHandling, HandledLine, HandlingMethod } from '@/api/records/afterSale/complaints';
import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import type { PriceChoice } from '../returnable/lookups';
import { addLine, type QuantityRule, type ReturnLine } from '../returnable/returnLines';
import type { ComplaintSide } from './complaintSide';

const methods: Record<HandlingMethod, string> = {
  Return_Goods: '退货',
  Exchange_Goods: '换货',
  Cut_Account_Return_Of_Goods: '割账退货',
  Rework_Goods: '返修',
  Not_Processed: '不予处理',
};

export const getHandleMethod = (method: string | undefined): string => methods[method as HandlingMethod] ?? '';

const choicesOf = (values: HandlingMethod[]): Choice[] => values.map((value) => ({ label: methods[value], value }));

/** The ways to deal with goods. Those that were made for their customer cannot be replaced from stock, so there are fewer ways. */
export const methodListOne = choicesOf(Object.keys(methods) as HandlingMethod[]);
export const methodListTwo = choicesOf(['Return_Goods', 'Rework_Goods', 'Not_Processed']);

/** The values that hold for all goods. */
export interface HandlingHead {
  dealwithMethod?: Choice;
  taxType?: Choice;
  taxNo?: Choice;
}

/** A quantity of a product at one of its prices. */
export interface HandledForm {
  price?: PriceChoice;
  number?: Choice;
}

export const handlingRule = (decimals: number, measured = `处理量>0且请保留${decimals}位小数`): QuantityRule => ({
  counted: '处理量为0以上11位以下的正整数',
  measured,
  decimals,
  excess: '处理量不能大于商品带出的处理量',
  measuresUnknown: true,
});

/** The lines with one more. Throws what is wrong with it. */
export const addHandled = (lines: ReturnLine[], { price, number }: HandledForm, rule: QuantityRule): ReturnLine[] =>
  addLine(lines, { ...price, quantity: textOf(number) }, rule);

export function handlingBody(
  { handling, productId }: ComplaintSide,
  complaint: Complaint,
  head: HandlingHead,
  lines: ReturnLine[],
): ComplaintHandling {
  const { complaintBillNo, purchaseEnterpriseId, orderNo, complaintBillDetailDTOList } = complaint;
  const returnOfGoodsType = head.dealwithMethod?.value as HandlingMethod | undefined;
  const orderSaleComplaintBillDetailId = complaintBillDetailDTOList?.[0]?.id ?? '';
  return {
    sourceComplaintBillId: complaint.id,
    sourceComplaintBillNo: complaintBillNo,
    ...handling,
    returnOfGoodsBillDetailBOList: lines.map(({ quantity, [productId]: id, materialCode, businessDealPrice }): HandledLine => ({
      orderSaleComplaintBillDetailId,
      returnOfGoodsType,
      plannedReturnQuantity: Number(quantity),
      [productId]: id,
      materialCode,
      businessDealPrice,
    })),
    purchaseEnterpriseId,
    orderNo: orderNo ?? '',
    returnOfGoodsType,
    ...(head.taxType?.value && { invoiceStatus: head.taxType.value }),
    ...(head.taxNo?.value && { invoiceNo: head.taxNo.label }),
  };
}
