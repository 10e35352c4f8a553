import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { type Call, call } from '@/api/endpoint';
import type { EquipmentService, ProjectService, ServiceVersion } from '@/api/records/specialSales/maintenance';
import { vodidiOrder } from '@/api/vodidiOrder';
import { TextTips } from '@/components/base/TextTips';
import { role } from '@/components/theme';
import { type Fact, firstOf } from '@/documents/kind';

type Service = EquipmentService | ProjectService;

export const versionOf = ({ id, version }: Service): ServiceVersion => ({ id, version });

/** The order, the customer and the equipment of a service. */
export const equipmentFacts = ({ billNo, customerName, equiName }: EquipmentService): Fact[] => [
  ['订单号', billNo],
  ['客户名称', customerName],
  ['设备名称', equiName],
];

const workersOf = ({ employeeList }: Service): string[] => (employeeList ?? []).flatMap(({ employeeName }) => employeeName ?? []);

/** All people who work on a service. They are shown on the detail, since a work task opens it without a card. */
export const workersFact = (service: Service): Fact => ['作业人员', workersOf(service).join('、')];

/** A service that a work task or an approval names only by its number. */
export const serviceNamed = (billNo?: string): Call<EquipmentService | undefined> =>
  firstOf<EquipmentService>(call(vodidiOrder.serviceTasklist, { billNo, pageIndex: 1, pageSize: 20 }));

/** The first person who works on the service. A press shows all, and the colour says that there are more. */
export function People({ doc }: { doc: Service }): React.ReactNode {
  const names = workersOf(doc);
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
