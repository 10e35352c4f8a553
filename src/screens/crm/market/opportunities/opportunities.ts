import { call } from '@/api/endpoint';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import { crmMarket } from '@/api/crmMarket';
import type { Opportunity } from '@/api/records/crm/tasks';
import { labelOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import { unit } from '@/core/unit';
import { form } from '@/documents/ask';
import { type Kind, noDetail, type Tab, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { opportunitySources, opportunityTypes } from '@/vocabulary/opportunities';
import { askForOpportunity, changedOpportunity, opportunityEntry, type OpportunityForm } from './opportunityForm';
import { type BuyerForm, buyerFields, buyerUse, type IndustryForm, industryFields, industryUse } from './opportunityUse';

/** The result of a used opportunity, by type. Other types can't be used. */
const uses: Record<string, string | undefined> = { PURCHASE_INFO: '已转为客户', INDUSTRY_INFO: '已分享行业信息' };

const isIndustry = ({ opportunityType }: Opportunity): boolean => opportunityType === 'INDUSTRY_INFO';

const remove = operation({
  needed: 'never',
  point: '删除',
  type: 'white',
  ask: '您确认删除吗？',
  send: ({ id }: Opportunity) => call(crmMarket.deleteOpportunity, { id }),
});

const change = editing({
  needed: 'never',
  type: 'white',
  ask: (opportunity: Opportunity) => askForOpportunity('修改', opportunity),
  send: ({ id }, entered: OpportunityForm) => call(crmMarket.updateOpportunity, { id, ...changedOpportunity(entered) }),
});

const use = operation({
  needed: 'never',
  point: '修改',
  title: '使用',
  allows: ({ opportunityType }: Opportunity) => Boolean(uses[opportunityType ?? '']),
  ask: (opportunity) =>
    isIndustry(opportunity)
      ? form<IndustryForm & BuyerForm>('使用', industryFields())
      : form<IndustryForm & BuyerForm>('使用', buyerFields()),
  send: (opportunity, entered: IndustryForm & BuyerForm) =>
    call(crmMarket.useOpportunity, isIndustry(opportunity) ? industryUse(opportunity, entered) : buyerUse(opportunity, entered)),
});

const search: FormField[] = [
  { type: 'picker', title: '商机类型', name: 'opportunityType', attr: { items: opportunityTypes } },
  { type: 'picker', title: '来源', name: 'source', attr: { items: opportunitySources } },
  { type: 'input', title: '添加人', name: 'addPeopleName' },
];

const inState = (title: string, opportunityStatus: 'RELEASED' | 'USED', own: Partial<Tab<Opportunity>>) =>
  tab<Opportunity>({
    title,
    value: opportunityStatus,
    detail: noDetail,
    list: call(crmMarket.getOpportunityForPage, { opportunityStatus }),
    search: () => search,
    total: (count) => `共有${count}个客户信息`,
    owner: ({ addPeopleName, logoUrl, updateDate, createDate }) => ({
      company: { name: addPeopleName || '--', avatar: logoUrl, date: unit.formatDate(updateDate || createDate, 'YYYY.MM.DD HH:mm') },
    }),
    facts: ({ opportunityType, source, opportunityContent }) => [
      ['商机类型', labelOf(opportunityTypes, opportunityType)],
      ['来源', labelOf(opportunitySources, source)],
      ['商机内容', opportunityContent],
      ...(opportunityStatus === 'USED' ? [{ label: '商机使用价值', value: uses[opportunityType ?? ''] }] : []),
    ],
    ...own,
  });

/** Business opportunities, until somebody uses them. */
export const opportunities: Kind<Opportunity> = {
  title: '商机管理',
  add: adding({
    needed: 'never',
    ask: () => askForOpportunity('新增'),
    send: (entered: OpportunityForm) => call(crmCustomerVisit.addOpportunity, opportunityEntry(entered)),
  }),
  tabs: [inState('已发布', 'RELEASED', { operations: [remove, change, use] }), inState('已使用', 'USED', {})],
};
