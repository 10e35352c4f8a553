import { call } from '@/api/endpoint';
import type { RepairBill, RepairLine, RepairBillState } from '@/api/records/afterSale/repairs';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { customerOwner } from '@/documents/owners';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { companyField } from '../../saleProjects/project/choiceFields';

/** The quantity of a line that is shown in each state. */
const quantities: Record<RepairBillState, keyof RepairLine> = {
  Sale_Repair_Waiting_Return: 'plannedRepairQuantity',
  Sale_Return_Already_Return: 'actualRepairQuantity',
  Sale_Return_Already_Dispatching: 'dispatchNum',
  Sale_Return_Repaired: 'repairCompletedNum',
  Sale_Return_Already_Return_Second: 'saleFinallyReturnNum',
};

export const formatItem = (line: RepairLine, state: RepairBillState): ProductLine => ({
  ...line,
  picture: unit.getUploadUrl(line.picturePath),
  smallUnitName: line.unitName,
  packageValue: line.packageValueList,
  quantity: line[quantities[state]] || 0,
  billNo: `订单号：${line.saleOrderNo ?? ''}`,
  ...(state === 'Sale_Return_Already_Return_Second' && { expandList: [{ label: '返修量', value: line.plannedRepairQuantity ?? '' }] }),
});

/** The complaint behind a repair, and the fault of the goods. */
export function getTextList({ sourceComplaintBillNo, repairBillDetailDTOList }: RepairBill): Fact[] {
  const [line] = repairBillDetailDTOList ?? [];
  return [
    ['投诉单号', sourceComplaintBillNo],
    ['投诉项目', line?.complaintItem],
    ['不良信息', line?.issueDescription],
    ['品管意见', line?.inspectorDescription],
  ];
}

const search = (): FormField[] => [companyField('purchaseEnterpriseId'), periodField];

const inState = (title: string, repairFlag: RepairBillState) =>
  tab({
    title,
    value: repairFlag,
    list: call(vodidiOrder.repairBillPage, { repairFlag }),
    detail: ({ id }) => call(vodidiOrder.repairBillDetail, { id }),
    search,
    owner: ({ purchaseEnterpriseName, createDate }) => customerOwner(purchaseEnterpriseName, createDate),
    headFacts: getTextList,
    lines: ({ repairBillDetailDTOList }) =>
      (repairBillDetailDTOList ?? []).map((line) => {
        const item = formatItem(line, repairFlag);
        return { ...item, quantity: `${item.quantity}${line.unitName ?? ''}` };
      }),
    showsRow: true,
  });

/** Goods of complaints that come back for repair, and return to their customers. */
export const repairBills: Kind<RepairBill> = {
  title: '销售返修单',
  detailTitle: '详情',
  tabCount: 5,
  stateName: 'repairFlag',
  tabs: [
    inState('待退回', 'Sale_Repair_Waiting_Return'),
    inState('已退回', 'Sale_Return_Already_Return'),
    inState('已派工', 'Sale_Return_Already_Dispatching'),
    inState('已返修', 'Sale_Return_Repaired'),
    inState('已返回', 'Sale_Return_Already_Return_Second'),
  ],
};
