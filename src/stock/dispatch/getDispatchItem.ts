import type { DispatchRecord } from '@/api/records/receiving/dispatch';
import { staffLabel } from '@/vocabulary/staff';

/** One of the staff, as the dialogs choose and show them. */
export interface StaffEntry extends DispatchRecord {
  /** Name and number. */
  label: string;
  value?: string;
}

/** Some were sent by name and number. */
const labelOf = (record: DispatchRecord): string => {
  const { staffName = '', staffNo } = record;
  return staffNo && staffName.endsWith(` ${staffNo}`) ? staffName : staffLabel(record);
};

/** Somebody who was sent to a plan, as an entry of the staff dialogs. `extra` travels with it. */
export const getDispatchItem = <Extra extends object>(record: DispatchRecord, extra?: Extra): StaffEntry & Extra => ({
  ...record,
  ...(extra as Extra),
  label: labelOf(record),
  value: record.staffId,
});
