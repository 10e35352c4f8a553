import type { Principal, RepairProject, UpkeepProject, WorkTask } from '@/api/records/equipment/maintenance';
import { firstFilled } from '@/core/firstFilled';

/** A project of any kind of work. */
export interface Project {
  /** The id of the project in this task, and the one that it has everywhere. */
  recordId?: string;
  projectId?: string;
  content: string;
  method?: string;
  principals?: Principal[];
}

export type Projects = Pick<WorkTask, 'arrRepairRecord' | 'arrMaintainProject' | 'arrMaintainRecord'>;

export const projectsOf = ({ arrRepairRecord, arrMaintainProject, arrMaintainRecord }: Projects): Project[] =>
  firstFilled<RepairProject & UpkeepProject>(arrRepairRecord, arrMaintainProject, arrMaintainRecord).map((project) => ({
    recordId: project.repairRecordId ?? project.maintainRecordId,
    projectId: project.repairProjectId ?? project.maintainProjectId,
    content: project.repairContent ?? project.maintainContent ?? '',
    method: project.repairMethod ?? project.maintainMethod,
    principals: project.principals,
  }));
