// What comes into the warehouses and what leaves them share most of their dialogs: one file holds both, by hand and by scanning.
export * from './issuing/screens';
export * from './receiving/screens';
export * from './scanning/screens';
