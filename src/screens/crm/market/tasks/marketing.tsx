/*
 * Builds the screen subjects for two kinds of tasks, marketing activities and the development of a
 * market. Each export is a pair: information about the task first, then the records made under it.
 * The tabs read the task's id from the route parameters at the time of the request, so they hold
 * no state of their own. Leads and orders come from the shared builders in `records`, while the
 * information tabs and the opportunities are defined here. `subjectOf` numbers the tabs by their
 * place and adds the route under which a record opens.
 */
import React from 'react';
import { call } from '@/api/endpoint';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { MarketedProduct, MarketingAim, MarketingArea, Opportunity, TaskAim, TaskRoute } from '@/api/records/crm/tasks';
import { KtTextList } from '@/components/card/KtTextList';
import { labelOf } from '@/components/form/entries';
import { unit } from '@/core/unit';
import type { DateValue } from '@/core/unit/dates';
import { type CardProps, type Fact, noDetail, type Tab, tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { opportunitySources, opportunityTypes } from '@/vocabulary/opportunities';
import { toRow } from '@/documents/facts';
import { withStaff } from '../../customers/visits/visits';
import { addOpportunity } from '../entries/entries';
import { alone, daysText, subjectOf, taskIdOf } from './kit';
import { buyerSearch, leads, orders } from './records';
import { marketDevelopment, marketingActivity } from './taskKinds';

// Information about a marketing activity

const campaign = (page: Page) => ({ projectId: taskIdOf(page, marketingActivity) });

const products = tab<MarketedProduct, { orderNumber?: number; sales?: number }>({
  title: '活动商品',
  list: (page: Page) => call(crmCustomerVisit.getProduct, campaign(page)),
  // The totals come from a request of their own, not from the listed rows. An empty answer becomes
  // `{}`, because `total` destructures it; the text then shows 0 for both figures.
  figure: async (page) => (await crmCustomerVisit.getProductCount(campaign(page))) ?? {},
  total: (_count, { orderNumber, sales }) => `共有${orderNumber ?? 0}款商品，共下单金额${sales ?? 0}元`,
  detail: noDetail,
  lines: ({ productName, picture }) => [{ productName, picture: unit.getUploadUrl(picture) }],
  facts: ({ orderNumber, sales }) => [
    ['已下单量', orderNumber ?? 0],
    ['已下单金额', `${sales ?? 0}元`],
  ],
});

const areas = tab<MarketingArea, { count?: number }>({
  title: '活动区域',
  list: (page: Page) => call(crmCustomerVisit.getMarketingArea, campaign(page)),
  figure: async (page) => (await crmCustomerVisit.getMarketingAreaCount(campaign(page))) ?? {},
  total: (_count, { count }) => `共有${count ?? 0}个区域参加活动`,
  detail: noDetail,
  owner: ({ staffName, picture }) => ({ person: { staffName: staffName || '-', avatar: picture } }),
  // Joins province and area without a space and separates the pairs with `、`: 浙江 with 杭州 and 江苏
  // with 南京 give 浙江杭州、江苏南京. A missing half is left out, and a missing list gives an empty text.
  facts: ({ areaList }) => [['活动区域', (areaList ?? []).map(({ province, area }) => `${province ?? ''}${area ?? ''}`).join('、')]],
});

const aims = tab<MarketingAim>({
  title: '考核目标',
  list: (page: Page) => call(crmCustomerVisit.getMarketingAim, campaign(page)),
  complete: withStaff,
  total: (count) => `共有${count}个业务员参与考核`,
  detail: noDetail,
  // The spread comes first, so that the fallback name and `tel` override what `staff` holds.
  // `staff` may be missing, in which case the name is `-`.
  owner: ({ staff }) => ({ person: { ...staff, staffName: staff?.staffName || '-', tel: staff?.phone } }),
  facts: ({ marketingAimList }) =>
    (marketingAimList ?? []).map(({ checkName, checkAim, trueAim }): Fact => [
      checkName ?? '',
      `目标${checkAim ?? 0}个　已完成${trueAim ?? 0}个`,
    ]),
});

const opportunities = tab<Opportunity>({
  title: '商机',
  list: (page: Page) => call(crmCustomerVisit.getOpportunityForPage, { ...campaign(page), opportunitySourceEnum: 'MARKETING_MANAGEMENT' }),
  // Drops the rows whose type has no label in `opportunityTypes`. `owner` shows that label as the
  // heading, so such a row would have none.
  complete: async (rows) => rows.filter(({ opportunityType }) => labelOf(opportunityTypes, opportunityType)),
  total: (count) => `共有${count}条商机`,
  add: addOpportunity,
  detail: noDetail,
  owner: ({ opportunityType, updateDate }) => ({
    person: { staffName: labelOf(opportunityTypes, opportunityType), date: unit.formatDate(updateDate, 'YYYY.MM.DD HH:mm') },
  }),
  // A source without a label hides all facts of the row, the content included, and not just the
  // line for the source.
  facts: ({ source, addPeopleName, recommendPeopleName, opportunityContent }) => {
    const origin = labelOf(opportunitySources, source);
    return origin
      ? [
          ['添加人', addPeopleName],
          ['来源', origin],
          ['推荐人', recommendPeopleName],
          ['商机内容', opportunityContent],
        ]
      : [];
  },
});

const campaignRoutes = { record: 'CrmMarketingTaskActivityDetail', list: 'CrmMarketingTaskActivitySub' };

/**
 * The order matters twice. The record screen takes the element at index 1, and a tab's place
 * becomes its `value`, which is passed on as `tabValue` when a record opens: an order of an old
 * customer is opened with `2`.
 */
export const marketingActivityTask = [
  subjectOf('活动信息', [products, areas, aims]),
  subjectOf(
    '活动任务',
    [
      leads(marketingActivity),
      orders(marketingActivity, '新客户订单', 'NEW_SALES'),
      orders(marketingActivity, '老客户订单', 'OLD_SALES'),
      opportunities,
    ],
    campaignRoutes,
  ),
];

// Information about the development of a market

/** The plan and the result, one below the other. */
const Compared = ({ sections }: { sections: [title: string, facts: Fact[]][] }): React.ReactNode =>
  sections.map(([title, facts]) => <KtTextList key={title} title={title} list={facts.map(toRow)} />);

/** A stage of a route: its period and, below that, its two places. */
const stage = (start: DateValue, end: DateValue, from?: string, to?: string): Fact => ({
  value: `${daysText(start, end)}\n${from ?? ''}~${to ?? ''}`,
});

/**
 * Plan and result come in one record but under different field names, so each is mapped to `stage`
 * separately. A missing line gives a section without rows. `Compared` uses the titles as React
 * keys, so they must differ.
 */
const Route = ({ doc: { planLine, trueLine } }: CardProps<TaskRoute>): React.ReactNode => (
  <Compared
    sections={[
      ['计划路线', (planLine ?? []).map((line) => stage(line.startTime, line.endTime, line.startLocation, line.endLocation))],
      [
        '实际路线',
        (trueLine ?? []).map((line) => stage(line.trueStartTime, line.trueEndTime, line.trueStartLocation, line.trueEndLocation)),
      ],
    ]}
  />
);

/**
 * Shared by plan and result, so that both show the same two rows and can be compared. A missing
 * number of leads counts as 0.
 */
const aimFacts = (leadCount: TaskAim['lineNumber'], sales: TaskAim['newSales']): Fact[] => [
  ['线索客户数量', `${leadCount ?? 0}个`],
  ['新客户销量', `${unit.currency(sales, { prefix: '' })}万元`],
];

const Aim = ({ doc }: CardProps<TaskAim>): React.ReactNode => (
  <Compared
    sections={[
      ['计划', aimFacts(doc.lineNumber, doc.newSales)],
      ['实际', aimFacts(doc.trueNumber, doc.trueSales)],
    ]}
  />
);

/**
 * These endpoints expect the id as `developmentId`, unlike those for a marketing activity, which
 * take `projectId`.
 */
const development = (page: Page) => ({ developmentId: taskIdOf(page, marketDevelopment) });

const oneRecord = { total: () => '', detail: noDetail } satisfies Partial<Tab<any>>;

const developmentRoutes = { record: 'CrmMarketingTaskDevelopmentDetail', list: 'CrmMarketingTaskDevelopment' };

export const marketDevelopmentTask = [
  subjectOf('活动信息', [
    tab<TaskRoute>({
      ...oneRecord,
      title: '行程路线',
      Card: Route,
      // The endpoint answers with one object, but a tab needs a list. `alone` wraps the object,
      // and turns an empty answer into an empty list.
      list: (page: Page) => alone(call(crmCustomerVisit.getTaskLine, development(page))),
    }),
    tab<TaskAim>({
      ...oneRecord,
      title: '任务目标',
      Card: Aim,
      list: (page: Page) => alone(call(crmCustomerVisit.getTaskAim, development(page))),
    }),
  ]),
  subjectOf(
    '活动任务',
    [
      leads(marketDevelopment, { search: buyerSearch(marketDevelopment, 'OLD_SALES') }),
      orders(marketDevelopment, '新客户订单', 'NEW_SALES'),
    ],
    developmentRoutes,
  ),
];
