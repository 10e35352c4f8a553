import { dateText } from '@/core/unit/dates';
import { call } from '@/api/endpoint';
import { crmMarket } from '@/api/crmMarket';
import type { Attribute, MarketSurvey, SurveyShare } from '@/api/records/crm/statistics';
import type { Chosen } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { math } from '@/core/unit/money';
import { unit } from '@/core/unit';
import { chart } from './chart';
import type { Slice } from './figures';

interface Asked {
  survey?: Chosen<MarketSurvey>;
  category?: Chosen<Attribute>;
}

const most = 8;

/** The shares of a survey's targets. From the ninth target on, they are summed up in one slice. */
export function slicesOf(shares: SurveyShare[]): Slice[] {
  const named = shares.slice(0, most).map(({ surveyTargetName, rate }) => ({ name: surveyTargetName ?? '', rate }));
  const others = shares.slice(most);
  const all = others.length ? [...named, { name: '其他', rate: math.add(...others.map(({ rate }) => rate)) }] : named;
  return all.map(({ name, rate }) => ({ name, value: unit.currency(rate, { prefix: '' }) }));
}

export const surveyChart = chart<Asked, Asked>({
  title: '市场调查图表',
  caption: '环形图',
  isBoxed: true,
  emptyText: '请在搜索中选择市场调查和品类',
  first: () => ({}),
  search: () => [
    choiceField('市场调查', 'survey', 'surveyName', choices(crmMarket.getSurveyManagementDown, 'surveyName', 'surveyManagementId'), {
      placeholder: '请选择',
    }),
    {
      ...choiceField('品类', 'category', 'className', choices(crmMarket.getSurveyClassDown, 'className', 'classId'), {
        placeholder: '请选择',
      }),
      within: { row: 'survey', as: 'surveyManagementId', isNeeded: true },
    },
  ],
  searched: ({ survey, category }) => ({ survey, category }),
  strip: ({ survey, category }) => [
    ['时间', dateText(survey?.surveyTime) || survey?.label || '--'],
    ['品类', category?.label ?? '--'],
  ],
  read: async ({ survey, category }, read) => {
    if (!survey?.value || !category?.value) return undefined;
    const asked = { size: 9, surveyManagementId: survey.value, classId: category.value };
    const shares = await read(call(crmMarket.getSurveyInfoMarketChart, asked));
    const slices = slicesOf(shares ?? []);
    return { slices, cells: slices.map(({ name, value }) => ({ name, value: `${value}%` })) };
  },
});
