import { call, prepared } from '@/api/endpoint';
import type { HandlingItem, ImplementWay, ProjectState, ProjectTask, ProjectType } from '@/api/records/finance/constructionProjects';
import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import { vodidiHuman } from '@/api/vodidiHuman';
import { staffField } from '@/components/business/staffFields';
import type { FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import { readPage } from '@/components/list/readPage';
import { switchPoints } from '@/components/page/permissions';
import { firstFilled } from '@/core/firstFilled';
import { isSame } from '@/core/trees';
import { confirmation, form, type Question } from '@/documents/ask';
import { type Fact, firstOf, type Kind, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { type Operation, operation, type Page } from '@/documents/operation';
import { withDepartment } from '@/documents/withDepartment';
import { departments } from '../assets/kit/assetUse';
import { hasParts, periodOf, projectTypes, ways } from './projectFacts';
import { projectField, projectNames } from './projectSearch';
import {
  endOf,
  type Handler,
  type Handlers,
  handlerOf,
  isDone,
  isNameless,
  isPartwise,
  rowOf,
  taskKey,
  type TaskSubject,
} from './taskWork';
import { taskBodyOf } from './TaskBody';

const { project: projectApi, task: api } = vodidiFixedAssets;

type Task = ProjectTask;

/** Reads the items of an own department's work. Buildings and installations have a number for each part. */
const itemsOf = ({ projectType }: TaskSubject, { projectNo, sonProjectNo }: Task) =>
  call(api.find, { projectType, ...(hasParts(projectType) ? { sonProjectNo } : { projectNo }) });

/** Throws if nothing is ticked on the details: the ticked parts or items are started and ended. */
function refuseUnticked({ parts, items }: Task, page: Page, verb: '开始' | '结束'): void {
  // Items that are done stay ticked.
  const open: object[] = firstFilled<object>(
    parts,
    items?.filter((item) => !isDone(item)),
  );
  const ticked: object[] = page.chosen(firstFilled<object>(parts, items));
  if (page.isDetail && open.length && !open.some((line) => ticked.includes(line))) throw `请至少勾选一项${verb}`;
}

const tickedPart = ({ parts }: Task, page: Page) => (page.isDetail ? page.chosen(parts ?? [])[0] : undefined);

const start = (subject: TaskSubject) =>
  operation({
    point: switchPoints,
    title: '开始',
    ask: (task: Task, page) => {
      if (isPartwise(subject)) refuseUnticked(task, page, '开始');
      return confirmation('您确认已经开始吗？');
    },
    send: (task, _answer, page) => {
      const { projectId, ...key } = taskKey(subject, task, tickedPart(task, page));
      const isPart = page.isDetail && subject.implementWays === 'INSIDE_WAYS' && key.sonProjectId;
      return call(api.start, isPart ? key : { ...key, projectId });
    },
  });

const endQuestion = confirmation('您确认已经结束吗？');

/** Ends work that others do, all at once. */
const endOutside = (subject: TaskSubject) =>
  operation({
    point: switchPoints,
    title: '结束',
    ask: (task: Task, page) => {
      refuseUnticked(task, page, '结束');
      return endQuestion;
    },
    send: (task, _answer, page) => {
      const part = tickedPart(task, page);
      return call(part?.sonProjectId ? api.withoutRightEnd : api.withoutEnd, taskKey(subject, task, part));
    },
  });

interface Ended {
  items: HandlingItem[];
  handlers: Handlers;
}

const everybody = { currentPage: 1, pageSize: 5e3 };

/** Reads the staff if an item names its person only by an id. The person is only proposed, so a failure isn't told. */
async function namelessOf(items: HandlingItem[], page: Page): Promise<readonly Handler[]> {
  if (!items.some(isNameless)) return [];
  // oxlint-disable-next-line local/unknown-is-not-none -- the people are only proposed.
  const staff = await page.read(call(vodidiHuman.getAllStaffByDepartmentId, everybody)).catch(() => undefined);
  return readPage(staff).rows;
}

/** Asks who has done each item. Without items, nobody has to be named. */
function askForHandlers(items: HandlingItem[], staff: readonly Handler[]): Question<Ended> {
  if (!items.length) return ({ onSubmit, close }) => endQuestion({ onSubmit: () => onSubmit({ items, handlers: {} }), close });
  const rows = items.map(({ content }, index): FormField<Handlers> => ({
    ...staffField(content || `第${index + 1}项`, rowOf(index), { placeholder: '请选择负责人', pageSize: 5e3 }),
    required: false,
    isMarked: true,
  }));
  const known = Object.fromEntries(items.map((item, index) => [rowOf(index), handlerOf(item, staff)]));
  const question = form<Handlers>('结束', rows, known);
  return ({ onSubmit, close }) => question({ onSubmit: (handlers) => onSubmit({ items, handlers }), close });
}

/** What is ticked beside what was done before. With the last items the whole record ends, and names all of them. */
function toEnd(items: HandlingItem[], page: Page): HandlingItem[] {
  const ticked = page.chosen(items);
  return ticked.length < items.length ? ticked.filter((item) => !isDone(item)) : ticked;
}

/** Ends an own department's work, item by item. */
const endInside = (subject: TaskSubject) =>
  operation({
    point: switchPoints,
    title: '结束',
    ask: async (task: Task, page) => {
      refuseUnticked(task, page, '结束');
      const items = page.isDetail ? toEnd(task.items ?? [], page) : ((await page.read(itemsOf(subject, task))) ?? []);
      return askForHandlers(items, await namelessOf(items, page));
    },
    send: (task, { items, handlers }: Ended, page) => {
      const [only, ...others] = items;
      const isOne = page.isDetail && !others.length && (task.items ?? []).length > 1 && only?.projectId && only.implementId;
      return prepared(async () => {
        // Look-ups for staff don't tell the kind of their department.
        const kinds = (await page.read(departments)) ?? [];
        const found = Object.entries(handlers).map(async ([row, person]) => {
          const known = await withDepartment(person, page.read);
          const own = kinds.find(({ departmentId }) => isSame(departmentId, known?.departmentId));
          return [row, known && { ...known, departmentType: known.departmentType ?? own?.departmentProperty }];
        });
        const known = Object.fromEntries(await Promise.all(found)) as Handlers;
        return call(isOne ? api.batchEndInternalContent : api.internalEnd, endOf(subject, isOne ? only : task, items, known));
      });
    },
  });

// What is shown

const names = (subject: TaskSubject): '项目名称' | '设备名称' => (hasParts(subject.projectType) ? '项目名称' : '设备名称');

const search = (subject: TaskSubject, projectState: ProjectState) => (): FormField[] => {
  const load = hasParts(subject.projectType) ? api.findProjectManagementName : api.equipmentWithoutDim;
  return [projectField(names(subject), load, { ...subject, projectState }), periodField];
};

const factsOf =
  ({ projectType, implementWays }: TaskSubject) =>
  ({ projectNo, sonProjectNo, projectName, equipmentName, implementUnit, ...task }: Task): Fact[] => [
    hasParts(projectType) && implementWays === 'INSIDE_WAYS' ? ['子项目单号', sonProjectNo] : ['项目单号', projectNo],
    hasParts(projectType) ? ['项目名称', projectName] : ['设备名称', equipmentName],
    ['项目周期', periodOf(task)],
    ...(isPartwise({ projectType, implementWays }) ? [] : [[ways[implementWays].label, implementUnit] satisfies Fact]),
  ];

/** Adds the single steps to the details: the parts that others carry out, or the items of own work. */
async function withLines(subject: TaskSubject, projectState: ProjectState, [task]: Task[], page: Page): Promise<Task[]> {
  if (!task) return [];
  const { projectType, implementWays } = subject;
  if (implementWays === 'INSIDE_WAYS') return [{ ...task, items: (await page.read(itemsOf(subject, task))) ?? [] }];
  if (!isPartwise(subject)) return [task];
  const find = projectType === 'installProject' ? projectApi.findImplementAndEquipment : projectApi.findImplementInfoByProjectId;
  return [{ ...task, parts: (await page.read(call(find, { ...subject, projectState, projectId: task.projectId }))) ?? [] }];
}

const inState = (subject: TaskSubject) => (title: string, projectState: ProjectState, operations: Operation<Task>[]) =>
  tab<Task>({
    title,
    value: projectState,
    list: call(api.findTaskPage, { ...subject, projectState }),
    complete: withMakers,
    search: search(subject, projectState),
    searchNames: projectNames[names(subject)],
    detail: ({ projectId, sonProjectId, tabValue }) =>
      firstOf(
        call(api.findTaskPage, {
          ...subject,
          projectId,
          projectState: tabValue,
          pageIndex: 1,
          pageSize: 1,
          ...(subject.implementWays === 'INSIDE_WAYS' && hasParts(subject.projectType) && { sonProjectId }),
        }),
      ),
    owner: makerOf,
    facts: factsOf(subject),
    operations,
    picksLines: ({ items }) => (items ?? []).map(isDone),
    Body: taskBodyOf(subject),
    onDetail: { complete: async (found, page) => withMakers(await withLines(subject, projectState, found, page)) },
  });

function tasksOf(subject: TaskSubject): Kind<Task> {
  const tabOf = inState(subject);
  const isInside = subject.implementWays === 'INSIDE_WAYS';
  return {
    title: `${projectTypes[subject.projectType]}-${ways[subject.implementWays].name}`,
    subject: { value: `${subject.projectType}-${subject.implementWays}` },
    tabs: [
      tabOf('待开始', 'CONFIRM', [start(subject)]),
      tabOf('进行中', 'UNDERWAY', [isInside ? endInside(subject) : endOutside(subject)]),
      tabOf('已结束', 'END', []),
    ],
  };
}

/** Approved projects that are being carried out. */
export const projectTasks = (Object.keys(projectTypes) as ProjectType[]).flatMap((projectType) =>
  (Object.keys(ways) as ImplementWay[]).map((implementWays) => tasksOf({ projectType, implementWays })),
);
