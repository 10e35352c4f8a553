import type { ArticlePlan, ArticleResult } from '@/api/records/quality/articlePlans';
import { dateTime, daysAgo } from '../dates';
import { findGoods } from '../goods';
import { refuse } from '../record';

/** An inspection plan for the first or last pieces of production. */
const plan = (id: string, productId: string, planNum: number, more: Partial<ArticlePlan>): ArticlePlan => {
  const { productName, baseUnitName, unitType, pic1 } = findGoods(productId)!;
  return {
    id,
    productId,
    productName,
    baseUnitName,
    unitType,
    pic1,
    planNum,
    status: 'WAIT',
    createDate: dateTime(daysAgo(Number(id), '08:20')),
    ...more,
  };
};

const looks = { targetType: '定性', project: '外观', target: '表面平整，无裂纹、缺角' };

export const articlePlans: ArticlePlan[] = [
  plan('1', '7001', 1, { firstTestNature: 'FIRST_TEST' }),
  plan('2', '7002', 2, { firstTestNature: 'TAIL_TEST' }),
  plan('3', '7005', 1, {
    firstTestNature: 'ALL_TEST',
    status: 'TESTING',
    firstTestDetailEntityList: [{ ...looks, result: '不合格', colour: '不合格' }],
  }),
  plan('4', '7003', 1.5, { firstTestNature: undefined }),
  plan('5', '7204', 1, { firstTestNature: 'FIRST_TEST' }),
  plan('6', '7005', 1, { firstTestNature: 'FIRST_TEST', status: 'TESTED', firstTestDetailEntityList: [{ ...looks, result: '合格' }] }),
];

export const findPlan = (id: unknown): ArticlePlan => articlePlans.find((each) => each.id === String(id)) ?? refuse('单据不存在或已被处理');

export function inspectArticle({ id, ...result }: ArticleResult): void {
  const found = findPlan(id);
  if (found.status === 'TESTED') refuse('该数据已检验');
  Object.assign(found, result);
}
