import type { Complaint } from '@/api/records/afterSale/complaints';
import type {
  PurchaseRepair,
  RepairBill,
  RepairBillState,
  RepairLine,
  ReworkDispatch,
  ReworkRepair,
} from '@/api/records/afterSale/repairs';
import { repaired, returnedToRepair } from './complaints';
import { billNumber, daysAgo, inDays } from '../dates';
import { goods } from '../goods';
import { idsAfter } from '../record';

/** Repairs of goods from complaints: their progress, and the people who repair them. */

export const repairs: RepairBill[] = [];
export const reworks: ReworkRepair[] = [];
/** Repairs by suppliers. */
export const purchaseRepairs: PurchaseRepair[] = [];
const nextId = idsAfter(72_000);

/** Enters a repair for a complaint. The customer still has to send the goods. */
export function awaitRepair(complaint: Complaint, quantity: number, date = new Date()): RepairBill {
  const id = nextId();
  const { complaintBillNo: sourceComplaintBillNo, purchaseEnterpriseId, purchaseEnterpriseName } = complaint;
  const bill: RepairBill = {
    id,
    repairBillNo: billNumber('FX', id.slice(-4), date),
    repairFlag: 'Sale_Repair_Waiting_Return',
    createDate: date.getTime(),
    sourceComplaintBillNo,
    purchaseEnterpriseId,
    purchaseEnterpriseName,
    repairBillDetailDTOList: (complaint.complaintBillDetailDTOList ?? []).map(
      ({ id: _id, complaintBillNo: _no, dealWithFalg: _flag, smallestUnitName, issuePic: _pictures, ...line }) => ({
        ...line,
        unitName: smallestUnitName,
        inspectorDescription: '情况属实，可返修',
        plannedRepairQuantity: quantity,
      }),
    ),
  };
  repairs.unshift(bill);
  return bill;
}

/** Enters a repair by the supplier of the goods. */
export function sendToRepair(complaint: Complaint, quantity: number, date = new Date()): PurchaseRepair {
  const [line] = complaint.complaintBillDetailDTOList ?? [];
  const { productName, brandName, picturePath, packageValueList, smallestUnitName: unitName, complaintItem, issueDescription } = line ?? {};
  const repair: PurchaseRepair = {
    id: nextId(),
    repairFlag: 'Purchase_Repair_Waiting_Return',
    createDate: date.getTime(),
    supplierId: complaint.saleEnterpriseId,
    supplierName: complaint.saleEnterpriseName,
    productName,
    brandName,
    picturePath,
    packageValueList,
    unitName,
    plannedRepairQuantity: quantity,
    repairBillDetailDTOList: [{ complaintItem, issueDescription }],
  };
  purchaseRepairs.unshift(repair);
  return repair;
}

/** Receives the goods of a repair. Production then has to choose a team. */
function receive(bill: RepairBill): ReworkRepair {
  const [line] = bill.repairBillDetailDTOList!;
  Object.assign(bill, { repairFlag: 'Sale_Return_Already_Return' });
  Object.assign(line!, { actualRepairQuantity: line!.plannedRepairQuantity });
  const { productName, brandName, picturePath, packageValueList, unitName, issueDescription, plannedRepairQuantity } = line!;
  const rework: ReworkRepair = {
    id: bill.id,
    reworkRepairNo: bill.repairBillNo,
    reworkState: 'WAIT_DISPATCH',
    customerName: bill.purchaseEnterpriseName,
    createDate: bill.createDate,
    productBOS: [
      {
        productName,
        brandName,
        packageValueList,
        unitName,
        issueDescription,
        productImg: picturePath,
        quantity: plannedRepairQuantity,
        defectiveRepairProductId: `${bill.id}1`,
        goodsId: goods.find((each) => each.productName === productName)?.classId,
      },
    ],
  };
  reworks.unshift(rework);
  return rework;
}

/** Sends a team to repair the goods with these ids. */
export function dispatchRepair({ products, ...dispatch }: ReworkDispatch & { products: unknown[] }): void {
  const rework = reworks.find(({ productBOS }) => productBOS?.some((each) => products.includes(each.defectiveRepairProductId)));
  if (rework?.reworkState !== 'WAIT_DISPATCH') throw '返修单的状态已变更，请刷新后重试';
  Object.assign(rework, dispatch, { reworkState: 'ALREADY_DISPATCH' });
  const bill = repairs.find(({ id }) => id === rework.id)!;
  moveOn(bill, 'Sale_Return_Already_Dispatching', 'dispatchNum');
}

function moveOn(bill: RepairBill, repairFlag: RepairBillState, quantity: keyof RepairLine): void {
  bill.repairFlag = repairFlag;
  for (const line of bill.repairBillDetailDTOList ?? []) Object.assign(line, { [quantity]: line.plannedRepairQuantity });
}

const bills = repaired.map((complaint, index) => awaitRepair(complaint, index + 2, daysAgo(30 - 5 * index, '15:10')));
bills.slice(0, 5).forEach(receive);
const date = inDays(-3);
for (const { id } of bills.slice(0, 3))
  dispatchRepair({
    departmentId: '50603',
    departmentName: '生产部 / 返修组',
    groupId: '50603',
    groupName: '返修组',
    schedulingId: '8101',
    schedulingName: '早班',
    date,
    startWorkTime: `${date} 08:00`,
    endWorkTime: `${date} 16:00`,
    inputWarehouseId: '8001',
    inputWarehouseName: '成品仓',
    products: [`${id}1`],
    dispatchs: [
      { staffId: '613', staffName: '吴晓梅', type: 'STORAGE' },
      { staffId: '632', staffName: '魏子涵', type: 'QUALITY_CONTROL' },
    ],
  });
for (const bill of bills.slice(0, 2)) moveOn(bill, 'Sale_Return_Repaired', 'repairCompletedNum');
moveOn(bills[0]!, 'Sale_Return_Already_Return_Second', 'saleFinallyReturnNum');
// The platform leaves out empty fields.
const bare = bills.at(-1)!;
Object.assign(bare, { purchaseEnterpriseName: undefined, createDate: undefined });
Object.assign(bare.repairBillDetailDTOList![0]!, {
  complaintItem: undefined,
  inspectorDescription: undefined,
  plannedRepairQuantity: undefined,
});

const sent = returnedToRepair.map((complaint, index) => sendToRepair(complaint, index + 3, daysAgo(30 - 10 * index, '15:10')));
sent[0]!.repairFlag = 'Purchase_Return_Already_Return';
sent[1]!.repairFlag = 'Purchase_Return_Already_Return_Purchase';
// A repair with hardly any data
purchaseRepairs.push({
  id: nextId(),
  repairFlag: 'Purchase_Repair_Waiting_Return',
  supplierId: '',
  productName: '滚筒刷',
  repairBillDetailDTOList: undefined,
});
