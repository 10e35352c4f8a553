import type { Dispatched, RepairDispatch, SparePart } from '@/api/records/afterSale/afterSale';
import type { Chosen, DateRange } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';

/** The values for one person who does the repair. */
export interface StaffForm {
  departmentName?: Choice;
  staffName?: Chosen<Dispatched>;
}

/** The planned time, and the terms of payment for the parts. */
export interface PlanForm {
  date?: DateRange;
  payTerm?: Choice;
}

/** The people with the entered one. Throws if they are listed already. */
export function addStaff(people: Dispatched[], { departmentName, staffName }: StaffForm): Dispatched[] {
  const [departmentId, staffId] = [departmentName?.value, staffName?.value];
  if (people.some((one) => one.departmentId === departmentId && one.staffId === staffId)) throw '请勿重复添加';
  return [...people, { departmentId, departmentName: departmentName?.label, staffId, staffName: staffName?.staffName ?? staffName?.label }];
}

/** The people, the time and the parts, as the server takes them. Throws what is missing. */
export function dispatchBody(people: Dispatched[], { date, payTerm }: PlanForm, parts: SparePart[]): RepairDispatch {
  if (!people.length) throw '请先添加派工信息';
  if (!date?.startTime || !date.endTime) throw '请选择计划服务时间';
  if (parts.length && !payTerm?.value) throw '请选择付款条件';
  if (payTerm?.value && !parts.length) throw '请添加零配件信息';
  return {
    startDate: date.startTime,
    endDate: date.endTime,
    maintenanceDispatchList: people,
    sparePartsList: parts.map(({ unitName: _unitName, ...part }) => part),
    paymentTerms: { payTerm: payTerm?.value ?? null },
  };
}
