import { changeOpenCustom, enterOpenCustom } from '../../world/specialSales/openCustom';
import { findUndecided } from '../../world/ordering/orders';
import type { Handlers } from '../handler';

/** Orders for goods that customers describe by attributes. */
export const openCustomOrders = {
  vodidiOrder: {
    addOpenCustomOrder: (entry, createUser) => void enterOpenCustom(entry, { createUser }),
    updateOpenCustomOrder: changeOpenCustom,
    getSaleUpdateVerify: (ids) => void findUndecided(ids),
  },
} satisfies Handlers;
