import type { PartyType, TradeDirection, TradeParty } from '@/api/records/trade/foreignTrade';
import { vodidiInternational } from '@/api/vodidiInternational';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';

/** What tells the costs and deposits of imports from those of exports. */
export interface TradeSide {
  internationalType: TradeDirection;
  costTitle: string;
  depositTitle: string;
  party: { title: string; type: PartyType; idOf: (party?: TradeParty) => TradeParty['customerId'] };
  /** The orders to which they belong: all, or those of one party. */
  orders: (party: TradeParty | undefined) => ChoiceLoader;
  /** What security money is applied for with. */
  pledge: { billTypeId: number; billName: string };
  /** Until when the contract has the deposit back. */
  contractTitle: string;
  /** Its page of deposits, where nobody has named that. */
  depositPageId: number;
}

export const importTrade: TradeSide = {
  internationalType: 'IMPORTTYPE',
  costTitle: '进口费用',
  depositTitle: '进口订金押金',
  party: { title: '供应商名称', type: 'SUPPLIER', idOf: (party) => party?.customerId },
  orders: (party) =>
    choices(vodidiInternational.importOrderPage, 'billNo', ({ orderId }) => orderId ?? '', { status: '', customerId: party?.customerId }),
  pledge: { billTypeId: 64, billName: '保证金申请单' },
  contractTitle: '合约收回时间',
  depositPageId: 5221,
};

export const exportTrade: TradeSide = {
  internationalType: 'EXPORTTYPE',
  costTitle: '出口费用',
  depositTitle: '出口订金押金',
  party: { title: '客户名称', type: 'CUSTOMER', idOf: (party) => party?.sourceId },
  orders: (party) =>
    choices(vodidiInternational.exportOrderPage, 'billNo', ({ exportOrderId }) => exportOrderId ?? '', { customerId: party?.customerId }),
  pledge: { billTypeId: 63, billName: '押金申请单' },
  contractTitle: '合约退回时间',
  depositPageId: 5215,
};
