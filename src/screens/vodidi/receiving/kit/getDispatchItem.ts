import type { DispatchRecord } from '@/api/dispatch';

/** One of the staff, as the dialogs choose and show them. */
export interface StaffEntry extends DispatchRecord {
  /** Name and number. */
  label: string;
  value?: string | number;
}

/** Somebody who was sent to a plan, as an entry of the staff dialogs. `extra` travels with it. */
export const getDispatchItem = <Extra extends object>(record: DispatchRecord, extra?: Extra): StaffEntry & Extra => ({
  ...record,
  ...(extra as Extra),
  label: [record.staffName, record.staffNo].filter(Boolean).join(' '),
  value: record.staffId,
});
