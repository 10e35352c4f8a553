// Orders and warehouses share their lists, forms and shipping: one file holds all screens of the company's business.
export * from './issuing/screens';
export * from './ordering/screens';
export * from './receiving/screens';
export * from './saleProjects/screens';
export * from './scanning/screens';
export * from './specialSales/screens';
