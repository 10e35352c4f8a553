import React from 'react';
import { ScrollView, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import type { ActionBill } from '@/api/account';
import { renewRights } from '@/api/ownRights';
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
import { openGranted } from '@/components/page/granted';
import type { PageProps } from '@/components/page/pageProps';
import { color, role } from '@/components/theme';
import { tellUnread } from '@/core/overlay/unread';
import { unit } from '@/core/unit';
import type { MenuEntry } from '@/core/menus/menu';
import { Changes } from './changing';
import { isBuilt } from './isBuilt';
import { ChangeSign } from './KeptPages';
import { entryParams, myPages } from './workMenus';

/** The pages of a system, and the pages that the user has chosen from them. */
export interface OwnMenu {
  /** The title of the chosen pages. */
  title: string;
  /** The title of the editor, if it isn't `title`. */
  heading?: string;
  /** A hint for the user, below the chosen pages. */
  note?: string;
  /** All groups and pages that the user may open, in one list. `parent` is the code of the group above an entry. */
  menu: () => MenuEntry[];
  /** Reads the chosen pages in their order. Each has its `actionBillId`. */
  load: () => Promise<ActionBill[] | undefined>;
  /** Finds the menu entries of the chosen pages. The default leaves out those that the account may no longer open. */
  pagesOf?: typeof myPages;
  /** The most pages that can be chosen. */
  limit?: number;
  /** Adds a page after the chosen ones. */
  add: (page: MenuEntry, sort: number) => Promise<unknown>;
  remove: (actionBillId: string) => Promise<unknown>;
}

interface State {
  bills: ActionBill[];
  /** The chosen pages while they are being edited. A removed page keeps its place, so that no other tile moves under the finger. */
  standing: MenuEntry[];
  /** The phase of loading `bills`. They can't be edited before they are known. */
  phase: ListPhase;
  isEditing: boolean;
  /** The subsystem that the user has chosen, if the system has several. */
  area?: string;
  searched: string;
}

/** Pages that can no longer be opened have no path. */
const keyOf = ({ path, name }: MenuEntry): string => path ?? name;
const isSamePage = (one: MenuEntry, other: MenuEntry): boolean => keyOf(one) === keyOf(other) && one.authorityId === other.authorityId;

const below = (menu: MenuEntry[], code?: string): MenuEntry[] => menu.filter(({ parent }) => parent === code);

/** Shows every page that the user may open, and lets them choose pages for their home. */
export class MenuEditor extends React.Component<PageProps & { own: OwnMenu; isEditing?: boolean }, State> {
  private menu = this.props.own.menu();
  /** The subsystems: entries of the first level that contain groups, not only pages. */
  private get areas(): MenuEntry[] {
    return this.menu.filter(({ level, code }) => level === 1 && below(this.menu, code).some(({ path }) => !path));
  }
  /** The subsystem whose pages are shown: the first, unless another one was chosen that the user may still open. */
  private get area(): string | undefined {
    const { areas } = this;
    return (areas.find(({ code }) => code === this.state.area) ?? areas[0])?.code;
  }
  override state: State = { bills: [], standing: [], phase: 'before', searched: '', isEditing: this.props.isEditing ?? false };
  /** The bills that were read last. Those in the state may still be older. */
  private bills: ActionBill[] = [];

  override componentDidMount(): void {
    void this.load();
  }

  private load = async (): Promise<void> => {
    try {
      const bills = (await this.props.own.load()) ?? [];
      this.bills = bills;
      const kept = this.pagesOf(bills);
      this.setState(({ standing }) => ({
        bills,
        phase: 'after',
        standing: [...standing, ...kept.filter((page) => !standing.some((other) => isSamePage(page, other)))],
      }));
    } catch (message) {
      this.setState(({ phase }) => ({ phase: phase === 'after' ? phase : 'error' }));
      tellUnread(message);
    }
  };

  /** After a pull. Rights may have been granted or taken meanwhile. */
  private readAgain = async (): Promise<void> => {
    await renewRights();
    this.menu = this.props.own.menu();
    await this.load();
  };

  private row = React.createRef<ScrollView>();
  private changes = new Changes(this.props, this.load);

  private open(pressed: MenuEntry): void {
    const { own, navigation } = this.props;
    openGranted(
      () => [pressed, ...own.menu()].find(({ path, name }) => path && name === pressed.name),
      (entry) => navigation.navigate(entry.path!, entryParams(entry)),
    );
  }

  private press = (entry: MenuEntry & ActionBill): void => {
    const { actionBillId } = entry;
    if (!this.state.isEditing) this.open(entry);
    else this.changes.make(keyOf(entry), () => (actionBillId ? this.props.own.remove(actionBillId) : this.add(entry)));
  };

  private async add(entry: MenuEntry): Promise<void> {
    const { own } = this.props;
    const { bills } = this;
    if (own.limit && bills.length >= own.limit) throw `最多选择${own.limit}个，请先移出一个`;
    // Removed pages leave gaps in the numbers, so the new number follows the highest one.
    const last = Math.max(-1, ...bills.map(({ sort = 0 }) => sort));
    await own.add(entry, last + 1);
  }

  private edit = (): void => this.setState(({ isEditing }) => ({ isEditing: !isEditing, standing: this.kept }));

  private renderPage = (entry: MenuEntry & ActionBill, style: ViewStyle = styles.page): React.ReactNode => {
    const { isEditing } = this.state;
    const isMine = Boolean(entry.actionBillId);
    const action = (isMine ? '移出' : '加入') + this.props.own.title;
    return (
      <MenuTile
        key={keyOf(entry)}
        accessibilityLabel={isEditing ? `${action} ${entry.name}` : entry.name}
        name={entry.name}
        icon={entry.icon}
        size={28}
        look={styles.icon}
        lines={2}
        isSoon={!isBuilt(entry)}
        onPress={() => this.press(entry)}
        style={[styles.tile, style]}
      >
        {isEditing && (
          <ChangeSign
            changes={this.changes}
            page={keyOf(entry)}
            name={isMine ? 'delete' : 'add'}
            style={[styles.badge, { color: isMine ? role.danger : role.action }]}
          />
        )}
      </MenuTile>
    );
  };

  private renderGroup(title: string, pages: MenuEntry[]): React.ReactNode {
    return (
      <View key={title} style={styles.group}>
        <Text accessibilityRole="header" style={styles.groupTitle}>
          {title}
        </Text>
        <View style={styles.items}>{pages.map((page) => this.renderPage(page))}</View>
      </View>
    );
  }

  /** The chosen pages while they are being edited. They stand in one scrolled row, so that the pages below it don't move. */
  private renderStanding(): React.ReactNode {
    const { standing, phase } = this.state;
    return (
      <View style={styles.group}>
        <Text accessibilityRole="header" style={styles.groupTitle}>
          {this.props.own.title}
        </Text>
        <ScrollView
          keyboardShouldPersistTaps="handled"
          horizontal
          ref={this.row}
          onContentSizeChange={() => this.row.current?.scrollToEnd()}
          contentContainerStyle={styles.row}
        >
          {this.marked(standing).map((page) => this.renderPage(page, styles.inRow))}
          {phase === 'after' && !standing.length && <Text style={styles.none}>暂无数据</Text>}
        </ScrollView>
      </View>
    );
  }

  private pagesOf(bills: ActionBill[]): (MenuEntry & ActionBill)[] {
    const { pagesOf = myPages } = this.props.own;
    return pagesOf(this.menu, bills);
  }

  private get kept(): (MenuEntry & ActionBill)[] {
    return this.pagesOf(this.state.bills);
  }

  /** Adds `actionBillId` to the chosen pages, by which they can be removed. */
  private marked(pages: MenuEntry[]): (MenuEntry & ActionBill)[] {
    const { kept } = this;
    return pages.map((page) => ({ ...page, actionBillId: kept.find((other) => isSamePage(page, other))?.actionBillId }));
  }

  /** The text to search for. The field itself keeps a blank at the end, because another word may follow. */
  private get searched(): string {
    return unit.trim(this.state.searched);
  }

  private renderPages(): React.ReactNode {
    const { searched, area } = this;
    const { phase, isEditing } = this.state;
    const { title, note } = this.props.own;
    const mine = this.kept;
    if (searched) {
      const found = this.menu.filter(({ path, name }) => path && name.includes(searched));
      return found.length ? this.renderGroup('搜索结果', this.marked(found)) : <KtListEmptyView desc="没有找到这个功能" />;
    }
    return (
      <>
        {isEditing ? this.renderStanding() : this.renderGroup(title, mine)}
        {note && <Text style={styles.note}>{note}</Text>}
        {!mine.length && !(isEditing && phase === 'after') && <PhaseView isSmall phase={phase} />}
        {below(this.menu, area).map(({ name, code }) => {
          const pages = below(this.menu, code);
          return pages.length > 0 && this.renderGroup(name, this.marked(pages));
        })}
      </>
    );
  }

  override render(): React.ReactNode {
    const { isEditing, searched, phase } = this.state;
    const { area } = this;
    const { own } = this.props;
    return (
      <View style={styles.screen}>
        <Header
          title={own.heading ?? own.title}
          onBack={this.props.navigation.goBack}
          right={
            phase === 'after' && (
              <Touch accessibilityRole="button" onPress={this.edit} style={styles.edit}>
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
            onChangeText={(text) => this.setState({ searched: text })}
            style={styles.input}
          />
        </View>
        <View style={styles.body}>
          {!this.searched && this.areas.length > 0 && (
            <ScrollView keyboardShouldPersistTaps="handled" style={styles.areas}>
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
            refreshControl={<PullControl onRefresh={this.readAgain} />}
          >
            {this.renderPages()}
            <SafeBottom />
          </ScrollView>
        </View>
      </View>
    );
  }
}

const tileHeight = 72;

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
  // The icons of a row stay level, whether their names take one line or two.
  tile: { minHeight: tileHeight, justifyContent: 'flex-start', paddingTop: 8, paddingHorizontal: 2 },
  page: { width: `${100 / 3}%` },
  row: { minHeight: tileHeight },
  inRow: { width: 88 },
  none: { paddingHorizontal: 8, paddingTop: 24, fontSize: 14, color: role.quiet },
  icon: { fontSize: 24, color: role.action },
  badge: { position: 'absolute', top: 0, right: '18%', fontSize: 16 },
});
