// What comes into the warehouses, what leaves them and what is scanned there share most of their dialogs: one file holds all.
export * from './issuing/screens';
export * from './receiving/screens';
export * from './scanning/screens';
