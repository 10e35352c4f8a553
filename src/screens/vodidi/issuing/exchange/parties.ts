import type { ExchangeDocument } from '@/api/records/issuing/exchanges';

/** Who sends goods, or receives them. */
export interface Party {
  name?: string;
  tel?: string;
  address?: string;
}

/** The server has several names for the receiver, by the document. */
export const receiverOf = (doc: ExchangeDocument): Party => ({
  name: doc.receiverName || doc.consigneeName || '',
  tel: doc.receiverTel || doc.phone || '',
  address: doc.receiverAddress || doc.areaName || '',
});

export const senderOf = (doc: ExchangeDocument): Party => ({
  name: doc.senderName || '',
  tel: doc.senderTel || doc.senderPhone || '',
  address: doc.senderAddress || '',
});

export const plateOf = ({ plateNumber, carSn }: ExchangeDocument): string => plateNumber || carSn || '';

/** Whether nothing is known yet of how the goods travel: then everything is entered at once. */
export const isUnarranged = (doc: ExchangeDocument): boolean =>
  !receiverOf(doc).address && !senderOf(doc).address && !doc.logisticsCompanyType;
