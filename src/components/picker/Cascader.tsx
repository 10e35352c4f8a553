import React from 'react';
import { FlatList, ScrollView, StyleSheet, Text } from 'react-native';
import type { Params } from '@/api/endpoint';
import { catchSecondTap } from '@/core/overlay/OverlayHost';
import { childrenOf, findPath } from '@/core/trees';
import { Icon } from '../base/Icon';
import { Touch } from '../base/Touch';
import type { Choice } from './choice';

import { ClearButton } from './ClearButton';
import { ClosingPicker } from './ClosingPicker';
import { everything } from './everything';
import { Sheet } from './Sheet';
import { role } from '../theme';
import { failureText } from '@/core/unit/texts';

interface Props {
  /** The tree, or what loads it. */
  data?: Choice[] | ((params: Params) => Promise<Choice[]>);
  params?: Params;
  /** A path may end on a node that has others below it. */
  changeOnSelect?: boolean;
  /** The chosen path, as nodes or their values, or its last node's value. */
  value?: unknown;
  title?: string;
  placeholder?: string;
  /** Offers "全部", which is handed over as it is instead of a path. */
  showAll?: boolean;
  ListEmptyComponent?: React.ReactElement;
  /** Gets the path, the first level first. */
  onPress: (path: any) => void;
  /** Removes the choice. */
  onClear?: () => void;
  /** Also called after a choice. */
  onClose: () => void;
}

interface State {
  tree: Choice[];
  path: Choice[];
  /** The level in which the user chooses now. The path above it stays. */
  level: number;
  /** The text while there are no nodes. */
  empty: string;
}

/** The tree with the path to the chosen node, opened at the node's level. */
export function openTree(tree: Choice[], value: unknown): Pick<State, 'tree' | 'path' | 'level'> {
  const path = findPath(tree, value);
  return { tree, path, level: Math.max(0, path.length - 1) };
}

/** Chooses a path through a tree, a level at a time. */
export class Cascader extends ClosingPicker<Props, State> {
  override state: State = {
    ...openTree(typeof this.props.data === 'function' ? [] : (this.props.data ?? []), this.props.value),
    empty: typeof this.props.data === 'function' ? '加载中...' : '暂无数据',
  };

  override componentDidMount(): void {
    const { data, params = {}, value } = this.props;
    if (typeof data !== 'function') return;
    data(params).then(
      (tree) => this.setState({ ...openTree(tree ?? [], value), empty: '暂无数据' }),
      (failure: unknown) => this.setState({ empty: failureText(failure) }),
    );
  }

  private choose(path: Choice[] | Choice): void {
    this.finish(() => this.props.onPress(path));
  }

  private press = (node: Choice): void => {
    const path = [...this.state.path.slice(0, this.state.level), node];
    if (node === everything) this.choose(node);
    else if (!childrenOf(node).length) this.choose(path);
    else {
      this.setState({ path, level: path.length });
      // The next level has come to the place of this one.
      catchSecondTap();
    }
  };

  /** The levels that are chosen, and the next one. */
  private renderLevels(): React.ReactNode {
    const { path, level } = this.state;
    const end = path.at(-1);
    const isOpen = !end || childrenOf(end).length > 0;
    const names = [...path.map((node) => node.label ?? ''), ...(isOpen ? ['请选择'] : [])];
    return (
      <ScrollView
        keyboardShouldPersistTaps="handled"
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.bar}
        contentContainerStyle={styles.levels}
      >
        {names.map((name, place) => (
          <Touch
            key={place}
            accessibilityRole="tab"
            aria-selected={place === level}
            onPress={() => this.setState({ level: place })}
            style={[styles.level, place === level && styles.shownLevel]}
          >
            <Text style={[styles.levelText, place === level && styles.chosen]}>{name}</Text>
          </Touch>
        ))}
      </ScrollView>
    );
  }

  private list = React.createRef<FlatList<Choice>>();

  private renderNode = ({ item, index }: { item: Choice; index: number }): React.ReactElement => {
    const isChosen = this.state.path[this.state.level] === item;
    // Called once the row has its place. The rows above got theirs before, so the list can scroll to them.
    const showChosen = (): void => this.list.current?.scrollToIndex({ index: Math.max(0, index - 2), animated: false });
    return (
      <Touch
        accessibilityRole="button"
        aria-selected={isChosen}
        disabled={item.disabled}
        onLayout={isChosen ? showChosen : undefined}
        onPress={() => this.press(item)}
        style={styles.row}
      >
        <Text style={[styles.text, isChosen && styles.chosen, item.disabled && styles.disabled]}>{item.label}</Text>
        {childrenOf(item).length > 0 ? <Icon name="back" style={styles.forward} /> : isChosen && <Icon name="choose" style={styles.icon} />}
      </Touch>
    );
  };

  override render(): React.ReactNode {
    const {
      placeholder = '请选择',
      title = placeholder,
      changeOnSelect = false,
      showAll = false,
      ListEmptyComponent,
      onClear,
      onClose,
    } = this.props;
    const { tree, path, level, empty } = this.state;
    const parent = path[level - 1];
    const nodes = parent ? childrenOf(parent) : tree;
    const shown = showAll && !level && nodes.length ? [everything, ...nodes] : nodes;
    const canStop = changeOnSelect && path.length > 0;
    return (
      <Sheet tall title={title} onClose={onClose} onConfirm={canStop ? () => this.choose(path) : undefined}>
        {path.length > 0 && this.renderLevels()}
        <FlatList
          keyboardShouldPersistTaps="handled"
          ref={this.list}
          // Each level gets a new list, which begins at the top or near the chosen node: all rows above that one are drawn at once.
          key={level}
          initialNumToRender={shown.indexOf(path[level]!) + 15}
          data={shown}
          extraData={path}
          keyExtractor={(node, index) => String(node.value ?? index)}
          ListEmptyComponent={ListEmptyComponent && empty === '暂无数据' ? ListEmptyComponent : <Text style={styles.empty}>{empty}</Text>}
          renderItem={this.renderNode}
        />
        {onClear && <ClearButton title={`清除所选${title}`} onPress={() => this.finish(onClear)} />}
      </Sheet>
    );
  }
}

const styles = StyleSheet.create({
  bar: { flexGrow: 0, flexShrink: 0, borderBottomWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  levels: { paddingHorizontal: 10 },
  level: { minHeight: 44, justifyContent: 'center', marginHorizontal: 10, borderBottomWidth: 2, borderColor: role.surface },
  shownLevel: { borderColor: role.action },
  levelText: { fontSize: 16, color: role.ink },
  row: {
    minHeight: 50,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 20,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  text: { flex: 1, paddingVertical: 8, fontSize: 16, lineHeight: 22, color: role.ink },
  chosen: { fontWeight: '600', color: role.action },
  disabled: { color: role.quiet },
  icon: { fontSize: 18, color: role.action },
  forward: { fontSize: 14, color: role.edge, transform: [{ rotate: '180deg' }] },
  empty: { padding: 40, textAlign: 'center', color: role.quiet },
});
