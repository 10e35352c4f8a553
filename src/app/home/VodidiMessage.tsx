import React from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { connect } from 'react-redux';
import { Header } from '@/components/base/Header';
import { FocusRefresh } from '@/components/page/FocusRefresh';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { events } from '@/core/events';
import type { RootState } from '@/core/store/appStore';
import { EntryRow } from '@/components/base/EntryRow';
import { SafeBottom } from '@/components/base/SafeBottom';
import { getChatCount } from '@/chat/messagingStart';
import { MessageCentreList } from '@/vocabulary/noticeTypes';

/** The texts for the states that the chat layer reports. */
const stateTexts: Record<string, string> = { connecting: '连接中…', failed: '未连接', receiving: '收取中…' };

type Props = PageProps & Pick<RootState['yavel'], 'unread'>;

/** The message centre: notices by category, business conversations, and the chat. */
class VodidiMessage extends React.Component<Props, { showTitle: string }> {
  override state = { showTitle: '' };
  private subscriptions: (() => void)[] = [];

  override componentDidMount(): void {
    this.subscriptions = [
      events.subscribe('freshNewMessage', this.focusAndFreshNewMessage),
      events.subscribe('msgListRead', this.initPage),
    ];
  }

  override componentWillUnmount(): void {
    this.subscriptions.forEach((end) => end());
  }

  private initPage = (): void => void getChatCount().catch(() => undefined);

  private focusAndFreshNewMessage = (payload?: object | string): void => {
    this.initPage();
    if (typeof payload === 'object') this.setShowTitle(payload);
  };

  private setShowTitle({ type, value }: { type?: string; value?: string }): void {
    if (type) this.setState({ showTitle: stateTexts[value ?? ''] ?? '' });
  }

  private onFocus = (): void => this.focusAndFreshNewMessage();

  override render(): React.ReactNode {
    const { navigation, unread } = this.props;
    const { showTitle } = this.state;
    // In the commercial edition, this screen opens above the tabs.
    const isTab = String(navigation.getState().type) === 'tab';
    return (
      <View style={styles.page}>
        <Header title={showTitle ? `消息（${showTitle}）` : '消息'} onBack={isTab ? undefined : navigation.goBack} />
        <ScrollView keyboardShouldPersistTaps="handled">
          {MessageCentreList.map(({ component, params, ...row }) => (
            <EntryRow key={row.name} {...row} count={unread[params.sourceType]} onPress={() => navigation.navigate(component, params)} />
          ))}
          <SafeBottom />
        </ScrollView>
        <FocusRefresh onUpdate={this.onFocus} />
      </View>
    );
  }
}

export default connect(({ yavel }: RootState) => ({ unread: yavel.unread }))(VodidiMessage);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: role.page } });
