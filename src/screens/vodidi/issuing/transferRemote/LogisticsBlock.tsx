import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Relocation, RemoteTransfer } from '@/api/records/issuing/remoteTransfers';
import { Icon, type IconName } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { role } from '@/components/theme';
import type { Operation, Page } from '@/documents/operation';
import { changedBy } from '@/documents/run';
import { logisticsCompanyMap, plateStatusMap } from '@/vocabulary/orders';

type Words = string | undefined;

const join = (...texts: Words[]): string => texts.filter(Boolean).join(' ');

interface RowProps {
  icon: IconName;
  name: string;
  detail: string;
  /** The text that is shown if this part is missing. */
  missing: string;
}

const Row = ({ icon, name, detail, missing }: RowProps): React.ReactNode => (
  <View style={styles.row}>
    <Icon name={icon} style={styles.icon} />
    <View style={styles.texts}>
      <Text style={[styles.name, !name && styles.missing]}>{name || `未填写${missing}`}</Text>
      {Boolean(detail) && <Text style={styles.detail}>{detail}</Text>}
    </View>
  </View>
);

interface Props {
  doc: RemoteTransfer & Relocation;
  page: Page;
}

/** Who sends a transfer, who receives it, and which vehicle carries it. A press changes them as long as `change` is allowed. */
export const logisticsBlock = (change?: Operation<RemoteTransfer>) =>
  function LogisticsBlock({ doc, page }: Props): React.ReactNode {
    const { logisticsType, logisticsCompanyName, plateStatus, driverName, driverTel, carSn } = doc;
    const { onPress } = (change && changedBy(change, doc, page)) ?? {};
    const carrier = logisticsCompanyName || logisticsCompanyMap[logisticsType ?? ''];
    return (
      <Touch accessibilityRole="button" accessibilityLabel="物流信息" disabled={!onPress} onPress={onPress} style={styles.block}>
        <View style={styles.rows}>
          <Row icon="ship" missing="发货人" name={join(doc.senderName, doc.senderTel)} detail={doc.senderAddress ?? ''} />
          <Row icon="receipt" missing="收货人" name={join(doc.receiverName, doc.receiverTel)} detail={doc.receiverAddress ?? ''} />
          <Row
            icon="logistics"
            missing="物流"
            name={join(carrier, plateStatusMap[plateStatus ?? ''])}
            detail={join(driverName, driverTel, carSn)}
          />
        </View>
        {onPress && <Icon name="edit" style={styles.icon} />}
      </Touch>
    );
  };

const styles = StyleSheet.create({
  block: {
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: 10,
    paddingHorizontal: 16,
    paddingVertical: 4,
    backgroundColor: role.surface,
  },
  rows: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8 },
  icon: { fontSize: 22, color: role.action },
  texts: { flex: 1 },
  name: { fontSize: 16, lineHeight: 22, color: role.ink },
  missing: { color: role.quiet },
  detail: { fontSize: 14, lineHeight: 20, color: role.quiet },
});
