import type { DeductionEntry } from '@/api/records/people/pay';
import type { NamedStaff } from '@/api/records/people/hrRecord';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { isNumber } from '@/vocabulary/quantities';
import { namedStaff } from '../kit/staffRecords';

/** The kinds of expenses that lower somebody's taxes. */
export const deductionTypes = {
  子女教育: 'CHILDREN_EDUCATION',
  继续教育: 'CONTINUING_EDUCATION',
  大病医疗: 'SERIOUS_ILLNESS',
  住房贷款利息: 'HOUSING_LOAN',
  住房租金: 'HOUSING_RENT',
  赡养老人: 'SUPPORTING_ELDERLY',
};

export const isEducation = (type: string): boolean => type === deductionTypes.继续教育;

const academic = 'academic_diplomas';

export const educationTypes: Choice[] = [
  { label: '学历（学位）继续教育', value: academic },
  { label: '职业资格继续教育', value: 'vocational_qualification' },
];

export interface DeductionForm {
  staffName?: Chosen<NamedStaff>;
  educationType?: Choice;
  money?: Choice;
  timeLimit?: Choice;
}

/** Whether the education is a course of studies, for which the months are entered. All other education counts once. */
export const isAcademic = ({ educationType }: DeductionForm): boolean => educationType?.value === academic;

/** The amount and the period that follow from the type of education. */
export const termsOf = (form: DeductionForm): { money: string; timeLimit: string } =>
  isAcademic(form) ? { money: '400', timeLimit: '' } : { money: '3600', timeLimit: '本' };

export const longest = '期限最多48个月';

/** A deduction as the server takes it. Throws what is wrong with it. */
export function deductionEntry(type: string, values: DeductionForm, pageId: number): DeductionEntry {
  const { staffName, educationType, timeLimit } = values;
  const period = textOf(timeLimit);
  if (isAcademic(values) && (!isNumber(period, { decimals: 0 }) || Number(period) > 48)) throw longest;
  return {
    ...namedStaff(staffName),
    ...(isEducation(type) && { educationType: educationType?.value, timeLimit: period }),
    type,
    money: textOf(values.money),
    pageId,
  };
}
