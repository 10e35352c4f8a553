import React from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { ListItem } from '@/components/base/ListItem';
import { Touch } from '@/components/base/Touch';
import { color, role } from '@/components/theme';

interface Party {
  name?: string;
  phone?: string;
  address?: string;
  logisticsCompanyType?: string;
  plateNumber?: string;
  /** The link at the end of the vehicle's line. */
  iconText?: string;
  icon?: string;
}

interface Row {
  /** The letter in the badge; "车" is the vehicle. */
  itemName: string;
  itemColor?: string;
  car?: Party;
  renderLeft?: (row: Row) => React.ReactNode;
  renderCenter?: (row: Row, index: number) => React.ReactNode;
  render?: (row: Row, index: number) => React.ReactNode;
}

interface Props {
  title: string;
  list: Row[];
  /** The vehicle was pressed. */
  onSearch?: () => void;
  style?: StyleProp<ViewStyle>;
}

const join = (...parts: (string | undefined)[]): string => parts.filter(Boolean).join('  ');

const Badge = ({ itemName, itemColor = role.action }: Row): React.ReactNode => (
  <View style={[styles.badge, { backgroundColor: itemColor }]}>
    <Text style={styles.letter}>{itemName}</Text>
  </View>
);

function Texts({ row: { itemName, car = {} }, onSearch }: { row: Row; onSearch?: () => void }): React.ReactNode {
  const isVehicle = itemName === '车';
  return (
    <>
      {isVehicle ? (
        <Touch accessibilityRole="button" onPress={onSearch} style={styles.vehicle}>
          <Text style={styles.name}>{car.logisticsCompanyType}</Text>
          <Text style={styles.link}>{car.iconText}</Text>
          {car.icon && <Icon name={car.icon} style={styles.icon} />}
        </Touch>
      ) : (
        <Text style={styles.name}>{join(car.name, car.phone)}</Text>
      )}
      <Text style={styles.detail}>{isVehicle ? join(car.name, car.phone, car.plateNumber) : car.address}</Text>
    </>
  );
}

/** From whom goods travel to whom, and in which vehicle. */
export const LogisticsCard = ({ title, list, onSearch, style }: Props): React.ReactNode => (
  <View style={[styles.card, style]}>
    <Text style={styles.title}>{title}</Text>
    {list.map((row, index) => (
      <React.Fragment key={index}>
        {row.render?.(row, index) ?? (
          <ListItem
            left={row.renderLeft?.(row) ?? <Badge {...row} />}
            center={row.renderCenter?.(row, index) ?? <Texts row={row} onSearch={onSearch} />}
            style={styles.row}
          />
        )}
      </React.Fragment>
    ))}
  </View>
);

const styles = StyleSheet.create({
  card: { marginTop: 8, backgroundColor: role.surface },
  title: { paddingHorizontal: 12, paddingTop: 12, fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  row: { gap: 12, paddingVertical: 10 },
  badge: { width: 28, height: 28, borderRadius: 14, alignItems: 'center', justifyContent: 'center' },
  letter: { fontSize: 14, lineHeight: 18, color: color.white },
  vehicle: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1, fontSize: 16, lineHeight: 22, color: role.ink },
  link: { marginLeft: 'auto', fontSize: 14, lineHeight: 20, color: role.action },
  icon: { fontSize: 16, color: role.action },
  detail: { fontSize: 14, lineHeight: 20, color: role.quiet },
});
