import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import type { ShiftSystem } from '@/api/records/people/schedules';
import { vodidiHuman } from '@/api/vodidiHuman';
import { departmentTreeField } from '@/components/business/staffFields';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { departmentChoice } from './schedules';
import { breakClocked, sectionsOf, type ShiftBody, shiftBody, type ShiftHead, shiftRows, type ShiftValues } from './shiftEntry';

interface Props extends Asked<ShiftBody> {
  title: string;
  /** The shifts that are changed. */
  system?: ShiftSystem;
}

const counts: Choice[] = [1, 2, 3, 4].map((count) => ({ label: `每天${count}班`, value: count }));

interface SectionProps {
  index: number;
  values: ShiftValues;
  onChange: (values: ShiftValues) => void;
}

/** One shift of the day. */
function Section({ index, values, onChange }: SectionProps): React.ReactNode {
  const form = React.useRef<KtDialogPageList<ShiftValues>>(null);
  const change = ({ itemValues }: FormChange<ShiftValues>): void => {
    const restCard = breakClocked(itemValues);
    if (restCard !== itemValues.restCard) form.current?.set({ restCard });
    onChange({ ...itemValues, restCard });
  };
  return (
    <View>
      <Text accessibilityRole="header" style={styles.title}>
        {`${index}班制`}
      </Text>
      <KtDialogPageList<ShiftValues> ref={form} list={shiftRows(values)} itemValue={values} onChange={change} />
    </View>
  );
}

/** Asks for the shifts in which a department works. */
export class ShiftDialog extends React.Component<Props, { count: number }> {
  /** The entries of all shifts. They are kept if the user chooses fewer shifts and then more again. */
  private sections = sectionsOf(this.props.system ?? {});
  override state = { count: this.sections.length };
  private isChanged = false;
  private head = React.createRef<KtDialogPageList<ShiftHead>>();
  private given = this.props.system && {
    department: departmentChoice(this.props.system),
    shift: counts.find(({ value }) => value === this.sections.length),
  };
  private rows: FormField<ShiftHead>[] = [
    departmentTreeField('部门', 'department', call(vodidiHuman.selectDepartmentListOrgConByType, {})),
    { type: 'picker', title: '班制', name: 'shift', required: true, attr: { items: counts } },
  ];

  private changeHead = (): void => {
    const count = Number(this.head.current?.values.shift?.value ?? 0);
    while (this.sections.length < count) this.sections.push({ values: {} });
    this.setState({ count });
  };

  private changeSection(place: number, values: ShiftValues): void {
    this.isChanged = true;
    this.sections = this.sections.map((section, index) => (index === place ? { ...section, values } : section));
    this.forceUpdate();
  }

  private submit = (): void =>
    this.head.current?.onSubmit((head) => {
      try {
        this.props.onSubmit(shiftBody(head, this.sections.slice(0, this.state.count)));
      } catch (fault) {
        unit.Toast.show(fault);
      }
    });

  override render(): React.ReactNode {
    const { title, close } = this.props;
    return (
      <KtDialog title={title} holds={this.isChanged} close={close} onSubmit={this.submit}>
        <KtDialogPageList<ShiftHead> ref={this.head} list={this.rows} itemValue={this.given} onChange={this.changeHead} />
        {this.sections.slice(0, this.state.count).map(({ values }, index) => (
          <Section key={index} index={index + 1} values={values} onChange={(changed) => this.changeSection(index, changed)} />
        ))}
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({
  title: { paddingHorizontal: 12, paddingTop: 16, paddingBottom: 8, fontSize: 14, lineHeight: 20, fontWeight: '600', color: role.ink },
});
