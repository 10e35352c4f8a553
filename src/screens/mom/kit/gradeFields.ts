import type { GradeAttribute } from '@/api/records/mom/lineProcedures';
import type { FormField, FormValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';

const prefix = 'grade:';

/** A row for each criterion of a product's grade, such as its size or its look. */
export function gradeFields(attributes: GradeAttribute[]): FormField[] {
  const types = [...new Set(attributes.map(({ typeName }) => typeName || '等级'))];
  return types.map((type) => ({
    type: 'picker',
    title: type,
    name: prefix + type,
    required: true,
    attr: {
      items: attributes
        .filter(({ typeName }) => (typeName || '等级') === type)
        .map(({ id, attributeValue }): Choice => ({ label: attributeValue || '-', value: id })),
    },
  }));
}

/** The ids of the grades that were chosen in these rows. */
export const chosenGrades = (values: FormValues): string[] =>
  Object.entries(values).flatMap(([name, entry]) => (name.startsWith(prefix) && entry?.value ? [String(entry.value)] : []));
