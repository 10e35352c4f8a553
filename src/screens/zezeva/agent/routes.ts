import { routesOf } from '@/core/route';

export const zezevaAgentRoutes = routesOf(
  async () => (await import('../../vodidi/businessScreens')).businessScreens.tradingAgent(),
  [
    'ZezevaMyAgentOrder',
    'ZezevaMyAgentOrderDetail',
    'ZezevaMyAgentInvoice',
    'ZezevaMyAgentInvoiceDetail',
    'ZezevaMyAgentOrderForm',
    'ZezevaMyAgentOrderFormDetail',
    'ZezevaMyAgentBalance',
    'ZezevaMyAgentCutOff',
  ],
);
