/**
 * Orders and warehouses share their lists, forms and shipping: one file holds all screens of the company's business. Of these, a
 * subject's are evaluated when the first one is opened; imported, they would all be evaluated then.
 */
export const businessScreens = {
  administration: (): typeof import('./administration/screens') => require('./administration/screens'),
  afterSale: (): typeof import('./afterSale/screens') => require('./afterSale/screens'),
  customerMarket: (): typeof import('../crm/market/screens') => require('../crm/market/screens'),
  customerRelations: (): typeof import('../crm/customers/screens') => require('../crm/customers/screens'),
  equipment: (): typeof import('./equipment/screens') => require('./equipment/screens'),
  finance: (): typeof import('./finance/screens') => require('./finance/screens'),
  group: (): typeof import('../group/screens') => require('../group/screens'),
  issuing: (): typeof import('./issuing/screens') => require('./issuing/screens'),
  logistics: (): typeof import('../les/screens') => require('../les/screens'),
  manufacturingOperations: (): typeof import('../mom/operations/screens') => require('../mom/operations/screens'),
  manufacturingQuality: (): typeof import('../mom/quality/screens') => require('../mom/quality/screens'),
  manufacturingReporting: (): typeof import('../mom/reporting/screens') => require('../mom/reporting/screens'),
  marketing: (): typeof import('./marketing/screens') => require('./marketing/screens'),
  ordering: (): typeof import('./ordering/screens') => require('./ordering/screens'),
  people: (): typeof import('./people/screens') => require('./people/screens'),
  production: (): typeof import('./production/screens') => require('./production/screens'),
  purchasing: (): typeof import('./purchasing/screens') => require('./purchasing/screens'),
  quality: (): typeof import('./quality/screens') => require('./quality/screens'),
  receiving: (): typeof import('./receiving/screens') => require('./receiving/screens'),
  saleProjects: (): typeof import('./saleProjects/screens') => require('./saleProjects/screens'),
  scanning: (): typeof import('./scanning/screens') => require('./scanning/screens'),
  specialSales: (): typeof import('./specialSales/screens') => require('./specialSales/screens'),
  trade: (): typeof import('./trade/screens') => require('./trade/screens'),
  // The same business, seen from the other side.
  tradingAccount: (): typeof import('../zezeva/account/screens') => require('../zezeva/account/screens'),
  tradingAgent: (): typeof import('../zezeva/agent/screens') => require('../zezeva/agent/screens'),
};
