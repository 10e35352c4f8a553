/*
 * Searches the fee units by name or cost for the forms that pay them, with offices kept apart from
 * sellers.
 */
import { feeUnits } from '../../world/administration/feeUnits';
import { search } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

/**
 * Filtered once on loading: units added to `feeUnits` later don't appear here.
 */
const sellers = feeUnits.filter(({ isOffice }) => !isOffice);

/** Companies that are paid for other things than goods. */
export const feeUnitHandlers = {
  account: {
    feeUnitListByCost: ({ unitName, ...body }) => page(search(sellers, { unitName }), body),
    feeUnitListByCostPage: ({ unitName, cost, ...body }) => page(search(sellers, { unitName, cost }), body),
    // Government_Sector narrows the list to offices; other types search all units.
    unitNameListAllGetPage: ({ selectStr: unitName, type, ...body }) =>
      page(search(type === 'Government_Sector' ? feeUnits.filter(({ isOffice }) => isOffice) : feeUnits, { unitName }), body),
    unitNameGetByTaxPage: ({ unitName, taxName: cost, ...body }) => page(search(feeUnits, { unitName, cost }), body),
  },
} satisfies Handlers;
