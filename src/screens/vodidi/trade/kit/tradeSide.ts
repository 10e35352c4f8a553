import type { PartyType, TradeDirection, TradeParty } from '@/api/records/trade/foreignTrade';
import { vodidiInternational } from '@/api/vodidiInternational';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';

/** The settings in which costs and deposits of imports and those of exports differ. */
export interface TradeSide {
  internationalType: TradeDirection;
  costTitle: string;
  depositTitle: string;
  party: { title: string; type: PartyType; idOf: (party?: TradeParty) => TradeParty['customerId'] };
  /** The orders that can be chosen: all, or those of one customer or supplier. */
  orders: (party: TradeParty | undefined) => ChoiceLoader;
  /** The type of bill with which a security is applied for. */
  pledge: { billTypeId: number; billName: string };
  /** The title of the day on which the deposit has to be paid back by the contract. */
  contractTitle: string;
  /** The server's number of the page with these deposits, if the route doesn't name it. */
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
