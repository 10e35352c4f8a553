import React from 'react';
import { RefreshControl, ScrollView, StyleSheet, View } from 'react-native';
import { Header } from '@/components/base/Header';
import type { PageProps } from '@/components/page/pageProps';
import { color, role } from '@/components/theme';
import { EntryRow } from '@/components/base/EntryRow';
import { KtHomeHeader } from '@/app/home/KtHomeHeader';
import { startMessaging } from '@/chat/messagingStart';
import { NoticeBar } from '@/app/home/NoticeBar';
import type { AmountChart } from '@/screens/vodidi/ordering/commercial/AmountChart';
import { AmountTrendChart } from '@/screens/vodidi/ordering/commercial/AmountTrendChart';
import { PagedAmountChart } from '@/screens/vodidi/ordering/commercial/PagedAmountChart';

/** How a company of the commercial edition is doing. */
export default class VodidiCommercialHome extends React.Component<PageProps> {
  private charts = [React.createRef<AmountChart>(), React.createRef<AmountChart>()] as const;
  private endMessaging?: () => void;

  override componentDidMount(): void {
    this.endMessaging = startMessaging();
  }

  override componentWillUnmount(): void {
    this.endMessaging?.();
  }

  private refresh = (): void => this.charts.forEach(({ current }) => current?.reload());

  override render(): React.ReactNode {
    const { navigate } = this.props.navigation;
    const [trend, analysis] = this.charts;
    return (
      <View style={styles.page}>
        <Header headerStyle={{ height: 0 }} />
        <ScrollView refreshControl={<RefreshControl refreshing={false} onRefresh={this.refresh} tintColor={color.white} />}>
          <View style={styles.top} />
          <KtHomeHeader />
          <View style={styles.card}>
            <AmountTrendChart ref={trend} />
          </View>
          <NoticeBar onPress={() => navigate('VodidiMessage')} />
          <View style={styles.card}>
            <PagedAmountChart ref={analysis} />
          </View>
          <View style={[styles.card, styles.entry]}>
            <EntryRow icon="manage" name="全部业务" color={role.action} onPress={() => navigate('VodidiMenuList')} />
          </View>
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  top: { position: 'absolute', top: -400, left: 0, right: 0, height: 524, backgroundColor: role.action },
  card: { marginHorizontal: 8, paddingHorizontal: 12, paddingBottom: 12, borderRadius: 12, backgroundColor: role.surface },
  entry: { marginVertical: 8, paddingHorizontal: 0, paddingBottom: 0, overflow: 'hidden' },
});
