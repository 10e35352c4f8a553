import React from 'react';
import { type PermissionRecord, ungranted } from './permissions';

/**
 * The permission under which the rows of forms look up their choices: the page's permission to search. Dialogs stand outside the tree
 * of the page, so the code that opens a dialog hands it on.
 */
export const SearchPermission = React.createContext<PermissionRecord>(ungranted);
