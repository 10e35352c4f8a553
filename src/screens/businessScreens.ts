/**
 * All screens of the company's business are in one file, as orders and warehouses share their lists, forms and shipping. With `require`,
 * the screens of a subject are evaluated when the first one is opened. With `import`, all would be evaluated at once.
 */
export const businessScreens = {
  administration: (): typeof import('@/screens/vodidi/administration/screens') => require('@/screens/vodidi/administration/screens'),
  afterSale: (): typeof import('@/screens/vodidi/afterSale/screens') => require('@/screens/vodidi/afterSale/screens'),
  customerMarket: (): typeof import('@/screens/crm/market/screens') => require('@/screens/crm/market/screens'),
  customerRelations: (): typeof import('@/screens/crm/customers/screens') => require('@/screens/crm/customers/screens'),
  equipment: (): typeof import('@/screens/vodidi/equipment/screens') => require('@/screens/vodidi/equipment/screens'),
  finance: (): typeof import('@/screens/vodidi/finance/screens') => require('@/screens/vodidi/finance/screens'),
  group: (): typeof import('@/screens/group/screens') => require('@/screens/group/screens'),
  issuing: (): typeof import('@/screens/vodidi/issuing/screens') => require('@/screens/vodidi/issuing/screens'),
  logistics: (): typeof import('@/screens/les/screens') => require('@/screens/les/screens'),
  manufacturingOperations: (): typeof import('@/screens/mom/operations/screens') => require('@/screens/mom/operations/screens'),
  manufacturingQuality: (): typeof import('@/screens/mom/quality/screens') => require('@/screens/mom/quality/screens'),
  manufacturingReporting: (): typeof import('@/screens/mom/reporting/screens') => require('@/screens/mom/reporting/screens'),
  marketing: (): typeof import('@/screens/vodidi/marketing/screens') => require('@/screens/vodidi/marketing/screens'),
  ordering: (): typeof import('@/screens/vodidi/ordering/screens') => require('@/screens/vodidi/ordering/screens'),
  people: (): typeof import('@/screens/vodidi/people/screens') => require('@/screens/vodidi/people/screens'),
  production: (): typeof import('@/screens/vodidi/production/screens') => require('@/screens/vodidi/production/screens'),
  purchasing: (): typeof import('@/screens/vodidi/purchasing/screens') => require('@/screens/vodidi/purchasing/screens'),
  quality: (): typeof import('@/screens/vodidi/quality/screens') => require('@/screens/vodidi/quality/screens'),
  receiving: (): typeof import('@/screens/vodidi/receiving/screens') => require('@/screens/vodidi/receiving/screens'),
  saleProjects: (): typeof import('@/screens/vodidi/saleProjects/screens') => require('@/screens/vodidi/saleProjects/screens'),
  scanning: (): typeof import('@/screens/vodidi/scanning/screens') => require('@/screens/vodidi/scanning/screens'),
  specialSales: (): typeof import('@/screens/vodidi/specialSales/screens') => require('@/screens/vodidi/specialSales/screens'),
  trade: (): typeof import('@/screens/vodidi/trade/screens') => require('@/screens/vodidi/trade/screens'),
  // Screens for trading accounts and agents, which see the same business from the other side.
  tradingAccount: (): typeof import('@/screens/zezeva/account/screens') => require('@/screens/zezeva/account/screens'),
  tradingAgent: (): typeof import('@/screens/zezeva/agent/screens') => require('@/screens/zezeva/agent/screens'),
};
