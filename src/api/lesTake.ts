import { get, group, json } from './endpoint';

export const lesTake = group(
  'lesTake',
  {
    listTakeOverPage: get(),
    listTakeOverProcessName: get(),
    listTakeOverDeliveryName: get(),
    getTakeOverById: get(),
    updateTakeOverFunction: json(),
  },
  'les/take/over/app/',
);
