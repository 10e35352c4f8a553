// Orders and warehouses share their lists, forms and shipping: one file holds all screens of the company's business.
export * from './afterSale/screens';
export * from './issuing/screens';
export * from './marketing/screens';
export * from './ordering/screens';
export * from './purchasing/screens';
export * from './receiving/screens';
export * from './saleProjects/screens';
export * from './scanning/screens';
export * from './specialSales/screens';
export * from './trade/screens';
// Trading accounts show the same business from the other side.
export * from '../zezeva/account/screens';
export * from '../zezeva/agent/screens';
