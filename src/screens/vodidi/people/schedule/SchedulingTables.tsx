import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { WorkScheduling } from '@/api/records/people/schedules';
import { KtTable } from '@/components/card/KtTable';
import { KtTextList } from '@/components/card/KtTextList';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { staffLabel } from '@/vocabulary/staff';
import { daysOf, daysText } from './schedules';
import { memberName, shiftLabel } from './schedulingFields';

/** The planned department, its shift and its days, and the people who belong to it. */
export function SchedulingTables({ doc }: { doc: WorkScheduling }): React.ReactNode {
  const { departmentName, staffList, staffId } = doc;
  return (
    <>
      <KtTextList title="排班对象">
        <KtTable
          columns={[
            { name: '序号', width: 100, render: ({ index }) => <Text style={styles.place}>{unit.serialNumber(index + 1, 2)}</Text> },
            { name: staffId ? '员工姓名' : '子部门名称', key: 'label' },
          ]}
          data={[{ label: memberName(doc) }]}
        />
      </KtTextList>
      <KtTextList title="班次与日期">
        <KtTable
          columns={[
            { name: '班次名称', width: 130, key: 'labelName' },
            { name: '排班日期', key: 'labelDate' },
          ]}
          data={[{ labelName: shiftLabel(doc), labelDate: daysText(daysOf(doc.workSchedulingTimeList)) }]}
        />
      </KtTextList>
      <KtTextList title="部门与员工">
        <KtTable
          columns={[
            { name: '部门名称', width: 130, key: 'labelDepart' },
            { name: '员工姓名', key: 'labelStaff' },
          ]}
          data={(staffList ?? []).map((person) => ({ labelDepart: departmentName, labelStaff: staffLabel(person) }))}
        />
      </KtTextList>
    </>
  );
}

const styles = StyleSheet.create({ place: { fontSize: 14, lineHeight: 18, color: role.quiet } });
