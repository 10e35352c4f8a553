import { call } from '@/api/endpoint';
import type { PurchaseRepair, PurchaseRepairState } from '@/api/records/afterSale/repairs';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { ProductLine } from '@/components/card/KtProductItem';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { type Fact, type Kind, noDetail, tab } from '@/documents/kind';
import { bought, partnerField } from '../../afterSale/returnable/lookups';

/** The supplier of the goods, and what is wrong with them. */
function getTextList({ supplierName, repairBillDetailDTOList }: PurchaseRepair): Fact[] {
  const [line] = repairBillDetailDTOList ?? [];
  return [
    ['供应商名称', supplierName],
    ['投诉项目', line?.complaintItem],
    ['不良信息', line?.issueDescription],
  ];
}

const formatItem = (repair: PurchaseRepair): ProductLine => ({
  ...repair,
  picture: unit.getUploadUrl(repair.picturePath),
  smallUnitName: repair.unitName,
  quantity: `${repair.plannedRepairQuantity ?? 0}${repair.unitName ?? ''}`,
});

const inState = (title: string, repairFlag: PurchaseRepairState) =>
  tab({
    title,
    value: repairFlag,
    list: call(vodidiOrder.purchaseRepairPage, { repairFlag }),
    detail: noDetail,
    search: () => [partnerField(bought, 'supplierId'), periodField],
    headFacts: getTextList,
    lines: (repair) => [formatItem(repair)],
  });

/** Goods that suppliers repair after a complaint. */
export const purchaseRepairs: Kind<PurchaseRepair> = {
  title: '返修',
  tabs: [
    inState('待退回', 'Purchase_Repair_Waiting_Return'),
    inState('已退回', 'Purchase_Return_Already_Return_Purchase'),
    inState('已返回', 'Purchase_Return_Already_Return'),
  ],
};
