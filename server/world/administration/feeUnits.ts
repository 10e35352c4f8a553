import type { FeeUnit } from '@/api/records/trade/foreignTrade';

interface StoredUnit extends FeeUnit {
  unitId: string;
  unitName: string;
  /** The type of costs, or the tax, that the unit is paid for. */
  cost: string;
  /** Whether it is a government office. */
  isOffice?: boolean;
}

const unit = (unitId: string, unitName: string, cost: string, rate = 6, more?: Partial<StoredUnit>): StoredUnit => ({
  unitId,
  unitName,
  cost,
  rate,
  invoiceType: '增值税专用发票',
  ...more,
});
const office = (unitId: string, unitName: string, cost: string): StoredUnit =>
  unit(unitId, unitName, cost, 0, { invoiceType: undefined, isOffice: true });

/** Companies that are paid for other things than goods. */
export const feeUnits: StoredUnit[] = [
  // The only company that sells fuel
  unit('9701', '长风加油站', '交通费', 13),
  unit('9702', '安泰财产保险', '保险费'),
  unit('9703', '海岳保险股份有限公司华东分公司', '保险费'),
  unit('9704', '顺路汽车维修', '维修费', 13),
  unit('9705', '叉车之家设备维保服务有限公司', '维修费', 13),
  // This company writes no invoices.
  unit('9706', '老陈修理铺', '维修费', 0, { rate: undefined, invoiceType: undefined }),
  unit('9707', '广厦物业', '租赁费', 9),
  office('9711', '车辆管理所', '上牌费'),
  office('9712', '区税务局第一税务所', '车辆购置税'),
  office('9713', '市税务局', '应交车船使用税'),
];
