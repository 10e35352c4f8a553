import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { usualPages } from '@/api/endpoint';
import { isUnanswered } from '@/core/requests/requestClient';
import { isSame } from '@/core/trees';
import { distinction } from '@/vocabulary/distinction';
import { Button } from '../base/Button';
import { Header } from '../base/Header';
import { LoadingView } from '../base/LoadingView';
import { AboveBar, SafeBottom } from '../base/SafeBottom';
import { SearchBar } from '../base/SearchBar';
import { TextButton } from '../base/TextButton';
import { Touch } from '../base/Touch';
import { type Choice, type SelectSettings, matching } from './choice';
import { KtDataList } from '../list/KtDataList';
import { KtListEmptyView } from '../list/KtListEmptyView';
import { KtListFailedView } from '../list/KtListFailedView';
import { ListLoader } from '../list/ListLoader';
import { type PageAnswer, readPage } from '../list/readPage';
import { BackKey } from '@/core/overlay/BackKey';
import { Tick } from '../base/Tick';
import { color, listRow, role } from '../theme';
import { ClearButton } from './ClearButton';
import { everything } from './everything';

export interface SelectProps extends SelectSettings {
  title?: string;
  autoFocus?: boolean;
  /** The current choice, its value alone, or all choices if several can be made. */
  defaultValue?: any;
  /** Gets the choice, or all choices if several can be made. "全部" is handed over as it is. */
  onPress: (chosen: any) => void;
  /** Removes the choice. */
  onClear?: () => void;
  /** The user has left without a choice. */
  onClose?: () => void;
  /** Called after a choice. */
  onOK?: () => void;
  ListEmptyComponent?: React.ReactElement;
}

/** The choices at first, from any form of `defaultValue`. */
export function chosenAtFirst(value: unknown): Choice[] {
  const held = Array.isArray((value as Choice | undefined)?.value) ? (value as Choice).value : value;
  return [held]
    .flat()
    .map((entry) => (typeof entry === 'object' && entry ? (entry as Choice) : { value: entry }))
    .filter(({ value: id }) => id !== undefined && id !== null && id !== '');
}

const find = (entries: Choice[], { value }: Choice): Choice | undefined => entries.find((entry) => isSame(entry.value, value));

/** A page to choose from any number of records, which come page by page and can be searched. */
export class Select<Props extends SelectProps = SelectProps> extends React.Component<Props, { chosen: Choice[] }> {
  override state = { chosen: chosenAtFirst(this.props.defaultValue) };
  /** The text that `getList` searches for. */
  searchValue = '';
  private failure = '';
  /** Earlier choices that are not on the first page, and may no longer be offered. They stand above it, so that they can be unticked. */
  private apart: Choice[] = [];

  private loader = new ListLoader<Choice>(
    {
      load: ({ current, size }) => this.load(Number(current), Number(size)),
      pageSize: this.props.pageSize,
      params: () => ({ searchValue: this.searchValue }),
      onError: (message) => void (this.failure = message),
    },
    () => this.forceUpdate(),
  );

  private async load(page: number, size: number): Promise<PageAnswer<Choice>> {
    this.failure = '';
    const answer = await this.ask(page, size);
    if (page === 1) {
      const { rows } = readPage(answer);
      this.apart = this.props.multiple && !this.searchValue ? this.state.chosen.filter((entry) => !find(rows, entry)) : [];
    }
    return answer;
  }

  private ask(page: number, size: number): PageAnswer<Choice> | Promise<PageAnswer<Choice>> {
    const { list = [], params, searchName = 'searchValue' }: SelectProps = this.props;
    const { searchValue } = this;
    if (typeof list !== 'function') return matching(list, searchValue);
    const [pageName, sizeName] = list.pageNames ?? usualPages;
    return list({ ...params, [pageName]: page, [sizeName]: size, ...(searchValue && { [searchName]: searchValue }) });
  }

  override componentDidMount(): void {
    this.getList();
  }

  override componentWillUnmount(): void {
    this.loader.stop();
  }

  /** Loads the first page again, with the typed search text. */
  getList = (): void => void this.loader.reload();

  protected change = async (form: Promise<boolean>): Promise<void> => {
    if (await form) this.getList();
  };

  protected search = (text: string): void => {
    this.searchValue = text.trim();
    this.getList();
  };

  private isChosen = (entry: Choice): boolean => Boolean(find(this.state.chosen, entry));

  private finish(chosen: Choice | Choice[]): void {
    this.props.onPress(chosen);
    this.props.onOK?.();
  }

  private press = (entry: Choice): void => {
    const { chosen } = this.state;
    const { multiple, afterTick } = this.props;
    if (!multiple || entry === everything) {
      this.finish(entry);
      return;
    }
    const ticked = this.isChosen(entry) ? chosen.filter((other) => !isSame(other.value, entry.value)) : [...chosen, entry];
    this.setState({ chosen: afterTick?.(ticked, entry) ?? ticked });
  };

  /** Confirms the choice of several entries. */
  submitClick = (): void => this.finish(this.state.chosen);

  protected renderSearchBar(): React.ReactNode {
    return <SearchBar autoFocus={this.props.autoFocus} onSearch={this.search} />;
  }

  /** The button below the list that adds a missing record. */
  protected renderAdd(): React.ReactNode {
    const { title = '', onAdd } = this.props;
    return onAdd && <Button title={`新增${title}`} onPress={() => void this.change(onAdd())} style={styles.add} />;
  }

  protected renderHeader(): React.ReactNode {
    const { title = '请选择', multiple, showSearchBar = true, onClose } = this.props;
    const { length } = this.state.chosen;
    const submit = multiple && <TextButton title={length ? `确定(${length})` : '确定'} onPress={this.submitClick} style={styles.submit} />;
    return (
      <>
        <Header title={title} onBack={onClose} right={submit} />
        {showSearchBar && this.renderSearchBar()}
      </>
    );
  }

  /** The choice above the list: "全部", or the typed text itself. */
  private get offered(): Choice | undefined {
    const { showAll, showAdd } = this.props;
    const { searchValue, loader } = this;
    if (!searchValue) return showAll ? everything : undefined;
    // There may be one of this name: until the server has answered, nobody knows.
    if (loader.reloading || (!loader.rows.length && isUnanswered(this.failure))) return undefined;
    const isKnown = loader.rows.some(({ label }) => label === searchValue);
    return showAdd && !isKnown ? { label: searchValue, value: searchValue } : undefined;
  }

  /** All choices. One of those in `apart` may come again with a later page, which knows its name. */
  private entries(offered?: Choice): Choice[] {
    const { apart } = this;
    const { rows } = this.loader;
    const loaded = apart.length ? rows.filter((entry) => !find(apart, entry)) : rows;
    return [...(offered ? [offered] : []), ...apart.map((entry) => find(rows, entry) ?? entry), ...loaded];
  }

  /** Labels that several choices have. */
  private sharedLabels(entries: Choice[]): Set<string | undefined> {
    const seen = new Set<string | undefined>();
    return new Set(entries.map(({ label }) => label).filter((label) => seen.size === seen.add(label).size));
  }

  /** Replaces the list while it has no choices. */
  private renderEmpty(): React.ReactElement {
    const { phase } = this.loader;
    if (phase === 'before') return <LoadingView text="加载中..." />;
    if (phase === 'after') return this.props.ListEmptyComponent ?? <KtListEmptyView desc={this.props.emptyText} />;
    return (
      <Touch accessibilityRole="button" onPress={this.getList} style={styles.failure}>
        <KtListFailedView desc="加载失败，点击重试" reason={this.failure} />
      </Touch>
    );
  }

  override render(): React.ReactNode {
    const { title = '', multiple, onEdit, onClear, onClose } = this.props;
    const { paging } = this.loader;
    const { offered } = this;
    const entries = this.entries(offered);
    const shared = this.sharedLabels(entries);
    return (
      <View style={styles.page}>
        {onClose && <BackKey onBack={onClose} />}
        {this.renderHeader()}
        <AboveBar>
          <KtDataList
            data={entries}
            extraData={this.state.chosen}
            keyExtractor={(entry, index) => `${String(entry.value)} ${index}`}
            renderItem={({ item }) => (
              <SelectRow
                // Some records have no name.
                entry={item.label ? item : { ...item, label: '-' }}
                distinction={distinction(item, item.label, shared.has(item.label))}
                isTyped={item === offered && item !== everything}
                isChosen={this.isChosen(item)}
                isMultiple={Boolean(multiple)}
                onPress={this.press}
                onEdit={onEdit && ((entry) => void this.change(onEdit(entry)))}
              />
            )}
            {...paging}
            onRefresh={this.getList}
            ListEmptyComponent={this.renderEmpty()}
          />
        </AboveBar>
        {onClear && <ClearButton title={`清除所选${title}`} onPress={onClear} />}
        {this.renderAdd()}
        <SafeBottom />
      </View>
    );
  }
}

interface RowProps {
  entry: Choice;
  /** What tells it from other choices of its name. */
  distinction: string;
  isTyped: boolean;
  isChosen: boolean;
  isMultiple: boolean;
  onPress: (entry: Choice) => void;
  onEdit?: (entry: Choice) => void;
}

const SelectRow = React.memo(function SelectRow({
  entry,
  distinction,
  isTyped,
  isChosen,
  isMultiple,
  onPress,
  onEdit,
}: RowProps): React.ReactNode {
  return (
    <Touch
      accessibilityRole={isMultiple ? 'checkbox' : 'radio'}
      aria-checked={isChosen}
      disabled={entry.disabled}
      onPress={() => onPress(entry)}
      style={styles.row}
    >
      <View style={styles.texts}>
        <Text style={[styles.text, isChosen && styles.chosen, entry.disabled && styles.disabled]}>{entry.label}</Text>
        {distinction !== '' && <Text style={styles.typed}>{distinction}</Text>}
      </View>
      {isTyped && <Text style={styles.typed}>使用输入的内容</Text>}
      {onEdit && <TextButton title="编辑" accessibilityLabel={`编辑${entry.label}`} onPress={() => onEdit(entry)} style={styles.edit} />}
      {(isMultiple || isChosen) && <Tick isChosen={isChosen} />}
    </Touch>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  failure: { flex: 1 },
  submit: { color: color.white },
  row: { ...listRow, minHeight: 50, paddingVertical: 10 },
  texts: { flex: 1 },
  text: { fontSize: 16, lineHeight: 22, color: role.ink },
  chosen: { fontWeight: '600', color: role.action },
  disabled: { color: role.quiet },
  typed: { fontSize: 14, color: role.quiet },
  edit: { fontSize: 14 },
  add: { marginHorizontal: 15, marginVertical: 12 },
});
