/*
 * Checks purchases without a contract and office supplies: the lines of goods and their prices,
 * the terms of payment, the request that reads a record, and the screens built on them. Entered
 * goods become lines, the server's answer is laid over those lines by withPrices, and the result
 * is turned into what is saved and back again. The screen tests work on shared world records and
 * on one order placed beforehand, from which the forms take their prices.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { RequestedGoods } from '@/api/records/administration/purchases';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { readPurchase } from '@/screens/vodidi/administration/purchases/nonContractPurchases';
import {
  addPurchaseLine,
  agreedMoneyOf,
  changePurchaseQuantity,
  fromOfficeGoods,
  fromRequested,
  type PurchaseLine,
  toOfficeGoods,
  withPrices,
} from '@/screens/vodidi/administration/purchases/purchaseLines';
import {
  VodidiControlNoContract,
  VodidiControlNoContractDetail,
  VodidiControlOfficeSupplies,
} from '@/screens/vodidi/administration/purchases/purchaseScreens';
import { givenTerms, termsOf } from '@/screens/vodidi/administration/purchases/purchaseTerms';
import { administrativePurchases } from '../../server/handlers/administration/purchases';
import { approvals } from '../../server/handlers/people/approvals';
import { independentOrders } from '../../server/handlers/saleProjects/independent';
import { ordering } from '../../server/handlers/ordering/entry';
import { organization } from '../../server/handlers/organization';
import { purchasing } from '../../server/handlers/purchasing/purchasing';
import { sharedMethods } from '../../server/handlers/sharedMethods';
import { officeSupplies, orderPurchase, orders, purchases } from '../../server/world/administration/purchases';
import { findGoods } from '../../server/world/goods';
import { lineOf, placeOrder, setState } from '../../server/world/ordering/orders';
import { suppliers } from '../../server/world/partners';
import { connectStandIn, open, pick, pointsOf, press, tap, type } from '../standIn';

afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

const box = { packageValue: 12, smallUnitName: '个', bigUnitName: '盒' };
/**
 * A carton is counted in boxes, so its 10 has to be multiplied with the 12 of a box to get to
 * pieces.
 */
const carton = { packageValue: 10, smallUnitName: '盒', bigUnitName: '箱' };

test.each<[string, RequestedGoods['packingUnitList'], number]>([
  ['in boxes', JSON.stringify([box]), 20],
  ['in cartons of boxes', JSON.stringify([box, carton]), 2],
  ['loose', '', 240],
  ['loose, and the server says so in its own way', undefined, 240],
])('what was asked for %s is changed in the same packs', (_case, packingUnitList, orderQuantity) => {
  // The request counts in pieces. 240 / 12 gives 20 boxes, and 20 / 10 gives 2 cartons, the
  // largest pack listed. An empty text and undefined both mean loose goods, so 240 stays.
  expect(fromRequested({ shopNum: 240, packingUnitList }).orderQuantity).toBe(orderQuantity);
});

describe('a line', () => {
  // The goods are sold by weight, which is why a loose quantity may have decimals. Spreading false
  // adds nothing, so without packed the entry has no unit at all.
  const entered = (num: string, price = '5', packed = false) => ({
    product: { value: '1', productId: '1', productName: '螺丝', unitType: 'Weight_Unit', baseUnitName: '千克' },
    ...(packed && { unit: { value: [{ value: '12个/盒' }] } }),
    price: { value: price },
    num: { value: num },
  });
  const offered = [{ ...box, label: '12个/盒', value: '12个/盒' }];

  test('grows with what is the same, packed in the same way', () => {
    // The prices 5 and 5.00 are the same amount, so the second entry joins the first line: 1.5 + 2
    // = 3.5.
    const lines = addPurchaseLine(addPurchaseLine([], entered('1.5')), entered('2', '5.00'));
    expect(lines).toMatchObject([{ materialId: '1', orderQuantity: 3.5 }]);
    const packed = addPurchaseLine(lines, entered('2', '5', true), offered);
    // Product and price agree here too; the packing alone keeps the new entry on a line of its
    // own.
    expect(packed.map(({ packageValueList }: PurchaseLine) => packageValueList)).toEqual(['', '12个/盒']);
  });

  test.each([
    ['1.5', '5', true, '数量：大于零11位以下的正整数'],
    ['1,5', '5', false, '数量：大于零11位以下的数字(四位小数)'],
    ['1', '0', false, '单价请输入1-11位的数字(四位小数)'],
  ])('of %s at %s is refused (packed: %s)', (num, price, packed, fault) => {
    // Packs are counted in whole numbers even if the goods are sold by weight, so 1.5 passes loose
    // but not packed. A comma does not make a decimal, and a price of 0 is refused.
    expect(() => addPurchaseLine([], entered(num, price, packed), offered)).toThrow(fault);
  });

  test('keeps its own packing, whatever the order in which lines are priced', () => {
    const lines = addPurchaseLine(addPurchaseLine([], entered('2', '5', true), offered), entered('3', '4'));
    // Both lines have the same product, so materialId cannot tell them apart. The tax rate is set
    // to the price of its line as a mark: 5 must end up with the packed line and 4 with the loose
    // one.
    const priced = lines.map(({ materialId, unitPrice, packageValueList }) => ({
      materialId,
      unitPrice,
      packageValueList,
      taxRate: unitPrice,
    }));
    // The answers come in the order of the lines, then reversed, then reversed and without their
    // packing. In the last one the price is all that is left to find the right line.
    for (const answer of [
      priced,
      [...priced].reverse(),
      [...priced].reverse().map(({ materialId, taxRate }) => ({ materialId, unitPrice: taxRate, taxRate })),
    ])
      expect(withPrices(lines, answer)).toMatchObject([
        { orderQuantity: '2', packageValueList: '12个/盒', taxRate: '5' },
        { orderQuantity: '3', packageValueList: '', taxRate: '4' },
      ]);
    // A line cannot be ordered if the server gives no price, or only that of another product.
    for (const answer of [[], priced.slice(1), [priced[0]!, { materialId: '7999', unitPrice: '1' }]])
      expect(() => withPrices(lines, answer)).toThrow('未能计价，请核对后重试');
  });

  test('of office supplies comes to what was agreed, and keeps that price when it is changed', () => {
    // Plays a server that agrees on 5% less than the list price. It names no product, so here the
    // lines have to be matched without a materialId.
    const haggled = (lines: PurchaseLine[]) =>
      withPrices(
        lines,
        lines.map(({ unitPrice, orderQuantity }) => ({
          unitPrice,
          dealPrice: Number(unitPrice) * 0.95,
          businessQuantity: Number(orderQuantity),
        })),
      );
    const lines = haggled(addPurchaseLine([], entered('2', '40')));
    // 40 × 0.95 = 38, and twice that is 76.
    expect(agreedMoneyOf(lines)).toBe(76);
    const saved = lines.map(toOfficeGoods).map(fromOfficeGoods);
    const changed = haggled(saved.map((line) => changePurchaseQuantity(line, '3')));
    // Three at 38 make 114. This holds only if the list price of 40 survives saving and reading
    // back: a discount on 38 would give 36.1 for each and 108.3 in all.
    expect(agreedMoneyOf(changed)).toBe(114);
    expect(changed.map(toOfficeGoods)).toMatchObject([{ dealPrice: 38, orderQuantity: '3' }]);
  });
});

test.each([
  ['2', { maxPayDayAfterReceipt: { value: '1.5' } }, '货到付款时间为0和0以上的整数'],
  ['2', { maxPayDayAfterReceipt: { value: '-1' } }, '货到付款时间为0和0以上的整数'],
  ['2', {}, undefined],
  ['2', { maxPayDayAfterReceipt: { value: '0' } }, undefined],
  ['1', {}, '请选择垫付人'],
  ['3', {}, undefined],
])('terms %s with %o: %s', (value, more, fault) => {
  // With state 2 the days after receipt may be left out or be 0, but not negative or broken. State
  // 1 cannot do without somebody who advances the money, and state 3 needs neither.
  const terms = () => termsOf({ paymentState: { value }, ...more });
  if (fault) expect(terms).toThrow(fault);
  else expect(terms).not.toThrow();
});

test.each(['1', '垫付', 'AdvancePayment'])('terms that a record calls %s keep who pays at first', (told) => {
  // Records use a code, a word or a name for the same terms. Whichever is told, the form gets the
  // code 1, without which the payer would not belong to the terms.
  const given = givenTerms(told, { advanceStaffId: '7', advanceStaffName: '陈雨' });
  expect(given).toMatchObject({ paymentState: { value: '1' }, staffName: { value: '7' } });
});

test.each([
  ['its list', { dispatchNo: 'A', tabValue: 'Wait_Audit', auditState: '待审批' }, { stateEnum: 'Wait_Audit' }],
  ['a notice', { dispatchno: 'A', _sourceType: 'approval', auditState: 'Already_Fail' }, { stateEnum: 'Already_Fail' }],
  [
    'an approval that is over',
    { dispatchNo: 'A', _sourceType: 'approval', auditState: 'Already_Ratify', approvalType: 'NotTreatyPurchase' },
    { approvalType: 'NotTreatyPurchase' },
  ],
])('opened from %s, a request is asked for by what is known of it', (_case, named, asked) => {
  // A list passes its tab as the state, since its auditState is wording for the reader. A notice
  // has the state in auditState and may spell the number dispatchno. An approval that is over is
  // asked for by its approvalType.
  const { body } = readPurchase(named);
  expect(body).toMatchObject({ dispatchNo: 'A', ...asked });
  // toMatchObject does not mind additional keys, so a stateEnum that should be absent has to be
  // looked for separately.
  expect('stateEnum' in body).toBe('stateEnum' in asked);
});

describe('screens', () => {
  const granted = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改', '删除', '停启用']) };
  // Collects the customerId of each pricing call across this whole block and is not emptied
  // between tests. The test that expects exactly one entry relies on no earlier test having priced
  // anything.
  const priced: unknown[] = [];
  const price: typeof administrativePurchases.vodidiOrder.addNonContractOrder = (body) => {
    priced.push(body.customerId);
    return administrativePurchases.vodidiOrder.addNonContractOrder(body);
  };
  // A copy with one method exchanged; administrativePurchases itself stays as it is, and the
  // exchanged method still passes on to it.
  const table = { ...administrativePurchases, vodidiOrder: { ...administrativePurchases.vodidiOrder, addNonContractOrder: price } };
  const tables = [table, sharedMethods, purchasing, ordering, independentOrders, organization, approvals];
  beforeEach(() => connectStandIn(tables, 'wangfang'));
  beforeAll(() => {
    // Forms propose the price of the last order.
    const { relationId: customerId } = suppliers.find(({ shortname }) => shortname === '石桥五金')!;
    const orderMerchandiseDTO = ['7003', '7004'].map((id) => lineOf(findGoods(id)!, 10));
    // Placed for the supplier and in the name of the user with whom the screens are connected. It
    // runs once, before the first connection, and the forms of several tests propose prices from
    // it.
    setState(placeOrder({ customerId, orderMerchandiseDTO }, 'Purchase', { createUser: 'wangfang' }), 'ACCEPT_ORDER_STATUS');
  });

  test('among all of them each says in words where it stands, and has what is done there', async () => {
    open(VodidiControlNoContract, granted);
    const waiting = purchases.filter(({ status }) => status === 'WAIT_SUBMIT' || status === 'ALREADY_REJECT');
    // Both unsent and rejected requests can be submitted, so the number of buttons must equal the
    // two groups together. Waiting for it also ensures that the list is loaded before the next
    // line looks for something absent.
    await waitFor(() => expect(screen.getAllByText('提交')).toHaveLength(waiting.length));
    // The pattern fits a bare state such as WAIT_SUBMIT, which would show up if a state had no
    // wording.
    expect(screen.queryByText(/^[A-Z]\w+_\w+$/)).toBeNull();
  });

  test('goods of another supplier are priced, and asked for, as that one has them', async () => {
    // A request with exactly one line is needed, since the test deletes a single line before it
    // takes goods from the other supplier.
    const changed = purchases.find(({ status, notTreatyShopList }) => status === 'WAIT_SUBMIT' && notTreatyShopList?.length === 1)!;
    open(VodidiControlNoContractDetail, { ...granted, dispatchNo: changed.dispatchNo, tabValue: 'WAIT_SUBMIT' });
    await tap('修改');
    await press(/^删除/);
    await press(/^供应商/);
    await pick('石桥五金');
    await press(/^商品信息/);
    await pick(/内墙乳胶漆/);
    // The form fills in the only packing, and the last price.
    await screen.findByLabelText('包装单位 20千克/桶');
    // The proposed price arrives after the goods were picked, so the test waits for it before it
    // goes on to confirm.
    await waitFor(() => expect(screen.getByLabelText('单价').props['value']).toBe('12.8'));
    await type('数量', '3');
    await tap('确定');
    await screen.findByText('操作成功');
    const { relationId } = suppliers.find(({ shortname }) => shortname === '石桥五金')!;
    expect(priced).toEqual([relationId]);
    // Three buckets of 20 kilograms are saved as 60, and the price of 12.8 is for a kilogram, not
    // for a bucket.
    expect(changed).toMatchObject({ relationId, customerName: '石桥五金', notTreatyShopList: [{ shopNum: 60, singleShopPrice: 12.8 }] });
  });

  test('a supplier is found however many others there are, by a server that answers in pages, too', async () => {
    const sought = suppliers[0]!;
    const many = [...Array.from({ length: 20 }, (_, place) => ({ relationId: `${place}`, shortname: `供应商${place}` })), sought];
    // The sought supplier stands in place 21. A request with pageSize gets the first 20 whatever
    // page it names, so the supplier can be picked only from an answer to a request without it.
    const getChildCompany = (asked: object) => ('pageSize' in asked ? many.slice(0, 20) : many);
    connectStandIn([{ account: { getChildCompany } }, ...tables], 'wangfang');
    open(VodidiControlNoContract, granted);
    await press('新增');
    await press(/^供应商/);
    // More than one field may be labelled 搜索; the last belongs to the list opened most recently.
    fireEvent.changeText((await screen.findAllByLabelText('搜索')).at(-1)!, sought.shortname);
    await pick(sought.shortname);
    await screen.findByLabelText(`供应商 ${sought.shortname}`);
  });

  test('a request that names the relation alone keeps the company behind it', async () => {
    const changed = purchases.find(({ status, customerId }) => status === 'WAIT_SUBMIT' && customerId === '2002')!;
    // Both values are kept before the next line removes them from the same record, since they are
    // what saving has to bring back.
    const { customerId, connectionFlag } = changed;
    Object.assign(changed, { customerId: undefined, connectionFlag: undefined });
    open(VodidiControlNoContractDetail, { ...granted, dispatchNo: changed.dispatchNo, tabValue: 'WAIT_SUBMIT' });
    await tap('修改');
    await tap('确定');
    await screen.findByText('操作成功');
    expect(changed).toMatchObject({ customerId, connectionFlag });
  });

  test('what was approved stands there as an order later, and is paid in the end', async () => {
    const request = purchases.find(({ status }) => status === 'Wait_Audit')!;
    // Until a value is set for it, the spy passes calls on, so the order is still placed at the
    // real time.
    const now = jest.spyOn(Date, 'now');
    orderPurchase(request);
    const { orderNo } = orders[0]!;
    const under = async (tab: string, seconds: number) => {
      // new Date() does not go through the spied Date.now, so the seconds count from the real
      // present and do not add up from call to call.
      now.mockReturnValue(new Date().getTime() + seconds * 1000);
      open(VodidiControlNoContract, { ...granted, tabIndex: tab });
      // Waits for the line with the total, as a list that is still loading would also show no
      // order number and make false look right.
      await screen.findByText(/^共有/);
      return screen.queryAllByText(orderNo).length > 0;
    };
    // The order moves on by time alone: after 10 seconds it is in store but not yet paid, and
    // after 20 it is paid.
    expect(await under('已入库', 0)).toBe(false);
    expect(await under('已入库', 10)).toBe(true);
    expect(await under('已付款', 10)).toBe(false);
    expect(await under('已付款', 20)).toBe(true);
    // Gives the clock back, so that later tests do not run in the future.
    now.mockRestore();
  });

  test('to what a purchase is tied can be looked at from there', async () => {
    const { dispatchNo, otherNo } = purchases.find(({ relationTypeEnum }) => relationTypeEnum === '研发')!;
    open(VodidiControlNoContractDetail, { ...granted, dispatchNo, tabValue: 'Wait_Audit' });
    // The link is found by kind and number together, and the text awaited below comes from the
    // project behind it.
    await tap(`研发 ${otherNo}`);
    await screen.findByText('低气味涂料配方改进');
  });

  test('office supplies without a payer are refused, and nothing that was entered is lost', async () => {
    // Taken before the two refusals, so that the comparison at the end also shows that neither of
    // them saved anything.
    const count = officeSupplies.length;
    open(VodidiControlOfficeSupplies, granted);
    await press('新增');
    await tap('确定');
    await screen.findByText('请先添加数据货品信息');
    await press(/^供应商/);
    await pick('石桥五金');
    await press(/^付款条件/);
    // Prepayment is chosen first and needs no payer. The change to 垫付 comes after the goods were
    // added, so the refusal meets a form that is otherwise complete.
    await tap('预付');
    await press(/^商品信息/);
    await pick(/瓷砖切割刀/);
    // The price is filled in by itself after the goods are picked; the line could not be added
    // without one.
    await waitFor(() => expect(screen.getByLabelText('单价').props['value']).toBeTruthy());
    await type('数量', '2');
    await tap('添加');
    await screen.findByLabelText('瓷砖切割刀 数量');
    await press(/^付款条件/);
    await tap('垫付');
    await tap('确定');
    await screen.findByText('请选择垫付人');
    await press(/^垫付人/);
    await pick(/沈国平/);
    await tap('确定');
    // Between the refusal and this success just the payer is chosen. The goods entered before must
    // therefore still be there, as the quantity of 2 in the saved record confirms.
    await screen.findByText('新增成功');
    expect(officeSupplies).toHaveLength(count + 1);
    expect(officeSupplies[0]).toMatchObject({ advanceStaffName: '沈国平', zezevaFlag: false, merchandiseList: [{ orderQuantity: 2 }] });
  });
});
