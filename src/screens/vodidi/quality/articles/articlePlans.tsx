import React from 'react';
import { call } from '@/api/endpoint';
import type { ArticlePlan } from '@/api/records/quality/articlePlans';
import { vodidiInspection } from '@/api/vodidiInspection';
import type { ProductLine } from '@/components/card/KtProductItem';
import { getUnitName, variantOf } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { dialog } from '@/documents/ask';
import { DocumentBody } from '@/documents/DocumentBody';
import { type BodyProps, type Kind, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { type Inspection, InspectionDialog } from '../entry/InspectionDialog';
import { inspectionRules } from '../entry/InspectionDraft';
import { TestedItems } from '../entry/ResultTables';
import { findItems } from '../entry/standardItems';
import { searchRows } from '../entry/searchRows';

const natures: Record<string, string | undefined> = { FIRST_TEST: '首检', TAIL_TEST: '尾检', ALL_TEST: '全部' };

function planLine(plan: ArticlePlan): ProductLine {
  const picture = plan.productImg || plan.pic || plan.pic1;
  return {
    ...variantOf(plan),
    className: plan.productName || plan.className,
    stardName: plan.specificationName,
    sizeName: plan.dimension || plan.regularSizeValue,
    materialName: plan.material || plan.materialName,
    picture: picture ? unit.getUploadUrl(picture) : undefined,
    quantity: `${plan.planNum ?? '--'}${getUnitName(plan)} ${natures[plan.firstTestNature ?? ''] ?? ''}`.trim(),
  };
}

const inspect = operation<ArticlePlan, Inspection>({
  point: '新增',
  needed: 'never',
  title: '检验',
  overwrites: true,
  isFor: ({ status }) => status !== 'TESTED',
  ask: async ({ productId: goodsId }, page) => {
    const items = await findItems(page, call(vodidiInspection.inspectionItemSearch, { goodsId, property: 'FIRSTARTICLE' }));
    return dialog(InspectionDialog, { rules: inspectionRules.article, given: { items } });
  },
  send: ({ id }, { judgment, readings }) =>
    call(vodidiInspection.testFirstTestPlan, {
      id,
      status: judgment === 'QUALIFIED' ? 'TESTED' : 'TESTING',
      firstTestDetailEntityList: readings,
    }),
});

const showResults = operation<ArticlePlan>({
  point: '查询',
  needed: 'never',
  title: '查看检验结果',
  type: 'white',
  isFor: ({ status }, { isDetail }) => !isDetail && (status === 'TESTING' || status === 'TESTED'),
  opens: (plan, { routeParams: { authorityId, pointList } }) => [
    'VodidiQualityFirstInspectionDetail',
    { ...plan, authorityId, pointList, tabValue: plan.status },
  ],
});

function PlanBody(props: BodyProps<ArticlePlan>): React.ReactNode {
  const items = (props.doc.firstTestDetailEntityList ?? []).map(({ result, ...item }) => ({
    ...item,
    purchaseTestedItemBOList: [{ result }],
  }));
  return (
    <>
      <DocumentBody {...props} />
      <TestedItems items={items} hasAverage={false} />
    </>
  );
}

const search = searchRows('产品名称');

const inState = (title: string, status: 'WAIT' | 'TESTED') =>
  tab<ArticlePlan>({
    title,
    value: status,
    holds: status === 'WAIT' ? ['WAIT', 'TESTING'] : undefined,
    search,
    list: call(vodidiInspection.getFirstTestPlanPage, { status }),
    detail: ({ id }) => call(vodidiInspection.getFirstTestPlanDetail, { id }),
    caption: ({ createDate }) => ({ left: unit.formatDate(createDate, 'YYYY-MM-DD HH:mm') }),
    lines: (plan) => [planLine(plan)],
    operations: [inspect, showResults],
    Body: PlanBody,
  });

/** First and last pieces of production runs. Failed ones are inspected again, and listed with the new ones. */
export const articlePlans: Kind<ArticlePlan> = {
  title: '取样管理',
  detailTitle: '详情',
  tabs: [inState('待取样', 'WAIT'), inState('已取样', 'TESTED')],
  listRoute: 'VodidiQualityFirstInspection',
  stateName: 'status',
};
