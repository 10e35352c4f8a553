import React from 'react';
import { StyleSheet } from 'react-native';
import { role } from '../theme';
import { Icon } from './Icon';
import { SearchBar, type SearchBarProps } from './SearchBar';
import { Touch } from './Touch';

interface Props extends SearchBarProps {
  /** With it a button that adds a record stands in the bar. */
  onAdd?: () => void;
}

/** A search bar with a button for what the search does not find. */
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
  // The control is larger than its drawing, which ends where the text does.
  add: { alignItems: 'center', marginRight: -12 },
  icon: { fontSize: 20, color: role.action },
});
