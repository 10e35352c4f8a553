import type { Attendance, Participant, TrainedStaff } from '@/api/records/people/training';
import type { DepartmentNode } from '@/api/records/people/departments';
import type { StaffRecord } from '@/api/records/people/staff';
import { lastLevel, textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { isSame } from '@/core/trees';
import { isNumber, type NumberRule } from '@/vocabulary/quantities';

// Participants

export interface PlanForm {
  trainingProjectsName?: Choice;
  principalName?: Chosen<StaffRecord>;
  staDate?: Choice;
  endDate?: Choice;
  trainingAddress?: Choice;
  projectNo?: Choice;
}

export interface ParticipantForm {
  /** The path to the department in the tree. */
  department?: Choice;
  staffName?: Chosen<StaffRecord>;
}

/** Throws what is wrong with the dates. A training of the staff has to end on a later day; one for research may end on its first day. */
export function checkDates({ staDate, endDate }: PlanForm, canEndAtOnce: boolean): void {
  const [start, end] = [staDate?.value ?? '', endDate?.value ?? ''];
  if (!canEndAtOnce && end <= start) throw '结束时间不能小于等于开始时间';
  if (end < start) throw '结束时间不能小于开始时间';
}

/** The lines with one more person. If they are listed already, the same array is returned. Somebody may be listed for two departments. */
export function addParticipant(lines: TrainedStaff[], { department, staffName }: ParticipantForm): TrainedStaff[] {
  const { value: departmentId, label: departmentName } = lastLevel<Choice & DepartmentNode>(department) ?? {};
  const isThere = lines.some((line) => isSame(line.departmentId, departmentId) && isSame(line.staffId, staffName?.value));
  if (isThere) return lines;
  return [
    ...lines,
    { staffId: staffName?.value, staffName: staffName?.staffName, staffNo: staffName?.staffNo, departmentId, departmentName },
  ];
}

// Assessments

export const attendances: Choice[] = [
  { label: '参加', value: 'ATTEND' },
  { label: '缺勤', value: 'ABSENCE' },
];

export interface MarkForm {
  staffName?: Chosen<Participant>;
  status?: Choice;
  score?: Choice;
}

/** The assessment of a participant. */
export interface Mark {
  participant: Participant;
  status: Attendance;
  /** Empty for people who were absent. */
  score: string;
}

export interface ScoreRule extends NumberRule {
  /** A score with two digits may begin with 0: "05". */
  isPadded?: boolean;
}

export const percentage: ScoreRule = { decimals: 2, from0: true, most: 100, isPadded: true };
export const points: ScoreRule = { decimals: 2 };

export function markOf(participant: Participant, { status, score }: MarkForm, scores: ScoreRule): Mark {
  const text = status?.value === 'ABSENCE' ? '' : textOf(score);
  const typed = scores.isPadded ? text.replace(/^0(?=\d(?:\.|$))/, '') : text;
  if (typed && !isNumber(typed, scores)) throw '非法字符';
  return { participant, status: status?.value, score: typed };
}

/** The assessments with one more. If the person has one already, the same array is returned. */
export function addMark(marks: Mark[], entered: MarkForm, scores: ScoreRule): Mark[] {
  const participant = entered.staffName ?? {};
  const mark = markOf(participant, entered, scores);
  return marks.some((other) => other.participant.staffId === participant.staffId) ? marks : [...marks, mark];
}

/** A score with its unit. "---" if there is none. */
export const scoreText = ({ score }: Participant): string => (Number(score) ? `${score}分` : '---');

export const attendanceText = ({ status }: Participant): string => attendances.find(({ value }) => value === status)?.label ?? '未考核';
