import React from 'react';
import { type StatusBarStyle, View } from 'react-native';
import { type Agent, vodidiAi } from '@/api/vodidiAi';
import { GesturesModal } from '@/components/overlay/GesturesModal';
import type { PageProps } from '@/components/page/pageProps';
import { showPicker } from '@/components/picker/showPicker';
import { role } from '@/components/theme';
import { config } from '@/core/config/config';
import { WebViewPage } from '@/components/viewer/WebViewPage';
import { waitFor } from '@/components/overlay/waitFor';
import { lastSession } from './lastConversations';

/** The AI assistant's pages from the web application. */
export default class YavelAiAssistant extends React.Component<PageProps, { barStyle: StatusBarStyle }> {
  override state: { barStyle: StatusBarStyle } = { barStyle: 'dark-content' };
  private subscriptions: (() => void)[] = [];

  override componentDidMount(): void {
    const { navigation } = this.props;
    this.subscriptions = [
      navigation.addListener('focus', () => this.setState({ barStyle: 'dark-content' })),
      navigation.addListener('blur', () => this.setState({ barStyle: 'light-content' })),
    ];
  }

  override componentWillUnmount(): void {
    this.subscriptions.forEach((end) => end());
  }

  /** The agents that the user may talk to here. */
  private showAgents = (): Promise<boolean> =>
    waitFor('正在加载中...', async () => {
      const agents = (await vodidiAi.getAgentRights({})) ?? [];
      const open = (agent: Agent): void =>
        this.props.navigation.navigate('YavelAiChat', { ...agent, sessionId: lastSession(agent.agentType), refresh: true });
      const items = agents.map((agent) => ({ ...agent, label: agent.name, value: agent.agentType }));
      if (items.length === 1) return () => open(items[0]!);
      return () =>
        showPicker({ items, placeholder: '选择助手', onSubmit: ({ label: _label, value: _value, ...agent }) => open(agent as Agent) });
    });

  override render(): React.ReactNode {
    return (
      <View style={{ flex: 1 }}>
        <WebViewPage
          {...this.props}
          url={`${config.webUrl}redirect?type=ai&path=/ai/assistant/list&htmlCopy=true`}
          htmlCopy
          statusBarStyle={{ backgroundColor: role.surface }}
          barStyle={this.state.barStyle}
        />
        <GesturesModal icon="message" accessibilityLabel="和助手对话" onPress={() => void this.showAgents()} />
      </View>
    );
  }
}
