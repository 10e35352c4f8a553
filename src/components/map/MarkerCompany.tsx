import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '../base/Icon';
import { color, role } from '../theme';

interface Customer {
  shortname?: string;
  customerName?: string;
  address?: string;
}

interface Props {
  /** The customers at one place. */
  item: { children?: Customer[]; showInfo?: boolean; zoom?: number };
  /** From this zoom on there is room for a name. */
  maxZoom?: number;
}

const nameOf = ({ shortname, customerName }: Customer): string => shortname ?? customerName ?? '';

/** The customers at one place of a map: the name of a single one, or the number of several. `showInfo` adds a list of them. */
export function MarkerCompany({ item, maxZoom = 10 }: Props): React.ReactNode {
  const { children = [], showInfo, zoom = maxZoom } = item;
  const [first] = children;
  const title = children.length > 1 ? `${children.length}个客户` : first && nameOf(first);
  return (
    <View style={styles.marker}>
      {showInfo && (
        <View style={styles.list}>
          {children.map((customer, index) => (
            <Text key={index} numberOfLines={1} style={[styles.customer, index > 0 && styles.next]}>
              {nameOf(customer)}
            </Text>
          ))}
        </View>
      )}
      {zoom >= maxZoom && (
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
      )}
      <Icon name="location" style={styles.icon} />
    </View>
  );
}

const styles = StyleSheet.create({
  marker: { alignItems: 'center', maxWidth: 220 },
  list: { marginBottom: 6, paddingHorizontal: 12, borderRadius: 8, backgroundColor: role.surface },
  customer: { paddingVertical: 8, fontSize: 14, color: role.ink },
  next: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  title: {
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 12,
    overflow: 'hidden',
    fontSize: 12,
    color: color.white,
    backgroundColor: role.action,
  },
  icon: { fontSize: 26, color: role.action },
});
