import React from 'react';
import { type PermissionRecord, ungranted } from './permissions';

/**
 * The permission under which the rows of forms look up their choices: their page's to search. Dialogs stand outside the tree of the
 * page, so whoever opens one hands it on.
 */
export const SearchPermission = React.createContext<PermissionRecord>(ungranted);
