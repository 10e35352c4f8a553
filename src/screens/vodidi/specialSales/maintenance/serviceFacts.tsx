import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { EquipmentService, ProjectService, ServiceVersion } from '@/api/maintenance';
import { TextTips } from '@/components/base/TextTips';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import type { Owner } from '@/documents/kind';

type Service = EquipmentService | ProjectService;

export const versionOf = ({ id, version }: Service): ServiceVersion => ({ id, version });

/** Who has entered it, and when. */
export const makerOf = ({ staff, createDate }: Service): Owner => ({
  person: {
    staffName: staff?.staffName || '-',
    ...{ avatar: staff?.avatar, tel: staff?.phone },
    date: createDate && unit.formatDate(createDate, 'YYYY-MM-DD HH:mm'),
  },
});

/** The first of those who work on it. A press names all, and the colour says that there are more. */
export function People({ doc: { employeeList } }: { doc: Service }): React.ReactNode {
  const names = (employeeList ?? []).flatMap(({ employeeName }) => employeeName ?? []);
  if (!names.length) return null;
  return (
    <View style={styles.row}>
      <Text style={styles.label}>作业人员：</Text>
      <TextTips
        value={names[0]}
        numberOfLines={1}
        placement="bottom-end"
        textStyle={names.length > 1 && styles.several}
        TipsComponent={() =>
          names.map((name) => (
            <Text key={name} style={styles.name}>
              {name}
            </Text>
          ))
        }
        style={styles.people}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginTop: -12, paddingHorizontal: 12 },
  label: { fontSize: 14, lineHeight: 20, color: role.quiet },
  people: { flex: 1, justifyContent: 'center' },
  several: { color: role.action },
  name: { fontSize: 14, lineHeight: 24, color: role.ink },
});
