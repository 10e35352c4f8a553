import React from 'react';
import type { ExchangeDocument, ReturnedStock } from '@/api/records/issuing/exchanges';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Page } from '@/documents/operation';
import { closePlan } from '../../receiving/stockInOperations';
import { counts as outCounts, movedSoFar } from '../stockOutLines';
import { close } from '../stockOutOperations';
import { counts } from './exchangeLines';
import * as number from './exchangeNumbers';
import { type Arranging, issueReturn, receiveReturn, sendBack } from './exchangeOperations';
import {
  arrivals,
  closedPlans,
  exchangeKind,
  type ExchangeTab,
  inPlans,
  inspections,
  outPlans,
  receipts,
  returnOrders,
  type Returns,
} from './exchangeTabs';
import { People, shippingCards } from './Shipping';

const source = 'SALES_ORDER';

const { addSaleLogisticsAndAddress, updateLogistics, outPlanByConsign, updatePlanByConsign } = vodidiStorage;
const goodsComeIn: Arranging = { way: 'fromCustomer', methods: [addSaleLogisticsAndAddress, updateLogistics] };
const goodsGoOut: Arranging = { ...goodsComeIn, way: 'toCustomer' };
const goodsAreConsigned: Arranging = { way: 'toCustomer', methods: [outPlanByConsign, updatePlanByConsign] };

/** A plan is closed as a whole. The server closes all of them as an exchange, just as they are received. */
const closable: Pick<ExchangeTab, 'operations' | 'picksLines'> = { operations: [closePlan('EXCHANGE_WAREHOUSE')], picksLines: false };

/** How the goods travel, and who works on them. */
function way(settings: Parameters<typeof shippingCards>[0]) {
  const Shipping = shippingCards({ asksAlways: true, ...settings });
  return (props: { doc: ExchangeDocument; page: Page }): React.ReactNode => (
    <>
      <Shipping {...props} />
      <People doc={props.doc} />
    </>
  );
}

const WayIn = way({ whole: goodsComeIn });
const shownWay = { Extra: WayIn };

/** What customers send back, from its plan to the warehouse. */
function tabsOf(returns: Returns, orderName: string): ExchangeTab[] {
  const known = { numberOf: number.saleNumber, headOf: number.saleHead, ...shownWay };
  const isExchange = returns.stock === 'EXCHANGE_WAREHOUSE';
  return [
    {
      ...inPlans(returns, 'INTEND'),
      ...known,
      title: '计划',
      value: '0',
      quantityOf: ({ planCount, planQuantity }) => planCount ?? planQuantity,
      Extra: way({ whole: goodsComeIn, parts: goodsComeIn }),
      ...closable,
    },
    { ...arrivals(returns), ...known, countsOf: [counts.planned, counts.returned], value: '1', ...closable },
    {
      ...inspections(returns),
      ...known,
      value: '2',
      operations: [receiveReturn(source, isExchange ? 'EXCHANGE_SALE' : 'RETURN_SALE'), sendBack],
    },
    {
      ...receipts(returns),
      value: '3',
      numberOf: ({ inboundOrderSn }) => ['入库单号', inboundOrderSn],
      headOf: number.orderNumber,
      countsOf: [counts.warehouse],
      Extra: way({ isVehicleOnly: true, whole: goodsComeIn }),
    },
    { ...closedPlans(returns), ...known, value: '4', Extra: way({ isVehicleOnly: true, whole: goodsComeIn }) },
    {
      ...returnOrders(returns),
      ...shownWay,
      value: '5',
      numberOf: ({ returnOrderSn }) => ['托运单号', returnOrderSn],
      headOf: ({ sourceRelationOrderSn }) => [orderName, sourceRelationOrderSn],
    },
  ];
}

const sold = (stock: ReturnedStock): Returns => ({ source, returnType: 'Sale', stock });
const exchanged = sold('EXCHANGE_WAREHOUSE');

/** Goods that customers get in place of returned ones: first they are issued, then they are sent. */
const replacements: ExchangeTab[] = [
  {
    ...outPlans(exchanged),
    title: '待出库',
    value: '6',
    numberOf: number.sourceNumber,
    headOf: () => [],
    quantityOf: ({ planCount }) => planCount,
    countsOf: [outCounts.issued, outCounts.returned],
    cardCountsOf: (item) => movedSoFar(item).expandList,
    operations: [issueReturn(source), close('RETURN_GOODS')],
    Extra: way({ isVehicleOnly: true, whole: goodsGoOut }),
  },
  {
    ...outPlans(exchanged, 'CONSIGN'),
    title: '已出库',
    value: '7',
    numberOf: number.sourceNumber,
    headOf: number.ownNumber,
    quantityOf: ({ outPlanCount }) => outPlanCount,
    Extra: way({
      vehicleState: ({ plateStatus }) => (plateStatus === 'CAR_HAS_ARRIVED' ? '车已定' : '车未定'),
      whole: goodsAreConsigned,
      parts: goodsAreConsigned,
    }),
  },
];

export const saleReturns = [
  exchangeKind('客户', '销售退货', 'TUIHUO', tabsOf(sold('RETURN_WAREHOUSE'), '退货单号')),
  exchangeKind('客户', '销售换货', 'HUANHUO', [...tabsOf(exchanged, '换货单号'), ...replacements]),
];
