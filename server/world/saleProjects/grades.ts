import type { GradeGroup } from '@/api/records/saleProjects/grades';

/** Grades of goods that are sold by size, with their class. */
export interface StoredGrade extends GradeGroup {
  classId: string;
  sameIdentity: string;
}

const metres = (minValue: number, maxValue: number) => ({ minValue, maxValue, unitName: 'm' });
const millimetres = (minValue: number, maxValue: number) => ({ minValue, maxValue, unitName: 'mm' });

export const grades: StoredGrade[] = [
  {
    classId: '506',
    groupName: '管材一级',
    sameIdentity: 'G5061',
    lengthRangeList: [metres(3, 4), metres(4, 6)],
    diameterRangeList: [millimetres(20, 32), millimetres(32, 110)],
  },
  // The lengths of offcuts begin at 0.
  {
    classId: '506',
    groupName: '管材余料',
    sameIdentity: 'G5062',
    lengthRangeList: [metres(0, 3)],
    diameterRangeList: [millimetres(20, 110)],
  },
  // Boards have no diameter, and the last grade has no sizes.
  { classId: '510', groupName: '板材优等', sameIdentity: 'G5101', lengthRangeList: [metres(1.2, 2.4)], diameterRangeList: [] },
  { classId: '510', groupName: '板材合格', sameIdentity: 'G5102', lengthRangeList: undefined, diameterRangeList: undefined },
];

export const isGraded = (classId: string): boolean => grades.some((grade) => grade.classId === classId);
