import type { MarketSurvey, SurveyShare } from '@/api/records/crm/statistics';
import { goods } from '../goods';
import { inDays } from '../dates';
import { refuse } from '../record';

/** Market surveys and their results. */
export const surveys: (MarketSurvey & { surveyManagementId: string })[] = [
  { surveyManagementId: '8801', surveyName: '华东经销商品牌偏好调查', surveyTime: `${inDays(-60)}~${inDays(-30)}` },
  { surveyManagementId: '8802', surveyName: '家装用户购买意向调查', surveyTime: `${inDays(-200)}~${inDays(-170)}` },
  { surveyManagementId: '8803', surveyName: '新品试销调查', surveyTime: undefined },
];

const classes = [...new Map(goods.map(({ classId, className }) => [classId, { classId, className }])).values()];

/** The categories in a survey. The last survey was only about tiles. */
export const surveyedClasses = (id: unknown): typeof classes => (String(id) === '8803' ? classes.slice(0, 1) : classes);

const targets = '禾砖 恒泰 云彩 石匠 宏图 金鼎 百川 明辉 三和 永固 其余品牌'.split(' ');
const rates = [24.5, 18, 12.5, 11, 9, 7.5, 6, 4.5, 3.2, 2.3, 1.5];

/** The shares of brands in a category. Some categories have few brands, and the last one has none. */
export function surveyShares({ surveyManagementId, classId }: { surveyManagementId: unknown; classId: unknown }): SurveyShare[] {
  const place = surveyedClasses(surveyManagementId).findIndex((each) => each.classId === String(classId));
  if (place < 0) return refuse('该调查不含此品类');
  if (place === classes.length - 1) return [];
  const number = place % 3 ? 8 - (place % 4) : targets.length;
  const turned = targets.map((_target, index) => targets[(index + place) % targets.length]);
  const most = rates.slice(0, number).reduce((sum, rate) => sum + rate, 0);
  return turned
    .slice(0, number)
    .map((surveyTargetName, index) => ({
      surveyTargetName: place === 1 && index === 2 ? undefined : surveyTargetName,
      rate: Math.round((rates[index]! / most) * 1000) / 10,
    }));
}
