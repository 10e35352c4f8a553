import React from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { ActionBill } from '@/api/account';
import { PullControl } from '@/components/base/PullControl';
import { Header } from '@/components/base/Header';
import { Icon } from '@/components/base/Icon';
import { Input } from '@/components/base/Input';
import { SafeBottom } from '@/components/base/SafeBottom';
import { Touch } from '@/components/base/Touch';
import { MenuTile } from '@/components/card/MenuTile';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import type { ListPhase } from '@/components/list/ListLoader';
import { PhaseView } from '@/components/list/PhaseView';
import type { PageProps } from '@/components/page/pageProps';
import { color, role } from '@/components/theme';
import { unit } from '@/core/unit';
import type { MenuEntry } from '@/core/menus/menu';
import { changing } from './changing';
import { isBuilt } from './isBuilt';
import { entryParams, myPages } from './workMenus';

/** The pages of a system, and those that its user keeps at hand. */
export interface OwnMenu {
  /** What the kept ones are called. */
  title: string;
  /** The header of the editor, where it differs. */
  heading?: string;
  /** What to know before choosing. */
  note?: string;
  /** All that the user may open, as one list. Each entry names what it stands under by `parent`. */
  menu: () => MenuEntry[];
  /** The kept ones in their order. Each has its `actionBillId`. */
  load: () => Promise<ActionBill[] | undefined>;
  /** The pages behind the kept ones; those that the account may no longer open are left out unless this says otherwise. */
  pagesOf?: typeof myPages;
  /** How many can be kept. */
  limit?: number;
  /** Keeps one more, at the end. */
  add: (page: MenuEntry, sort: number) => Promise<unknown>;
  remove: (actionBillId: number | string) => Promise<unknown>;
}

interface State {
  bills: ActionBill[];
  /** Of the bills. Nobody can change what isn't known. */
  phase: ListPhase;
  isEditing: boolean;
  /** The subsystem whose pages are shown, where the system has several. */
  area?: string;
  searched: string;
}

const below = (menu: MenuEntry[], code?: string): MenuEntry[] => menu.filter(({ parent }) => parent === code);

/** Every page that the user may open, and the choice of those to keep at hand. */
export class MenuEditor extends React.Component<PageProps & { own: OwnMenu; isEditing?: boolean }, State> {
  private menu = this.props.own.menu();
  /** Subsystems hold groups, and these hold pages. */
  private areas = this.menu.filter(({ level, code }) => level === 1 && below(this.menu, code).some(({ path }) => !path));
  override state: State = { bills: [], phase: 'before', searched: '', isEditing: this.props.isEditing ?? false, area: this.areas[0]?.code };

  override componentDidMount(): void {
    void this.load();
  }

  private load = async (): Promise<void> => {
    try {
      this.setState({ bills: (await this.props.own.load()) ?? [], phase: 'after' });
    } catch (message) {
      this.setState(({ phase }) => ({ phase: phase === 'after' ? phase : 'error' }));
      unit.Toast.show(message);
    }
  };

  private change = changing(this.load);

  private open(entry: MenuEntry): void {
    if (entry.path) this.props.navigation.navigate(entry.path, entryParams(entry));
    else unit.Toast.show('您没有该模块的使用权限，请联系管理员');
  }

  private press = (entry: MenuEntry & ActionBill): void => {
    const { actionBillId } = entry;
    const { own } = this.props;
    const { isEditing, bills } = this.state;
    // Where one was removed, its place stays empty.
    const last = Math.max(-1, ...bills.map(({ sort = 0 }) => sort));
    if (!isEditing) this.open(entry);
    else if (actionBillId) void this.change(entry.path, () => own.remove(actionBillId));
    else if (own.limit && bills.length >= own.limit) unit.Toast.show(`最多选择${own.limit}个，请先移出一个`);
    else void this.change(entry.path, () => own.add(entry, last + 1));
  };

  private renderPage = (entry: MenuEntry & ActionBill): React.ReactNode => {
    const { isEditing } = this.state;
    const isMine = Boolean(entry.actionBillId);
    const action = (isMine ? '移出' : '加入') + this.props.own.title;
    return (
      <MenuTile
        key={entry.path ?? entry.name}
        accessibilityLabel={isEditing ? `${action} ${entry.name}` : entry.name}
        name={entry.name}
        icon={entry.icon}
        size={28}
        look={styles.icon}
        lines={2}
        isSoon={!isBuilt(entry)}
        onPress={() => this.press(entry)}
        style={styles.page}
      >
        {isEditing && <Icon name={isMine ? 'delete' : 'add'} style={[styles.badge, { color: isMine ? role.danger : role.action }]} />}
      </MenuTile>
    );
  };

  private renderGroup(title: string, pages: MenuEntry[]): React.ReactNode {
    return (
      <View key={title} style={styles.group}>
        <Text accessibilityRole="header" style={styles.groupTitle}>
          {title}
        </Text>
        <View style={styles.items}>{pages.map(this.renderPage)}</View>
      </View>
    );
  }

  private get kept(): (MenuEntry & ActionBill)[] {
    const { pagesOf = myPages } = this.props.own;
    return pagesOf(this.menu, this.state.bills);
  }

  /** Pages that are kept at hand carry the id by which they can be removed. */
  private marked(pages: MenuEntry[]): (MenuEntry & ActionBill)[] {
    const { kept } = this;
    return pages.map((page) => ({
      ...page,
      actionBillId: kept.find(({ path, authorityId }) => path === page.path && authorityId === page.authorityId)?.actionBillId,
    }));
  }

  private renderPages(): React.ReactNode {
    const { searched, area, phase } = this.state;
    const { title, note } = this.props.own;
    const mine = this.kept;
    if (searched) {
      const found = this.menu.filter(({ path, name }) => path && name.includes(searched));
      return found.length ? this.renderGroup('搜索结果', this.marked(found)) : <KtListEmptyView desc="没有找到这个功能" />;
    }
    return (
      <>
        {this.renderGroup(title, mine)}
        {note && <Text style={styles.note}>{note}</Text>}
        {!mine.length && <PhaseView isSmall phase={phase} />}
        {below(this.menu, area).map(({ name, code }) => {
          const pages = below(this.menu, code);
          return pages.length > 0 && this.renderGroup(name, this.marked(pages));
        })}
      </>
    );
  }

  override render(): React.ReactNode {
    const { isEditing, area, searched, phase } = this.state;
    const { own } = this.props;
    return (
      <View style={styles.screen}>
        <Header
          title={own.heading ?? own.title}
          onBack={this.props.navigation.goBack}
          right={
            phase === 'after' && (
              <Touch accessibilityRole="button" onPress={() => this.setState({ isEditing: !isEditing })} style={styles.edit}>
                <Text style={styles.editText}>{isEditing ? '完成' : '编辑'}</Text>
              </Touch>
            )
          }
        />
        <View style={styles.search}>
          <Icon name="search" style={styles.searchIcon} />
          <Input
            accessibilityLabel="搜索功能"
            placeholder="搜索功能"
            value={searched}
            onChangeText={(text) => this.setState({ searched: unit.trim(text) })}
            style={styles.input}
          />
        </View>
        <View style={styles.body}>
          {!searched && this.areas.length > 0 && (
            <ScrollView style={styles.areas}>
              {this.areas.map(({ code = '', name }) => (
                <Touch
                  key={code}
                  accessibilityRole="tab"
                  aria-selected={code === area}
                  onPress={() => this.setState({ area: code })}
                  style={[styles.area, code === area && styles.areaChosen]}
                >
                  <Text style={[styles.areaName, code === area && styles.areaNameChosen]}>{name}</Text>
                </Touch>
              ))}
              <SafeBottom />
            </ScrollView>
          )}
          <ScrollView
            style={styles.pages}
            key={area}
            keyboardShouldPersistTaps="handled"
            refreshControl={<PullControl onRefresh={this.load} />}
          >
            {this.renderPages()}
            <SafeBottom />
          </ScrollView>
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: role.surface },
  edit: { paddingHorizontal: 12 },
  editText: { fontSize: 16, color: color.white },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    margin: 8,
    paddingHorizontal: 12,
    borderRadius: 22,
    backgroundColor: role.page,
  },
  searchIcon: { fontSize: 18, color: role.quiet },
  input: { flex: 1, height: 44 },
  body: { flex: 1, flexDirection: 'row' },
  areas: { width: 88, flexGrow: 0, backgroundColor: role.page },
  area: { minHeight: 48, alignItems: 'center', paddingHorizontal: 2 },
  areaChosen: { backgroundColor: role.surface },
  areaName: { fontSize: 14, lineHeight: 19, color: role.quiet, textAlign: 'center' },
  areaNameChosen: { color: role.action, fontWeight: '600' },
  pages: { flex: 1 },
  group: { paddingHorizontal: 4, paddingBottom: 8 },
  groupTitle: { paddingHorizontal: 8, paddingVertical: 8, fontSize: 14, fontWeight: '600', color: role.ink },
  note: { paddingHorizontal: 12, paddingBottom: 8, fontSize: 12, lineHeight: 18, color: role.quiet },
  items: { flexDirection: 'row', flexWrap: 'wrap' },
  // Names of one and of two lines leave their icons in a row.
  page: { width: `${100 / 3}%`, minHeight: 72, justifyContent: 'flex-start', paddingTop: 8, paddingHorizontal: 2 },
  icon: { fontSize: 24, color: role.action },
  badge: { position: 'absolute', top: 0, right: '18%', fontSize: 16 },
});
