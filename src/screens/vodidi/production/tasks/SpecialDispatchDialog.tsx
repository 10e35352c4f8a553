import React from 'react';
import type { DepartmentNode } from '@/api/records/people/departments';
import type { LineQuery } from '@/api/records/production/lines';
import type { ProductionTask, SpecialDispatch } from '@/api/records/production/tasks';
import { EnteredLine } from '@/components/form/EnteredLine';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtAddBtn } from '@/components/form/KtAddBtn';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { telling } from '@/components/form/LinesForm';
import { askToAdd, settleLine } from '@/components/form/settleLine';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { getUnitName } from '@/core/productTexts';
import { findPath } from '@/core/trees';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { ReadLeft, withLeft } from '@/documents/changes';
import { lineField, shiftField } from '../kit/lineFields';
import { addSpecial, removeSpecial, sameSpecial, specialRows, type SpecialValues, type TypedLine } from './dispatch';
import { allDispatched, isDispatched, linesOf } from './taskLines';
import { TypedLines } from './TypedLines';

interface Props extends Asked<SpecialDispatch[]> {
  task: ProductionTask;
  /** Reads the task again, since colleagues may have changed it. */
  readTask: () => Promise<ProductionTask>;
  /** The production departments with their teams. */
  tree: DepartmentNode[];
  asked: LineQuery;
}

interface SpecialLine extends TypedLine {
  /** The quantity in the last entry, which is still in its field. */
  added?: string;
}

interface State {
  lines: SpecialLine[];
  entries: SpecialDispatch[];
  values: SpecialValues;
}

const ends = (nodes: DepartmentNode[]): DepartmentNode[] => nodes.flatMap((node) => (node.children?.length ? ends(node.children) : [node]));

/** Finished products are left out: each line of the table needs a quantity. */
function unfinished(lines: SpecialLine[]): SpecialLine[] {
  const left = lines.filter((line) => !isDispatched(line));
  return left.length ? left : lines;
}

/** Gives the products of one schedule to several lines, teams and shifts. The quantities stay in their fields for the next one. */
export class SpecialDispatchDialog extends React.Component<Props, State> {
  override state: State = { lines: unfinished(linesOf(this.props.task).map((line) => ({ ...line, text: '' }))), entries: [], values: {} };
  private form: KtDialogPageList<SpecialValues> | null = null;
  /** Whether something was chosen or typed since the last entry. */
  private isBegun = false;

  /** The teams of a department. If there are none below it, the department itself. */
  private teamsOf({ department }: SpecialValues): Choice[] {
    const chosen = findPath(this.props.tree, department?.value?.at(-1)?.value).slice(-1);
    return ends(chosen).map(({ label, value }) => ({ label, value }));
  }

  private get fields(): FormField<SpecialValues>[] {
    const { tree, asked } = this.props;
    const { values } = this.state;
    return [
      { type: 'cascader', title: '部门', name: 'department', required: true, attr: { data: tree as Choice[], changeOnSelect: true } },
      {
        type: 'select',
        title: '班组',
        name: 'group',
        required: true,
        within: { row: 'department', as: 'department', isNeeded: true },
        attr: { showSearchBar: false, list: this.teamsOf(values) },
      },
      shiftField('scheduling', 'group'),
      { ...lineField('productLine', { ...asked, groupId: values.group?.value }), within: { row: 'group', as: 'groupId', isNeeded: true } },
    ];
  }

  private change = ({ item, itemValues }: FormChange<SpecialValues>): void => {
    this.isBegun = true;
    const [team, ...others] = item.name === 'department' ? this.teamsOf(itemValues) : [];
    if (team && !others.length) this.form?.set({ group: team });
    this.setState({ values: this.form?.values ?? itemValues });
  };

  private type = (lines: TypedLine[]): void => {
    this.isBegun = true;
    this.setState({ lines });
  };

  private update = (now: ProductionTask): void =>
    this.setState(({ lines }) => ({ lines: unfinished(withLeft(lines, linesOf(now), allDispatched, 'dischargeItemId')) }));

  private add = (next?: (entries: SpecialDispatch[]) => void): void =>
    this.form?.onSubmit((values) =>
      telling(() => {
        const { entries, lines } = this.state;
        const same = sameSpecial(entries, values);
        // The quantities of the last entry are still in their fields, so a second press would add them again.
        if (!this.isBegun && same) throw '请勿添加重复数据';
        const addTo = (before: SpecialDispatch[]) => addSpecial(before, this.props.task, values, lines);
        const take = (taken: SpecialDispatch[]): void => {
          this.isBegun = false;
          this.setState({ entries: taken, lines: lines.map((line) => ({ ...line, added: line.text })) });
          next?.(taken);
        };
        const sum = addTo(entries);
        // "添加" shows the sum of both entries. "确定" closes the dialog, so the user is asked: they may have meant to correct a quantity.
        if (!next || !same) take(sum);
        else
          ktOperateBtn.confirm('该生产线、班组和班次已添加过排产量，要替换成现在填写的吗？', [
            { text: '累加', onPress: () => take(sum) },
            { text: '替换', onPress: () => take(addTo(entries.filter((entry) => entry !== same))) },
          ]);
      }),
    );

  private submit = (): void => {
    const { onSubmit } = this.props;
    const { entries, lines } = this.state;
    const isTyped = lines.some(({ text, added }) => text.trim() && text !== added);
    const add = (): void => this.add(onSubmit);
    const leave = (): void => onSubmit(entries);
    // The last quantities are still in their fields. They may be meant for another team or shift, too.
    const isAgain = entries.length > 0 && lines.some(({ text }) => text.trim()) && this.form?.holdsLine(true) === 'surely';
    if (isTyped) add();
    else if (!this.isBegun) leave();
    else if (isAgain) askToAdd(add, leave);
    else settleLine(entries.length ? undefined : this.form, true, add, leave);
  };

  override render(): React.ReactNode {
    const { task, readTask, close } = this.props;
    const { lines, entries } = this.state;
    return (
      <KtDialog title="派工" onSubmit={this.submit} holds={entries.length > 0} close={close}>
        <ReadLeft read={readTask} onRead={this.update} />
        <KtDialogPageList<SpecialValues> ref={(form) => void (this.form = form)} list={this.fields} onChange={this.change} />
        <TypedLines lines={lines} state="WAITING_SCHEDULING" title="排单量" noun="排产量" onChange={this.type} />
        <KtAddBtn onPress={() => this.add()} />
        {specialRows(entries).map((row, index) => {
          const { entry, plan } = row;
          const line = linesOf(task).find(({ dischargeItemId }) => dischargeItemId === plan.dischargeItemId);
          return (
            <EnteredLine
              key={index}
              title={[entry.groupName, unit.formatDate(task.orderDate), entry.schedulingName].filter(Boolean).join(' ')}
              facts={[
                { label: '生产线', value: entry.productionLineName },
                { label: '订单号', value: line?.orderSn ?? '' },
                { label: '客户名称', value: line?.customerName ?? '' },
                { label: line?.unionProductName ?? '产品', value: `${plan.scheduleQuantity}${getUnitName(line)}` },
              ]}
              onDelete={() => this.setState({ entries: removeSpecial(entries, row) })}
            />
          );
        })}
      </KtDialog>
    );
  }
}
