import React from 'react';
import { call } from '@/api/endpoint';
import { crmCustomer } from '@/api/crmCustomer';
import { crmMarket } from '@/api/crmMarket';
import type { PromotionFigure } from '@/api/records/crm/markets';
import { labelOf } from '@/components/form/entries';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { asListed, type CardProps, type Fact, type Kind, tab } from '@/documents/kind';
import { amountOf } from '../../customers/kit/amount';
import { RankedCard } from '../../customers/kit/RankedCard';

export const policyTypes = [
  { label: '搭售政策', value: 'Tying' },
  { label: '买赠商品', value: 'Buy_Gifts' },
  { label: '数量折扣', value: 'Quantity' },
  { label: '积分政策', value: 'Integral' },
  { label: '返利政策', value: 'Buy_Rebate' },
  { label: '佣金政策', value: 'Commission' },
];

/** The value of the tab for market activities. The tabs of policies have the server's own values. */
export const ofActivities = '3';

/** The title of a promotion: the name of an activity, or the type of a policy. */
export const promotionTitle = ({ activityName, policyType }: PromotionFigure, tabValue?: string): string =>
  (tabValue === ofActivities ? activityName : labelOf(policyTypes, policyType)) || '-';

const analysed = (tabValue: string) => ({
  value: tabValue,
  detail: asListed<PromotionFigure>,
  Card: ({ doc, tab: { facts }, page, onOpen }: CardProps<PromotionFigure>) => (
    <RankedCard place={doc.rank} name={promotionTitle(doc, tabValue)} facts={facts?.(doc, page)} onPress={() => onOpen(doc)} />
  ),
});

const soldFacts = ({ orderTimes, saleMoney }: PromotionFigure): Fact[] => [
  ['下单次数', orderTimes],
  ['成交金额', amountOf(saleMoney)],
];

/** The sales from promotions, the best first. */
export const policyAnalysis: Kind<PromotionFigure> = {
  title: '促销政策分析',
  tabs: [
    tab<PromotionFigure>({
      title: '政策分析',
      ...analysed('1'),
      list: call(crmMarket.getPolicyCompeteAnalysisToCrm, { integer: '1' }),
      search: () => [
        { type: 'picker', title: '政策类型', name: 'policyType', attr: { items: policyTypes } },
        choiceField('客户名称', 'customerName', 'customerName', choices(crmCustomer.getPageListDown, 'customerName', 'customerId')),
        periodField,
      ],
      searchNames: { customerName: 'customerId' },
      facts: (figure) => [['客户名称', figure.customerName], ...soldFacts(figure)],
    }),
    tab<PromotionFigure>({
      title: '活动分析',
      ...analysed(ofActivities),
      list: call(crmMarket.getActivityAnalysisPageList, {}),
      search: () => [{ type: 'input', title: '活动名称', name: 'activityName' }, periodField],
      facts: soldFacts,
    }),
  ],
};
