import type { Id } from '../../endpoint';

export interface Department {
  departmentId?: Id;
  departmentName?: string;
  /** The department's function, such as sales or production. Some records have it in `departmentType`. */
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

/** The working hours of a team. */
export interface Shift {
  shiftTimeId?: Id;
  currentShift?: string;
  startTime?: string;
  endTime?: string;
}
