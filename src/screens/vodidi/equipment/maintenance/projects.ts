import type { Principal, RepairProject, UpkeepProject, WorkTask } from '@/api/records/equipment/maintenance';
import { firstFilled } from '@/core/firstFilled';

/** A part of the work, whichever kind it is of. */
export interface Project {
  /** By which the server knows it in this work, and everywhere. */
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
