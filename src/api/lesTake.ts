import { change, get, group, type Id, type PageOf } from './endpoint';
import type { TakeOver, TakeOverState } from './records/les/circulation';

interface TakeOverQuery {
  takeOverState: TakeOverState;
  productionLineId?: Id;
  deliveryName?: string;
}

export const lesTake = group(
  'lesTake',
  {
    listTakeOverPage: get<TakeOverQuery, PageOf<TakeOver>>(),
    listTakeOverProcessName: get(),
    listTakeOverDeliveryName: get<{ deliveryName?: string }, PageOf<{ deliveryName?: string }>>(),
    getTakeOverById: get(),
    updateTakeOverFunction: change<{ ids: (Id | undefined)[] }>(),
  },
  'les/take/over/app/',
);
