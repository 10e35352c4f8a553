import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Header } from '@/components/base/Header';
import { KtDataList } from '@/components/list/KtDataList';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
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
  page: { flex: 1, backgroundColor: role.page },
  entry: { marginTop: 8, padding: 14, fontSize: 14, lineHeight: 20, color: role.ink, backgroundColor: role.surface },
});
