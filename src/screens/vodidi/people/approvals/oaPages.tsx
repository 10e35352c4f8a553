import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Header } from '@/components/base/Header';
import { TextButton } from '@/components/base/TextButton';
import { createTabScreen } from '@/components/list/createTabScreen';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';

const CopiedList = (): React.ReactNode => (
  <View style={styles.page}>
    <Text style={styles.text}> 抄送 - 数据列表 </Text>
  </View>
);

/** Approvals of which the user gets a copy. */
export const VodidiDailyApprovalCcList = createTabScreen({
  title: '抄送',
  tabs: [
    { title: '待审批', value: '0' },
    { title: '已审批', value: '1' },
  ],
  Tab: CopiedList,
  search: false,
});

export const VodidiDailyOaCalendar = ({ navigation }: PageProps): React.ReactNode => (
  <View style={styles.screen}>
    <Header title="日历" onBack={() => navigation.goBack()} />
    <View style={styles.page}>
      <TextButton title="日历" onPress={() => navigation.navigate('VodidiDailyOaCalendarEdit')} />
    </View>
  </View>
);

export const VodidiDailyOaCalendarEdit = (): React.ReactNode => (
  <View style={styles.page}>
    <Text style={styles.text}>日历编辑</Text>
  </View>
);

export const VodidiDailyOaApply = (): React.ReactNode => (
  <View style={styles.page}>
    <Text style={styles.text}>新版申请页面</Text>
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1 },
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: role.page },
  text: { fontSize: 16, color: role.ink },
});
