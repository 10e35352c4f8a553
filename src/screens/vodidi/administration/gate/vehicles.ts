import { call } from '@/api/endpoint';
import { isNo, isYes } from '@/core/flags';
import type { GateVehicle, VehicleWay } from '@/api/records/administration/gate';
import { tarvixSafe } from '@/api/tarvixSafe';
import type { ProductLine } from '@/components/card/KtProductItem';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { switchPoints } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { askedUnder, dialog } from '@/documents/ask';
import type { Kind, Owner } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { adding } from '@/documents/usual';
import { recordTabs } from '../../people/kit/staffRecords';
import { inItsState } from './inItsState';
import { VehicleDialog } from './VehicleDialog';
import { vehicleOf } from './vehicleLines';
import { customerOwner } from '@/documents/owners';

const arrive = operation({
  needed: 'never',
  point: switchPoints,
  title: '已到',
  ask: '您确认车辆已经到达了吗',
  isFor: ({ driveIn }: GateVehicle) => Boolean(driveIn) && !isNo(driveIn),
  send: ({ carTurnoverId }) => call(tarvixSafe.getTurnoverCarArrived, { carTurnoverId }),
});

const leave = operation({
  needed: 'never',
  point: switchPoints,
  title: '已出',
  ask: '您确认车辆已经驶出了吗',
  send: ({ carTurnoverId }: GateVehicle) => call(tarvixSafe.getTurnoverCarBeen, { carTurnoverIds: carTurnoverId }),
});

const remove = operation({
  needed: 'never',
  point: '删除',
  ask: '您确认要删除吗?',
  send: ({ carTurnoverId }: GateVehicle) => call(tarvixSafe.getTurnoverCarDel, { carTurnoverId }),
});

const customer = ({ customerName, createDate }: GateVehicle): Owner => customerOwner(customerName, createDate);

const goodsOf = ({ orderList }: GateVehicle): ProductLine[] =>
  (orderList ?? []).flatMap(({ orderNo, items }) =>
    (items ?? []).map(({ productName, productImg, quantity, unitName }) => ({
      className: productName,
      picture: unit.getUploadUrl(productImg),
      quantity: `${quantity ?? '-'}${unitName ?? ''}`,
      expandList: [{ label: '单号', value: orderNo ?? '-' }],
    })),
  );

const vehicleKind = (title: string, type: VehicleWay): Kind<GateVehicle> => ({
  title,
  subject: { value: type, has: (vehicle) => vehicle.type === type },
  tabs: inItsState(
    recordTabs({
      list: tarvixSafe.safeTurnoverCarList,
      asked: { type },
      id: 'carTurnoverId',
      owner: customer,
      lines: goodsOf,
      tabs: { 待到厂: 'WAITING_ARRIVE', 已到厂: 'ARRIVED', 已出厂: 'BEEN_OUT', 已失效: 'EXPIRED' },
      search: (status) => () => {
        const plates = choices(
          tarvixSafe.safeTurnoverCarSnSearch,
          (plate) => plate,
          (plate) => plate,
          { status, type },
        );
        return [choiceField('车牌号', 'carSn', 'carSn', plates), periodField];
      },
      numberOf: ({ billNo }) => ['登记单号', billNo],
      facts: ({ carSn, driverName, driverMobile, driveIn }: GateVehicle) => [
        ['车牌号', carSn],
        ['司机姓名', driverName],
        ['手机号', driverMobile],
        // Some servers only say that the vehicle has arrived, and not when.
        ['驶入时间', typeof driveIn === 'boolean' || isYes(driveIn) ? undefined : unit.formatDate(driveIn, 'YYYY-MM-DD HH:mm')],
      ],
    }),
    { WAITING_ARRIVE: [arrive], ARRIVED: [leave], EXPIRED: [remove] },
  ),
  stateName: 'status',
  add: adding({
    needed: 'never',
    ask: ({ permissions }) => askedUnder(permissions.perAddRel, dialog(VehicleDialog, { way: type })),
    send: (entered, { pageId }) => call(tarvixSafe.getTurnoverCarAdd, { ...vehicleOf(entered), type, moduleId: pageId }),
  }),
});

/** Vehicles that bring goods to the plant, or collect some. */
export const vehicles = [vehicleKind('来货车辆', 'ARRIVAL'), vehicleKind('发货车辆', 'DEPARTURE')];
