import React from 'react';
import { Image, Linking, StyleSheet, Text, View } from 'react-native';
import type { CrmCustomer } from '@/api/records/crm/customers';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { UserAvatar } from '@/components/base/UserAvatar';
import { pictures } from '@/components/pictures';
import { role } from '@/components/theme';

interface Props {
  customer: Pick<CrmCustomer, 'companyName' | 'logoUrl' | 'phone'>;
}

/** The head of the details of a customer or a lead. If the number is missing, the telephone cannot be pressed. */
export const CustomerHead = ({ customer: { companyName, logoUrl, phone } }: Props): React.ReactNode => (
  <View style={styles.head}>
    <Image source={pictures.customerCard} resizeMode="cover" style={styles.picture} />
    <View style={styles.who}>
      <UserAvatar url={logoUrl} title={companyName} width={70} />
      <Text numberOfLines={2} style={styles.name}>
        {companyName || '-'}
      </Text>
    </View>
    <Touch
      accessibilityRole="button"
      accessibilityLabel={phone ? `拨打${phone}` : '没有电话'}
      disabled={!phone}
      onPress={() => void Linking.openURL(`tel:${phone}`).catch(() => undefined)}
      style={[styles.call, !phone && styles.none]}
    >
      <Icon name="phone" style={[styles.icon, !phone && styles.quiet]} />
    </Touch>
  </View>
);

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 8, padding: 16 },
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  who: { flex: 1, alignItems: 'flex-start', gap: 8 },
  name: { fontSize: 18, lineHeight: 24, fontWeight: '600', color: role.ink },
  call: { width: 44, height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center', backgroundColor: role.surface },
  none: { backgroundColor: role.line },
  icon: { fontSize: 20, color: role.action },
  quiet: { color: role.quiet },
});
