import React from 'react';
import { StyleSheet } from 'react-native';
import { role } from '../theme';
import { Icon } from './Icon';
import { SearchBar, type SearchBarProps } from './SearchBar';
import { Touch } from './Touch';

interface Props extends SearchBarProps {
  /** If given, the bar has a button that adds a record. */
  onAdd?: () => void;
}

/** A search bar with a button to add a record that the search doesn't find. */
export class AddSearchBar extends SearchBar<Props> {
  private add = (): void => {
    this.inputRef.current?.blur();
    this.props.onAdd?.();
  };

  protected override renderRight(): React.ReactNode {
    if (!this.props.onAdd) return null;
    return (
      <Touch accessibilityRole="button" accessibilityLabel="新增" onPress={this.add} style={styles.add}>
        <Icon name="add" style={styles.icon} />
      </Touch>
    );
  }
}

const styles = StyleSheet.create({
  // The button is larger than its icon, which has to end where the text ends.
  add: { alignItems: 'center', marginRight: -12 },
  icon: { fontSize: 20, color: role.action },
});
