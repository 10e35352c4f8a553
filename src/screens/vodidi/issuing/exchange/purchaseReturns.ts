import type { ExchangeDocument } from '@/api/records/issuing/exchanges';
import { vodidiStorage } from '@/api/vodidiStorage';
import { closePlan } from '../../receiving/stockInOperations';
import { close } from '../stockOutOperations';
import { counts } from './exchangeLines';
import * as number from './exchangeNumbers';
import { issueReturn, receiveReturn, sendBack } from './exchangeOperations';
import {
  arrivals,
  closedPlans,
  exchangeKind,
  type ExchangeTab,
  inspections,
  outPlans,
  outRecords,
  receipts,
  returnOrders,
  type Returns,
} from './exchangeTabs';
import { shippingCards } from './Shipping';

const source = 'PURCHASE_ORDER';
const bought = { source, returnType: 'Purchase' } as const;
const returned: Returns = { ...bought, stock: 'RETURN_WAREHOUSE' };
const exchanged: Returns = { ...bought, stock: 'EXCHANGE_WAREHOUSE' };

const vehicleStates: Record<string, string | undefined> = { CAR_HAS_ARRIVED: '车已到', CAR_NOT_FIX: '车未定' };
const stateOnWayOut = ({ plateStatus }: ExchangeDocument): string => vehicleStates[plateStatus ?? ''] ?? '车已定';

const { outPlanByConsign, updatePlanByConsign } = vodidiStorage;
const PlannedWay = shippingCards({
  vehicleState: stateOnWayOut,
  parts: { way: 'toSupplier', methods: [outPlanByConsign, updatePlanByConsign] },
});
const WayOut = shippingCards({ vehicleState: stateOnWayOut });
const WayIn = shippingCards({ vehicleState: () => '车已定' });
const Received = shippingCards({});

const plans = (returns: Returns): ExchangeTab => ({
  ...outPlans(returns),
  title: '计划',
  value: '0',
  numberOf: number.outPlanNumber,
  headOf: number.sourceNumber,
  quantityOf: ({ planCount }) => planCount,
  countsOf: [counts.issued],
  cardCountsOf: (item) => (Number(item.outPlanCount) > 0 ? [counts.issued(item)] : []),
  Extra: PlannedWay,
  operations: [issueReturn(source), close('RETURN_GOODS')],
});

const issued = (returns: Returns) =>
  ({
    ...outRecords(returns, 'OUT_OF_STORAGE'),
    title: '已出库',
    value: '1',
    quantityOf: ({ outPlanCount }) => outPlanCount,
    Extra: WayOut,
  }) satisfies Partial<ExchangeTab>;

/** Goods that suppliers take back. */
const returns = exchangeKind('供应商', '采购退货', 'TUIHUO', [
  plans(returned),
  { ...issued(returned), numberOf: number.ownNumber, headOf: number.sourceNumber },
  {
    ...outRecords(returned, 'CASE_CLOSED'),
    title: '已结案',
    value: '2',
    numberOf: number.closedNumber,
    headOf: number.closedHead,
    quantityOf: ({ outPlanCount }) => outPlanCount,
    countsOf: [counts.planned],
    Extra: WayOut,
  },
]);

const arrived = { numberOf: number.planNumber, headOf: number.orderNumber, Extra: WayIn };

/** Goods for which suppliers send others, which are inspected before they come in. */
const exchanges = exchangeKind('供应商', '采购换货', 'HUANHUO', [
  plans(exchanged),
  { ...issued(exchanged), numberOf: ({ billNo }) => ['出库单号', billNo], headOf: number.exchangeNumber },
  {
    ...arrivals(exchanged),
    ...arrived,
    value: '2',
    headOf: number.arrivalHead,
    countsOf: [counts.planned],
    operations: [closePlan(exchanged.stock)],
    picksLines: false,
  },
  { ...inspections(exchanged), ...arrived, value: '3', operations: [receiveReturn(source, 'EXCHANGE_PURCHASE'), sendBack] },
  { ...receipts(exchanged), ...arrived, value: '4', Extra: Received },
  { ...closedPlans(exchanged), ...arrived, value: '5' },
  {
    ...returnOrders(exchanged),
    ...arrived,
    value: '6',
    numberOf: ({ returnOrderSnName, returnOrderSn }) => [returnOrderSnName, returnOrderSn],
  },
]);

export const purchaseReturns = [returns, exchanges];
