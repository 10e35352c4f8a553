import type { StockInDocument } from '@/api/records/receiving/stockIn';
import { unit } from '@/core/unit';

type DateField = 'createDate' | 'businessDate' | 'inboundTime' | 'closeTime' | 'expirationOrderTime';

/** The team that makes the goods, with its shift, and when the document came into its state. */
export const teamOf =
  (dateField: DateField = 'createDate') =>
  (doc: StockInDocument) => ({
    person: {
      staffName: doc.productionTeam ?? '',
      departmentName: `班次：${doc.scheduling ?? ''}`,
      date: unit.formatDate(doc[dateField] || doc.createDate, 'YYYY-MM-DD HH:mm'),
    },
  });
