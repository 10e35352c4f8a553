import React from 'react';
import { StyleSheet, View } from 'react-native';
import { EntryRow } from '@/components/base/EntryRow';
import { Header } from '@/components/base/Header';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';

export default function VodidiUserSettings({ navigation }: PageProps): React.ReactNode {
  return (
    <View style={styles.page}>
      <Header title="设置" onBack={navigation.goBack} />
      <EntryRow flg icon="my-personal" name="注销账号" color={role.danger} onPress={() => navigation.navigate('VodidiUserCancelAccount')} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: role.page } });
