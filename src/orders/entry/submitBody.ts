import type { OrderEntry, OrderLine, PaymentTerms } from '@/api/records/ordering/orders';
import { filePaths } from '@/components/form/uploads';
import { instalmentTerms } from '../goods/instalments';
import { keysOf } from '../goods/orderRecords';
import type { OrderDraft } from './OrderDraft';
import { getAddParams } from './pricingBody';

/** A priced line, with the amounts that the server computed for it. */
const pricedLine = (line: OrderLine): OrderLine => ({
  materialId: line.materialId,
  materialCode: line.materialCode,
  orderQuantity: line.orderQuantity,
  unitPrice: line.unitPrice,
  finalTotalTax: line.totalTax ?? 0,
  finalDealTotalPrice: line.dealTotalPrice ?? 0,
  packageValueList: line.packageValueList ?? '',
  packingUnitDTOList: line.packingUnitDTOList ?? [],
  producePackageJson: line.producePackageJson ?? '',
});

export const submittedLine = (line: OrderLine): OrderLine => ({
  ...pricedLine(line),
  warehouseType: line.warehouseType,
  warehouseId: line.warehouseId,
  warehouseName: line.warehouseName,
  subjectId: line.subjectId ?? '',
  subjectName: line.subjectName ?? '',
  demandDeliveryTime: line.demandDeliveryTime ?? null,
});

/** A gift or tied product, with the policy that grants it. */
const childLine = (line: OrderLine): OrderLine => ({
  ...pricedLine(line),
  kind: '1',
  policyId: line.policyId,
  policyType: line.policyType,
  policyInfoId: line.policyInfoId,
});

const policyLine = (line: OrderLine, takesAllPolicies: boolean): OrderLine => {
  const policies = line.selectedPolicyList ?? [];
  return {
    ...submittedLine(line),
    orderMerchandiseDTOList: (line.orderMerchandiseDTOList ?? []).map(childLine),
    selectedPolicyList: takesAllPolicies ? policies : policies.slice(0, 1),
  };
};

export const paymentTermsOf = ({ paymentKind, instalments, payDays }: OrderDraft): PaymentTerms => ({
  payTerm: paymentKind.codeListId,
  ...(payDays && { maxPayDayAfterReceipt: payDays }),
  ...instalmentTerms(instalments),
});

/** What an order says beside its lines. */
const orderFields = (draft: OrderDraft): OrderEntry => {
  const { partner, cutBill, details, editing } = draft;
  return {
    ...keysOf(partner),
    useCutBillFlag: cutBill.useCutBillFlag,
    zezevaFlag: partner.zezevaFlag,
    paymentTerms: paymentTermsOf(draft),
    earnestMoney: details.earnestMoney ?? '',
    itemNumber: details.projectNo,
    orderRemarks: details.orderRemarks,
    orderAccessory: filePaths(details.orderAccessory)[0] ?? '',
    orderAccessoryName: details.orderAccessoryName,
    ...editing,
  };
};

/** The order of a partner whose policies apply. */
export const connectAddOrder = (draft: OrderDraft): OrderEntry =>
  getAddParams({
    ...orderFields(draft),
    orderMerchandiseDTO: draft.mainRows.map((row) => policyLine(row, draft.takesAllPolicies)),
    policyCouponInfoDTOList: draft.coupons.chosen,
    promoPolicyGetDTOS: draft.redEnvelopes.chosen,
  });

/** The order of a partner without system connection. */
export const noConnectAddOrder = (draft: OrderDraft): OrderEntry =>
  getAddParams({
    ...orderFields(draft),
    orderMerchandiseDTO: draft.rows.map((row) => ({ ...submittedLine(row), selectedPolicyList: row.selectedPolicyList ?? [] })),
  });
