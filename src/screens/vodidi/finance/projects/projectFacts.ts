import type {
  ConstructionProject,
  Expenses,
  Implementation,
  ImplementWay,
  ProjectEquipment,
  ProjectPart,
  ProjectState,
  ProjectType,
} from '@/api/records/finance/constructionProjects';
import { sumRow } from '@/components/card/KtPartCard';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { TextRow } from '@/components/card/KtTextItem';
import { unit } from '@/core/unit';
import { yuan } from '@/core/unit/money';
import type { Fact } from '@/documents/kind';

export const projectTypes = {
  constructionProject: '建筑工程',
  installProject: '安装工程',
  finacingEquipment: '融资设备',
  equipmentImprove: '设备改良',
} as const satisfies Record<ProjectType, string>;

/** Whether a project has parts, as buildings and installations do. The others are about one piece of equipment. */
export const hasParts = (type: ProjectType): boolean => type === 'constructionProject' || type === 'installProject';

export const ways = {
  INSIDE_WAYS: { label: '实施部门', name: '内部实施' },
  OTHER_WAYS: { label: '实施单位', name: '外部实施' },
} as const satisfies Record<ImplementWay, { label: string; name: string }>;

/** The states before the approval, in which a project has the number of its application. */
const applications: readonly (ProjectState | undefined)[] = ['WAIT_SUBMIT', 'WAIT', 'CANCEL'];

export const numberFact = ({ applyNo, projectNo }: ConstructionProject, state?: ProjectState): Fact =>
  applications.includes(state) ? ['申请单号', applyNo] : ['项目单号', projectNo];

export const periodOf = ({ projectStartDate, projectEndDate }: Pick<ProjectPart, 'projectStartDate' | 'projectEndDate'>): string =>
  [projectStartDate, projectEndDate]
    .map((date) => unit.formatDate(date, 'YYYY.MM.DD'))
    .filter(Boolean)
    .join('~');

export const periodRow = (label: '项目周期' | '子项目周期', record: Parameters<typeof periodOf>[0]): TextRow => ({
  label,
  value: periodOf(record) || '-',
});

/** Who carries out a project, and when. Projects about equipment have a record of their own for this. */
export const implementationOf = (project: ConstructionProject): Implementation =>
  project.implementWays ? project : (project.arrImplementInfo?.[0] ?? project);

export function implementationRow({ implementWays, implementUnit }: Implementation): TextRow {
  const way = implementWays ? ways[implementWays] : undefined;
  return { label: way?.label ?? '实施单位', value: [implementUnit, way?.name].filter(Boolean).join('-') || '-' };
}

/** The person who is responsible for work that others do. */
export const headRows = ({ implementWays, employeeName }: Implementation): TextRow[] =>
  implementWays === 'OTHER_WAYS' ? [{ label: '本单位负责人', value: employeeName || '-' }] : [];

const spent = ({ outExpense, receiveExpense, otherExpense }: Expenses): number => unit.math.add(outExpense, receiveExpense, otherExpense);

export const budgetRow = ({ budgetAmount }: Expenses): TextRow => ({ label: '预算金额', value: yuan(budgetAmount) });

const figuresOf = ({ budgetAmount, otherExpense, receiveExpense, outExpense }: Expenses) => [
  { label: '预算金额', value: yuan(budgetAmount) },
  { label: '其它支出', value: yuan(otherExpense) },
  { label: '领用支出', value: yuan(receiveExpense) },
  { label: '外包支出', value: yuan(outExpense) },
];

/** The budget. A press shows what was spent of it. */
export const openBudgetRow = (expenses: Expenses): TextRow => sumRow('预算金额', yuan(expenses.budgetAmount), figuresOf(expenses));

/** The sum that was spent. A press shows its parts. */
export const spentRow = (label: string, expenses: Expenses): TextRow => sumRow(label, yuan(spent(expenses)), figuresOf(expenses));

export const plainSpentRow = (label: string, expenses: Expenses): TextRow => ({ label, value: yuan(spent(expenses)) });

/** The total costs of all parts of a project. */
export const totalsOf = (project: ConstructionProject): Expenses => ({
  budgetAmount: project.sumBudgetAmount,
  otherExpense: project.sumOtherExpense,
  receiveExpense: project.sumReceiveExpense,
  outExpense: project.sumOutExpense,
});

/** A piece of equipment as products are shown, without a price. */
export const equipmentLine = ({ equipmentName, equipmentNo }: ProjectEquipment): ProductLine => ({
  productName: equipmentName || '-',
  productExtendList: [equipmentNo ?? ''],
  quantity: 1,
});
