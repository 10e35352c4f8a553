import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { answered, call } from '@/api/endpoint';
import type { MaintenanceState, VehicleMaintenance } from '@/api/records/administration/vehicles';
import { vodidiControl } from '@/api/vodidiControl';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { KtTextItemList } from '@/components/card/KtTextItemList';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { color, role, textOn, tint } from '@/components/theme';
import { unit } from '@/core/unit';
import { DocumentList } from '@/documents/DocumentList';
import { toRow } from '@/documents/facts';
import { type CardProps, type Kind, noDetail, tab, valueOf } from '@/documents/kind';
import { repairTypes, typeNamed, vehicleTypes } from '@/vocabulary/ownVehicles';
import { report } from './repairReport';

const badges: Partial<Record<MaintenanceState, [text: string, colour: string]>> = {
  REPAIR: ['已维修', role.ink],
  ABATE: ['不维修', role.quiet],
};

function Badge({ status = 'REPORT' }: Pick<VehicleMaintenance, 'status'>): React.ReactNode {
  const [text, colour] = badges[status] ?? ['待维修', color.main];
  return (
    <View style={[styles.ring, { backgroundColor: tint(colour) }]}>
      <View style={[styles.disc, { backgroundColor: colour }]}>
        <Text style={[styles.state, { color: textOn(colour) }]}>{text}</Text>
      </View>
    </View>
  );
}

/** A report of the user, with its progress. */
function ReportCard({ doc }: CardProps<VehicleMaintenance>): React.ReactNode {
  const { status, vehicleName, assetNumber, createDate, vehicleType, finishMileage, maintainReportType, description } = doc;
  const type = typeNamed(vehicleTypes, vehicleType)?.label;
  return (
    <View style={styles.card}>
      <Badge status={status} />
      <View style={styles.texts}>
        <Text style={styles.name}>{vehicleName || '-'}</Text>
        <Text style={styles.quiet}>{unit.getFormatShowName([assetNumber, unit.formatDate(createDate, 'YYYY.MM.DD HH:mm')], '  ')}</Text>
        <KtTextItemList
          list={[
            toRow(['车辆类型', unit.getFormatShowName([type, finishMileage ? `${finishMileage}KM` : ''], '  ')]),
            toRow(['报修类型', typeNamed(repairTypes, maintainReportType)?.label]),
          ]}
          textStyle={styles.text}
        />
        <Text numberOfLines={3} style={styles.text}>
          <Text style={styles.quiet}>问题描述：</Text>
          {description || '-'}
        </Text>
      </View>
    </View>
  );
}

const launch = tab<VehicleMaintenance>({ title: '发起报修', value: 'Launch', list: answered({ records: [] }), detail: noDetail });

const own = tab<VehicleMaintenance>({
  title: '我的报修',
  value: 'VehicleRepair',
  list: call(vodidiControl.maintainListUserOneself, {}),
  search: () => {
    const vehicles = choices(
      vodidiControl.maintainListUserOneselfName,
      ({ vehicleName, assetNumber }) => unit.getFormatShowName([vehicleName, assetNumber]),
      'vehicleName',
    );
    return [choiceField('车辆名称', 'vehiclePlateName', 'vehiclePlateName', vehicles), periodField];
  },
  searchNames: { date: ['staDate', 'endDate'] },
  detail: noDetail,
  Card: ReportCard,
});

/** Faults of the company's vehicles that the signed-in user has reported. */
export const ownReports: Kind<VehicleMaintenance> = { title: '车辆报修', searchesTabsApart: true, tabs: [launch, own] };

/** The list of reports. Its first tab only leads to a new one. */
export class OwnReportsPage extends DocumentList<VehicleMaintenance> {
  /** When the user comes back from the other tab, the search is cleared: it might hide the new report. */
  override componentDidUpdate(before: this['props']): void {
    if (this.props.isActive && !before.isActive && Object.keys(this.list.searchParams).length) this.onRefresh();
    else super.componentDidUpdate(before);
  }

  override renderContent(): React.ReactNode {
    if (valueOf(this.tab) !== 'Launch') return super.renderContent();
    return (
      <View style={styles.launch}>
        <Touch accessibilityRole="button" accessibilityLabel="报修" onPress={() => void this.begin(report)} style={styles.button}>
          <Icon name="hand" style={styles.hand} />
        </Touch>
        <Text style={styles.quiet}>发起后将提交至维修保养</Text>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: 12, margin: 8, marginBottom: 0, padding: 12, borderRadius: 12, backgroundColor: role.surface },
  ring: { width: 64, height: 64, padding: 6, borderRadius: 32 },
  disc: { flex: 1, alignItems: 'center', justifyContent: 'center', borderRadius: 26 },
  state: { fontSize: 12, fontWeight: '600' },
  texts: { flex: 1, gap: 4 },
  name: { fontSize: 16, fontWeight: '600', color: role.ink },
  text: { fontSize: 14, lineHeight: 20, color: role.ink },
  quiet: { fontSize: 14, color: role.quiet },
  launch: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
  button: { width: 144, height: 144, alignItems: 'center', justifyContent: 'center', borderRadius: 72, backgroundColor: role.action },
  hand: { fontSize: 64, color: role.surface },
});
