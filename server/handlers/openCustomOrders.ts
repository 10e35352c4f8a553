import { changeOpenCustom, enterOpenCustom } from '../world/openCustomOrders';
import { findUndecided } from '../world/specialOrders';
import type { Handlers } from './handler';

/** Orders for goods that customers describe by the attributes of their class. */
export const openCustomOrders = {
  vodidiOrder: {
    addOpenCustomOrder: (entry, createUser) => void enterOpenCustom(entry, { createUser }),
    updateOpenCustomOrder: changeOpenCustom,
    getSaleUpdateVerify: (ids) => void findUndecided(ids),
  },
} satisfies Handlers;
