import React from 'react';
import { call } from '@/api/endpoint';
import type { LineQuery } from '@/api/records/production/lines';
import type { ProductionTask } from '@/api/records/production/tasks';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiStorage } from '@/api/vodidiStorage';
import { staffField } from '@/components/business/staffFields';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { choiceField, choices } from '@/components/form/lookup';
import { getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import type { Asked } from '@/documents/ask';
import { ReadLeft, withLeft } from '@/documents/changes';
import { lineField, lineTeamField, shiftField } from '../kit/lineFields';
import { allDuties, duties } from '@/vocabulary/duties';
import { type DispatchValues, sumOf, type TypedLine } from './dispatch';
import { allDispatched, linesOf, restOf } from './taskLines';
import type { TaskScreen } from './taskScreen';
import { TypedLines } from './TypedLines';

export interface Dispatched {
  values: DispatchValues;
  lines: TypedLine[];
}

interface Props extends Asked<Dispatched> {
  task: ProductionTask;
  /** Reads the task again, since colleagues may have changed it. */
  readTask: () => Promise<ProductionTask>;
  /** The query for the lines that are offered. */
  asked: LineQuery;
  staffFor: TaskScreen['staffFor'];
  /** The company's names for the positions, by the system's names. */
  positions: Record<string, string | undefined>;
  /** Rejects if the chosen line can't make the products, with the reason. */
  checkLine?: (id: unknown) => Promise<unknown>;
}

/** The unit of all products. Empty if they have several. */
const sharedUnit = (lines: TypedLine[]): string => {
  const [name = '', ...others] = new Set(lines.map(getUnitName));
  return others.length ? '' : name;
};

function fieldsFor({ task, asked, staffFor, positions }: Props, lines: TypedLine[]): FormField<DispatchValues>[] {
  const classIds = [...new Set(lines.map(({ goodsId }) => goodsId))];
  const warehouses = choices(vodidiStorage.getWarehouseListByClassIdProduce, 'warehouseName', 'warehouseId', { classIds });
  const dateTime = `${unit.formatDate(task.orderDate || new Date())} 00:00:00`;
  return [
    lineField('productLine', asked),
    lineTeamField('group', 'productLine'),
    shiftField('scheduling', 'group'),
    {
      type: 'text',
      title: '排产量',
      name: 'scheduleQuantity',
      required: true,
      value: String(sumOf(lines)),
      attr: { suffix: task.schedulingUnit || sharedUnit(lines) },
    },
    { ...choiceField('产品入仓', 'warehouseName', 'warehouseName', warehouses), required: true },
    ...allDuties.map((duty): FormField<DispatchValues> => {
      const { position: positionName } = duties[duty];
      const from = call(vodidiHuman.getStaffListByPosNamePage, staffFor(duties[duty], dateTime));
      return {
        ...staffField(positions[positionName] ?? positionName, duty, { from, multiple: true }),
        required: false,
        within: { row: 'scheduling', as: 'schedulingId', isNeeded: true },
      };
    }),
  ];
}

/** Gives the products of a schedule to a production line: asks for the team, the shift and further staff. */
export function DispatchDialog(props: Props): React.ReactNode {
  const { task, readTask, checkLine, onSubmit, close } = props;
  const form = React.useRef<KtDialogPageList<DispatchValues>>(null);
  const [lines, setLines] = React.useState<TypedLine[]>(() => linesOf(task).map((line) => ({ ...line, text: String(restOf(line)) })));
  /** Why the chosen line cannot get the work. */
  const refusal = React.useRef<string>(undefined);

  const check = async (line?: Choice): Promise<void> => {
    refusal.current = undefined;
    if (!line?.value) return;
    try {
      await checkLine?.(line.value);
    } catch (reason) {
      if (form.current?.values.productLine !== line) return;
      refusal.current = String(reason);
      unit.Toast.show(reason);
    }
  };

  const change = ({ item, itemValues }: FormChange<DispatchValues>): void => {
    if (item.name === 'productLine') void check(itemValues.productLine);
  };

  /** Shows the quantities that are left now. Typed ones stay; untouched ones are the whole rest again. */
  const update = (now: ProductionTask): void =>
    setLines((held) =>
      withLeft(held, linesOf(now), allDispatched, 'dischargeItemId').map((line, index) =>
        line.text === String(restOf(held[index]!)) ? { ...line, text: String(restOf(line)) } : line,
      ),
    );

  const submit = (): void =>
    form.current?.onSubmit(
      (values) =>
        void unlessBusy(refusal, async () => {
          // The line is checked again, since the network may have failed, or the reason may no longer hold.
          if (refusal.current) await check(values.productLine);
          if (!refusal.current) onSubmit({ values, lines });
        }),
    );

  return (
    <KtDialog title="派工" holds={false} onSubmit={submit} close={close}>
      <ReadLeft read={readTask} onRead={update} />
      <TypedLines lines={lines} state="WAITING_SCHEDULING" title="计划量" noun="排产量" onChange={setLines} />
      <KtDialogPageList<DispatchValues> ref={form} list={fieldsFor(props, lines)} onChange={change} />
    </KtDialog>
  );
}
