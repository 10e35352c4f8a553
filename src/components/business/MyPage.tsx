import React from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components/base/Button';
import { Header, HeaderIcon } from '@/components/base/Header';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { FocusRefresh } from '@/components/page/FocusRefresh';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { user } from '@/core/user';
import { EntryRow } from '../base/EntryRow';
import { PullControl } from '../base/PullControl';
import { SafeBottom } from '../base/SafeBottom';
import { MyUserCard } from './MyUserCard';

export interface MyEntry {
  name: string;
  icon: string;
  color: string;
  component?: string;
  onPress?: () => void;
  /** The row begins a new block. */
  flg?: boolean;
  hide?: boolean;
  count?: number;
}

interface Props extends PageProps {
  entries: MyEntry[];
  /** Called on each focus. The user's details are loaded by the page itself. */
  onFocus?: () => void;
  showSettings?: boolean;
  /** Whether the screen of an entry can be used already. Other entries have a small clock. */
  isBuilt?: (entry: { path: string }) => boolean;
}

/** A "我的" page: the user, and entries that open the user's own pages. */
export class MyPage extends React.Component<Props> {
  private card: MyUserCard | null = null;

  private initPage = (): void => {
    void this.card?.getUserInfo();
    this.props.onFocus?.();
  };

  private confirmLogout = (): void =>
    ktOperateBtn.confirm('您确认要退出登录吗?', [{ text: '取消' }, { text: '确认', onPress: user.logout }]);

  private renderEntry = ({ component, onPress, ...row }: MyEntry): React.ReactNode => {
    const open = onPress ?? (component && (() => this.props.navigation.navigate(component)));
    const { isBuilt = () => true } = this.props;
    return (
      <EntryRow key={row.name} {...row} isSoon={component !== undefined && !isBuilt({ path: component })} onPress={open || undefined} />
    );
  };

  override render(): React.ReactNode {
    const { entries, showSettings, navigation } = this.props;
    const settings = showSettings && (
      <HeaderIcon name="menuSettings" label="设置" color={role.quiet} onPress={() => navigation.navigate('VodidiUserSettings')} />
    );
    return (
      <View style={styles.page}>
        <Header title="我的" barStyle="dark-content" headerStyle={styles.header} titleStyle={styles.title} />
        <ScrollView keyboardShouldPersistTaps="handled" refreshControl={<PullControl onRefresh={async () => this.card?.getUserInfo()} />}>
          <MyUserCard ref={(card) => void (this.card = card)} right={settings} />
          <View style={styles.first}>{entries.filter(({ hide }) => !hide).map(this.renderEntry)}</View>
          <Button title="退出登录" type="white" color={role.danger} onPress={this.confirmLogout} style={styles.logout} />
          <SafeBottom />
        </ScrollView>
        <FocusRefresh onUpdate={this.initPage} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  header: { backgroundColor: role.surface },
  title: { color: role.ink },
  first: { marginTop: 8 },
  logout: { margin: 16 },
});
