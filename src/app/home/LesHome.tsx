import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { type ConnectedProps, connect } from 'react-redux';
import type { ActionBill } from '@/api/account';
import { Touch } from '@/components/base/Touch';
import type { ListPhase } from '@/components/list/ListLoader';
import { PhaseView } from '@/components/list/PhaseView';
import { FocusRefresh } from '@/components/page/FocusRefresh';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import type { MenuEntry } from '@/core/menus/menu';
import { tellUnread } from '@/core/overlay/unread';
import type { RootState } from '@/core/store/appStore';
import { Changes } from './changing';
import { HomeFrame, HomePull } from './HomeFrame';
import { AddPages, KeptPages } from './KeptPages';
import { grantedPages, lesPages } from './lesMenu';
import { entryParams, myPages } from './workMenus';

interface State {
  /** The user's chosen pages. */
  bills: ActionBill[];
  phase: ListPhase;
  isEditing: boolean;
}

// Draws again when the authorities arrive: the menu depends on them.
const connector = connect((state: RootState) => ({ authorities: state.account.authorities }));

/** The home of logistics, with the user's chosen pages. They can be removed here; the frame below them leads to adding others. */
class LesHome extends React.Component<PageProps & ConnectedProps<typeof connector>, State> {
  override state: State = { bills: [], phase: 'before', isEditing: false };

  private load = async (): Promise<void> => {
    try {
      this.setState({ bills: (await lesPages.load()) ?? [], phase: 'after' });
    } catch (message) {
      this.setState(({ phase }) => ({ phase: phase === 'after' ? phase : 'error' }));
      tellUnread(message);
    }
  };

  private changes = new Changes(this.props, this.load);

  private press = (entry: MenuEntry & ActionBill): void => {
    if (this.state.isEditing) this.changes.make(entry.path, () => lesPages.remove(entry.actionBillId!));
    else this.props.navigation.navigate(entry.path!, entryParams(entry));
  };

  /** Stops removing pages: a user who comes back from the editor wants to open the new pages. */
  private openEditor = (): void => {
    this.setState({ isEditing: false });
    this.props.navigation.navigate('LesMenuList');
  };

  override render(): React.ReactNode {
    const { bills, phase, isEditing } = this.state;
    const granted = grantedPages();
    // If the user's choice can't be read, all pages are shown, so that the user can work.
    const shown = phase === 'error' ? granted : myPages(granted, bills);
    const emptyText = granted.length ? '还没有常用功能，请在下方添加' : '您没有任何模块的使用权限，请联系管理员';
    return (
      <HomeFrame refreshControl={<HomePull onRefresh={this.load} />}>
        <View style={styles.card}>
          <View style={styles.head}>
            <Text accessibilityRole="header" style={styles.title}>
              {lesPages.title}
            </Text>
            {phase === 'after' && shown.length > 0 && (
              <Touch accessibilityRole="button" onPress={() => this.setState({ isEditing: !isEditing })} style={styles.edit}>
                <Text style={styles.editText}>{isEditing ? '完成' : '编辑'}</Text>
              </Touch>
            )}
          </View>
          {isEditing && shown.length > 0 && <Text style={styles.hint}>点击图标移除功能</Text>}
          <KeptPages pages={shown} isEditing={isEditing} changes={this.changes} onPress={this.press} />
          {!shown.length && <PhaseView isSmall phase={phase} emptyText={emptyText} />}
          {phase === 'after' && granted.length > 0 && <AddPages onPress={this.openEditor} />}
        </View>
        <FocusRefresh onUpdate={() => void this.load()} />
      </HomeFrame>
    );
  }
}

export default connector(LesHome);

const styles = StyleSheet.create({
  card: { marginHorizontal: 8, marginBottom: 8, padding: 12, paddingTop: 0, borderRadius: 12, backgroundColor: role.surface },
  head: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { fontSize: 16, fontWeight: '600', color: role.ink },
  edit: { alignItems: 'flex-end' },
  editText: { fontSize: 14, color: role.action },
  hint: { marginBottom: 8, fontSize: 14, lineHeight: 20, textAlign: 'center', color: role.quiet },
});
