import type { RemoteTransfer, RemoteTransferItem } from '@/api/records/issuing/remoteTransfers';
import type { Page } from '@/documents/operation';
import { standingOf } from '@/documents/standing';
import {
  addLine,
  checkLine,
  type EnteredGoods,
  proposedQuantity,
  toGrade,
  toLines,
  type TransferLine,
  type TransferSettings,
} from '@/screens/vodidi/issuing/transferForm/transferLines';
import { stayMark } from '@/screens/vodidi/issuing/transferRemote/transferItems';
import { logisticsBody, shippedItems, shownLogistics } from '@/screens/vodidi/issuing/transferRemote/transferLogistics';
import { changeSender } from '@/screens/vodidi/issuing/transferRemote/transferOperations';
import { captionOf, transfers } from '@/screens/vodidi/issuing/transferRemote/transfers';
import { remoteTransfers } from '../../server/handlers/issuing/transferRemote';
import { plans } from '../../server/world/issuing/stockOut';
import { outcome } from '../standIn';

const remote: TransferSettings = { gradeQuery: { moveType: 'OFF_SITE' }, stockField: 'available' };
const local: TransferSettings = { gradeQuery: {}, stockField: 'stock', stockTypes: [] };

const pipe = { value: 7305, sourceProductId: '7305', productName: '钢管', unitType: 'Quantity_Unit', available: 3, stock: 8 };
const short = { value: 92, gradeProductId: '92', qualifiedStock: 40, defectiveStock: 2 };
const enter = (entered: EnteredGoods, number = ''): EnteredGoods => ({ good: pipe, number: { value: number }, ...entered });
const line = (more: Partial<TransferLine>): TransferLine => ({ sourceProductId: '7305', inputCount: '5', numberTotal: 8, ...more });

describe('the quantity that the form of a transfer proposes', () => {
  it.each<[string, number, EnteredGoods, TransferLine[], RemoteTransferItem[], TransferSettings?]>([
    ['is all that is available', 3, {}, [], []],
    ['is 0 where the server counts less than none', 0, { good: { ...pipe, available: -4 } }, [], []],
    ['has back what the transfer keeps for itself', 8, {}, [], [{ sourceProductId: '7305', planQuantity: 5 }]],
    ['leaves out what stands in a line already', 3, {}, [line({})], [{ sourceProductId: '7305', planQuantity: 5 }]],
    ['is that of the chosen grade', 40, { classAttr: short }, [line({})], [{ sourceProductId: '7305', planQuantity: 5 }]],
    ['is that of what was never graded', 7, { classAttr: toGrade({ qualifiedStock: 7 }) }, [], []],
    ['goes by the kind of stock', 2, { classAttr: short, type: { value: 'DEFECTIVE' } }, [], [], local],
    ['keeps good and defective goods apart', 8, { type: { value: 'DEFECTIVE' } }, [line({ stockType: 'QUALIFIED' })], [], local],
  ])('%s', (_what, expected, entered, lines, kept, settings = remote) => {
    expect(proposedQuantity(enter(entered), lines, kept, settings)).toBe(expected);
  });
});

test('more of the same goods goes to their line, up to what there is', () => {
  const settings = { ...remote, stockField: 'stock' as const };
  const once = addLine([], enter({}, '5'), [], settings);
  const other = addLine(once, enter({ classAttr: short }, '2'), [], settings);
  expect(addLine(other, enter({}, '3'), [], settings).map(({ inputCount }) => inputCount)).toEqual(['8', '2']);
  expect(() => addLine(other, enter({}, '4'), [], settings)).toThrow('【钢管】计划数量不能大于当前商品最大库存量：8');
});

test.each([
  ['Quantity_Unit', '123456789012', '数量请输入1-11位的正整数'],
  ['Quantity_Unit', '1.5', '数量请输入1-11位的正整数'],
  ['Weight_Unit', '0.1234567', '数量请输入最多保留六位小数的正数'],
  ['Weight_Unit', '0', '数量请输入最多保留六位小数的正数'],
  ['Weight_Unit', '8', ''],
  ['Weight_Unit', '8.01', '计划数量不能大于当前商品最大库存量：8'],
])('a quantity in %s of %s', (unitType, inputCount, fault) => {
  const check = (): void => checkLine(line({ unitType, inputCount }));
  if (fault) expect(check).toThrow(fault);
  else expect(check).not.toThrow();
});

test('the lines of a transfer can grow by what is left, grade by grade', () => {
  const items = [
    { sourceProductId: '7305', gradeProductId: '92', planQuantity: 5 },
    { sourceProductId: '7001', gradeProductId: 0 as never, planQuantity: 2 },
  ];
  const totals = (stocks: Record<string, number>) => toLines(items, stocks).map(({ numberTotal }) => numberTotal);
  expect(totals({ '92_7305': 3, '91_7305': 50, '7001': 10 })).toEqual([8, 12]);
  expect(totals({ '92_7305': -1, _7001: 1 })).toEqual([5, 3]);
  // Goods without a grade don't count as stock of a grade.
  expect(totals({ '0_7305': 50, '0_7001': 4 })).toEqual([5, 6]);
});

test.each<[RemoteTransfer, string]>([
  [{ remoteTransferSn: 'YK1' }, '移库单号:  YK1'],
  [{ checkingSn: 'X1', logisticsType: 'ECTOCYST' }, '托运单号:  X1'],
  [{ checkingSn: 'X1', logisticsType: 'EXPRESS_DELIVERY' }, '入库计划单号:  X1'],
])('%j is called %s', (transfer, left) => expect(captionOf(transfer)).toEqual({ left }));

test.each([
  ['Wait_Audit', undefined, 'PENDING'],
  ['Wait_Up_Audit', 'PENDING', 'APPROVED'],
  ['Already_Fail', 'PENDING', 'EXPIRED'],
  ['anything', 'PENDING', 'PENDING'],
  ['Wait_Audit', 'OUT_CLOSING', 'OUT_CLOSING'],
] as const)('a notice that says %s of a transfer in %s shows it as %s', (auditState, status, expected) =>
  expect(standingOf({ kind: transfers, route: { _sourceType: 'approval', auditState } }, { status }).tab.value).toBe(expected),
);

test('only what nothing has been sent of is taken off the list for an installation', () => {
  const plain = { productNature: 'INSTALL_AUXILIARY', transferQuantity: 0 };
  const items = [plain, plain];
  expect(stayMark({ items }, plain)).toBeUndefined();
  expect(stayMark({ items }, { ...plain, transferQuantity: '2' })).toBe('删除');
  expect(stayMark({ items: [plain] }, plain)).toBe('--');
  expect(stayMark({ items, sourceRemoteType: 'RDS' }, plain)).toBe('--');
  expect(stayMark({ items }, { ...plain, productNature: 'PRODUCT' })).toBe('--');
});

test('a shipment has only the lines of which something leaves, and never more than is left', () => {
  const items = [
    { remoteTransferItemId: '1', productName: '门锁', unitType: 'Quantity_Unit', planQuantity: 10, transferQuantity: 4 },
    { remoteTransferItemId: '2', productName: '乳胶漆', planQuantity: 3.5 },
  ];
  expect(shippedItems(items, ['', '3.5'])).toEqual([{ remoteTransferItemId: '2', transferQuantity: '3.5' }]);
  expect(() => shippedItems(items, ['0', ''])).toThrow('请至少填写一项商品信息的发货量');
  expect(() => shippedItems(items, ['7'])).toThrow('【门锁】发货量不能大于6');
  expect(() => shippedItems(items, ['1.5'])).toThrow('【门锁】发货量请输入正整数');
});

test('another sender leaves the receiver alone', () => {
  const transfer = { remoteTransferId: '5', senderName: '吴晓梅', receiverName: '郑海' };
  const { body } = changeSender.send!(transfer, { staffId: '3', contactName: '章国荣', phone: '137' }, { pageId: 7 } as Page);
  const sender = { senderId: '3', senderName: '章国荣', senderTel: '137', senderAddress: '' };
  expect(body).toEqual({ remoteTransferId: '5', moduleId: 7, updateType: 'SENDER', ...sender });
});

test('what a transfer travels with is sent as it was shown, and the other kind of carrier is emptied', () => {
  const party = {
    senderId: '1',
    senderName: '吴晓梅',
    senderTel: '139',
    senderAddress: '安亭',
    receiverId: '2',
    receiverName: '郑海',
    receiverTel: '138',
  };
  const transfer = {
    remoteTransferId: '5',
    ...party,
    receiverAddress: '花桥',
    logisticsType: 'KOLTARUNDO',
    transType: 1,
    unitTransType: '吨',
    transQuantity: 12.5,
    pubTransFee: 1800,
  };
  const { terms, ...values } = shownLogistics(transfer);
  expect(terms).toMatchObject({ shipType: 'Charter', shipCount: '12.5', shipPrice: '1800' });
  const form = {
    logistics: { value: 'KOLTARUNDO' },
    shipType: { label: '包车', value: 'Charter' },
    shipUnit: { value: '吨' },
    shipCount: { value: '12.5' },
    shipPrice: { value: '1800' },
  };
  expect(logisticsBody(values, form, transfer)).toMatchObject({ ...transfer, transQuantity: '12.5', pubTransFee: '1800', carSn: '' });
  const hired = { logistics: { value: 'ECTOCYST' }, vehicle: { value: { plateNumber: '沪A', driverPhone: '137' } } };
  expect(logisticsBody(values, hired, transfer)).toMatchObject({ carSn: '沪A', driverTel: '137', transQuantity: '' });
});

test('a transfer that a colleague was faster with moves no second time', () => {
  const { remoteTransferListSearch: list, ...transfers } = remoteTransfers.vodidiStorage;
  const [approved, cancelled] = list({ status: 'PENDING' }).records;
  const approve = (transfer = approved) =>
    transfers.remoteTransferReview({ remoteTransferIds: transfer!.remoteTransferId, review: 'Agree' }, 'zhoujianguo');
  const { length } = plans;
  approve();
  transfers.remoteTransferCancel(cancelled!);
  const tooLate = [
    approve,
    () => approve(cancelled),
    () => transfers.remoteTransferCancel(approved!),
    () => transfers.remoteTransferSubmit({ ids: [cancelled!.remoteTransferId] }),
  ];
  expect(tooLate.map(outcome)).toEqual(tooLate.map(() => '单据状态已变更，请刷新后重试'));
  expect(plans).toHaveLength(length + 1);
});
