import type { Shift } from '@/api/records/people/departments';
import type { LineDevice } from '@/api/records/production/lines';
import type { ProductionTask, TaskAdjustment, TaskLine } from '@/api/records/production/tasks';
import { vodidiProduction } from '@/api/vodidiProduction';
import { joinedChoice, textChoice } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { getDistinctProductName } from '@/core/productTexts';
import { type Question, form } from '@/documents/ask';
import { chosenLine, chosenShift, lineField, lineTeamField, shiftField } from '../kit/lineFields';
import { linesOf, shiftText } from './taskLines';

export interface AdjustValues {
  product?: Chosen<TaskLine>;
  groupProductionLine?: Choice;
  group?: Choice;
  workShift?: Chosen<Shift>;
  device?: Chosen<LineDevice>;
  date?: Choice;
  productSerialNumber?: { value?: Choice[] };
}

/** The products of a task that is scheduled by hours. They are moved one by one. A task with only one may name it itself. */
function productsOf(task: ProductionTask): Chosen<TaskLine>[] {
  const { dischargeItemId, scheduleClassifyId } = task;
  const lines = linesOf(task);
  return (lines.length ? lines : [{}]).map((line, value) => ({
    dischargeItemId,
    scheduleClassifyId,
    ...line,
    label: getDistinctProductName(line) || '-',
    value,
  }));
}

const deviceChoice = (device: LineDevice): Chosen<LineDevice> => {
  const label = `${device.deviceName ?? ''} ${device.deviceNum ?? ''}`;
  return { ...device, label, value: label };
};

/** Asks for another line and another time for a product that is scheduled by hours. */
export function askAdjustment(task: ProductionTask): Question<AdjustValues> {
  const products = productsOf(task);
  const rows = ({ scheduleClassifyId: productionClassifyId, dischargeItemId }: TaskLine = {}): FormField<AdjustValues>[] => [
    { type: 'picker', title: '产品', name: 'product', required: true, attr: { items: products }, empties: ['productSerialNumber'] },
    lineField('groupProductionLine', { productionClassifyId }),
    lineTeamField('group', 'groupProductionLine'),
    shiftField('workShift', 'group'),
    {
      type: 'select',
      title: '设备',
      name: 'device',
      within: { row: 'groupProductionLine', as: 'line', isNeeded: true },
      attr: {
        showSearchBar: false,
        emptyText: '该生产线没有设备',
        list: async ({ rel, line }) => {
          const devices = await vodidiProduction.byProductionLineId({ productionLineId: line as string, rel });
          return { itemList: (devices ?? []).map(deviceChoice) };
        },
      },
    },
    { type: 'date', title: '排产日期', name: 'date', required: true },
    {
      type: 'select',
      title: '产品序列号',
      name: 'productSerialNumber',
      attr: {
        multiple: true,
        showSearchBar: false,
        emptyText: '没有可选的序列号',
        list: async ({ rel }) => {
          const numbers = await vodidiProduction.getProductSerialNumberList({ dischargeItemId, rel });
          return { itemList: (numbers ?? []).map(textChoice) };
        },
      },
    },
  ];
  const { productionLineId, productionLineName, groupId, groupName, schedulingId, schedulingName, orderDate } = task;
  const { equipmentId: deviceId, equipmentName: deviceName, equipmentNo: deviceNum } = task;
  const known = (value: unknown, label?: string) => (value ? { label: label ?? '', value } : undefined);
  const values = {
    product: products[0],
    groupProductionLine: known(productionLineId, productionLineName),
    group: known(groupId, groupName),
    workShift: shiftText(task) && {
      ...known(schedulingId, shiftText(task)),
      currentShift: schedulingName,
      startTime: task.schedulingStartTime,
      endTime: task.schedulingEndTime,
    },
    device: deviceId ? deviceChoice({ deviceId, deviceName, deviceNum }) : undefined,
    date: orderDate,
    productSerialNumber: joinedChoice((task.productSerialNumberList ?? []).map(textChoice)),
  };
  return form<AdjustValues>('调整', ({ product }) => rows(product), values);
}

export function adjustBody(task: ProductionTask, values: AdjustValues): TaskAdjustment {
  const { product, groupProductionLine, group, workShift, device, date, productSerialNumber } = values;
  return {
    dischargeId: task.dischargeId,
    dischargeItemId: product?.dischargeItemId,
    ...chosenLine(groupProductionLine),
    ...chosenShift(group, workShift),
    startWorkTime: workShift?.startTime,
    endWorkTime: workShift?.endTime,
    orderDate: date?.value,
    equipmentId: device?.deviceId,
    equipmentName: device?.deviceName,
    equipmentNo: device?.deviceNum,
    productSerialNumberList: (productSerialNumber?.value ?? []).map(({ value }) => value),
  };
}
