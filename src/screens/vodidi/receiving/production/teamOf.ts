import type { CardPerson } from '@/components/card/KtUserCard';
import { unit } from '@/core/unit';
import type { StockInPlan } from '../stockInRecords';

/** The team that makes the goods, with its shift. */
export const teamOf = ({ productionTeam, scheduling, createDate }: StockInPlan, date = createDate): CardPerson => ({
  staffName: productionTeam ?? '',
  departmentName: `班次：${scheduling ?? ''}`,
  date: unit.formatDate(date || createDate, 'YYYY-MM-DD HH:mm'),
});
