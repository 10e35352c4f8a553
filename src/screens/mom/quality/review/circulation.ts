import { momQuality } from '@/api/momQuality';
import type { Circulation, CirculationBody } from '@/api/records/mom/reviews';
import type { TeamMember } from '@/api/records/mom/rework';
import { textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { quantityFault } from '@/vocabulary/quantities';
import { memberKey } from '../../kit/groupStaff';
import { procedureOf } from '../../kit/rows';
import { quantityInput } from './fields';
import { numberChoice } from './numberChoice';

/** The form for passing pieces on. */
export interface CirculationForm {
  prodLineName?: Chosen<{ prodLineId: string; prodLineName: string }>;
  order?: Choice;
  procedureName?: Chosen<{ procedureName: string; procedureNo: string; procedureAttributeId: string }>;
  staffName?: Chosen<TeamMember>;
  /** The chosen numbers, or the quantity. */
  circulationQuantity?: Choice;
}

/** The numbers of the pieces, if they have any. */
export const numbersOf = ({ sortNo }: Pick<Circulation, 'sortNo'>): string[] => (sortNo ?? '').split(',').filter(Boolean);

export function circulationFields(entry: Circulation): FormField<CirculationForm>[] {
  const more = () => ({ circulationState: 'WAIT_CIRCULATION', productId: entry.productId });
  const onLine = { row: 'prodLineName', as: 'prodLineId', isNeeded: true };
  const numbers = numbersOf(entry);
  const lines = choices(momQuality.getCirculationProdLine, 'prodLineName', 'prodLineId', more);
  const orders = choices(momQuality.getCirculationOrderSn, 'orderSn', 'orderSn', more);
  const procedures = choices(momQuality.getCirculationProcedureName, procedureOf, 'procedureAttributeId', more);
  const staff = choices(momQuality.getCirculationStaffName, 'staffName', memberKey, { groupId: entry.groupId });
  return [
    { ...choiceField('生产线', 'prodLineName', 'prodLineName', lines), required: true },
    { ...choiceField('订单编号', 'order', 'orderSn', orders), within: onLine },
    { ...choiceField('工序名称', 'procedureName', 'procedureName', procedures), required: true, within: onLine },
    {
      ...choiceField('员工姓名', 'staffName', 'staffName', staff, { showSearchBar: false }),
      within: { row: 'procedureName', as: 'procedureAttributeId', isNeeded: true },
    },
    numbers.length
      ? { type: 'select', title: '数量', name: 'circulationQuantity', required: true, attr: numberChoice(numbers) }
      : { type: 'input', title: '数量', name: 'circulationQuantity', ...quantityInput(entry.baseUnitName || '个') },
  ];
}

/** How many pieces are passed on. Pieces with numbers stay together. Throws what is wrong. */
function quantityOf(entry: Circulation, { circulationQuantity }: CirculationForm): Pick<CirculationBody, 'circulationQuantity' | 'sortNo'> {
  const numbers = numbersOf(entry);
  if (numbers.length) {
    const chosen = ((circulationQuantity?.value ?? []) as Choice[]).map(({ value }) => String(value));
    if (chosen.length < numbers.length) throw '序号需全部选择';
    return { circulationQuantity: chosen.length, sortNo: chosen.join(',') };
  }
  const text = textOf(circulationQuantity);
  const fault = text && quantityFault(text, entry.unitType, '数量');
  if (fault) throw fault;
  if (Number(text) > Number(entry.approveQuantity)) throw '不能大于待流转量';
  return { circulationQuantity: text };
}

export const circulationOf = (entry: Circulation, form: CirculationForm): CirculationBody => ({
  ...entry,
  prodLineId: form.prodLineName?.value,
  prodLineName: form.prodLineName?.label,
  procedureName: form.procedureName?.procedureName,
  procedureNo: form.procedureName?.procedureNo,
  procedureAttributeId: form.procedureName?.procedureAttributeId,
  staffName: form.staffName?.staffName,
  staffId: form.staffName?.staffId,
  orderSn: form.order?.value,
  ...quantityOf(entry, form),
});
