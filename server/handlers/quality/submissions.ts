import type { DeliveryTestEntry } from '@/api/records/quality/deliveryTests';
import { deliveryTests, describe, sampleOf } from '../../world/quality/submissions';
import { manufactureOrders } from '../../world/production/manufactureOrders';
import { staffOf } from '../../world/staff';
import { testedItems } from '../../world/quality/testedItems';
import { collection, search, unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

const tests = collection(deliveryTests, 'id');

/** The batches that manufacturing knows. For one product it knows none, so clients ask the warehouse. */
const madeBatches = ['M1207', 'M1208'].map((batchNo) => ({ batchNo }));
const hasNone = (productIds: unknown[] = []): boolean => productIds.map(String).includes('7003');

function entryOf({ manufactureNo, orderNo, productId, batchNo, planNum, groupId, groupName }: DeliveryTestEntry) {
  const order = manufactureOrders.find(({ warehousingPlanSn }) => warehousingPlanSn === manufactureNo) ?? refuse('制令单不存在或已结案');
  const isMade = order.items.some((line) => line['productId'] === String(productId));
  if (!isMade || !(Number(planNum) > 0)) refuse('送检产品或送检量有误');
  return { ...describe(productId), manufactureNo, orderNo, batchNo, planNum, groupId, groupName };
}

export const samplesHandedIn = {
  vodidiInspection: {
    getDeliveryTestPage: ({ status, productId, ...asked }) => page(search(deliveryTests, { status, productId }), asked),
    getDeliveryTestDetail: ({ id }) => tests.find(id),
    getDeliveryTestByBarcode: ({ barcodeNum }) => deliveryTests.find((test) => test.barcodeNum === barcodeNum),
    findDeliveryTestListProduct: ({ status, productName, ...asked }: Body) =>
      page(unique(search(deliveryTests, { status, productName }), 'productId'), asked),
    addDeliveryTest: (body) => void deliveryTests.unshift(sampleOf(entryOf(body))),
    updateDeliveryTest: (body) => {
      if (tests.find(body.id).status !== 'PENDING_TESTED') refuse('该数据已送检');
      tests.change({ ...entryOf(body), id: String(body.id) });
    },
    deliveryTest: ({ id, testStaffName, testStaffId }) => {
      const test = tests.find(id);
      if (test.status !== 'PENDING_TESTED') refuse('该数据已送检');
      if (!testStaffId) refuse('请选择检验员');
      Object.assign(test, { status: 'TESTING', testStaffName });
    },
    saveDeliveryTestResult: ({ id, testNum, batchNo, judgment, itemList }) => {
      const test = tests.find(id);
      if (test.status !== 'TESTING') refuse(test.status === 'TESTED' ? '该数据已检验' : '请先去送检');
      if (!judgment || !itemList.length || !testNum || testNum > Number(test.planNum)) refuse('检验结果不完整');
      Object.assign(test, { status: 'TESTED', testNum, batchNo, judgment, itemBOList: testedItems(itemList) });
    },
  },
  vodidiProduction: {
    getManufactureItemPage: ({ manufactureSn, ...asked }) =>
      page(
        manufactureOrders
          .filter((order) => order['warehousingPlanSn'].includes(manufactureSn ?? ''))
          .map(({ warehousingPlanSn, productionTeamId: groupId, productionTeam: groupName, items }) => ({
            manufactureSn: warehousingPlanSn,
            groupId,
            groupName,
            items: items.map((line) => ({ ...line, scheduleQuantity: line['planQuantity'] })),
          })),
        asked,
      ),
  },
  vodidiHuman: {
    // Inspectors are in a type of department that the client can't name. It asks for "other" instead.
    getStaffListByDepartmentPropertyEnum: ({ departmentPropertyEnum, status: _status, ...asked }: Body) => {
      const property = departmentPropertyEnum === 'other' ? 'inspect' : departmentPropertyEnum;
      return page(search(staffOf(), { departmentProperty: property, staffName: asked['staffName'] }), asked);
    },
  },
  momCommon: { selectBatchNo: ({ productIdList, ...asked }) => page(hasNone(productIdList) ? [] : search(madeBatches, asked), asked) },
  vodidiStorage: { selectBatchBySourceFromNumber: () => ['B1201', 'B1202'] },
} satisfies Handlers;
