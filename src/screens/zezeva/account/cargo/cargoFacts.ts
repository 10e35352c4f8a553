import type { Cargo } from '@/api/records/zezeva/cargoFlow';
import { unit } from '@/core/unit';
import type { Fact } from '@/documents/kind';
import { vehicleStates } from '@/vocabulary/vehicleStates';

/** When the cargo has reached its current state. If that time isn't recorded, when it was created. */
export function reachedAt(cargo: Cargo): Cargo['createDate'] {
  const { time } = vehicleStates[cargo.logisticsStatus ?? ''] ?? {};
  return time ? cargo[time] : cargo.createDate;
}

/** The state of the cargo's vehicle, and the day since when it holds. Empty for an unknown state. */
export function stateText(cargo: Cargo): string {
  const { label, time } = vehicleStates[cargo.logisticsStatus ?? ''] ?? {};
  return unit.getFormatShowName([label, time && unit.shortDate(cargo[time], 'MM月DD日', 'YYYY年MM月DD日')]);
}

const goodsText = ({ orderMerchandiseDTOS }: Cargo): string =>
  (orderMerchandiseDTOS ?? [])
    .map(({ productName, businessQuantity, smallestUnitName }) =>
      unit.getFormatShowName([productName, businessQuantity && `${businessQuantity}${smallestUnitName ?? ''}`]),
    )
    .join('\n');

export const cargoFacts = (cargo: Cargo): Fact[] => [
  ['车辆状态', stateText(cargo)],
  ['车牌号', cargo.numberPlate],
  ['司机', unit.getFormatShowName([cargo.driverName, cargo.driverPhone])],
  ['货物', goodsText(cargo)],
  ['发货地', cargo.senderAddress],
  ['收货地', cargo.recipientAddress],
  ['托运单号', cargo.deliveryApplyNo],
];
