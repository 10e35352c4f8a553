import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { StaffRecord } from '@/api/records/people/staff';
import type { Position } from '@/core/services/geography';
import { Icon } from '../base/Icon';
import { Touch } from '../base/Touch';
import type { TableColumn } from '../card/KtTable';
import { textOf } from '../form/entries';
import type { Chosen, FormField, GivenValues } from '../form/formField';
import type { Choice } from '../picker/choice';
import { LinesTable } from '../form/LinesTable';
import { role } from '../theme';
import { departmentField, staffChoice, staffField } from './staffFields';

/** The common parts of dialogs for projects: the first form, headings, and tables with an edit icon. */

export interface BasicValues {
  projectName?: Choice;
  departmentName?: Choice;
  staffName?: Chosen<StaffRecord>;
  /** Province, city and district. */
  address?: { value?: Choice[] };
  detailAddress?: Choice;
}

/** The titles of the rows for the project's department and its leader. */
interface Names {
  department: string;
  staff: string;
  /** The greatest length of an address. */
  maxLen?: number;
}

export const basicFields = ({ department, staff, maxLen }: Names): FormField<BasicValues>[] => [
  { type: 'input', title: '项目名称', name: 'projectName', required: true, attr: { placeholder: '请输入', maxLen: 50 } },
  departmentField(department, 'departmentName'),
  staffField(staff, 'staffName', { department: 'departmentName' }),
  { type: 'city', title: '项目地址', name: 'address', required: true },
  { type: 'input', title: '详细地址', name: 'detailAddress', required: true, attr: { placeholder: '请输入', maxLen } },
];

type Said = string;

/** The fields that all projects have under the same names. */
interface Project {
  projectName?: Said;
  departmentId?: string;
  departmentName?: Said;
  province?: Said;
  provinceCode?: Said;
  city?: Said;
  cityCode?: Said;
  area?: Said;
  areaCode?: Said;
}

/** The regions of a project, the largest first. */
export const regionsOf = ({ province, provinceCode, city, cityCode, area, areaCode }: Project): Choice[] =>
  [
    { label: province ?? '', value: provinceCode },
    { label: city ?? '', value: cityCode },
    { label: area ?? '', value: areaCode },
  ].filter(({ value }) => value);

/** The entries of the first form for a project. */
export const basicValuesOf = (
  project: Project,
  leader: Parameters<typeof staffChoice>[0],
  detailAddress?: Said,
): GivenValues<BasicValues> => ({
  projectName: project.projectName,
  departmentName: { label: project.departmentName ?? '', value: project.departmentId },
  staffName: staffChoice(leader),
  address: regionsOf(project),
  detailAddress,
});

/** The entries of the first form as the server takes them, with the place of the address. */
export function basicBody({ projectName, departmentName, address }: BasicValues, { longitude, latitude }: Partial<Position>) {
  const [province, city, area] = address?.value ?? [];
  return {
    projectName: textOf(projectName),
    departmentId: departmentName?.value,
    departmentName: departmentName?.label,
    province: province?.label,
    provinceCode: province?.value,
    city: city?.label,
    cityCode: city?.value,
    area: area?.label,
    areaCode: area?.value,
    longitude,
    latitude,
  };
}

/** The heading of a part of a long dialog. With `onEdit`, it has an edit icon and opens another dialog. */
export const Heading = ({ title, onEdit }: { title: string; onEdit?: () => void }): React.ReactNode => {
  const text = <Text style={styles.title}>{title}</Text>;
  if (!onEdit) return <View style={styles.heading}>{text}</View>;
  return (
    <Touch accessibilityRole="button" accessibilityLabel={`编辑${title}`} onPress={onEdit} style={styles.heading}>
      {text}
      <Icon name="crm-compiler" style={styles.edit} />
    </Touch>
  );
};

interface EditedTableProps<Line> {
  title: string;
  columns: TableColumn<Line>[];
  lines: Line[];
  onEdit: () => void;
}

/** Lines that are entered in a dialog of their own. */
export const EditedTable = <Line,>({ title, onEdit, ...table }: EditedTableProps<Line>): React.ReactNode => (
  <>
    <Heading title={title} onEdit={onEdit} />
    <LinesTable {...table} />
  </>
);

const styles = StyleSheet.create({
  heading: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 12 },
  title: { fontSize: 16, fontWeight: '600', color: role.ink },
  edit: { fontSize: 20, color: role.action },
});
