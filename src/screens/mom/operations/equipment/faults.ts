import { call } from '@/api/endpoint';
import { momEquipment } from '@/api/momEquipment';
import type { EquipmentFault } from '@/api/records/mom/equipment';
import { vodidiProduction } from '@/api/vodidiProduction';
import { labelOf } from '@/components/form/entries';
import { choiceField, choices } from '@/components/form/lookup';
import { waitFor } from '@/components/overlay/waitFor';
import { scannerLayer } from '@/components/scanner/scannerLayer';
import { form } from '@/documents/ask';
import { type Fact, type Kind, noDetail, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { companyOwner } from '@/documents/owners';
import { adding } from '@/documents/usual';
import { causeLabel } from '@/screens/vodidi/equipment/maintenance/repairEntry';
import { withUnitName } from '@/vocabulary/quantities';
import { timeSearch } from '../../kit/search';
import { startTab } from '../../kit/startPage';
import {
  faultBody,
  faultFields,
  type FaultForm,
  handledBody,
  handlingFields,
  type HandlingForm,
  handlings,
  partsSummary,
  scannedDevice,
} from './faultForms';
import { allAtOnce, deviceLabel } from './fields';

/** Reports a fault. The device is chosen, or its code is scanned. */
export const reportFault = adding({
  point: '查询',
  needed: 'never',
  title: '故障报修',
  ask: (page) =>
    form<FaultForm>('故障报修', (held, fill) =>
      faultFields(held, () => {
        const take = async (code: string): Promise<void> =>
          fill(scannedDevice(await page.read(call(vodidiProduction.findDeviceInfo, { code }))));
        scannerLayer.showScanner(({ barcodeNum }) => void waitFor('正在加载中...', () => take(barcodeNum)));
      }),
    ),
  send: (entered) => call(momEquipment.addEquiRepairReport, faultBody(entered)),
});

/** How a fault is handled, once somebody has decided that. */
const handlingOf = ({ handle }: EquipmentFault): string => labelOf(handlings, handle);

const handle = operation({
  point: '查询',
  needed: 'never',
  title: '处理',
  isFor: (fault: EquipmentFault) => !handlingOf(fault),
  ask: (fault) => form<HandlingForm>('故障处理', (held) => handlingFields(fault, held), { handle: 'INTERNAL_MAINTENANCE' }),
  send: (fault, entered) => call(momEquipment.handleEquiRepairReport, handledBody(fault, entered)),
});

/** "密封圈 5个（主轴、尾轴）" */
const partsFact = ({ planPartsList }: EquipmentFault): Fact[] => {
  const parts = partsSummary(planPartsList).map(({ partsComponent, _planQuantity, _unitName, _mainComponent }) => {
    const places = _mainComponent.filter(Boolean).join('、');
    return `${partsComponent ?? ''} ${withUnitName(_planQuantity, _unitName)}${places && `（${places}）`}`;
  });
  return parts.length ? [['计划零部件', parts.join('\n')]] : [];
};

/** Faults of production devices. A repair that comes of one is done as all repairs are. */
export const equipmentFaults: Kind<EquipmentFault> = {
  title: '设备故障与报修',
  tabs: [
    startTab('发起', '0'),
    tab<EquipmentFault>({
      title: '设备故障与报修',
      value: '1',
      detail: noDetail,
      operations: [handle],
      list: call(momEquipment.searchEquiRepairReportPage, {}),
      search: () => [
        choiceField('设备名称', 'equiId', 'equiName', choices(momEquipment.searchEquipInfoResultDtoPage, deviceLabel, 'equiId'), allAtOnce),
        timeSearch,
      ],
      owner: ({ equipmentName, equipmentNo, createDate }) =>
        companyOwner(deviceLabel({ equiName: equipmentName, equiNo: equipmentNo }), createDate, 'YYYY-MM-DD HH:mm'),
      facts: (fault) => [
        ['报修单号', fault.reportNo],
        ['生产线名称', fault.lineName],
        ['故障描述', fault.errorInfo],
        ['处理方式', handlingOf(fault) || '待处理'],
        ...(causeLabel(fault) ? [['故障原因', causeLabel(fault)] as Fact] : []),
        ...partsFact(fault),
      ],
    }),
  ],
};
