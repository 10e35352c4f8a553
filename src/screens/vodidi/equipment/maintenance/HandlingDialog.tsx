/*
 * Shows a dialog on a reported fault that opens with handling way '1' filled in and hands what is
 * entered to the caller's `onSubmit`.
 */
import React from 'react';
import type { Repair } from '@/api/records/equipment/maintenance';
import { KtDialog } from '@/components/form/KtDialog';
import type { PermissionRecord } from '@/components/page/permissions';
import type { Asked } from '@/documents/ask';
import { handlingFields, type HandlingForm, needsRepair } from './repairEntry';

interface Props extends Asked<HandlingForm> {
  report: Repair;
  rel: PermissionRecord;
}

/** Asks what becomes of a report; what is repaired and when, only if it is. */
export function HandlingDialog({ report, rel, onSubmit, close }: Props): React.ReactNode {
  // True at first to agree with the preset way '1'. A change recomputes it from the dialog's
  // current values, so way '0' turns it false.
  const [isRepaired, setRepaired] = React.useState(true);
  return (
    <KtDialog<HandlingForm>
      opened
      title="处理报修"
      list={handlingFields(rel, report, isRepaired)}
      values={{ dealWay: '1' }}
      onChange={({ itemValues }) => setRepaired(needsRepair(itemValues))}
      onSubmit={onSubmit}
      close={close}
    />
  );
}
