import type { Complaint, ComplaintEntry, ComplaintLine } from '@/api/complaints';
import type { DeliveredProduct } from '@/api/returns';
import type { Choice, Chosen, UploadEntry } from '@/components/form/formField';
import { filePaths } from '@/components/form/uploads';
import { getProductName } from '@/core/productTexts';
import type { ComplaintSide } from './complaintSide';
import { photoPaths } from './Photos';

/** What somebody complains about. */
export interface ComplaintValues {
  customer?: Choice;
  orderNo?: Choice;
  product?: Chosen<DeliveredProduct>;
  complaintItem?: Choice;
  badInformation?: Choice;
  image?: UploadEntry[];
}

/** The product that a complaint is about. */
export function lineOf({ complaintBillDetailDTOList }: Complaint): ComplaintLine {
  const [line] = complaintBillDetailDTOList ?? [];
  if (!line) throw '请选择一个商品信息';
  return line;
}

export function complaintBody({ orderType, partnerId }: ComplaintSide, values: ComplaintValues, moduleId: number): ComplaintEntry {
  const { customer, orderNo, product, complaintItem, badInformation, image } = values;
  return {
    ...{ moduleId, orderNo: orderNo?.value, orderType, [partnerId]: customer?.value },
    complaintBillDetailBOList: [
      {
        materialCode: product?.materialCode,
        complaintItem: complaintItem?.value ?? '',
        issuePic: filePaths(Array.isArray(image) ? image : []).join(';'),
        issueDescription: badInformation?.value ?? '',
      },
    ],
  };
}

/** A complaint that is there already, as the form holds it. */
export function toValues(side: ComplaintSide, complaint: Complaint): ComplaintValues {
  const line = lineOf(complaint);
  const { orderNo } = complaint;
  const text = (value: string | null | undefined): Choice => ({ label: value ?? '', value: value ?? '' });
  return {
    customer: { label: complaint[side.partnerName] || '-', value: complaint[side.partnerId] },
    orderNo: { label: orderNo, value: orderNo },
    product: { ...line, label: getProductName(line), value: line.materialCode },
    complaintItem: text(line.complaintItem),
    badInformation: text(line.issueDescription),
    image: photoPaths(line.issuePic),
  };
}
