import type { DispatchRecord, DispatchType } from '@/api/records/receiving/dispatch';
import { staffLabel } from '@/vocabulary/staff';

/** One of the staff, as the dialogs choose and show them. */
export interface StaffEntry extends DispatchRecord {
  /** Name and number. */
  label: string;
  value?: string;
}

/** Name and number. Some records have both in the name already. */
const labelOf = (record: DispatchRecord): string => {
  const { staffName = '', staffNo } = record;
  return staffNo && staffName.endsWith(` ${staffNo}`) ? staffName : staffLabel(record);
};

const roleOf = ({ dispatchType, staffType }: DispatchRecord): DispatchType | undefined => {
  if (dispatchType || !staffType) return dispatchType;
  return staffType === 'SCRAPER' ? 'FORKLIFT' : 'LOADER';
};

/** Somebody who was sent to a plan, as an entry of the staff dialogs. `extra` travels with it. */
export const getDispatchItem = <Extra extends object>(record: DispatchRecord, extra?: Extra): StaffEntry & Extra => ({
  ...record,
  ...(extra as Extra),
  dispatchType: roleOf(record),
  label: labelOf(record),
  value: record.staffId,
});
