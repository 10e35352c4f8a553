import type {
  HandlingItem,
  ImplementWay,
  ProjectPart,
  ProjectTask,
  ProjectType,
  TaskEnd,
  TaskKey,
} from '@/api/records/finance/constructionProjects';
import type { StaffRecord } from '@/api/records/people/staff';
import { staffChoice } from '@/components/business/staffFields';
import type { Chosen } from '@/components/form/formField';
import { isSame } from '@/core/trees';
import { hasParts } from './projectFacts';

/** The projects of one screen: their type, and who carries them out. */
export interface TaskSubject {
  projectType: ProjectType;
  implementWays: ImplementWay;
}

/** The server's names for the kinds of departments. */
const departmentKinds = [
  'manage',
  'sale',
  'purchase',
  'storage',
  'logistics',
  'product',
  'inspect',
  'engineering',
  'equipment',
  'technology',
  'finance',
  'personnel',
  'service',
];

/** The number of a department's kind. If it is a number already, it stays as it is. */
export function kindNumber(kind?: string | number): string | number | undefined {
  if (kind === undefined || kind === null || kind === '' || !Number.isNaN(Number(kind))) return kind;
  const place = departmentKinds.indexOf(kind.toString());
  return place < 0 ? kind : place + 1;
}

/** Whether a project is started and ended part by part: buildings and installations that others carry out. */
export const isPartwise = ({ projectType, implementWays }: TaskSubject): boolean => implementWays === 'OTHER_WAYS' && hasParts(projectType);

/** Whether somebody has done the item already. */
export const isDone = ({ employeeName }: HandlingItem): boolean => Boolean(employeeName);

/** The keys of the ticked part, or of the whole record, to start or end it. */
export const taskKey = (subject: TaskSubject, { projectId, sonProjectId }: ProjectTask, ticked?: ProjectPart): TaskKey =>
  ticked
    ? { ...subject, projectId: ticked.projectId ?? projectId, sonProjectId: ticked.sonProjectId }
    : { ...subject, projectId, sonProjectId };

/** A person who has done an item of the work. */
export interface Handler extends StaffRecord {
  departmentProperty?: string;
  departmentType?: string | number;
}

/** The people who have done the items, by the items' places. */
export type Handlers = Record<string, Chosen<Handler> | undefined>;

export const rowOf = (index: number): string => `item${index}`;

/** Whether an item names its person only by an id. */
export const isNameless = ({ employeeId, staffId, employeeName }: HandlingItem): boolean => Boolean(employeeId ?? staffId) && !employeeName;

/** The person who has done an item: at first the planned one. A planned person without a name is looked up in `staff`. */
export const handlerOf = (
  { employeeId, staffId, employeeName, ...item }: HandlingItem,
  staff: readonly Handler[] = [],
): Chosen<Handler> | undefined => {
  const id = employeeId ?? staffId;
  if (!id) return undefined;
  if (!employeeName) {
    const person = staff.find((each) => isSame(each.staffId, id));
    return person && staffChoice({ ...person, staffId: id });
  }
  const { employeeNo, departmentId, departmentName, departmentType } = item;
  return {
    label: employeeName,
    value: id,
    staffId: id,
    staffName: employeeName,
    staffNo: employeeNo,
    departmentId,
    departmentName,
    departmentType,
  };
};

/** The end of an own department's work as it is sent. Throws what is missing. */
export function endOf(subject: TaskSubject, { projectId, implementId }: ProjectTask, items: HandlingItem[], handlers: Handlers): TaskEnd {
  return {
    ...subject,
    projectId,
    implementId,
    arrConductContent: items.map(({ conductId }, index) => {
      const person = handlers[rowOf(index)];
      if (!person?.value || !person.staffName) throw '请选择负责人';
      const { staffId, staffName, staffNo, departmentId, departmentName, departmentProperty, departmentType } = person;
      return {
        conductId,
        employeeId: staffId ?? person.value,
        employeeName: staffName,
        employeeNo: staffNo,
        departmentId,
        departmentName,
        departmentType: kindNumber(departmentProperty ?? departmentType),
      };
    }),
  };
}
