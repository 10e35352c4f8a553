import { waitFor } from '@testing-library/react-native';
import { answered, type Params } from '@/api/endpoint';
import type { OrderLine, PackingUnit, Voucher } from '@/api/records/ordering/orders';
import { readPage } from '@/components/list/readPage';
import { requestClient } from '@/core/requests/requestClient';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { formatItem, getCashBackSum, getConnectAddData } from '@/orders/goods/orderLines';
import { chosenPackings, onlyPacking, packingChoices, packingOfLine } from '@/orders/goods/packing';
import { minimumFault, priceFault, orderQuantityFault } from '@/orders/goods/quantityChecks';
import { documentsVersion } from '@/documents/changes';
import { Submission } from '@/orders/goods/Submission';
import { tyingFault } from '@/orders/goods/tying';
import { tyingLimit } from '@/orders/goods/tyingLimits';
import { redEnvelopeCount } from '@/orders/goods/vouchers';
import type { NewLine } from '@/orders/entry/draftRecords';
import { cutBillOf, noCutBill } from '@/orders/entry/lookups';
import { OpenPackingDraft, type OpenPackingLine } from '@/orders/entry/OpenPackingDraft';
import { OrderDraft } from '@/orders/entry/OrderDraft';
import type { OrderSide, Warehouse } from '@/orders/entry/orderSide';
import { partnerOfOrder, warehouseOfOrder } from '@/orders/entry/partnerOfOrder';
import { paymentValues, presetPayments } from '@/orders/entry/paymentPlan';
import { purchaseSide } from '@/orders/entry/purchaseSide';
import { unit } from '@/core/unit';
import { getPayTerm, getSastus, toPayTerm, warehouseOf } from '@/vocabulary/orders';
import { ordering } from '../../server/handlers/ordering/entry';
import { findOrder, orders, placeOrder } from '../../server/world/ordering/orders';
import { priceOrder } from '../../server/world/ordering/pricing';
import { linesOf } from '@/orders/orderGoods';
import { withDates } from '@/orders/shipping/deliveryDates';
import { applyFigures } from '@/orders/shipping/volumes';
import { connectStandIn } from '../standIn';

const tenPerBox: PackingUnit = { packageValue: 10, smallUnitName: '把', bigUnitName: '盒' };
const sixBoxes: PackingUnit = { packageValue: 6, smallUnitName: '盒', bigUnitName: '箱' };

describe('vocabulary', () => {
  it.each([
    ['Installment', '分期付款', 'Installment'],
    ['4', '分期付款', 'Installment'],
    ['分期付款', '分期付款', 'Installment'],
    [0, '有款下单', 'CashPay'],
    ['GOODSPAYMONEY', '货到付款', 'CashOnDelivery'],
    ['3', '', undefined],
    ['', '', undefined],
    [undefined, '', undefined],
  ])('names the payment term %p', (value, label, term) => {
    expect([getPayTerm(value), toPayTerm(value)]).toEqual([label, term]);
  });

  it('has no label for states that lists do not name', () => {
    expect([getSastus('MAKING_ORDER_STATUS'), getSastus('ORDER_BUYING_STATUS'), getSastus('New')]).toEqual(['在制', '--', undefined]);
  });

  it.each([{}, { value: '' }, { value: '0', label: '本仓' }])('takes %p for the own warehouse', (option) => {
    expect(warehouseOf(option)).toEqual({ warehouseType: 'LOCAL_WAREHOUSE', warehouseId: '' });
  });
});

describe('lines', () => {
  const order = {
    orderMerchandiseDTO: [
      {
        materialId: '1',
        materialCode: 'A',
        selectedPolicyList: ['Quantity'],
        otherPolicyList: { Buy_Rebate: [{ orderEnjoymentValue: 1.5 }], Total_Buy_Rebate: [{ orderEnjoymentValue: 0.25 }] },
        orderMerchandiseDTOList: [
          { materialId: '2', policyType: 'Buy_Gifts' },
          { materialId: '3', policyType: 'Quantity' },
        ],
      },
      { materialId: '4' },
    ],
  };

  it('shows gifts under their main line', () => {
    expect(getConnectAddData(order)).toEqual([
      expect.objectContaining({ materialId: '1', isMain: true, policyName: '数量折扣' }),
      expect.objectContaining({
        materialId: '2',
        policyName: '买赠商品',
        parentMaterialCode: 'A',
        parentMaterialId: '1',
        parentPackageValueList: '',
      }),
      expect.objectContaining({ materialId: '4', isMain: true, policyName: '--' }),
    ]);
    expect([getCashBackSum(order), getCashBackSum({})]).toEqual(['1.75', 0]);
  });

  it.each<[OrderLine, string[]]>([
    [{ isMain: true, policyType: ['Tying', 'Non'], selectedPolicyList: ['Tying'] }, ['搭售']],
    [{ isMain: true, policyType: ['Non', 'Base_Authorization'] }, []],
    [{ policyType: 'Non' }, ['无']],
    [{ selectedPolicyList: ['Buy_Gifts'] }, ['买赠']],
    [{}, []],
  ])('lists the policies of %p', (line, labels) => expect(formatItem(line, true)['policy']).toEqual(labels));

  it('takes the surcharge of another warehouse off the price', () => {
    expect(formatItem({ unitPrice: 12.5, dealPrice: 12.3, makeUpPrice: 0.2 })).toMatchObject({
      price: 12.5,
      disPrice: 12.1,
      quantity: 0,
      taxRate: '',
    });
  });

  it.each<[OrderLine, object]>([
    [{}, { price: '-', disPrice: undefined }],
    [{ unitPrice: 12.5 }, { price: 12.5, disPrice: undefined }],
    [{ dealPrice: 0 }, { price: undefined, disPrice: 0 }],
  ])('shows no price that nobody knows as 0: %p', (line, prices) => expect(formatItem(line)).toMatchObject(prices));

  it.each([
    [0.13, '13.00%'],
    ['0.06', '6.00%'],
    ['13%', '13%'],
    [0, ''],
  ])('reads the tax rate %p', (taxRate, text) => expect(formatItem({ taxRate })['taxRate']).toBe(text));

  it('chooses the packing that leaves no choice', () => {
    const chain = (packings: PackingUnit[]) => onlyPacking(packingChoices(packings)).map(({ label }) => label);
    expect(chain([tenPerBox])).toEqual(['10把/盒']);
    expect(chain([{ ...tenPerBox, childList: [sixBoxes] }])).toEqual(['10把/盒', '6盒/箱']);
    expect(chain([{ ...tenPerBox, childList: [sixBoxes, tenPerBox] }])).toEqual([]);
    expect(chain([tenPerBox, sixBoxes])).toEqual([]);
  });

  it('tells packings apart that hold as much', () => {
    const packings = ['纸箱', '木箱'].map((packingName) => ({ ...tenPerBox, packingName }));
    const choices = packingChoices(packings);
    expect(choices.map(({ label }) => label)).toEqual(['10把/盒（纸箱）', '10把/盒（木箱）']);
    const crate = { value: choices[1]!.value };
    expect(packingOfLine(chosenPackings(choices, [crate])).packingUnitDTOList).toMatchObject([{ packingName: '木箱' }]);
  });

  it('sends every level of a packing', () => {
    const { packageValueList, packingUnitDTOList } = packingOfLine(onlyPacking(packingChoices([{ ...tenPerBox, childList: [sixBoxes] }])));
    expect(packageValueList).toBe('10把/盒 6盒/箱');
    expect(packingUnitDTOList).toEqual([
      { sort: '0', ...tenPerBox, childList: [sixBoxes] },
      { sort: '0', ...sixBoxes },
    ]);
  });
});

describe('checks', () => {
  it.each([
    ['2.5', undefined, '业务量为0以上11位以下的正整数'],
    ['0', undefined, '业务量为0以上11位以下的正整数'],
    ['12', undefined, undefined],
    ['2.5', 'Weight_Unit', undefined],
    ['2.12345', 'Weight_Unit', '业务量>0且最大保留4位小数的值'],
  ])('checks the quantity %s of %s', (quantity, unitType, fault) => expect(orderQuantityFault(quantity, unitType)).toBe(fault));

  it.each([
    ['0.00', 2, '单价应大于0'],
    ['12.345', 2, '单价请保留2位小数'],
    ['12.5', 0, '单价请保留0位小数'],
    ['1'.repeat(21), 2, '单价格式不正确'],
    ['12.34', 2, undefined],
  ])('checks the price %s with %i decimals', (price, decimals, fault) => expect(priceFault(price, decimals)).toBe(fault));

  it.each([
    // 2 packs of 60 are fewer than 130, so the minimum is 3.
    [{ quantity: 2, lowVolume: 130, packings: [tenPerBox, sixBoxes] }, '业务量不能小于最低下单量3箱'],
    [{ quantity: 3, lowVolume: 130, packings: [tenPerBox, sixBoxes] }, undefined],
    [{ quantity: 1, lowVolume: 25, packings: [tenPerBox], unitType: 'Weight_Unit' }, '业务量不能小于最低下单量2.5000盒'],
    [{ quantity: 3.3333, lowVolume: 200, packings: [tenPerBox, sixBoxes], unitType: 'Weight_Unit' }, '业务量不能小于最低下单量3.3334箱'],
    [{ quantity: 3.3334, lowVolume: 200, packings: [tenPerBox, sixBoxes], unitType: 'Weight_Unit' }, undefined],
    [{ quantity: 19, lowVolume: 20, unitName: '片' }, '业务量不能小于最低下单量20片'],
  ])('checks the least quantity of %p', (line, fault) => expect(minimumFault(line)).toBe(fault));

  it('limits what can be tied to a line', () => {
    const product = { maxTyNum: 100, ratio: 0.5, packageValue: 10 };
    const main = { businessQuantity: 158 };
    expect(tyingLimit([main], main, product, [tenPerBox])).toBe(7);
    // The group shares one limit, but the line's own tied quantity can be chosen anew.
    const tied = { selectedPolicyList: ['Tying'], productGroups: 'g', businessQuantity: 40 };
    const first = { ...tied, orderMerchandiseDTOList: [{ policyType: 'Tying', businessQuantity: 15 }] };
    const second = { ...tied, orderMerchandiseDTOList: [{ policyType: 'Tying', businessQuantity: 5 }] };
    const ofGroup = { ...product, productGroups: 'g' };
    expect(tyingLimit([first, second], first, ofGroup, [])).toBe(35);
  });

  it.each([
    ['0', '下单量为大于0的正整数!'],
    ['1.5', '下单量为大于0的正整数!'],
    ['8', '搭售商品的下单量不能超过最大下单量(7)'],
    ['7', undefined],
  ])('checks the tied quantity %s', (value, fault) => expect(tyingFault({ value, max: 7 })).toBe(fault));

  it('counts red packets that are left, or all once they are chosen', () => {
    expect([redEnvelopeCount(5, 0), redEnvelopeCount(5, 2), redEnvelopeCount(5, 5), redEnvelopeCount(0, 0)]).toEqual([
      { total: 5, isShown: true },
      { total: 3, isShown: true },
      { total: 5, isShown: true },
      { total: 0, isShown: false },
    ]);
  });

  it('presets the first payment, and the last one with the rest', () => {
    expect(presetPayments(3000, 10_000, 3)).toEqual({ price1: '3000.00', price3: '7000.00' });
    expect(presetPayments(0, 10_000, 3)).toEqual({});
    expect(presetPayments(3000, 295, 3)).toEqual({});
  });
});

const supplier = { companyId: '2001', relationId: '3001', connectionFlag: 'connect' as const };
const unconnected = { companyId: '2002', relationId: '3002', connectionFlag: 'no_connect' as const };
const own: Warehouse = { label: '本仓', value: '0' };

/** An order's side whose prices come from the stand-in server. */
function createSide(changed: Partial<OrderSide> = {}): OrderSide & { price: jest.Mock } {
  const side: OrderSide = {
    orderType: 'Purchase',
    partnerTitle: '供应商',
    price: async (body) => priceOrder(body, side.orderType),
    load: async () => ({}),
    submit: () => answered(undefined),
    partners: async () => [],
    warehouses: async () => [own],
    products: () => async () => [],
    packings: async () => [],
    policies: async () => [],
    tyingOffers: async (_partner, lines) =>
      ordering.vodidiSale.salePolicyMerchandiseQuery({ merchandiseDTOList: lines }).merchandiseDTOList,
    lastPrice: async () => '',
    paymentKind: async () => ({ codeListId: '2', codeListName: '货到付款' }),
    cutBill: async () => noCutBill,
    available: async () => '',
    credit: async () => '',
    firstPayment: async () => 0,
    ...changed,
  };
  return Object.assign(side, { price: jest.fn(side.price) });
}

async function createDraft(partner: object = supplier, changed?: Partial<OrderSide>) {
  const side = createSide(changed);
  const draft = new OrderDraft(side);
  await draft.changeCustomer(partner);
  return { draft, side };
}

const line = (productId: string, quantity: number | string, more: Partial<NewLine> = {}): NewLine => ({
  product: { productId, productCode: `code${productId}`, lowVolume: 0 },
  quantity: String(quantity),
  packings: [],
  hasPackings: false,
  ...more,
});

const lastLines = (side: { price: jest.Mock }) => (side.price.mock.lastCall as [Params])[0]['orderMerchandiseDTO'] as OrderLine[];

test('what other services know of a line finds it, whether its id is a number or a text', () => {
  const known = { id: '5', itemId: '9' };
  const measured = { ...known };
  applyFigures([measured], [{ orderMerchandiseId: '5', shipVolume: 2, shipWeight: 3 }]);
  expect(measured).toEqual({ ...known, shipVolume: 2, shipWeight: 3 });
  const dates = [{ purchaseNo: 'CG1', items: [{ itemId: '9', planDate: '2026-12-30' }] }];
  // The lines may stand under either name.
  for (const name of ['orderMerchandiseDTO', 'orderMerchandiseDTOS'])
    expect(linesOf(withDates({ orderNo: 'CG1', [name]: [known] }, dates))).toMatchObject([{ planDate: '2026-12-30' }]);
});

describe('an order being entered', () => {
  it('shows the figures of the server', async () => {
    const { draft } = await createDraft();
    await draft.addLine(line('7002', 100));
    expect(draft.rows.map(({ materialId, policyName }) => [materialId, policyName])).toEqual([
      ['7002', '--'],
      ['7004', '买赠商品'],
    ]);
    expect([draft.total, draft.tax, draft.cashBackSum]).toEqual([4200, 483.19, '42.00']);
  });

  it('joins the same product to its line', async () => {
    const { draft, side } = await createDraft(unconnected);
    await draft.addLine(line('7005', 2, { price: '14.5' }));
    await draft.addLine(line('7005', 3, { price: '14.50' }));
    await draft.addLine(line('7005', 1, { price: '15' }));
    expect(lastLines(side).map(({ orderQuantity, unitPrice }) => [orderQuantity, unitPrice])).toEqual([
      [5, 14.5],
      [1, 15],
    ]);
    expect(draft.total).toBe(87.5);
  });

  it('knows a product again whose id comes back as a number', async () => {
    const numbered = ({ materialId, ...row }: OrderLine): OrderLine => ({ ...row, materialId: Number(materialId) as never });
    const { draft } = await createDraft(supplier, {
      price: async (body) => {
        const answer = priceOrder(body, 'Purchase');
        return { ...answer, orderMerchandiseDTO: answer.orderMerchandiseDTO.map(numbered) };
      },
    });
    await draft.addLine(line('7005', 2));
    await draft.addLine(line('7005', 3));
    expect(draft.rows.map(({ orderQuantity }) => orderQuantity)).toEqual([5]);
    draft.warehouse = { label: '华东仓', value: '8101' };
    await expect(draft.addLine(line('7005', 1))).rejects.toBe('同一商品只能有一种仓库选择');
  });

  it.each<[string, OrderSide['orderType'], Partial<NewLine>[], number[]]>([
    ['a connected supplier names the price', 'Purchase', [{ price: '18' }, { price: '15' }], [5]],
    ['a seller asks two prices', 'Sale', [{ price: '18' }, { price: '15' }, { price: '15.0' }], [2, 7]],
    [
      'a part is wanted on another day',
      'Purchase',
      [{}, { demandDeliveryTime: '2026-12-30 00:00:00' }, {}, { demandDeliveryTime: '2026-12-30 00:00:00' }],
      [6, 8],
    ],
  ])('holds what was asked for when %s', async (_what, orderType, added, quantities) => {
    const { draft } = await createDraft(supplier, { orderType });
    for (const [index, more] of added.entries()) await draft.addLine(line('7005', index + 2, more));
    expect(draft.rows.map(({ orderQuantity }) => orderQuantity)).toEqual(quantities);
  });

  it.each([
    [
      'a quantity below the least',
      line('7001', 3, { product: { productId: '7001', lowVolume: 40, baseUnitName: '片' } }),
      '业务量不能小于最低下单量40片',
    ],
    ['a packing that was not chosen', line('7001', 3, { hasPackings: true }), '包装规格不能为空'],
  ])('asks nothing of the server with %s', async (_what, added, fault) => {
    const { draft, side } = await createDraft();
    await expect(draft.addLine(added)).rejects.toBe(fault);
    expect(side.price).not.toHaveBeenCalled();
  });

  it('takes a product from one kind of warehouse only', async () => {
    const { draft } = await createDraft();
    await draft.addLine(line('7001', 40));
    draft.warehouse = { label: '华东仓', value: '8101' };
    await expect(draft.addLine(line('7001', 40))).rejects.toBe('同一商品只能有一种仓库选择');
  });

  it('orders a product from each warehouse from which it was wanted', async () => {
    const { draft } = await createDraft();
    for (const value of ['8101', '8102', '8101']) {
      draft.warehouse = { label: `${value}仓`, value };
      await draft.addLine(line('7004', 1));
    }
    expect(draft.rows.map(({ warehouseId, orderQuantity }) => [warehouseId, orderQuantity])).toEqual([
      ['8101', 2],
      ['8102', 1],
    ]);
  });

  it('leaves a gift where it is, and the payments that were agreed on with it', async () => {
    const { draft, side } = await createDraft();
    await draft.addLine(line('7002', 100));
    draft.instalments = [{ payNumber: 1, payMoney: 4200, payTime: '2026-12-30' }];
    await expect(draft.removeLine(1)).rejects.toMatch('赠品');
    expect(draft.losesGifts(0)).toBe(true);
    expect([draft.instalments.length, side.price.mock.calls.length]).toEqual([1, 1]);
  });

  it.each([
    ['Purchase', ''],
    ['Sale', 500],
  ] as const)('keeps a deposit for the next partner of a %s: "%s"', async (orderType, earnestMoney) => {
    const { draft } = await createDraft(supplier, { orderType });
    draft.details = { ...draft.details, earnestMoney: 500 };
    await draft.changeCustomer(unconnected);
    expect(draft.details.earnestMoney).toBe(earnestMoney);
  });

  it('finds the deposit, the payments and a balance that is left alone again when another supplier was chosen by mistake', async () => {
    const { draft } = await createDraft(supplier, { cutBill: async () => cutBillOf(100) });
    const standing = () => [draft.details.earnestMoney, draft.instalments.length, draft.cutBill.useCutBillFlag];
    draft.details = { ...draft.details, earnestMoney: 500 };
    draft.instalments = [{ payNumber: 1, payMoney: 740, payTime: '2027-01-01' }];
    await draft.useCutBill(false);
    await draft.changeCustomer({ ...supplier, companyId: '2003' });
    expect(standing()).toEqual(['', 0, '0']);
    await draft.changeCustomer({ ...supplier });
    expect(standing()).toEqual([500, 1, '1']);
  });

  it('keeps the payments when the only line is taken out and entered again', async () => {
    const { draft } = await createDraft(supplier, { paymentKind: async () => ({ codeListId: '4', codeListName: '分期付款' }) });
    await draft.addLine(line('7001', 40));
    draft.instalments = [{ payNumber: 1, payMoney: 740, payTime: '2027-01-01' }];
    await draft.removeLine(0);
    await draft.addLine(line('7001', 40));
    expect(draft.body().paymentTerms).toMatchObject({ firstPayMoney: 740, firstPayTime: '2027-01-01' });
  });

  it('keeps what was said of a purchase before its supplier was chosen', async () => {
    const draft = new OrderDraft(createSide({ orderType: 'Purchase' }));
    draft.details = { ...draft.details, orderRemarks: '送到东门' };
    await draft.changeCustomer(supplier);
    expect(draft.details.orderRemarks).toBe('送到东门');
  });

  it('lets a line stay without a packing that had none, whatever was added and taken out again', async () => {
    const loose = { materialId: '7004', orderQuantity: 4, warehouseType: 'LOCAL_WAREHOUSE' };
    const order = priceOrder({ customerId: '3001', orderMerchandiseDTO: [loose] }, 'Purchase');
    const { draft } = await createDraft(supplier, { load: async () => order });
    await draft.edit({ orderId: '9', orderNo: 'CG9' });
    await draft.addLine(line('7004', 2, { packings: packingChoices([tenPerBox]), hasPackings: true }));
    await draft.removeLine(1);
    expect(draft.body().orderMerchandiseDTO).toMatchObject([{ materialId: '7004', orderQuantity: 4 }]);
  });

  it('makes a change of what the one before it led to', async () => {
    const { draft } = await createDraft();
    await draft.addLine(line('7001', 40));
    await Promise.all([draft.changeQuantity(0, '50'), draft.addLine(line('7004', 1))]);
    expect(draft.rows.map(({ orderQuantity }) => orderQuantity)).toEqual([50, 1]);
  });

  it('keeps a change whose price got no answer, and has it priced before the order is placed', async () => {
    const { draft, side } = await createDraft(supplier, { cutBill: async () => cutBillOf(500) });
    await draft.addLine(line('7001', 40));
    await draft.addLine(line('7004', 1));
    const loses = async (change: Promise<unknown>): Promise<void> => expect(change).rejects.toMatch('网络');
    side.price.mockRejectedValue('网络连接失败，请检查网络后重试');
    await loses(draft.changeQuantity(0, 60));
    await loses(draft.removeLine(1));
    await loses(draft.useCutBill(false));
    expect([draft.rows.map(({ orderQuantity }) => orderQuantity), draft.isUnpriced]).toEqual([[60], true]);
    side.price.mockImplementation(async (body) => priceOrder(body, 'Purchase'));
    await draft.priceHeld();
    expect(side.price).toHaveBeenLastCalledWith(expect.objectContaining({ useCutBillFlag: '1' }), expect.anything());
    expect([lastLines(side).map(({ orderQuantity }) => orderQuantity), draft.total, draft.isUnpriced]).toEqual([[60], 1110, false]);
  });

  it.each([
    ['costs something else', { orderDealTotalPrice: 999 }, {}],
    ['has lost a gift', {}, { orderMerchandiseDTOList: [] }],
  ])('has an order that stood open overnight priced again, and tells the user if it %s', async (_what, order, row) => {
    const { draft, side } = await createDraft();
    await draft.addLine(line('7002', 100));
    const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 12 * 3_600_000);
    expect([await draft.priceHeld(), draft.needsPricing]).toEqual([undefined, false]);
    clock.mockReturnValue(Date.now() + 12 * 3_600_000);
    side.price.mockImplementation(async (body) => {
      const answer = priceOrder(body, 'Purchase');
      return { ...answer, ...order, orderMerchandiseDTO: answer.orderMerchandiseDTO.map((each: OrderLine) => ({ ...each, ...row })) };
    });
    expect(await draft.priceHeld()).toBe('价格或商品已更新，请核对后再提交');
    clock.mockRestore();
  });

  it('takes a refused change back, and a change after it still goes through', async () => {
    const { draft, side } = await createDraft();
    await draft.addLine(line('7001', 40));
    side.price.mockRejectedValueOnce('库存不足');
    const refused = draft.changeQuantity(0, 9000);
    const next = draft.addLine(line('7004', 1));
    await expect(refused).rejects.toBe('库存不足');
    await next;
    expect(draft.rows.map(({ orderQuantity }) => orderQuantity)).toEqual([40, 1]);
  });

  it('leaves the lines when the answer holds a refusal', async () => {
    const { draft, side } = await createDraft();
    await draft.addLine(line('7001', 40));
    side.price.mockResolvedValueOnce({ code: '500', msg: '商品已停售' });
    await expect(draft.addLine(line('7004', 1))).rejects.toBe('商品已停售');
    expect([draft.rows.length, draft.total]).toEqual([1, 740]);
  });

  it('forgets the terms of a partner that was changed meanwhile', async () => {
    let answer: (warehouses: Warehouse[]) => void = () => {};
    const side = createSide({
      warehouses: ({ companyId }) => (companyId === '2001' ? new Promise((done) => void (answer = done)) : Promise.resolve([own])),
    });
    const draft = new OrderDraft(side);
    const first = draft.changeCustomer(supplier);
    await draft.changeCustomer(unconnected);
    answer([{ label: '华东仓', value: '8101' }]);
    await first;
    expect([draft.partner, draft.warehouse]).toEqual([unconnected, own]);
  });

  it.each([
    ['purchase at a new quantity of another line', 'Purchase', 1, 44, [200, 10, 44], undefined],
    ['purchase at one that allows less', 'Purchase', 0, 100, [100, 5, 40], '搭售已相应调整：滚筒刷由10减为5'],
    ['sale at one that allows less', 'Sale', 0, 100, [100, 5, 40], '搭售已相应调整：滚筒刷由10减为5'],
  ] as const)('keeps what is tied to a %s', async (_which, orderType, at, quantity, quantities, notice) => {
    const { draft } = await createDraft(supplier, { orderType });
    await draft.addLine(line('7003', 200, { price: '12.8' }));
    await draft.addLine(line('7001', 40, { price: '18.5' }));
    await draft.tyingAdd(0, { materialId: '7005', orderQuantity: 10, policyType: 'Tying' });
    const row = draft.rows.indexOf(draft.mainRows[at]!);
    await expect(draft.changeQuantity(row, quantity)).resolves.toBe(notice);
    expect(draft.rows.map(({ orderQuantity }) => orderQuantity)).toEqual(quantities);
  });

  it('keeps the packing of what is tied when another line is added and changed', async () => {
    const { draft } = await createDraft();
    await draft.addLine(line('7003', 400));
    await draft.tyingAdd(0, { materialId: '7005', orderQuantity: 2, policyType: 'Tying', packingUnitDTOList: [tenPerBox] });
    await draft.addLine(line('7001', 40));
    await draft.changeQuantity(2, 44);
    expect(draft.rows.map(({ businessQuantity }) => businessQuantity)).toEqual([400, 20, 44]);
    const [paint] = draft.body().orderMerchandiseDTO ?? [];
    expect(paint?.orderMerchandiseDTOList?.[0]?.packingUnitDTOList).toEqual([tenPerBox]);
  });

  it('keeps what is tied to a line when its like for another day is removed', async () => {
    const { draft } = await createDraft();
    await draft.addLine(line('7003', 200));
    await draft.addLine(line('7003', 100, { demandDeliveryTime: '2026-12-30 00:00:00' }));
    await draft.tyingAdd(0, { materialId: '7005', orderQuantity: 10, policyType: 'Tying' });
    await draft.removeLine(2);
    expect(draft.rows.map(({ orderQuantity }) => orderQuantity)).toEqual([200, 10]);
    await draft.removeLine(1);
    expect(draft.rows.map(({ orderQuantity }) => orderQuantity)).toEqual([200]);
  });

  it('uses either coupons or red packets, and drops those that no longer hold', async () => {
    const { draft } = await createDraft();
    await draft.addLine(line('7001', 100));
    await draft.chooseVouchers('redEnvelopes', [{ id: 'r1', money: 8.8 }]);
    await draft.chooseVouchers('coupons', [{ id: 'c1', name: '瓷砖满减券', money: 50 }]);
    expect([draft.redEnvelopes.chosen, draft.total]).toEqual([[], 1800]);
    // The typed quantity is kept, and the user is told that the coupon is gone.
    await expect(draft.changeQuantity(0, 40)).resolves.toMatch('优惠劵');
    expect([draft.coupons.chosen, draft.rows[0]?.orderQuantity, draft.total]).toEqual([[], 40, 740]);
  });

  it('keeps a coupon that the order earns with what is tied to it', async () => {
    const { draft } = await createDraft();
    await draft.addLine(line('7003', 760));
    await draft.tyingAdd(0, { materialId: '7005', orderQuantity: 30, policyType: 'Tying' });
    await draft.chooseVouchers('coupons', [{ id: 'c2', name: '大单满减券', money: 600 }]);
    const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 12 * 3_600_000);
    expect([await draft.priceHeld(), draft.total]).toEqual([undefined, 9425]);
    clock.mockRestore();
    expect([await draft.changeQuantity(0, 780), draft.total]).toEqual([undefined, 9681]);
  });

  it('offers the coupons of the order as it stands, also when an earlier count comes last', async () => {
    const counts: ((total: number) => void)[] = [];
    const countVouchers = jest.fn(async () => {
      const total = await new Promise<number>((resolve) => counts.push(resolve));
      return { coupons: { total, isShown: true } };
    });
    const { draft } = await createDraft(supplier, { countVouchers });
    await draft.addLine(line('7001', 40));
    const first = draft.countVouchers();
    await draft.changeQuantity(0, 100);
    const second = draft.countVouchers();
    counts[1]!(2);
    counts[0]!(1);
    await Promise.all([first, second]);
    expect(draft.coupons.total).toBe(2);
    await draft.removeLine(0);
    await draft.countVouchers();
    expect(countVouchers).toHaveBeenCalledTimes(2);
  });

  it('pays no more from the balance than vouchers leave to be paid', () => {
    const order = { customerId: '3001', orderMerchandiseDTO: [{ materialId: '7001', orderQuantity: 40 }] };
    const { orderDealTotalPrice, ordercutbillTotalPrice } = priceOrder(
      { ...order, promoPolicyGetDTOS: [{ id: 'r1', money: 8.8 }] },
      'Purchase',
    );
    expect([orderDealTotalPrice, ordercutbillTotalPrice]).toEqual([731.2, 731.2]);
  });

  it('puts the balance back in use when the server refuses to leave it', async () => {
    const balance = { money: 300, disabled: false, checked: true, useCutBillFlag: '0' as const };
    const { draft, side } = await createDraft(supplier, { cutBill: async () => balance });
    await draft.addLine(line('7001', 40));
    side.price.mockRejectedValueOnce('请稍后再试');
    await expect(draft.useCutBill(false)).rejects.toBe('请稍后再试');
    expect(draft.cutBill).toMatchObject({ checked: true, useCutBillFlag: '0' });
    await draft.useCutBill(false);
    expect(draft.cutBill).toMatchObject({ checked: false, useCutBillFlag: '1', disabled: false });
  });

  it('is stopped by a credit limit that is used up, unless it stands already', async () => {
    const paymentKind = async () => ({ codeListId: '1', codeListName: '有款发货', limitMoney: 20_000 });
    const { draft } = await createDraft(supplier, { paymentKind, credit: async () => 0 });
    expect(draft.moneyText).toBe('您当前可用下单信用限额为0.00元');
    await draft.addLine(line('7001', 60));
    expect(() => draft.body()).toThrow('下单信用限额不足!');
    draft.editing = { orderId: '1', orderNo: 'CG1' };
    await draft.changeQuantity(0, 40);
    expect(draft.body().orderMerchandiseDTO).toMatchObject([{ orderQuantity: 40 }]);
  });

  it.each(['credit', 'cutBill'] as const)('has no partner whose %s nobody knows, until it is chosen again', async (unknown) => {
    const { draft, side } = await createDraft({}, { paymentKind: async () => ({ codeListId: '1', limitMoney: 20_000 }) });
    jest.spyOn(side, unknown).mockRejectedValueOnce('服务繁忙');
    await expect(draft.changeCustomer(supplier)).rejects.toBe('服务繁忙');
    expect([draft.partner.companyId, draft.warehouses]).toEqual([undefined, []]);
    await draft.changeCustomer(supplier);
    expect([draft.partner, draft.warehouse]).toEqual([supplier, own]);
  });

  it('takes up an existing order with its details', async () => {
    const order = { ...priceOrder({ customerId: '3001', orderMerchandiseDTO: [{ materialId: '7001', orderQuantity: 40 }] }, 'Purchase') };
    const paymentTerms = { codeListId: '分期付款', codeListName: '4', payDetailList: [{ payNumber: 1, payMoney: 740 }] };
    const { draft } = await createDraft(supplier, {
      load: async () => ({
        ...order,
        paymentTerms,
        useCutBillFlag: 'Not_UseCutBill',
        orderRemarks: '加急',
        orderAccessory: 'a.pdf',
        itemNumber: 'XM1',
      }),
    });
    await draft.edit({ orderId: '9', orderNo: 'CG9' });
    expect(draft.details).toMatchObject({ orderRemarks: '加急', orderAccessory: ['a.pdf'], projectNo: 'XM1', earnestMoney: 0 });
    expect(draft.body()).toMatchObject({
      orderId: '9',
      orderNo: 'CG9',
      useCutBillFlag: '1',
      paymentTerms: { payTerm: '4', firstPayMoney: 740 },
    });
  });

  it.each([
    ['Not_UseCutBill', '1'],
    ['1', '1'],
    ['UseCutBill', '0'],
    ['0', '0'],
  ])('uses the balance as the order did, which says %s', async (useCutBillFlag, flag) => {
    const cutBill = async () => ({ money: 300, disabled: false, checked: true, useCutBillFlag: '0' as const });
    const order = priceOrder({ customerId: '3001', orderMerchandiseDTO: [{ materialId: '7001', orderQuantity: 40 }] }, 'Purchase');
    const { draft } = await createDraft(supplier, { cutBill, load: async () => ({ ...order, useCutBillFlag }) });
    await draft.edit({ orderId: '9', orderNo: 'CG9' });
    expect(draft.cutBill.useCutBillFlag).toBe(flag);
  });

  it.each([
    ['as the number of its terms', { codeListId: '货到付款', codeListName: '2' }],
    ['by their name', { payTerm: 'CashOnDelivery' }],
  ])('keeps the days that were agreed for payment after delivery, which an order states %s', async (_how, paymentTerms) => {
    const order = priceOrder({ customerId: '3001', orderMerchandiseDTO: [{ materialId: '7001', orderQuantity: 40 }] }, 'Purchase');
    const { draft } = await createDraft(supplier, { load: async () => ({ ...order, paymentTerms, maxPayDayAfterReceipt: 45 }) });
    await draft.edit({ orderId: '9', orderNo: 'CG9' });
    await draft.changeQuantity(0, 50);
    expect(draft.body().paymentTerms).toMatchObject({ payTerm: '2', maxPayDayAfterReceipt: 45 });
    await draft.changeCustomer(supplier);
    expect(draft.payDays).toBeUndefined();
  });
});

describe('an order that is changed', () => {
  beforeAll(() => connectStandIn([ordering]));

  it.each([
    ['a coupon', '3001', { coupons: [{ id: 'c1', name: '瓷砖满减券', money: 50 }] }],
    ['a red packet', '3001', { redEnvelopes: [{ id: 'r1', money: 8.8 }] }],
    ['instalments', '3003', { instalments: [3000, 4000] }],
    ['more instalments than the server has fields for', '3003', { instalments: [3000, 4000, 2000] }],
  ])('keeps %s, tied goods, gifts, details and days when nothing else is changed', async (_what, relationId, paidWith) => {
    const side = purchaseSide((params) => params);
    const draft = new OrderDraft(side);
    const partner = readPage(await side.partners({})).rows.find((row) => row.relationId === relationId)!;
    await draft.changeCustomer(partner);
    await draft.addLine(line('7003', 200, { demandDeliveryTime: '2026-12-30 00:00:00' }));
    await draft.addLine(line('7002', 175));
    await draft.tyingAdd(0, { materialId: '7005', orderQuantity: 10, policyType: 'Tying', policyId: '42', policyInfoId: '421' });
    const { coupons, redEnvelopes, instalments = [] }: { coupons?: Voucher[]; redEnvelopes?: Voucher[]; instalments?: number[] } = paidWith;
    if (coupons) await draft.chooseVouchers('coupons', coupons);
    if (redEnvelopes) await draft.chooseVouchers('redEnvelopes', redEnvelopes);
    const payments = instalments.length ? [...instalments, draft.total - unit.math.add(0, ...instalments)] : [];
    draft.instalments = payments.map((payMoney, index) => ({ payNumber: index + 1, payMoney, payTime: `2027-0${index + 1}-01` }));
    draft.details = { earnestMoney: 100.5, orderRemarks: '加急', orderAccessory: ['a.pdf'], orderAccessoryName: '图纸', projectNo: 'XM1' };
    const placed = draft.body();
    const { orderId, orderNo } = placeOrder(placed, 'Purchase', { createUser: 'wang' });

    const order = structuredClone(findOrder({ orderId }))!;
    const again = new OrderDraft(side);
    await again.changeCustomer(partnerOfOrder(order, 'Purchase'));
    again.warehouse = warehouseOfOrder(order);
    await again.edit({ orderId, orderNo });
    expect(again.body()).toEqual({ ...placed, orderId, orderNo });
    expect(again.total).toBe(draft.total);
  });

  it.each(['Purchase', 'Sale'] as const)('is taken up when the server leaves out what a %s lacks', async (orderType) => {
    const order = structuredClone(
      orders.find((each) => each.orderType === orderType && each['orderRemarks'] === undefined && 'orderRemarks' in each)!,
    );
    const { draft } = await createDraft(partnerOfOrder(order, orderType), { orderType, load: async () => order });
    expect(getConnectAddData(order).map((row) => formatItem(row, true)['policy'])).toEqual([[], []]);
    const { orderId, orderNo } = order;
    await draft.edit({ orderId, orderNo });
    await draft.changeQuantity(0, 7);
    expect(draft.body()).toMatchObject({ earnestMoney: 0, itemNumber: '', orderRemarks: '', orderAccessory: '', orderAccessoryName: '' });
  });
});

describe('the submitted order', () => {
  it('names the gifts of a connected supplier under their line, with the amounts of the server', async () => {
    const { draft } = await createDraft();
    await draft.addLine(line('7002', 100, { policy: 'Buy_Gifts', demandDeliveryTime: '2026-12-30 00:00:00' }));
    draft.details = { ...draft.details, earnestMoney: '100.5', orderAccessory: [{ url: 'a.pdf' }, 'b.pdf'], projectNo: 'XM1' };
    const body = draft.body();
    expect(body).toMatchObject({
      customerId: '3001',
      useCutBillFlag: '1',
      paymentTerms: { payTerm: '2', firstPayTime: '', firstPayMoney: 0 },
      earnestMoney: '100.5',
      itemNumber: 'XM1',
      orderAccessory: 'a.pdf',
      policyCouponInfoDTOList: [],
      promoPolicyGetDTOS: [],
    });
    expect(body['orderMerchandiseDTO']).toEqual([
      expect.objectContaining({
        materialId: '7002',
        orderQuantity: 100,
        finalDealTotalPrice: 4200,
        finalTotalTax: 483.19,
        selectedPolicyList: ['Buy_Gifts'],
        warehouseType: 'LOCAL_WAREHOUSE',
        demandDeliveryTime: '2026-12-30 00:00:00',
        orderMerchandiseDTOList: [
          expect.objectContaining({ materialId: '7004', kind: '1', policyType: 'Buy_Gifts', policyId: '41', finalDealTotalPrice: 0 }),
        ],
      }),
    ]);
  });

  it('names the warehouse that was chosen, although suppliers without connection price without it', async () => {
    const { draft, side } = await createDraft(unconnected);
    draft.warehouse = { label: '华东仓', value: '8101' };
    await draft.addLine(line('7005', 2, { price: '14.5' }));
    await draft.addLine(line('7001', 40, { price: '18' }));
    await draft.changeQuantity(0, 3);
    expect(lastLines(side)[0]).not.toHaveProperty('warehouseId');
    await draft.removeLine(0);
    const warehouse = { warehouseType: 'DIFFERENT_WAREHOUSE', warehouseId: '8101', warehouseName: '华东仓' };
    expect(draft.body().orderMerchandiseDTO).toEqual([expect.objectContaining({ materialId: '7001', ...warehouse })]);
  });

  it('names that warehouse in the pricing, too, as long as its packing is open', async () => {
    const side = createSide();
    const draft = new OpenPackingDraft(side);
    await draft.changeCustomer(unconnected);
    draft.warehouse = { label: '华东仓', value: '8101' };
    const measured: OpenPackingLine = { ...line('7005', 2, { price: '14.5' }), packagingNumber: '10', volume: '1', weight: '2' };
    await draft.addLine(measured);
    await draft.changeQuantity(0, 3);
    for (const lines of [lastLines(side), draft.body().orderMerchandiseDTO])
      expect(lines).toMatchObject([{ warehouseId: '8101', volume: '1' }]);
  });

  it('holds as many pieces in an open packing as were typed, whatever they are packed in on the way', async () => {
    const draft = new OpenPackingDraft(createSide({ price: async (body) => priceOrder(body, 'Purchase', 'openPacking') }));
    await draft.changeCustomer(unconnected);
    const [box] = packingChoices([{ ...tenPerBox, childList: [sixBoxes] }]);
    const packed = line('7005', 1, { price: '10', packings: [box!, box!.children![0]!] });
    await draft.addLine({ ...packed, packagingNumber: '60', volume: '1', weight: '2' } as OpenPackingLine);
    expect([draft.total, draft.rows[0]?.businessQuantity, draft.unitOf(draft.rows[0]!)]).toEqual([600, 60, '箱']);
  });

  it('refuses a line that is below its least quantity, counted in the packs that were stated, before it is added', async () => {
    class StrictDraft extends OpenPackingDraft {
      protected override get hasMinimum(): boolean {
        return true;
      }
    }
    const draft = new StrictDraft(createSide());
    await draft.changeCustomer(unconnected);
    const [box] = packingChoices([tenPerBox]);
    const ordered = line('7005', 5, { price: '10', packings: [box!] });
    const packed = { ...ordered, product: { ...ordered.product, lowVolume: 40 }, packagingNumber: '4', volume: '1', weight: '2' };
    await expect(draft.addLine(packed as OpenPackingLine)).rejects.toBe('业务量不能小于最低下单量10盒');
    expect(draft.rows).toEqual([]);
    await draft.addLine({ ...packed, quantity: '10' } as OpenPackingLine);
    expect(draft.rows).toHaveLength(1);
  });

  it('has neither policies nor vouchers for a supplier without connection', async () => {
    const { draft } = await createDraft(unconnected);
    await draft.addLine(line('7005', 2, { price: '14.5' }));
    const body = draft.body();
    expect(body['orderMerchandiseDTO']).toEqual([
      expect.objectContaining({ unitPrice: 14.5, finalDealTotalPrice: 29, selectedPolicyList: [] }),
    ]);
    expect(body).not.toHaveProperty('policyCouponInfoDTOList');
  });

  it('wants a payment plan for instalments, made after the last change', async () => {
    const { draft } = await createDraft(supplier, { paymentKind: async () => ({ codeListId: '4', codeListName: '分期付款' }) });
    await draft.addLine(line('7001', 40));
    const plan = [300, 200, 140, 100].map((payMoney, index) => ({ payNumber: index + 1, payMoney, payTime: `2027-0${index + 1}-01` }));
    draft.instalments = plan;
    expect(draft.body()['paymentTerms']).toEqual({
      payTerm: '4',
      maxPayDayAfterReceipt: '',
      firstPayTime: '2027-01-01',
      firstPayMoney: 300,
      secondPayTime: '2027-02-01',
      secondPayMoney: 200,
      thirdPayTime: '2027-03-01',
      thirdPayMoney: 140,
      payDetailList: plan,
    });
    draft.instalments = [plan[0]!, { ...plan[1]!, payMoney: 440 }];
    expect(draft.body()['paymentTerms']).not.toHaveProperty('thirdPayTime');
    await draft.changeQuantity(0, 44);
    expect(() => draft.body()).toThrow('请先定义完整的付款条件');
    expect(paymentValues(draft.instalments, 250, 814)).toMatchObject({ price1: 300, date2: '2027-02-01', price2: 514 });

    // The other side has changed the order since the instalments were agreed on.
    const order = { ...draft.answer, paymentTerms: { codeListId: '分期付款', codeListName: '4', payDetailList: plan } };
    const { draft: changed } = await createDraft(supplier, { load: async () => order });
    await changed.edit({ orderId: '9', orderNo: 'CG9' });
    expect(() => changed.body()).toThrow('请先定义完整的付款条件');
  });
});

describe('submitting', () => {
  jest.spyOn(unit.Toast, 'show').mockImplementation(() => {});
  const showOrders = jest.fn();
  const accepted = jest.fn();
  const ask = jest.spyOn(ktOperateBtn, 'aletCommon').mockImplementation(() => {});
  const order = (method: () => Promise<void>) => () => ({ method, body: {} });
  const press = (text: string): void => ask.mock.lastCall![2]!.find((option) => option.text === text)!.onPress?.();

  beforeEach(() => [showOrders, accepted, ask].forEach((mock) => mock.mockClear()));

  it('sends an order once, however often it is pressed', async () => {
    const submission = new Submission(showOrders);
    const submit = jest.fn(async () => {});
    await Promise.all([submission.send(order(submit), accepted), submission.send(order(submit), accepted)]);
    await submission.send(order(submit), accepted);
    expect([submit.mock.calls.length, accepted.mock.calls.length]).toEqual([1, 1]);
  });

  it('lets a refused order be sent again', async () => {
    const submission = new Submission(showOrders);
    const submit = jest.fn(async () => {}).mockRejectedValueOnce('下单信用限额不足');
    const before = documentsVersion();
    await submission.send(order(submit), accepted);
    // Somebody else may have approved the order, so all screens that show it read it again.
    expect(documentsVersion()).toBeGreaterThan(before);
    await submission.send(order(submit), accepted);
    expect([submit.mock.calls.length, accepted.mock.calls.length]).toEqual([2, 1]);
  });

  it('leads to the orders when no answer came, and sends again only when told to', async () => {
    const submission = new Submission(showOrders);
    jest.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new TypeError('Network request failed'));
    const submit = jest.fn(async () => {}).mockImplementationOnce(() => requestClient.post('order', {}, {}) as Promise<void>);
    await submission.send(order(submit), accepted);
    press('查看订单');
    expect(showOrders).toHaveBeenCalledTimes(1);
    await submission.send(order(submit), accepted);
    expect(submit).toHaveBeenCalledTimes(1);
    submit.mockRejectedValueOnce('下单信用限额不足');
    press('再次提交');
    await waitFor(() => expect(unit.Toast.show).toHaveBeenLastCalledWith('下单信用限额不足'));
    // The first order may have used up the limit.
    await submission.send(order(submit), accepted);
    expect(submit).toHaveBeenCalledTimes(2);
    press('再次提交');
    await waitFor(() => expect(accepted).toHaveBeenCalledTimes(1));
  });
});
