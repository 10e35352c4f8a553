import { duties } from '@/vocabulary/duties';
import { inDays } from '../../world/dates';
import { dispatchRepair, purchaseRepairs, repairs as bills, reworks } from '../../world/afterSale/repairs';
import { staff } from '../../world/staff';
import { warehouses } from '../../world/warehouses';
import { collection, isWithin, search } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

const rework = collection(reworks, 'id');

/** Production has other names for some positions than the staff records. */
const positions: Record<string, string | undefined> = { 叉车工: '叉车司机', 保管: '仓管员', 品管: '质检员' };

/** Repairs of customers' goods, and the people who do them. */
export const repairs = {
  vodidiOrder: {
    repairBillPage: (body) => page(search(bills, body).filter(isWithin(body)), body),
    purchaseRepairPage: (body) => page(search(purchaseRepairs, body).filter(isWithin(body)), body),
    repairBillDetail: collection(bills, 'id').one,
  },
  vodidiProduction: { reworkRepairPage: rework.list(), reworkRepairDetail: rework.one, repairDispatched: dispatchRepair },
  vodidiHuman: {
    /** The staff with a position who work on this day. Everybody has one day off in the week. */
    getStaffListByPosNamePage: ({ manufactureDispatchType: type, dateTime = inDays(0), staffName = '', ...body }: Body) => {
      const positionName = type ? Object.values(duties).find((duty) => duty.type === type)!.position : body.positionName;
      const day = new Date(dateTime).getDay();
      const onDuty = staff.filter(({ staffId }) => Number(staffId) % 7 !== day);
      return page(search(onDuty, { positionName: positions[positionName] ?? positionName, staffName }), body);
    },
  },
  vodidiStorage: {
    getWarehouseListByClassIdProduce: ({ classIds, warehouseName, ...body }: Body) =>
      page(
        search(warehouses, { warehouseName }).filter(({ warehouseSets }) =>
          (classIds as unknown[]).every(
            (id) => !id || !warehouseSets.length || warehouseSets.some(({ storageCategoryId }) => storageCategoryId === id),
          ),
        ),
        body,
      ),
  },
} satisfies Handlers;
