import type { ManufactureLine, ManufactureOrder } from '@/api/records/quality/deliveryTests';
import { billNumber, daysAgo } from '../dates';
import { findGoods } from '../goods';
import { documents } from '../receiving/stockIn';

type Lines = [productId: string, scheduleQuantity: number | string, orderSn?: string][];

function order(manufactureSn: string, team: [id: string, name: string], lines: Lines) {
  const [groupId, groupName] = team;
  const items: ManufactureLine[] = lines.map(([productId, scheduleQuantity, orderSn]) => {
    const { productName, unitType, baseUnitName } = findGoods(productId)!;
    return { productId, productName, unitType, unitName: baseUnitName, baseUnitName, scheduleQuantity, orderSn };
  });
  return { manufactureSn, groupId, groupName, items } satisfies ManufactureOrder;
}

const sale = (serial: number): string => billNumber('XS', serial, daysAgo(20));

/** What production makes: for the warehouse by itself, or for customers. */
export const manufactureOrders = [
  // The same product for two customers, and for one of them something else, too.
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
  ...documents
    .filter(({ kind, inboundCategory, status }) => kind === 'plan' && inboundCategory === 'PRODUCTION_WAREHOUSING' && status === 'INTEND')
    .map(({ warehousingPlanSn, productionTeamId, productionTeam, items }) =>
      order(
        warehousingPlanSn,
        [productionTeamId, productionTeam],
        items.map(({ productId, planQuantity }) => [productId, planQuantity]),
      ),
    ),
];
