import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Header } from '@/components/base/Header';
import { KtDataList } from '@/components/list/KtDataList';
import type { PageProps } from '@/components/page/pageProps';
import { color, surface } from '@/components/theme';
import { localLog } from '@/core/localLog';

/** The short log that this device keeps. */
export default class VodidiUserLog extends React.Component<PageProps, { entries: unknown[] }> {
  override state = { entries: [] as unknown[] };

  override componentDidMount(): void {
    localLog.getLog().then(
      (entries) => this.setState({ entries }),
      () => undefined,
    );
  }

  override render(): React.ReactNode {
    return (
      <View style={styles.page}>
        <Header title="查看日志" onBack={this.props.navigation.goBack} />
        <KtDataList
          data={this.state.entries}
          emptyText="暂无日志"
          renderItem={({ item }) => <Text style={styles.entry}>{typeof item === 'string' ? item : JSON.stringify(item, null, 2)}</Text>}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: surface.page },
  entry: { marginTop: 8, padding: 14, fontSize: 13, lineHeight: 20, color: color.gray1, backgroundColor: color.white },
});
