/*
 * Keeps complaints in memory, the last entered first, and moves them through their states.
 * Entering and changing one both take the customer and product from the order, so a complaint
 * can't name goods that the order lacks. Lookups by id or by line also check the state, and
 * failures are thrown as plain texts. On loading, the list is filled with examples made from
 * orders that are in the warehouse at that moment.
 */
import type { Complaint, ComplaintEntry, ComplaintLine, ComplaintState } from '@/api/complaints';
import type { OrderType } from '@/api/orders';
import { billNumber, daysAgo } from './dates';
import { findOrder, orders } from './orders';

/** Complaints of customers about what they were sold. */

interface StoredComplaint extends Complaint {
  id: string;
  complaintBillNo: string;
  orderType: OrderType;
  workflowFlag: ComplaintState;
  createDate: number;
  complaintBillDetailDTOList: ComplaintLine[];
}

export const complaints: StoredComplaint[] = [];
/**
 * Raised before use, so the first complaint is 71001 and its bill number is made with 1001.
 */
let lastId = 71_000;

/** What a complaint says. */
function toContent({ orderNo, complaintBillDetailBOList: [said] }: Pick<ComplaintEntry, 'orderNo' | 'complaintBillDetailBOList'>) {
  // Only the first entered line counts.
  const order = findOrder({ orderNo });
  const product = order?.orderMerchandiseDTO.find(({ materialCode }) => materialCode === said?.materialCode);
  if (!order || !product) throw '订单中没有该商品，请重新选择';
  const { productName, brandName, materialCode, picturePath, packageValueList, smallestUnitName } = product;
  // The later spread wins: what the customer said goes over the product's data, and the order
  // number and the flag go over both. A changed complaint thus starts again with a flag of 0.
  const line: ComplaintLine = {
    ...{ productName, brandName, materialCode, picturePath, packageValueList, smallestUnitName },
    ...{ ...said, saleOrderNo: orderNo, dealWithFalg: 0 },
  };
  const { purchaseEnterpriseId, customerName: purchaseEnterpriseName } = order;
  return { orderNo, purchaseEnterpriseId, purchaseEnterpriseName, line };
}

type Entered = Pick<ComplaintEntry, 'orderNo' | 'orderType' | 'complaintBillDetailBOList'>;

/**
 * The content is checked before an id is taken, so a refused entry leaves no gap in the numbers.
 * The date goes into both the bill number and createDate.
 */
export function enterComplaint({ orderType, ...entry }: Entered, date = new Date()): StoredComplaint {
  const { line, ...content } = toContent(entry);
  const id = String(++lastId);
  const complaintBillNo = billNumber('TS', id.slice(-4), date);
  // The line's id is the complaint's id with a 1 after it, such as 710011 for 71001.
  const complaint: StoredComplaint = {
    ...{ ...content, id, complaintBillNo, orderType, workflowFlag: 'SALE_COMPLAINTS_PENDING', createDate: date.getTime() },
    complaintBillDetailDTOList: [{ ...line, id: `${id}1`, complaintBillNo }],
  };
  complaints.unshift(complaint);
  return complaint;
}

/** The complaint of that id, as long as it is in the state in which this can be done with it. */
export function findComplaint(id: unknown, ...states: ComplaintState[]): StoredComplaint {
  const found = complaints.find((complaint) => complaint.id === String(id));
  if (!found) throw '投诉不存在或已被删除';
  // Without any states given, every state will do.
  if (states.length && !states.includes(found.workflowFlag)) throw '投诉的状态已变更，请刷新后重试';
  return found;
}

/** The complaint that has a line. */
export function complaintOfLine(lineId: unknown, ...states: ComplaintState[]): StoredComplaint {
  // If no complaint has the line, the undefined id matches nothing below and the usual "not found"
  // text is thrown.
  const found = complaints.find(({ complaintBillDetailDTOList: lines }) => lines.some(({ id }) => id === String(lineId)));
  return findComplaint(found?.id, ...states);
}

export function changeComplaint({ id, ...entry }: Pick<ComplaintEntry, 'orderNo' | 'complaintBillDetailBOList'> & { id?: unknown }): void {
  const complaint = findComplaint(id, 'SALE_COMPLAINTS_PENDING');
  // This throws before anything is assigned, so a refused change leaves the complaint as it was.
  // Its id, bill number, date and state are not part of the content and stay.
  const { line, ...content } = toContent(entry);
  Object.assign(complaint, content);
  Object.assign(complaint.complaintBillDetailDTOList[0]!, line);
}

const today = (): number => daysAgo(0, '00:00').getTime();

/** Quality control is done with what came in today as soon as somebody looks for what has passed it. */
export function inspect(): void {
  // Must run before states are read, or today's complaints still show as pending. Older ones keep
  // their state, as does one whose createDate is null, since null compares as 0.
  for (const complaint of complaints)
    if (complaint.workflowFlag === 'SALE_COMPLAINTS_PENDING' && complaint.createDate >= today())
      complaint.workflowFlag = 'SALE_QUALITY_CONTROL_PASS';
}

/**
 * Taken once. An order that leaves the warehouse later stays in this list.
 */
const sold = orders.filter(({ orderType, orderStatus }) => orderType === 'Sale' && orderStatus === 'IN_THE_WAREHOUSE_ORDER_STATUS');

/** A complaint about a product of one of the orders, as "what is wrong|what it looks like". */
function enter(workflowFlag: ComplaintState, order: number, text: string, days: number, more: Partial<Complaint> = {}): StoredComplaint {
  // The examples use positions 0 to 7, so fewer than eight such orders would make loading fail
  // here.
  const { orderNo, orderMerchandiseDTO } = sold[order]!;
  const [complaintItem = '', issueDescription = '', issuePic = ''] = text.split('|');
  const said = { materialCode: orderMerchandiseDTO[0]!['materialCode'], complaintItem, issueDescription, issuePic };
  // Goes the same way as a real entry, which always begins as pending. The wanted state is
  // therefore set afterwards, and the extra data last, so that they can replace anything.
  const complaint = enterComplaint({ orderType: 'Sale', orderNo, complaintBillDetailBOList: [said] }, daysAgo(days, '10:35'));
  if (workflowFlag === 'SALE_HAS_DONE') complaint.complaintBillDetailDTOList[0]!.dealWithFalg = 1;
  return Object.assign(complaint, { workflowFlag, ...more });
}

/** Complaints whose goods are repaired. */
export const repaired = [
  enter('SALE_HAS_DONE', 0, '功能故障|使用两天后无法启动|sample.png', 40, { returnOfGoodsType: 'Rework_Goods' }),
  enter('SALE_HAS_DONE', 1, '外观缺陷|表面划伤，长约3厘米|sample.png;sample-2.png', 32, { returnOfGoodsType: 'Rework_Goods' }),
  enter('SALE_HAS_DONE', 2, '尺寸偏差|比图纸大2毫米，装不进预留孔', 25, { returnOfGoodsType: 'Rework_Goods' }),
  enter('SALE_HAS_DONE', 3, '配件松动|运输后螺丝脱落', 18, { returnOfGoodsType: 'Rework_Goods' }),
  enter('SALE_HAS_DONE', 4, '涂层脱落|边角漆面起皮', 12, { returnOfGoodsType: 'Rework_Goods' }),
  enter('SALE_HAS_DONE', 5, '功能故障|卡死', 9, { returnOfGoodsType: 'Rework_Goods' }),
];
// Done too, but kept out of the repaired list because its goods were not reworked.
enter('SALE_HAS_DONE', 6, '包装破损|外箱受潮，客户同意留用', 8, { returnOfGoodsType: 'Not_Processed' });
enter('SALE_QUALITY_CONTROL_Expired', 7, '色差|与样板颜色不一致', 20);
enter('SALE_QUALITY_CONTROL_PASS', 0, '色差|同一批次颜色深浅不一，铺开后明显可见，客户要求整批更换|sample.png;sample-2.png', 6);
enter('SALE_QUALITY_CONTROL_PASS', 1, '尺寸偏差|按图定制的尺寸短了5毫米', 5, { customFlag: true });
// Somebody has begun to deal with it already.
enter('SALE_QUALITY_CONTROL_PASS', 2, '数量短缺|开箱少两件', 4).complaintBillDetailDTOList[0]!.dealWithFalg = 1;
enter('SALE_COMPLAINTS_PENDING', 3, '外观缺陷|表面有气泡|sample.png', 2);
// The platform writes null for what a complaint does not say.
const bare = enter('SALE_COMPLAINTS_PENDING', 4, '', 2, { purchaseEnterpriseName: null, createDate: null });
// Has to come after entering, which needs the material code and copies the picture from the
// product.
Object.assign(bare.complaintBillDetailDTOList[0]!, { complaintItem: null, issueDescription: null, issuePic: null, picturePath: null });
// One whose product was taken off the order.
enter('SALE_COMPLAINTS_PENDING', 5, '', 1, { complaintBillDetailDTOList: [] });
