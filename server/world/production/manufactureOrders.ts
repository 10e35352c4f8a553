import { billNumber, daysAgo } from '../dates';
import { createPlan, documents, type StockInDocument } from '../receiving/stockIn';

type Lines = [productId: string, scheduleQuantity: number | string, orderSn?: string][];

function order(warehousingPlanSn: string, team: [id: string, name: string], lines: Lines): StockInDocument {
  const [productionTeamId, productionTeam] = team;
  const goods = lines.map(([productId, quantity]) => `${productId} ${quantity}`).join(', ');
  const plan = createPlan('PRODUCTION_WAREHOUSING', 'INTEND', goods, { warehousingPlanSn, productionTeamId, productionTeam }, 0);
  plan.items.forEach((item, index) => void (item['orderSn'] = lines[index]![2]));
  return plan;
}

const sale = (serial: number): string => billNumber('XS', serial, daysAgo(20));

/**
 * Orders to make goods for the warehouse or for customers. Each one is also the warehouse's plan for these goods, with the quantities
 * that were made and received.
 */
export const manufactureOrders: StockInDocument[] = [
  // The same product for two customers, one of whom also gets another one
  order(
    billNumber('ZL', 701, daysAgo(6)),
    ['5060101', '甲班'],
    [
      ['7002', 240, sale(11)],
      ['7002', 120, sale(12)],
      ['7104', 60, sale(12)],
    ],
  ),
  order(
    billNumber('ZL', 702, daysAgo(5)),
    ['5060201', '丙班'],
    [
      ['7003', '2', sale(13)],
      ['7003', '3.5', sale(14)],
    ],
  ),
  order(
    billNumber('ZL', 703, daysAgo(4)),
    ['50603', '返修组'],
    [
      ['7004', 48, sale(15)],
      ['7005', 120, sale(15)],
      ['7004', 36, sale(16)],
      ['7005', 60, sale(16)],
    ],
  ),
  ...documents.filter(
    ({ kind, inboundCategory, status }) => kind === 'plan' && inboundCategory === 'PRODUCTION_WAREHOUSING' && status === 'INTEND',
  ),
];
documents.push(...manufactureOrders.filter((plan) => !documents.includes(plan)));
