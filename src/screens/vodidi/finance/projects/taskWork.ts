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

/** Whose projects are carried out: their type, and by whom. */
export interface TaskSubject {
  projectType: ProjectType;
  implementWays: ImplementWay;
}

/** What the server calls the kinds of departments. */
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

/** The number of a department's kind. One that is a number already stays as it is. */
export function kindNumber(kind?: string | number): string | number | undefined {
  if (kind === undefined || kind === null || kind === '' || !Number.isNaN(Number(kind))) return kind;
  const place = departmentKinds.indexOf(kind.toString());
  return place < 0 ? kind : place + 1;
}

/** Buildings and installations that others carry out are started and ended part by part. */
export const isPartwise = ({ projectType, implementWays }: TaskSubject): boolean => implementWays === 'OTHER_WAYS' && hasParts(projectType);

/** Somebody has done it already. */
export const isDone = ({ employeeName }: HandlingItem): boolean => Boolean(employeeName);

/** What is started or ended: the ticked part, or else the whole record. */
export const taskKey = (subject: TaskSubject, { projectId, sonProjectId }: ProjectTask, ticked?: ProjectPart): TaskKey =>
  ticked
    ? { ...subject, projectId: ticked.projectId ?? projectId, sonProjectId: ticked.sonProjectId }
    : { ...subject, projectId, sonProjectId };

/** Who has done an item of the work. */
export interface Handler extends StaffRecord {
  departmentProperty?: string;
  departmentType?: string | number;
}

/** By the places of the items. */
export type Handlers = Record<string, Chosen<Handler> | undefined>;

export const rowOf = (index: number): string => `item${index}`;

/** Nothing but the id says who is to do it. */
export const isNameless = ({ employeeId, staffId, employeeName }: HandlingItem): boolean => Boolean(employeeId ?? staffId) && !employeeName;

/** Who was to do an item counts until somebody else is chosen. Those without a name are found among the staff. */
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

/** The end of an own department's work. Throws what is missing. */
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
