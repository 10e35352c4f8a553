import React from 'react';
import type { DrawingCall } from '@/api/records/les/drawings';
import { lesWarehouse } from '@/api/lesWarehouse';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { choices, select } from '@/components/form/lookup';
import type { Asked } from '@/documents/ask';
import { lineField, lineTeamField } from '../../vodidi/production/kit/lineFields';
import { ordinary } from '../kit/ordinary';
import { type Haste, hasteFault, hasteFields } from '../kit/urgency';

export interface DrawingCallEntry extends Haste {
  line?: Choice;
  team?: Choice;
  process?: Choice;
  drawings?: { value?: Choice[] };
}

/** A call for drawings, as the server takes it. Throws what is missing. */
export function drawingCall({ line, team, process, drawings, ...haste }: DrawingCallEntry): DrawingCall {
  const names = drawings?.value ?? [];
  if (!team?.value || !line?.value || !haste.minutes?.value || !process?.value || !names.length) throw '请选选择或填写完整！';
  const fault = hasteFault(haste);
  if (fault) throw fault;
  return {
    teamId: team.value,
    teamName: team.label,
    lineId: line.value,
    lineName: line.label,
    processId: process.value,
    processName: process.label,
    blueprintDeliveryPlanDrawingEntities: names.map(({ label }) => ({ drawingName: label })),
    urgent: haste.urgent?.value,
    requiredArrivalTime: String(haste.minutes.value),
  };
}

interface Props extends Asked<DrawingCallEntry> {}

/** Asks which drawings a line needs for a process, and how soon. */
export function DrawingCallDialog({ onSubmit, close }: Props): React.ReactNode {
  const processes = choices(lesWarehouse.findBlueprintProcess, 'processName', 'processId');
  const drawings = select('文件图纸', 'drawings', 'drawingName', choices(lesWarehouse.findBlueprintDrawing, 'drawingName', 'id'));
  const fields: FormField<DrawingCallEntry>[] = [
    lineField('line', {}),
    { ...lineTeamField('team', 'line'), title: '生产班组' },
    { ...select('工序', 'process', 'processName', processes), within: { row: 'line', as: 'lineId', isNeeded: true } },
    {
      ...drawings,
      within: { row: 'process', as: 'processId', isNeeded: true },
      attr: { ...drawings.attr, multiple: true, emptyText: '该工序没有文件图纸' },
    },
  ];
  return (
    <KtDialog<DrawingCallEntry>
      title="需件呼叫"
      // A single text tells which rows are empty, so no row is required on its own.
      list={[...fields.map((field) => ({ ...field, required: false, isMarked: true })), ...hasteFields]}
      values={ordinary}
      onSubmit={onSubmit}
      close={close}
    />
  );
}
