import { momProduction } from '@/api/momProduction';
import type {
  DefectDispatch,
  LineTeam,
  ProcedureDefect,
  ReworkQuality,
  ReworkResult,
  TeamMember,
  TeamProcedure,
} from '@/api/records/mom/rework';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { isKnown } from '@/core/unit/money';
import type { Page } from '@/documents/operation';
import { isQuantity, withUnitName } from '@/vocabulary/quantities';
import { memberKey } from '../../kit/groupStaff';
import { procedureOf } from '../../kit/rows';

/** The entered quantity. Throws what is wrong with it. */
function quantityOf(
  entry: Choice | undefined,
  most: ProcedureDefect['dispatchQuantity'],
  unitType: ProcedureDefect['unitType'],
  tooMuch: string,
) {
  const text = String(entry?.value ?? '').trim();
  if (isKnown(most) && Number(text) > Number(most)) throw tooMuch;
  if (!isQuantity(text, unitType, { wholes: [most] })) throw unitType === 'Quantity_Unit' ? '大于零的整数' : '大于零的浮点型(保留四位小数)';
  return Number(text);
}

const quantityField = (title: string, unitName?: string): FormField => ({
  type: 'input',
  title,
  name: 'defectiveReworkQuantity',
  required: true,
  number: 'byScreen',
  attr: { suffix: unitName ?? '' },
});

export interface DispatchForm {
  defectiveReworkQuantity?: Choice;
  groupName?: Chosen<LineTeam>;
  procedureName?: Chosen<TeamProcedure>;
  staffName?: Chosen<TeamMember>;
}

/** The rows about who reworks the goods. Each offers what belongs to the team above. */
export function dispatchFields(row: ProcedureDefect, { permissions }: Page): FormField<DispatchForm>[] {
  const { schedulingId: prodLineSchedulingId, prodLineId, manufactureProductId: productId, unitName } = row;
  const more = () => withRel({}, permissions.perSearchRel);
  const today = unit.formatDate(Date.now(), 'YYYY-MM-DD');
  const teams = choices(momProduction.getSameDayGroupIdAdnScheduingId, 'groupName', 'groupId', () => ({
    ...more(),
    prodLineSchedulingId,
    prodLineId,
    orderDate: today,
  }));
  const procedures = choices(momProduction.selectCollectProcedureName, procedureOf, 'procedureAttributeId', () => ({
    ...more(),
    productId,
  }));
  const staff = choices(momProduction.selectCollectStaff, 'staffName', memberKey, more);
  const ofTeam = { row: 'groupName', as: 'groupId', isNeeded: true };
  return [
    quantityField('派工数量', unitName),
    { ...choiceField('班组', 'groupName', 'groupName', teams, { showSearchBar: false }), required: true },
    { ...choiceField('工序', 'procedureName', 'procedureName', procedures), required: true, within: ofTeam },
    { ...choiceField('作业人员', 'staffName', 'staffName', staff, { showSearchBar: false }), required: true, within: ofTeam },
  ];
}

export function dispatchOf({ id, defectivePlanQuantity, unitType }: ProcedureDefect, values: DispatchForm): DefectDispatch {
  const { defectiveReworkQuantity, groupName: team, procedureName: procedure, staffName: worker } = values;
  return {
    id,
    lineSchedulingId: id,
    quantity: quantityOf(defectiveReworkQuantity, defectivePlanQuantity, unitType, '派工数量不能大于次品计划数量'),
    groupName: team?.label,
    groupId: team?.value,
    prodLineSchedulingId: team?.id,
    startWorkTime: team?.startWorkTime,
    endWorkTime: team?.endWorkTime,
    staffName: worker?.staffName,
    staffId: worker?.staffId,
    procedureAttributeId: procedure?.procedureAttributeId,
    procedureName: procedure?.procedureName,
    procedureNo: procedure?.procedureNo,
  };
}

export interface ReworkForm {
  waiting?: Choice;
  defectiveReworkQuantity?: Choice;
  rejectsEnum?: Choice;
}

export const qualities: Record<ReworkQuality, string> = { QUALITY_PRODUCT: '合格品', REJECTS_PRODUCT: '不合格品' };

export const reworkFields = ({ dispatchQuantity, unitName }: ProcedureDefect): FormField<ReworkForm>[] => [
  { type: 'text', title: '待返工量', name: 'waiting', value: withUnitName(dispatchQuantity ?? 0, unitName) },
  quantityField('返工量', unitName),
  {
    type: 'picker',
    title: '产品质量',
    name: 'rejectsEnum',
    required: true,
    attr: { items: Object.entries(qualities).map(([value, label]) => ({ label, value })) },
  },
];

/** How much was reworked, and how it turned out. */
export const reworkOf = (
  { id, dispatchQuantity, unitType }: ProcedureDefect,
  { defectiveReworkQuantity, rejectsEnum }: ReworkForm,
): Pick<ReworkResult, 'id' | 'rejectsEnum' | 'defectiveReworkQuantity'> => ({
  id,
  rejectsEnum: rejectsEnum?.value,
  defectiveReworkQuantity: quantityOf(defectiveReworkQuantity, dispatchQuantity, unitType, '返工量应小于待返工量'),
});
