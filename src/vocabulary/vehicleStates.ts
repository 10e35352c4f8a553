interface VehicleState {
  label: string;
  /** The field of a shipment with the time at which its vehicle reached this state. */
  time?: 'carTake' | 'carComeArrival' | 'carLoading' | 'carAssembleFinish' | 'carOnTheWay' | 'carGoArrival' | 'carSuccess' | 'carDisabled';
}

/** The states of a shipment's vehicle, in their order. */
export const vehicleStates: Readonly<Record<string, VehicleState>> = {
  car_untake: { label: '车未定' },
  car_take: { label: '车已定', time: 'carTake' },
  car_comeArrival: { label: '车已到', time: 'carComeArrival' },
  car_loading: { label: '装车中', time: 'carLoading' },
  car_assembleFinish: { label: '装完车', time: 'carAssembleFinish' },
  car_onTheWay: { label: '车在途', time: 'carOnTheWay' },
  car_goArrival: { label: '车到卸货点', time: 'carGoArrival' },
  car_success: { label: '已完成', time: 'carSuccess' },
  car_disabled: { label: '已失效', time: 'carDisabled' },
  car_unknow: { label: '未知状态' },
};

export type VehicleTime = NonNullable<VehicleState['time']>;
