import type { EndedWork, Principal, WorkTask } from '@/api/records/equipment/maintenance';
import { textOf } from '@/components/form/entries';
import type { UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { filePaths } from '@/components/form/uploads';
import { type Project, projectsOf } from './projects';

/** How one project was done. Only for own staff, also by whom. */
export interface ProjectForm {
  method?: Choice;
  people?: { value?: Choice[] };
}

export interface RemarkForm {
  description?: Choice;
  pictureUrl?: UploadEntry[];
}

/** The id of a task, which has another name for each kind of work. */
export const taskId = ({ repairId, maintainInsideId, maintainForeignId }: WorkTask) => ({ repairId, maintainInsideId, maintainForeignId });

const principalsOf = ({ people }: ProjectForm): Principal[] =>
  (people?.value ?? []).map(({ label, value }) => ({ employeeName: label, employeeId: value }));

/** The end of a task as it is sent: an entry for each of its projects, in the same order. */
export function endBody(task: WorkTask, entered: ProjectForm[], isOwn: boolean, remark: RemarkForm = {}): EndedWork {
  const each = <Entry>(make: (project: Project, method: string) => Entry) =>
    projectsOf(task).map((project, index) => ({
      ...make(project, textOf(entered[index]?.method)),
      ...(isOwn && { principals: principalsOf(entered[index] ?? {}) }),
    }));
  return {
    ...taskId(task),
    ...(task.repairId
      ? { arrRepairRecord: each(({ recordId }, repairMethod) => ({ repairRecordId: recordId, repairMethod })) }
      : { arrMaintainRecord: each(({ recordId }, maintainMethod) => ({ maintainRecordId: recordId, maintainMethod })) }),
    ...(isOwn && { description: textOf(remark.description), pictureUrl: filePaths(remark.pictureUrl) }),
  };
}
