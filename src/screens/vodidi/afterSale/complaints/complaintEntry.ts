import type { Complaint, ComplaintEntry, ComplaintLine } from '@/api/records/afterSale/complaints';
import type { DeliveredProduct } from '@/api/records/afterSale/returns';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { getDistinctProductName } from '@/core/productTexts';
import { givenReason, type ReasonForm, toReason } from '../returnable/reason';
import type { ComplaintSide } from './complaintSide';

/** The values of a complaint. */
export interface ComplaintValues extends ReasonForm {
  customer?: Choice;
  orderNo?: Choice;
  product?: Chosen<DeliveredProduct>;
  /** Why no order or no product can be chosen. These texts have no rows of their own. */
  noOrder?: string;
  noProduct?: string;
}

/** The line of a complaint, which is about one product. */
export function lineOf({ complaintBillDetailDTOList }: Complaint): ComplaintLine {
  const [line] = complaintBillDetailDTOList ?? [];
  if (!line) throw '请选择一个商品信息';
  return line;
}

export function complaintBody({ orderType, enteredPartner }: ComplaintSide, values: ComplaintValues, moduleId: number): ComplaintEntry {
  const { customer, orderNo, product } = values;
  return {
    moduleId,
    orderNo: orderNo?.value,
    orderType,
    [enteredPartner]: customer?.value,
    complaintBillDetailBOList: [{ materialCode: product?.materialCode, ...toReason(values) }],
  };
}

/** An existing complaint, as the form holds it. */
export function toValues(side: ComplaintSide, complaint: Complaint): ComplaintValues {
  const line = lineOf(complaint);
  const { orderNo } = complaint;
  return {
    customer: { label: complaint[side.partnerName] || '-', value: complaint[side.partnerId] },
    orderNo: { label: orderNo, value: orderNo },
    product: { ...line, label: getDistinctProductName(line), value: line.materialCode },
    ...givenReason(line),
  };
}
