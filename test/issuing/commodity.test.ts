import type { StockOutDocument, StockOutItem } from '@/api/records/issuing/stockOut';
import { checkIssue, checkReturn } from '@/screens/vodidi/issuing/commodity/commodityChecks';
import { withAlternatives } from '@/stock/outbound/alternatives';

const faultOf = (check: () => void): string | undefined => {
  try {
    check();
    return undefined;
  } catch (reason) {
    return String(reason);
  }
};

const open: StockOutItem = { remainingStockOutCount: 5 };
const done: StockOutItem = { remainingStockOutCount: '0' };
const arrived: StockOutDocument = { consignType: 'CONSIGN', logisticsCompanyType: 'ECTOCYST', plateStatus: 'CAR_HAS_ARRIVED' };
const byPost: StockOutDocument = { logisticsCompanyType: 'EXPRESS_DELIVERY' };

it.each<[string, StockOutDocument, StockOutItem[], boolean, string | undefined]>([
  ['whose vehicle is there', arrived, [open, done], false, undefined],
  ['whose vehicle is yet to be found', { ...arrived, plateStatus: 'CAR_NOT_FIX' }, [open], false, '车未到,不能出库'],
  ['that was listed among those whose vehicle is there', { ...arrived, plateStatus: undefined }, [open], false, undefined],
  ['that was listed among the others', { ...arrived, plateStatus: undefined }, [open], true, '车未到,不能出库'],
  [
    'that is no consignment',
    { ...arrived, consignType: '', sourceType: 'SALES_ORDER' },
    [open],
    false,
    '非托运单且不是固定资产出租，不能出库',
  ],
  ['of goods that are let', { ...arrived, consignType: '', sourceType: 'HIRE' }, [open], false, undefined],
  ['of which nothing is left', arrived, [done], false, '托运单中商品已出完'],
  ['that needs no vehicle', byPost, [open], true, undefined],
  ['that needs no vehicle and is partly done', byPost, [open, done], true, '商品已出完或托运单中部分商品已出完'],
])('a plan %s', (_which, plan, items, isPlanned, fault) => {
  expect(faultOf(() => checkIssue(plan, items, isPlanned))).toBe(fault);
});

it.each<[StockOutDocument, StockOutItem, string | undefined]>([
  [{}, { outPlanCount: 2, untreadCount: 1 }, undefined],
  [{}, { outPlanCount: 2, untreadCount: '2' }, '商品已退完或托运单中部分商品已退完'],
  [{ sendStatus: 'STOP' }, { outPlanCount: 2 }, '已结案,不能退回'],
  [{ sourceType: 'Inter' }, { outPlanCount: 2 }, '国际业务出库不允许退回'],
])('what of %j can come back', (issued, item, fault) => {
  expect(faultOf(() => checkReturn(issued, [item]))).toBe(fault);
});

it('the newest in stock is offered first, the planned product among them', () => {
  const item = { sourceProductId: '1', productName: '抛光砖' };
  const found = [
    { sourceProductId: '2', productName: '抛光砖', material: '瓷质', inboundTime: '2026-01-05 08:00:00' },
    { sourceProductId: '3', productName: '抛光砖', material: '石质', inboundTime: '2026-03-05 08:00:00' },
  ];
  const [line, other] = withAlternatives([item, { sourceProductId: '9' }], { 1: found });
  expect(line?.classGoods?.map(({ sourceProductId, productName }) => [sourceProductId, productName])).toEqual([
    ['3', '抛光砖 石质'],
    ['2', '抛光砖 瓷质'],
    ['1', '抛光砖'],
  ]);
  expect(other?.classGoods).toBeUndefined();
});
