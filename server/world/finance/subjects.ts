import type { SubjectNode } from '@/api/vodidiFinance';
import { constructionProjects, type StoredProject } from './projects';
import { assetCategories } from '../issuing/forklift';

const leaves = (names: Record<string, string>): SubjectNode[] => Object.entries(names).map(([value, label]) => ({ label, value }));

/** The accounting subject of a project, on which its costs are booked. */
const projectSubject = ({ projectId, projectName, equipmentName }: StoredProject): SubjectNode => ({
  label: projectName ?? equipmentName ?? '',
  value: projectId,
});

/** The accounting subjects, from the widest to the narrowest. */
export const subjects: SubjectNode[] = [
  {
    label: '资产',
    value: '1',
    children: [
      { label: '库存现金', value: '11' },
      { label: '银行存款', value: '12', children: leaves({ 1201: '建设银行', 1202: '工商银行' }) },
      { label: '应收账款', value: '20' },
      { label: '原材料', value: '52' },
      { label: '库存商品', value: '55' },
      { label: '在建工程', value: '80', children: constructionProjects.map(projectSubject) },
      { label: '固定资产', value: '90', children: assetCategories },
    ],
  },
  { label: '负债', value: '2', children: leaves({ 141: '短期借款', 148: '应付账款', 149: '其他应付款' }) },
  { label: '所有者权益', value: '3', children: leaves({ 161: '实收资本', 162: '盈余公积' }) },
  { label: '损益', value: '5', children: leaves({ 181: '管理费用', 182: '销售费用', 183: '财务费用', 184: '营业外收入' }) },
  { label: '表外科目', value: '9999', children: leaves({ 99991: '代管物资' }) },
];

/** The subjects for goods, by their origin. */
export const goodsSubjects = {
  OUTSOURCING: [
    { subjectId: '1405', subjectName: '库存商品' },
    { subjectId: '1403', subjectName: '原材料' },
  ],
  TECHNOLOGY: [{ subjectId: '1406', subjectName: '自制产成品' }],
};
