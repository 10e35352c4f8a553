import type { WrittenDate } from '@/core/unit/dates';
import { isSame } from '@/core/trees';
import type { InstalledEquipment, SubProject } from '@/api/records/specialSales/maintenance';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { TextRow } from '@/components/card/KtTextItem';
import { unit } from '@/core/unit';
import { type Amount, isKnown } from '@/core/unit/money';

/** The titles of the tabs whose projects have spent money, with the name of the sum. */
const sumLabels: Record<string, string | undefined> = { 作业中: '支出金额', 已结束: '总金额' };

const OUTSIDE = '外部施工';

/** Who carries out a part of a project: the title of the row, and the name of the way. */
const ways: Record<string, { label: string; name: string } | undefined> = {
  1: { label: '施工部门', name: '内部施工' },
  2: { label: '施工单位', name: OUTSIDE },
};

export const inYuan = (amount: Amount): string | undefined =>
  isKnown(amount) ? `${unit.currency(amount, { prefix: '', format: true })}元` : undefined;

const day = (date?: WrittenDate): string => unit.formatDate(date, 'YYYY.MM.DD');

export interface Spending {
  label: string;
  total?: string;
  /** The parts of the sum. Empty if no amount is known. */
  parts: { label: string; value?: string }[];
}

/** The costs of a part. Undefined on tabs that don't show them. */
export function spendingOf({ budgetAmount, receiveExpense, outExpense }: SubProject, tabTitle: string): Spending | undefined {
  const label = sumLabels[tabTitle];
  if (!label) return undefined;
  return {
    label,
    total: inYuan(unit.math.add(budgetAmount, outExpense, receiveExpense)),
    parts: [budgetAmount, receiveExpense, outExpense].some(isKnown)
      ? [
          { label: '预算金额', value: inYuan(budgetAmount) },
          { label: '领用支出', value: inYuan(receiveExpense) },
          { label: '外包支出', value: inYuan(outExpense) },
        ]
      : [],
  };
}

/** The facts of a part on a tab, without its costs. */
export function partFacts(part: SubProject, tabTitle: string): TextRow[] {
  const { budgetAmount, projectStartDate, projectEndDate, implementWays, unitName, departmentName, unitLeaderName } = part;
  const way = ways[String(implementWays)];
  const period = [projectStartDate, projectEndDate].map(day).filter(Boolean).join('~');
  const hidesPeriod = Boolean(sumLabels[tabTitle]) && isSame(implementWays, 1);
  return [
    ...(tabTitle === '待开始' ? [{ label: '预算金额', value: inYuan(budgetAmount) }] : []),
    ...(hidesPeriod ? [] : [{ label: '子项目周期', value: period }]),
    ...(way ? [{ label: way.label, value: `${unitName || departmentName || ''}-${way.name}` }] : []),
    ...(way?.name === OUTSIDE || unitLeaderName ? [{ label: '本单位负责人', value: unitLeaderName }] : []),
  ];
}

/** A piece of equipment as products are shown: the quantity is 1, and there is no price. */
export const equipmentLine = ({ picturePath, ...item }: InstalledEquipment): ProductLine => ({
  productName: [item.brandName, item.productName, item.modelName].filter(Boolean).join(' '),
  picture: picturePath ? unit.getUploadUrl(picturePath) : undefined,
  quantity: 1,
});
