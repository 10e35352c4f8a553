import type {
  ConstructionProject,
  HandlingItem,
  ImplementWay,
  ProjectPart,
  ProjectState,
  ProjectTask,
  ProjectType,
  TaskQuery,
} from '@/api/records/finance/constructionProjects';
import { math } from '@/core/unit/money';
import { approver, decide } from '../approvals';
import { billNumber, daysAgo, inDays } from '../dates';
import { forklifts } from '../issuing/forklift';
import { idsAfter, refuse } from '../record';
import { findStaff } from '../staff';

/** Projects by which the company builds, installs or improves its own assets. */

type WorkState = 'CONFIRM' | 'UNDERWAY' | 'END';

interface StoredPart extends ProjectPart {
  implementId: string;
  projectId: string;
  state: WorkState;
  items: HandlingItem[];
}

export interface StoredProject extends ConstructionProject {
  projectId: string;
  projectType: ProjectType;
  projectState: ProjectState;
  applyNo: string;
  projectNo: string;
  createUser: string;
  /** The parts of the project. Equipment projects have only one. */
  parts: StoredPart[];
}

export const constructionProjects: StoredProject[] = [];
const nextId = idsAfter(91_000);

export const isBuilding = ({ projectType }: Pick<StoredProject, 'projectType'>): boolean =>
  projectType === 'constructionProject' || projectType === 'installProject';

export const findProject = (projectId: unknown): StoredProject =>
  constructionProjects.find((project) => project.projectId === String(projectId)) ?? refuse('项目不存在或已被删除');

const sum = (parts: StoredPart[], name: 'budgetAmount' | 'otherExpense' | 'receiveExpense' | 'outExpense'): number =>
  math.add(...parts.map((part) => part[name]));

/** The costs of a project so far. */
export const spentOn = ({ parts }: StoredProject): number =>
  math.add(sum(parts, 'otherExpense'), sum(parts, 'receiveExpense'), sum(parts, 'outExpense'));

/** A project as the client gets it, with the sums of its parts. */
export function shownProject({ parts, ...project }: StoredProject): ConstructionProject {
  const sums = {
    sumBudgetAmount: sum(parts, 'budgetAmount'),
    sumOtherExpense: sum(parts, 'otherExpense'),
    sumReceiveExpense: sum(parts, 'receiveExpense'),
    sumOutExpense: sum(parts, 'outExpense'),
  };
  const shown = parts.map(({ items: _items, state: _state, ...part }) => part);
  const [only] = shown;
  const settlement = project.settlement && { ...sums, ...project.settlement };
  if (isBuilding(project)) return { ...project, settlement, implementInfoList: shown };
  const { budgetAmount, otherExpense, receiveExpense, outExpense } = only ?? {};
  return { ...project, settlement, arrImplementInfo: shown, budgetAmount, otherExpense, receiveExpense, outExpense };
}

// Work on projects

/** Whether a project is open. Equipment that waits for its improvement belongs to an open one, too. */
const isOpen = ({ projectState }: StoredProject): boolean => ['CONFIRM', 'CLEAR', 'UNDERWAY', 'END'].includes(projectState);

/** The work in a state: one task for each part of own work, and one task for each project otherwise. */
export function tasksIn({ projectType, implementWays, projectState }: TaskQuery): ProjectTask[] {
  return constructionProjects
    .filter((project) => project.projectType === projectType && isOpen(project))
    .flatMap((project): ProjectTask[] => {
      const parts = project.parts.filter((part) => part.implementWays === implementWays && (!projectState || part.state === projectState));
      const { projectNo, projectName, equipmentName, equipmentNo, createUser, createDate, projectStartDate, projectEndDate } = project;
      const head = { projectNo, projectName, equipmentName, equipmentNo, createUser, createDate, businessDate: createDate };
      if (isBuilding(project) && implementWays === 'OTHER_WAYS') {
        return parts.length ? [{ ...head, projectId: project.projectId, projectState, projectStartDate, projectEndDate }] : [];
      }
      return parts.map(({ items: _items, state, ...part }) => ({ ...part, ...head, projectState: state }));
    });
}

/** Updates the state of a project from its parts. It ends with the last one. */
function follow(project: StoredProject): void {
  const states = project.parts.map(({ state }) => state);
  if (states.every((state) => state === 'END')) project.projectState = 'END';
  else if (states.some((state) => state !== 'CONFIRM')) project.projectState = 'UNDERWAY';
}

/** Moves work to the next state: one part, or all parts with the same way of working. */
export function carryOn(
  { projectId, sonProjectId, implementWays }: { projectId?: unknown; sonProjectId?: unknown; implementWays: ImplementWay },
  from: WorkState,
  to: WorkState,
): void {
  const found = constructionProjects
    .flatMap(({ parts }) => parts)
    .filter((part) => (sonProjectId ? part.sonProjectId === String(sonProjectId) : part.projectId === String(projectId)))
    .filter((part) => part.implementWays === implementWays && part.state === from);
  if (!found.length) refuse('项目状态已变更，请刷新后重试');
  for (const part of found) part.state = to;
  follow(findProject(found[0]!.projectId));
}

/** Completes items of own work. The part ends with its last item. */
export function handle(implementId: unknown, done: HandlingItem[]): void {
  const part =
    constructionProjects.flatMap(({ parts }) => parts).find((each) => each.implementId === String(implementId)) ?? refuse('项目不存在');
  if (part.state !== 'UNDERWAY') refuse('项目状态已变更，请刷新后重试');
  for (const item of done) {
    const known = part.items.find(({ conductId }) => String(conductId) === String(item.conductId)) ?? refuse('办理项目不存在');
    Object.assign(known, item);
  }
  if (part.items.every(({ employeeName }) => employeeName)) part.state = 'END';
  follow(findProject(part.projectId));
}

/** Adds the costs of issued materials to a project. */
export function charge(projectNo: string | undefined, amount: number): void {
  const part = constructionProjects.find((project) => project.projectNo === projectNo)?.parts[0];
  if (part) part.receiveExpense = math.add(part.receiveExpense, amount);
}

// The first records

const inside = (implementUnit: string, more: Partial<StoredPart> = {}): Partial<StoredPart> => ({
  implementWays: 'INSIDE_WAYS',
  implementUnit,
  employeeName: undefined,
  ...more,
});
const outside = (implementUnit: string, employeeName: string | undefined, more: Partial<StoredPart> = {}): Partial<StoredPart> => ({
  implementWays: 'OTHER_WAYS',
  implementUnit,
  employeeName,
  ...more,
});

const work: Partial<Record<ProjectState, WorkState>> = { UNDERWAY: 'UNDERWAY', END: 'END', ACCEPT: 'END', SETTLEMENT: 'END' };
const spent = { otherExpense: 1200.5, receiveExpense: 8600, outExpense: 45_000 };

/** The items of own work. The first `count` of them are done. */
function itemsOf(implementId: string, projectId: string, count: number): HandlingItem[] {
  const { staffId, staffName, staffNo, departmentId, departmentName, departmentProperty } = findStaff('renzhiyuan')!;
  const person = { employeeId: staffId, employeeName: staffName, employeeNo: staffNo, departmentId, departmentName };
  return ['现场勘测', '基础施工', '竣工清理'].map((content, index) => ({
    conductId: `${implementId}${index + 1}`,
    content,
    implementId,
    projectId,
    staffId: undefined,
    ...(index < count ? { ...person, departmentType: departmentProperty } : { employeeName: undefined }),
  }));
}

function seed(
  projectType: ProjectType,
  projectState: ProjectState,
  days: number,
  parts: Partial<StoredPart>[],
  more: Omit<ConstructionProject, 'projectId' | 'projectType' | 'projectState' | 'applyNo' | 'projectNo' | 'createUser'> = {},
): void {
  const projectId = nextId();
  const number = (kind: string): string => billNumber(kind, projectId.slice(-4), daysAgo(days));
  const [applyNo, projectNo] = [number('GCSQ'), number('GC')];
  const period = { projectStartDate: inDays(10 - days), projectEndDate: inDays(100 - days) };
  const state = work[projectState] ?? 'CONFIRM';
  constructionProjects.push({
    projectId,
    projectType,
    projectState,
    applyNo,
    projectNo,
    ...period,
    createUser: days % 2 ? 'renzhiyuan' : 'cuiyongsheng',
    createDate: daysAgo(days, '10:20').getTime(),
    parts: parts.map((part, index) => {
      const implementId = nextId();
      const isOwn = part.implementWays === 'INSIDE_WAYS';
      const done = state === 'END' ? 3 : state === 'UNDERWAY' ? 1 : 0;
      const son = projectType.endsWith('Project') && { sonProjectId: implementId, sonProjectNo: `${projectNo}-${index + 1}` };
      return {
        implementId,
        projectId,
        state,
        ...son,
        ...period,
        budgetAmount: 6e4 + 2e4 * index,
        ...(state === 'CONFIRM' ? {} : spent),
        items: isOwn ? itemsOf(implementId, projectId, done) : [],
        ...part,
      };
    }),
    ...more,
  });
  if (projectState === 'WAIT' || projectState === 'WAIT_SUBMIT' || projectState === 'ALREADY_REJECT') return;
  decide(applyNo, approver, projectState === 'CANCEL' ? 'Already_Fail' : 'Already_Ratify', daysAgo(days - 1));
}

const crane = { equipmentName: '桥式起重机', equipmentNo: 'SB-0101' };
const compressor = { equipmentName: '螺杆空气压缩机 37kW 变频', equipmentNo: 'SB-0102' };
const accepted = {
  residualsRate: 0.05,
  useTime: 36,
  departmentName: '生产部',
  staffName: '董卫东',
  attList: [{ attName: '竣工验收报告.pdf', attUrl: 'sample.pdf' }],
};

function seedBuildings(): void {
  const type = 'constructionProject';
  seed(type, 'WAIT_SUBMIT', 1, [inside('工程部')], { projectName: '三号仓库防水改造' });
  seed(type, 'ALREADY_REJECT', 4, [outside('宏宇建设', '任志远'), inside('工程部')], { projectName: '员工停车棚' });
  seed(type, 'WAIT', 2, [outside('宏宇建设', '任志远'), inside('工程部')], {
    projectName: '成品仓库二期扩建工程（含消防、照明、通风与装卸平台）',
    attList: [
      { attName: '施工图纸.pdf', attUrl: 'sample.pdf' },
      { attName: '现场照片.png', attUrl: 'sample.png' },
    ],
  });
  // A record that another user has to approve
  seed(type, 'WAIT', 3, [inside('设备部')], { projectName: '配电房扩容', isStart: false, isAudit: false });
  seed(type, 'CONFIRM', 12, [outside('宏宇建设', '任志远'), outside('鼎盛工程', undefined), inside('工程部')], {
    projectName: '二车间地坪翻新',
  });
  seed(type, 'CONFIRM', 9, [inside('工程部')], { projectName: '门卫室改建' });
  seed(type, 'UNDERWAY', 40, [outside('鼎盛工程', '卢广明', { outExpense: undefined }), inside('工程部')], {
    projectName: '一车间屋面更换',
  });
  seed(type, 'END', 70, [outside('宏宇建设', '任志远'), inside('工程部')], { projectName: '原料堆场硬化' });
  seed(type, 'ACCEPT', 120, [outside('宏宇建设', '任志远')], {
    projectName: '污水处理站',
    settlement: { ...accepted, className: '污水处理站', assetsCategory: 'HOUSE' },
  });
  seed(type, 'SETTLEMENT', 200, [inside('工程部')], {
    projectName: '旧厂房隔断',
    settlement: { className: undefined, useTime: undefined },
  });
  seed(type, 'CANCEL', 30, [inside('工程部')], { projectName: '屋顶花园', deleteSign: false });
  seed(type, 'CANCEL', 33, [inside('工程部')], { projectName: '二号门改造' });
}

function seedInstallations(): void {
  const type = 'installProject';
  const equipped = { arrEquipmentInfo: [crane, compressor] };
  seed(type, 'WAIT', 5, [outside('天工机械', '崔永胜', equipped)], { projectName: '起重机安装' });
  seed(type, 'CONFIRM', 14, [outside('天工机械', '崔永胜', equipped), outside('通达配件', '谭启明', { arrEquipmentInfo: [compressor] })], {
    projectName: '空压站安装',
  });
  seed(type, 'UNDERWAY', 45, [inside('设备部', equipped)], { projectName: '喷涂线安装' });
  seed(type, 'END', 80, [outside('天工机械', '崔永胜', { arrEquipmentInfo: [crane] })], { projectName: '装卸平台安装' });
}

function seedEquipment(): void {
  const type = 'finacingEquipment';
  seed(type, 'WAIT_SUBMIT', 2, [inside('设备部')], crane);
  seed(type, 'WAIT', 3, [outside('天工机械', '崔永胜')], compressor);
  seed(type, 'CONFIRM', 11, [inside('设备部')], { equipmentName: '激光切割机', equipmentNo: 'SB-0103' });
  seed(type, 'UNDERWAY', 31, [outside('天工机械', '崔永胜')], { equipmentName: '数控折弯机', equipmentNo: 'SB-0104' });
  seed(type, 'END', 61, [outside('天工机械', '崔永胜')], { equipmentName: '立体仓库堆垛机', equipmentNo: 'SB-0105' });
  seed(type, 'END', 62, [inside('设备部')], { equipmentName: '自动包装线', equipmentNo: 'SB-0106' });
  seed(type, 'ACCEPT', 130, [outside('天工机械', '崔永胜')], { equipmentName: '注塑机', equipmentNo: 'SB-0107', settlement: accepted });
}

/** Improvements of existing equipment. For one, the original price is unknown. */
function seedImprovements(): void {
  const [first, second, third] = forklifts.filter(({ assetsNo }) => assetsNo);
  Object.assign(first ?? {}, { accumulatedDepreciation: 20_500, assetsReduce: 1000 });
  const improved = (asset = first) => ({ equipmentName: `${asset?.['assetsName']}电池改造`, equipmentNo: asset?.['assetsNo'] });
  const type = 'equipmentImprove';
  seed(type, 'WAIT', 2, [inside('设备部')], improved(third));
  seed(type, 'CONFIRM', 10, [inside('设备部')], improved());
  seed(type, 'CONFIRM', 15, [outside('天工机械', '谭启明')], { equipmentName: '老式冲床', equipmentNo: 'SB-0099' });
  seed(type, 'CLEAR', 18, [outside('天工机械', '谭启明')], { ...improved(second), clearAmount: 61_000 });
  seed(type, 'UNDERWAY', 35, [inside('设备部')], { equipmentName: '龙门铣床', equipmentNo: 'SB-0098', clearAmount: 120_000 });
  seed(type, 'END', 66, [outside('天工机械', '谭启明')], { equipmentName: '卧式车床', equipmentNo: 'SB-0097', clearAmount: 45_000.5 });
}

seedBuildings();
seedInstallations();
seedEquipment();
seedImprovements();
