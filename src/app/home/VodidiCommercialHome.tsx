import React from 'react';
import { StyleSheet, View } from 'react-native';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { EntryRow } from '@/components/base/EntryRow';
import { HomeFrame, HomePull } from '@/app/home/HomeFrame';
import { documentsVersion, ReadAgain } from '@/documents/changes';
import { startMessaging } from '@/chat/messagingStart';
import { NoticeBar } from '@/app/home/NoticeBar';
import type { AmountChart } from '@/screens/vodidi/ordering/commercial/AmountChart';
import { AmountTrendChart } from '@/screens/vodidi/ordering/commercial/AmountTrendChart';
import { PagedAmountChart } from '@/screens/vodidi/ordering/commercial/PagedAmountChart';

/** The home of the commercial edition, with charts of the company's business. */
export default class VodidiCommercialHome extends React.Component<PageProps> {
  private charts = [React.createRef<AmountChart>(), React.createRef<AmountChart>()] as const;
  /** The version of the company's documents that the charts show. */
  private seen = documentsVersion();
  private endMessaging?: () => void;

  override componentDidMount(): void {
    this.endMessaging = startMessaging();
  }

  override componentWillUnmount(): void {
    this.endMessaging?.();
  }

  private reload = async (): Promise<void> => {
    this.seen = documentsVersion();
    await Promise.all(this.charts.map(async ({ current }) => current?.reload()));
  };

  override render(): React.ReactNode {
    const { navigate } = this.props.navigation;
    const [trend, analysis] = this.charts;
    return (
      <HomeFrame refreshControl={<HomePull onRefresh={this.reload} />}>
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
        <ReadAgain readAt={() => this.seen} onOutdated={() => void this.reload()} />
      </HomeFrame>
    );
  }
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 8, paddingHorizontal: 12, paddingBottom: 12, borderRadius: 12, backgroundColor: role.surface },
  entry: { marginVertical: 8, paddingHorizontal: 0, paddingBottom: 0, overflow: 'hidden' },
});
