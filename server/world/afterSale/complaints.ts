import type { Complaint, ComplaintEntry, ComplaintHandling, ComplaintLine, ComplaintState } from '@/api/records/afterSale/complaints';
import type { OrderType } from '@/api/records/ordering/orders';
import { ownCompany } from '../companies';
import { approver, askFor, decide, readAs, requireAsked, servedUser, tellAsked, withhold } from '../approvals';
import { billNumber, daysAgo } from '../dates';
import { deliveries } from './deliveries';
import { idsAfter, refuse } from '../record';
import { shortname, tradingCompany } from '../zezeva/accounts';

/** Complaints by customers about our goods, and our complaints about suppliers' goods. Those of trading accounts are among the latter. */

interface StoredComplaint extends Complaint {
  id: string;
  complaintBillNo: string;
  orderType: OrderType;
  returnWorkflowFlag: ComplaintState;
  createDate: number;
  /** The time from which quality control can judge the complaint. */
  judgedFrom?: number;
  complaintBillDetailDTOList: ComplaintLine[];
}

export const complaints: StoredComplaint[] = [];
const nextId = idsAfter(71_000);

/** The content of a complaint about goods that were delivered to or by the current user's company. */
function toContent({ orderType, orderNo, complaintBillDetailBOList: [said] }: Entered) {
  const delivery =
    deliveries().find(
      (each) => each.orderType === orderType && each.orderNo === orderNo && each.product['materialCode'] === said?.materialCode,
    ) ?? refuse('订单中没有该商品，请重新选择');
  const { productName, brandName, materialCode, picturePath, packageValueList, smallestUnitName } = delivery.product;
  const line: ComplaintLine = {
    productName,
    brandName,
    materialCode,
    picturePath,
    packageValueList,
    smallestUnitName,
    ...said,
    dealWithFalg: 0,
    ...(orderType === 'Sale' ? { saleOrderNo: orderNo } : { purchaseOrderNo: orderNo }),
  };
  const { partnerId } = delivery;
  const partner =
    orderType === 'Sale'
      ? { purchaseEnterpriseId: partnerId, purchaseEnterpriseName: shortname(partnerId) }
      : { purchaseEnterpriseId: tradingCompany(servedUser()), saleEnterpriseId: partnerId, saleEnterpriseName: shortname(partnerId) };
  return { orderNo, ...partner, line };
}

type Entered = Pick<ComplaintEntry, 'orderNo' | 'orderType' | 'complaintBillDetailBOList'>;

const side = (orderType: OrderType) => (orderType === 'Sale' ? 'SALE' : 'PURCHASE');

export function enterComplaint(entry: Entered, date = new Date()): StoredComplaint {
  const { line, ...content } = toContent(entry);
  const { orderType } = entry;
  const id = nextId();
  const complaintBillNo = billNumber('TS', id.slice(-4), date);
  const complaint: StoredComplaint = {
    ...content,
    id,
    complaintBillNo,
    orderType,
    returnWorkflowFlag: `${side(orderType)}_COMPLAINTS_PENDING`,
    createDate: date.getTime(),
    judgedFrom: orderType === 'Sale' ? date.getTime() : undefined,
    complaintBillDetailDTOList: [{ ...line, id: `${id}1`, complaintBillNo }],
  };
  // Trading accounts decide on their complaints by themselves.
  if (orderType === 'Purchase') (content.purchaseEnterpriseId === ownCompany ? askFor : withhold)(complaintBillNo);
  complaints.unshift(tellAsked(complaint, complaintBillNo));
  return complaint;
}

/** Finds a complaint by its id or number. It must be in one of the given states. */
export function findComplaint(id: unknown, ...states: ComplaintState[]): StoredComplaint {
  const found =
    complaints.find((complaint) => [complaint.id, complaint.complaintBillNo].includes(String(id))) ?? refuse('投诉不存在或已被删除');
  if (states.length && !states.includes(found.returnWorkflowFlag)) throw '投诉的状态已变更，请刷新后重试';
  return found;
}

/** Finds a complaint by the id of a line. */
export function complaintOfLine(lineId: unknown, ...states: ComplaintState[]): StoredComplaint {
  const found = complaints.find(({ complaintBillDetailDTOList: lines }) => lines.some(({ id }) => id === String(lineId)));
  return findComplaint(found?.id, ...states);
}

export function changeComplaint({ id, ...entry }: Entered & { id?: unknown }): void {
  const complaint = findComplaint(id, 'SALE_COMPLAINTS_PENDING', 'PURCHASE_COMPLAINTS_PENDING');
  const { line, ...content } = toContent(entry);
  Object.assign(complaint, content);
  Object.assign(complaint.complaintBillDetailDTOList[0]!, line);
}

const today = (): number => daysAgo(0, '00:00').getTime();

/** Lets quality control judge the complaints. This happens when somebody opens the list of judged ones. */
export function inspect(): void {
  for (const complaint of complaints) {
    const { returnWorkflowFlag, judgedFrom = 0 } = complaint;
    if (judgedFrom < today()) continue;
    if (returnWorkflowFlag === 'SALE_COMPLAINTS_PENDING') complaint.returnWorkflowFlag = 'SALE_QUALITY_CONTROL_PASS';
    if (returnWorkflowFlag === 'PURCHASE_QUALITY_CONTROL_PENDING') complaint.returnWorkflowFlag = 'PURCHASE_QUALITY_CONTROL_PASS';
  }
}

/** The complaints of trading accounts, by those that our sales got from them. */
const origins = new Map<StoredComplaint, StoredComplaint>();

/** Ends a complaint, or opens it again if there is no `handling`. Whoever has entered it learns of that. */
export function conclude(complaint: StoredComplaint, handling?: ComplaintHandling): void {
  complaint.returnWorkflowFlag = `${side(complaint.orderType)}_${handling ? 'HAS_DONE' : 'QUALITY_CONTROL_PASS'}`;
  complaint.returnOfGoodsType = handling?.returnOfGoodsType;
  complaint.returnOfGoodsBillDetailDTOList = handling?.returnOfGoodsBillDetailBOList;
  for (const line of complaint.complaintBillDetailDTOList) line.dealWithFalg = handling ? 1 : 0;
  const origin = origins.get(complaint);
  if (origin) conclude(origin, handling);
}

/** Decides on a complaint about purchased goods. Approved ones go to quality control, and those about our goods to the sales, too. */
export function approveComplaint(complaintBillNo: unknown, userName: string, result: string, remark?: string): void {
  const complaint = requireAsked(findComplaint(complaintBillNo, 'PURCHASE_COMPLAINTS_PENDING'));
  decide(complaint.complaintBillNo, userName, result, new Date(), remark);
  const isAgreed = result === 'Already_Ratify';
  Object.assign(complaint, {
    returnWorkflowFlag: isAgreed ? 'PURCHASE_QUALITY_CONTROL_PENDING' : 'PURCHASE_COMPLAINTS_Expired',
    judgedFrom: Date.now(),
  });
  const { orderNo, saleEnterpriseId, complaintBillDetailDTOList: complaintBillDetailBOList } = complaint;
  if (!isAgreed || saleEnterpriseId !== ownCompany) return;
  const received = readAs('', () => enterComplaint({ orderType: 'Sale', orderNo, complaintBillDetailBOList }));
  origins.set(received, complaint);
}

/** Enters a complaint. `goods` has the numbers of the company and the product, and `text` is "fault|description|pictures". */
function enter(
  returnWorkflowFlag: ComplaintState,
  goods: string,
  text: string,
  days: number,
  more: Partial<Complaint> = {},
): StoredComplaint {
  const [partner, product] = goods.split(' ');
  const side: OrderType = returnWorkflowFlag.startsWith('SALE') ? 'Sale' : 'Purchase';
  const { orderNo, product: sold } = deliveries().find(
    ({ orderType, partnerId, product: { materialId } }) => orderType === side && partnerId === partner && materialId === product,
  )!;
  const [complaintItem = '', issueDescription = '', issuePic = ''] = text.split('|');
  const said = { materialCode: sold['materialCode'], complaintItem, issueDescription, issuePic };
  const complaint = enterComplaint({ orderType: side, orderNo, complaintBillDetailBOList: [said] }, daysAgo(days, '10:35'));
  if (returnWorkflowFlag.endsWith('_HAS_DONE')) complaint.complaintBillDetailDTOList[0]!.dealWithFalg = 1;
  if (side === 'Purchase' && returnWorkflowFlag !== 'PURCHASE_COMPLAINTS_PENDING')
    decide(
      complaint.complaintBillNo,
      approver,
      returnWorkflowFlag.endsWith('_Expired') ? 'Already_Fail' : 'Already_Ratify',
      daysAgo(days, '14:20'),
    );
  return Object.assign(complaint, { returnWorkflowFlag, ...more });
}

const toRepair = (goods: string, text: string, days: number): StoredComplaint =>
  enter('SALE_HAS_DONE', goods, text, days, { returnOfGoodsType: 'Rework_Goods' });

/** Complaints whose goods are repaired. */
export const repaired = [
  toRepair('2106 7004', '功能故障|刀轮卡死，推不动|sample.png', 40),
  toRepair('2109 7004', '外观缺陷|手柄划伤，长约3厘米|sample.png;sample-2.png', 32),
  toRepair('2106 7005', '配件松动|滚筒与手柄脱开', 25),
  toRepair('2109 7004', '尺寸偏差|切割后误差2毫米', 18),
  toRepair('2106 7005', '配件松动|螺丝脱落', 12),
  toRepair('2106 7004', '功能故障|刀头松动', 9),
];
enter('SALE_HAS_DONE', '2109 7003', '包装破损|外桶受潮，客户同意留用', 8, { returnOfGoodsType: 'Not_Processed' });
enter('SALE_QUALITY_CONTROL_Expired', '2109 7002', '色差|与样板颜色不一致', 20);
// Goods with two prices, and weighed goods
enter('SALE_QUALITY_CONTROL_PASS', '2106 7001', '色差|同一批次颜色深浅不一，铺开后明显可见，客户要求整批更换|sample.png;sample-2.png', 6);
enter('SALE_QUALITY_CONTROL_PASS', '2106 7003', '粘度异常|开桶后分层，搅拌后仍有颗粒|sample.png', 6);
// One with an invoice, and one with two combined invoices
enter('SALE_QUALITY_CONTROL_PASS', '2106 7002', '边角破损|开箱见缺角', 5);
enter('SALE_QUALITY_CONTROL_PASS', '2106 7005', '掉毛|涂刷时掉毛', 5);
enter('SALE_QUALITY_CONTROL_PASS', '2109 7001', '尺寸偏差|按图定制的尺寸短了5毫米', 5, { customFlag: true });
// This complaint was already handled.
enter('SALE_QUALITY_CONTROL_PASS', '2109 7002', '数量短缺|开箱少两片', 4).complaintBillDetailDTOList[0]!.dealWithFalg = 1;
enter('SALE_COMPLAINTS_PENDING', '2106 7001', '外观缺陷|表面有气泡|sample.png', 2);
// The platform leaves out empty fields.
const bare = enter('SALE_COMPLAINTS_PENDING', '2109 7003', '', 2);
Object.assign(bare, { purchaseEnterpriseName: undefined, createDate: undefined });
Object.assign(bare.complaintBillDetailDTOList[0]!, {
  complaintItem: undefined,
  issueDescription: undefined,
  issuePic: undefined,
  picturePath: undefined,
});
// A complaint whose product was removed
enter('SALE_COMPLAINTS_PENDING', '2109 7001', '', 1, { complaintBillDetailDTOList: [] });

// Our own complaints
/** Complaints whose goods their suppliers repair. */
export const returnedToRepair = [
  enter('PURCHASE_HAS_DONE', '2002 7004', '功能故障|刀轮卡死|sample.png', 36, {
    returnOfGoodsType: 'Rework_Goods',
    star: 4,
    comment: '返修及时',
  }),
  enter('PURCHASE_HAS_DONE', '2002 7005', '配件松动|手柄脱开', 22, { returnOfGoodsType: 'Rework_Goods' }),
  enter('PURCHASE_HAS_DONE', '2002 7004', '外观缺陷|手柄划伤', 10, { returnOfGoodsType: 'Rework_Goods' }),
];
enter('PURCHASE_HAS_DONE', '2003 7003', '包装破损|外桶变形，不影响使用', 14, { returnOfGoodsType: 'Not_Processed' });
enter('PURCHASE_COMPLAINTS_Expired', '2006 7001', '色差|与封样不一致', 17);
enter('PURCHASE_QUALITY_CONTROL_PENDING', '2006 7005', '刷毛脱落|涂刷几次后脱毛|sample.png', 3);
// Goods with two prices, weighed and custom-made goods, and some with an invoice
enter('PURCHASE_QUALITY_CONTROL_PASS', '2002 7004', '功能故障|刀头松动，无法锁紧|sample.png;sample-2.png', 6);
enter('PURCHASE_QUALITY_CONTROL_PASS', '2003 7003', '粘度异常|开桶后分层', 5);
enter('PURCHASE_QUALITY_CONTROL_PASS', '2006 7001', '尺寸偏差|按图定制的尺寸短了5毫米', 5, { customFlag: true });
enter('PURCHASE_QUALITY_CONTROL_PASS', '2006 7002', '边角破损|开箱见缺角', 4);
enter('PURCHASE_COMPLAINTS_PENDING', '2002 7005', '数量短缺|少两把', 2);
enter('PURCHASE_COMPLAINTS_PENDING', '2006 7001', '外观缺陷|表面有气泡|sample.png', 1);
const silent = enter('PURCHASE_COMPLAINTS_PENDING', '2003 7003', '', 1);
Object.assign(silent, { saleEnterpriseName: undefined, createDate: undefined });
Object.assign(silent.complaintBillDetailDTOList[0]!, {
  complaintItem: undefined,
  issueDescription: undefined,
  issuePic: undefined,
  picturePath: undefined,
});
