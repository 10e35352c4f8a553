import React from 'react';
import { FlatList, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { Button } from '../base/Button';
import { Input } from '../base/Input';
import { Tick } from '../base/Tick';
import { Touch } from '../base/Touch';
import { AroundDialog } from '../overlay/aroundDialog';
import { role } from '../theme';

interface Props<Entry> {
  list: readonly Entry[];
  /** The field that tells entries apart. */
  id: keyof Entry & string;
  /** The entries chosen at first. */
  value?: Entry[];
  placeholder?: string;
  renderItem: (entry: Entry, place: number) => React.ReactNode;
  /** Gets the search text. The caller filters `list` by it. */
  onSearch?: (text: string) => void;
  /** Gets all chosen entries after each tap. */
  onClickItem?: (chosen: Entry[]) => void;
  onSubmit?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A searchable list of which several entries are chosen. Fills its box. */
export class PrimaryReverseSelectList<Entry extends object> extends React.Component<Props<Entry>, { chosen: Entry[] }> {
  static override contextType = AroundDialog;
  override state = { chosen: this.props.value ?? [] };

  setValues = (chosen: Entry[]): void => this.setState({ chosen });

  private isChosen = (entry: Entry): boolean => this.state.chosen.some((other) => other[this.props.id] === entry[this.props.id]);

  private press(entry: Entry): void {
    const { id, onClickItem } = this.props;
    const { chosen } = this.state;
    const next = this.isChosen(entry) ? chosen.filter((other) => other[id] !== entry[id]) : [...chosen, entry];
    this.setState({ chosen: next });
    onClickItem?.(next);
  }

  private renderEntry = ({ item, index }: { item: Entry; index: number }): React.ReactElement => {
    const checked = this.isChosen(item);
    return (
      <Touch accessibilityRole="checkbox" aria-checked={checked} onPress={() => this.press(item)} style={styles.row}>
        <View style={styles.entry}>{this.props.renderItem(item, index)}</View>
        <Tick isChosen={checked} />
      </Touch>
    );
  };

  override render(): React.ReactNode {
    const { list, id, placeholder = '搜索', onSearch, onSubmit, style } = this.props;
    const dialog = this.context as React.ContextType<typeof AroundDialog>;
    return (
      <View style={[styles.box, style]}>
        {onSearch && <Input accessibilityLabel={placeholder} placeholder={placeholder} onChangeText={onSearch} style={styles.search} />}
        <FlatList
          data={list as Entry[]}
          extraData={this.state.chosen}
          keyExtractor={(entry) => String(entry[id])}
          renderItem={this.renderEntry}
          keyboardShouldPersistTaps="handled"
          ListEmptyComponent={<Text style={styles.empty}>暂无数据</Text>}
        />
        <View style={styles.bar}>
          {dialog && <Button title="取消" type="white" onPress={dialog.goBack} style={styles.button} />}
          <Button title={`确定 (${this.state.chosen.length})`} onPress={onSubmit} style={styles.button} />
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  box: { flex: 1, backgroundColor: role.surface },
  search: { margin: 12, paddingHorizontal: 12, height: 40, borderRadius: 20, backgroundColor: role.page },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingHorizontal: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  entry: { flex: 1, paddingVertical: 10 },
  empty: { padding: 32, textAlign: 'center', color: role.quiet },
  bar: { flexDirection: 'row', gap: 12, padding: 12 },
  button: { flex: 1 },
});
