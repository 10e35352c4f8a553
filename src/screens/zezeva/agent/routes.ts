import { routesOf } from '@/core/route';

export const zezevaAgentRoutes = routesOf(
  async () => (await import('@/screens/businessScreens')).businessScreens.tradingAgent(),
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
