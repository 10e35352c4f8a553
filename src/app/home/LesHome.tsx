import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { type ConnectedProps, connect } from 'react-redux';
import type { ActionBill } from '@/api/account';
import { Icon } from '@/components/base/Icon';
import { PullControl } from '@/components/base/PullControl';
import { Touch } from '@/components/base/Touch';
import { MenuTile } from '@/components/card/MenuTile';
import type { ListPhase } from '@/components/list/ListLoader';
import { PhaseView } from '@/components/list/PhaseView';
import { FocusRefresh } from '@/components/page/FocusRefresh';
import type { PageProps } from '@/components/page/pageProps';
import { color, role } from '@/components/theme';
import type { MenuEntry } from '@/core/menus/menu';
import type { RootState } from '@/core/store/appStore';
import { unit } from '@/core/unit';
import { changing } from './changing';
import { HomeFrame } from './HomeFrame';
import { isBuilt } from './isBuilt';
import { grantedPages, lesPages } from './lesMenu';
import { entryParams, myPages } from './workMenus';

interface State {
  /** Which pages the user keeps here. */
  bills: ActionBill[];
  phase: ListPhase;
  isEditing: boolean;
}

// The menu depends on them, and they may come later.
const connector = connect((state: RootState) => ({ authorities: state.account.authorities }));

/** What the user works with in logistics. Entries can be removed here, and added in the editor behind the frame below them. */
class LesHome extends React.Component<PageProps & ConnectedProps<typeof connector>, State> {
  override state: State = { bills: [], phase: 'before', isEditing: false };

  private load = async (): Promise<void> => {
    try {
      this.setState({ bills: (await lesPages.load()) ?? [], phase: 'after' });
    } catch (message) {
      this.setState(({ phase }) => ({ phase: phase === 'after' ? phase : 'error' }));
      unit.Toast.show(message);
    }
  };

  private change = changing(this.load);

  private press = (entry: MenuEntry & ActionBill): void => {
    if (this.state.isEditing) void this.change(() => lesPages.remove(entry.actionBillId!));
    else this.props.navigation.navigate(entry.path!, entryParams(entry));
  };

  /** Whoever returns from there wants to open what was added, not to remove it. */
  private openEditor = (): void => {
    this.setState({ isEditing: false });
    this.props.navigation.navigate('LesMenuList');
  };

  private renderEntry = (entry: MenuEntry & ActionBill): React.ReactNode => {
    const { isEditing } = this.state;
    return (
      <MenuTile
        key={entry.path}
        accessibilityLabel={isEditing ? `移除 ${entry.name}` : entry.name}
        name={entry.name}
        icon={entry.icon}
        size={40}
        look={styles.badge}
        lines={2}
        isSoon={!isBuilt(entry)}
        onPress={() => this.press(entry)}
        style={styles.entry}
      >
        {isEditing && <Icon name="delete" style={styles.mark} />}
      </MenuTile>
    );
  };

  override render(): React.ReactNode {
    const { bills, phase, isEditing } = this.state;
    const granted = grantedPages();
    // Whoever cannot read their arrangement can still work.
    const shown = phase === 'error' ? granted : myPages(granted, bills);
    const emptyText = granted.length ? '还没有常用功能，请在下方添加' : '您没有任何模块的使用权限，请联系管理员';
    return (
      <HomeFrame
        refreshControl={
          <PullControl onRefresh={this.load} tintColor={color.white} colors={[color.white]} progressBackgroundColor={color.main} />
        }
      >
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
          <View style={styles.entries}>{shown.map(this.renderEntry)}</View>
          {!shown.length && <PhaseView isSmall phase={phase} emptyText={emptyText} />}
          {phase === 'after' && granted.length > 0 && (
            <Touch accessibilityRole="button" onPress={this.openEditor} style={styles.add}>
              <Icon name="add" style={styles.addIcon} />
              <Text style={styles.addText}>添加功能</Text>
            </Touch>
          )}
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
  entries: { flexDirection: 'row', flexWrap: 'wrap' },
  // Names of one and of two lines leave their icons in a row.
  entry: { width: '25%', minHeight: 84, justifyContent: 'flex-start', paddingTop: 4, paddingHorizontal: 4 },
  badge: { borderRadius: 20, color: color.white, backgroundColor: role.action },
  mark: { position: 'absolute', top: 0, right: '18%', fontSize: 16, color: role.quiet },
  add: {
    height: 88,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    marginTop: 8,
    borderWidth: 1,
    borderStyle: 'dotted',
    borderRadius: 6,
    borderColor: role.edge,
  },
  addIcon: { fontSize: 22, color: role.action },
  addText: { fontSize: 14, color: role.action },
});
