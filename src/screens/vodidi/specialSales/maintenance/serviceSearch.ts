import type { ServiceQuery } from '@/api/records/specialSales/maintenance';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';

/** The pieces of equipment that fit a query. */
export const equipmentChoices = (query: NonNullable<Parameters<typeof vodidiOrder.equiDropDownList>[0]>): ChoiceLoader =>
  choices(
    vodidiOrder.equiDropDownList,
    ({ strValue, equiName }) => strValue || equiName,
    ({ strKey, equiId }) => strKey ?? equiId,
    query,
  );

/** The search fields for services in one state. */
export const searchFor = (query: ServiceQuery) => (): FormField[] => {
  const asked = () => query;
  const projects = query.billStatus === 4 ? vodidiOrder.projectDropDownList2 : vodidiOrder.projectDropDownList;
  return [
    ...(query.billType === 1 ? [choiceField('设备名称', 'equiId', 'strValue', equipmentChoices(query))] : []),
    choiceField('项目名称', 'project', 'strValue', choices(projects, 'strValue', 'strValue', asked)),
    periodField,
  ];
};

export const startQuestion = '您确认已经开始吗？';
export const endQuestion = '您确认已经结束吗？';
