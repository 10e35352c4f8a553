import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { DispatchType } from '@/api/records/receiving/dispatch';
import type { ExchangeDocument } from '@/api/records/issuing/exchanges';
import { Icon } from '@/components/base/Icon';
import { ListItem } from '@/components/base/ListItem';
import { role } from '@/components/theme';
import type { Page } from '@/documents/operation';
import { changedBy } from '@/documents/run';
import { logisticsCompanyMap } from '@/vocabulary/orders';
import { arrange, type Arranging } from './exchangeOperations';
import { isUnarranged, type Party, plateOf, receiverOf, senderOf } from './parties';

interface Settings {
  /** Only the vehicle is shown. */
  isVehicleOnly?: boolean;
  /** The text that says whether the vehicle has arrived. */
  vehicleState?: (doc: ExchangeDocument) => string;
  /** The methods that take sender, receiver and vehicle together, as long as none of them is known. */
  whole?: Arranging;
  /** The methods that take only the sender, the receiver or the vehicle. */
  parts?: Arranging;
  /** A missing address shows "去添加…" even if nobody can enter it. */
  asksAlways?: boolean;
}

interface CardProps {
  icon: string;
  /** The title, which says what a press does. */
  title: string;
  head: React.ReactNode;
  text?: string;
  /** Shown if there is no text. */
  hint?: string;
  onPress?: () => void;
}

const Card = ({ icon, title, head, text, hint, onPress }: CardProps): React.ReactNode => (
  <ListItem
    onPress={onPress}
    accessibilityLabel={onPress && title}
    left={<Icon name={icon} style={styles.icon} />}
    center={
      <View style={styles.texts}>
        <Text style={styles.head}>{head}</Text>
        {text ? (
          <Text numberOfLines={3} style={styles.text}>
            {text}
          </Text>
        ) : (
          Boolean(hint) && <Text style={[styles.text, styles.hint]}>{hint}</Text>
        )}
      </View>
    }
    right={onPress && <Icon name="back" style={styles.forward} />}
  />
);

const join = (...parts: (string | undefined)[]): string => parts.filter(Boolean).join(' ');
const editTitle = (isKnown: unknown, what: string): string => `${isKnown ? '修改' : '添加'}${what}`;

/** The category of the logistics. Parcels show none here. */
const categoryOf = ({ logisticsCompanyType }: ExchangeDocument): string =>
  logisticsCompanyType === 'EXPRESS_DELIVERY' ? '' : (logisticsCompanyMap[logisticsCompanyType ?? ''] ?? '');

/** Between whom a document's goods travel, and in which vehicle. */
export const shippingCards = ({ isVehicleOnly, vehicleState, whole, parts, asksAlways = false }: Settings) =>
  function Shipping({ doc, page }: { doc: ExchangeDocument; page: Page }): React.ReactNode {
    const isWhole = whole && isUnarranged(doc);
    const press = (mode: 'ship' | 'delivery' | 'logistics', title: string): (() => void) | undefined => {
      const operation = isWhole ? arrange(whole, '', '添加物流信息') : parts && arrange(parts, mode, title);
      return operation && changedBy(operation, doc, page)?.onPress;
    };
    const party = (mode: 'ship' | 'delivery', icon: string, name: string, { name: person, tel, address }: Party): React.ReactNode => {
      const title = editTitle(address, `${name}地址`);
      const hint = asksAlways || parts ? `去添加${name}信息` : undefined;
      return <Card icon={icon} title={title} head={join(person, tel)} text={address} hint={hint} onPress={press(mode, title)} />;
    };
    const title = editTitle(doc.logisticsCompanyType, '物流信息');
    return (
      <View style={styles.block}>
        {!isVehicleOnly && party('delivery', 'ship', '发货', senderOf(doc))}
        {!isVehicleOnly && party('ship', 'receipt', '收货', receiverOf(doc))}
        <Card
          icon="logistics"
          title={title}
          head={
            <>
              {categoryOf(doc)}
              {Boolean(doc.logisticsCompanyType) && <Text style={styles.text}> {vehicleState?.(doc)}</Text>}
            </>
          }
          text={join(doc.driverName, doc.driverTel, plateOf(doc))}
          hint={parts || isWhole ? '去添加物流信息' : undefined}
          onPress={press('logistics', title)}
        />
      </View>
    );
  };

/** Who works on the goods. Each name is followed by a space. */
export function People({ doc: { dispatchs } }: { doc: ExchangeDocument }): React.ReactNode {
  if (!dispatchs?.length) return null;
  const names = (type: DispatchType): string =>
    dispatchs
      .filter(({ dispatchType }) => dispatchType === type)
      .map(({ staffName }) => `${staffName ?? ''} `)
      .join('');
  return (
    <Card
      icon="people"
      title=""
      head={`叉车工：${names('FORKLIFT')}保管：${names('STORAGE')}`}
      text={`装卸工：${names('LOADER')}品管：${names('QUALITY_CONTROL')}`}
    />
  );
}

const styles = StyleSheet.create({
  block: { marginBottom: 10 },
  icon: { fontSize: 22, color: role.action },
  texts: { marginHorizontal: 12, paddingVertical: 10, gap: 2 },
  head: { fontSize: 14, lineHeight: 20, color: role.ink },
  text: { fontSize: 12, lineHeight: 18, color: role.quiet },
  hint: { textAlign: 'right' },
  forward: { fontSize: 16, color: role.edge, transform: [{ rotate: '180deg' }] },
});
