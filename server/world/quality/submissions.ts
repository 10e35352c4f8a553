import type { DeliveryTest, DeliveryTestState } from '@/api/records/quality/deliveryTests';
import { dateTime, daysAgo } from '../dates';
import { findGoods, namesOf } from '../goods';
import { manufactureOrders } from '../production/manufactureOrders';
import { idsAfter, refuse } from '../record';
import { findStaff } from '../staff';
import { testedEarlier } from './testedItems';

export interface StoredTest extends DeliveryTest {
  status: DeliveryTestState;
}

const nextId = idsAfter(7600);

/** The data of a product that a sample contains. */
export function describe(id: unknown): Partial<DeliveryTest> {
  const goods = findGoods(id) ?? refuse('产品不存在');
  const { productId, baseUnitName, unitType, pic1 } = goods;
  const { productName, dimension, material } = { dimension: undefined, material: undefined, ...namesOf(goods) };
  const productSimpleDTO = { unitType, unitName: baseUnitName, baseUnitName };
  return { productId, productName, dimension, material, productImg: pic1, unitName: baseUnitName, baseUnitName, productSimpleDTO };
}

/** A new sample. Its code contains its id, such as "SJ7601". */
export function sampleOf(entry: Partial<StoredTest>, date = new Date()): StoredTest {
  const id = nextId();
  return { id, barcodeNum: `SJ${id}`, status: 'PENDING_TESTED', createDate: dateTime(date), ...entry };
}

function first(status: DeliveryTestState, [place, line]: [number, number], planNum: number, own: Partial<DeliveryTest> = {}): StoredTest {
  const { warehousingPlanSn, productionTeamId: groupId, productionTeam: groupName, items } = manufactureOrders[place]!;
  const { productId, orderSn } = items[line]!;
  const entry = { manufactureNo: warehousingPlanSn, orderNo: orderSn, groupId, groupName, planNum, batchNo: 'M1207', status };
  const testStaffName = status === 'PENDING_TESTED' ? undefined : findStaff('weizihan')!.staffName;
  const found = { judgment: 'QUALIFIED', testNum: Math.min(planNum, 2), itemBOList: testedEarlier(productId, 2) };
  return sampleOf({ ...describe(productId), ...entry, testStaffName, ...(status === 'TESTED' && found), ...own }, daysAgo(1));
}

export const deliveryTests: StoredTest[] = [
  first('PENDING_TESTED', [0, 0], 6, { colorName: '米白' }),
  first('PENDING_TESTED', [1, 0], 1.5, { batchNo: '' }),
  first('TESTING', [0, 2], 4),
  // A sample without a batch or a unit
  first('TESTING', [1, 1], 2.5, {
    batchNo: undefined,
    productSimpleDTO: undefined,
    unitName: undefined,
    baseUnitName: undefined,
    productImg: undefined,
  }),
  // There is no standard for this sample.
  first('TESTING', [0, 0], 1, { ...describe('7204'), orderNo: undefined }),
  first('TESTED', [2, 0], 5),
  first('TESTED', [1, 1], 3.25, { judgment: 'WASTE' }),
];
