import type { Id } from '../../endpoint';

export interface Department {
  departmentId?: Id;
  departmentName?: string;
  /** What it does: sells, makes things. Some records name that as its type. */
  departmentProperty?: string;
  departmentType?: string;
}

/** A department in the company's tree, or a team at its end. */
export interface DepartmentNode extends Pick<Department, 'departmentProperty'> {
  label?: string;
  value?: Id;
  isTeam?: boolean;
  children?: DepartmentNode[];
}

/** Times at which a team works. */
export interface Shift {
  shiftTimeId?: Id;
  currentShift?: string;
  startTime?: string;
  endTime?: string;
}
