import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Mail } from '@/api/yavelEmail';
import { Header, HeaderIcon } from '@/components/base/Header';
import { SearchBar } from '@/components/base/SearchBar';
import { TopMenuLayer } from '@/components/base/TopMenuLayer';
import { Touch } from '@/components/base/Touch';
import { KtDataList } from '@/components/list/KtDataList';
import { GesturesModal } from '@/components/overlay/GesturesModal';
import { FocusRefresh } from '@/components/page/FocusRefresh';
import { role, textOn, yavelColor } from '@/components/theme';
import { unit } from '@/core/unit';
import type { ScreenProps } from '../screenProps';
import { drafts, inbox, type MailBox, mailBoxes, mailList, readState } from './mailBoxes';
import { MailRow } from './MailRow';

interface State {
  box: MailBox;
  searched: string;
}

/** The mails of one box. */
export default class YavelEmailList extends React.Component<ScreenProps<{ draft?: boolean; refresh?: boolean }>, State> {
  override state: State = { box: inbox, searched: '' };
  private mails = mailList(inbox, () => this.forceUpdate());

  override componentDidMount(): void {
    void this.mails.reload();
  }

  override componentWillUnmount(): void {
    this.mails.stop();
  }

  private show = (box: MailBox): void => {
    this.mails.stop();
    this.mails = mailList(box, () => this.forceUpdate());
    this.setState({ box, searched: '' }, () => void this.mails.reload());
  };

  private onFocus = (wasAway: boolean): void => {
    const { draft, refresh } = this.props.route.params ?? {};
    if (draft || refresh) this.props.navigation.setParams({ draft: undefined, refresh: undefined });
    if (draft) this.show(drafts);
    else if (refresh || wasAway) void this.mails.readAgain();
  };

  private showMenu = (): void => {
    const others = mailBoxes.filter((box) => box !== this.state.box);
    TopMenuLayer.show(
      others.map((box) => ({ name: box.name, icon: box.icon, onPress: () => this.show(box) })),
      { type: 'black', sysType: 'yavel', width: 133, triangleOffset: 15 },
    );
  };

  private edit = (): void =>
    this.props.navigation.navigate('YavelEmailEdit', { title: this.state.box.name, refresh: () => void this.mails.readAgain() });

  private open = (mail: Mail): void => {
    const { id, mailId } = mail;
    const onRead = (): void => {
      mail.mailState = readState;
      this.forceUpdate();
    };
    this.props.navigation.navigate('YavelEmailDetail', { id, mailId, mailboxType: String(this.state.box.mailboxType), onRead });
  };

  override render(): React.ReactNode {
    const { box, searched } = this.state;
    const { rows, paging, phase, reload } = this.mails;
    const shown = searched ? rows.filter(({ mailTheme }) => mailTheme?.includes(searched)) : rows;
    return (
      <View style={styles.page}>
        <Header
          title={`${box.name}(${rows.length})`}
          onBack={this.props.navigation.goBack}
          right={<HeaderIcon name="menu" label="切换邮箱" onPress={this.showMenu} />}
        />
        <View style={styles.bar}>
          <Text style={styles.all}>全部</Text>
          <Touch accessibilityRole="button" disabled={!rows.length} onPress={this.edit} style={styles.edit}>
            <Text style={[styles.editText, !rows.length && styles.disabled]}>编辑</Text>
          </Touch>
        </View>
        <SearchBar key={box.name} placeholder="搜索邮件" onSearch={(text: string) => this.setState({ searched: text })} />
        <KtDataList
          // What was searched for begins with its first mail.
          key={searched}
          data={shown}
          {...paging}
          emptyText={unit.emptyData(phase)}
          onRefresh={() => void reload()}
          renderItem={({ item }) => <MailRow mail={item} box={box} onPress={() => this.open(item)} />}
        />
        <GesturesModal
          icon="menuNewadd"
          accessibilityLabel="写邮件"
          mainBgColor={yavelColor.main}
          iconStyle={{ color: textOn(yavelColor.main) }}
          onPress={() => this.props.navigation.navigate('YavelEmailAdd')}
        />
        <FocusRefresh onUpdate={this.onFocus} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  bar: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 16, backgroundColor: role.surface },
  all: { paddingVertical: 12, fontSize: 16, fontWeight: '600', color: role.ink },
  edit: { alignItems: 'flex-end' },
  editText: { fontSize: 16, color: role.action },
  disabled: { color: role.quiet },
});
