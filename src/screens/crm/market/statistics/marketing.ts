import { crmMarket } from '@/api/crmMarket';
import { call } from '@/api/endpoint';
import type { BudgetArea, BudgetExecution, Participation, StatisticsView } from '@/api/records/crm/statistics';
import type { FormField } from '@/components/form/formField';
import { isKnown, math } from '@/core/unit/money';
import { unit } from '@/core/unit';
import type { Kind } from '@/documents/kind';
import { withUnitName } from '@/vocabulary/quantities';
import { amountOf } from '../../customers/kit/amount';
import { customerOwner, figures, periodRow, tenThousands } from './kit';

const named = (title: string, name: string) => (): FormField[] => [{ type: 'input', title, name }, periodRow];

const participation = (title: string, value: StatisticsView) =>
  figures<Participation>({
    title,
    value,
    owner: ({ customerName, logoUrl }) => customerOwner({ customerName, logoUrl }),
    list: call(crmMarket.getPromotionParticipationPage, { type: value }),
    search: named('客户名称', 'customerName'),
    facts: ({ number, money, policyNames, createDate }) => [
      ...(value === '0' ? [['促销政策', policyNames?.join('、')] as [string, string?]] : []),
      [value === '0' ? '参加次数' : '下单次数', withUnitName(number, '次')],
      ['成交金额', amountOf(money)],
      ['最近下单', unit.formatDate(createDate, 'YYYY.MM.DD')],
    ],
  });

/** Customers who have bought promoted products, and customers who haven't. */
export const promotionParticipation: Kind = {
  title: '客户参加促销分析',
  tabs: [participation('已参加', '0'), participation('未参加', '1')],
};

const execution = (title: string, value: BudgetArea) =>
  figures<BudgetExecution>({
    title,
    value,
    list: call(crmMarket.getBudgetExecutionPage, { budgetArea: value }),
    search: named('任务名称', 'taskName'),
    facts: ({ taskName, taskNo, budgetMoney, usedMoney }) => [
      ['任务名称', taskName],
      ['任务编号', taskNo],
      ['预算金额', tenThousands(budgetMoney) || '--'],
      ['执行金额', tenThousands(usedMoney) || '--'],
      ['执行率', Number(budgetMoney) && isKnown(usedMoney) ? unit.percent(math.divide(usedMoney, budgetMoney)) : '--'],
    ],
  });

export const budgetExecution: Kind = {
  title: '预算执行分析',
  tabs: [execution('市场管理', 'MARKET_MANAGEMENT'), execution('营销管理', 'MARKETING_MANAGEMENT')],
};
