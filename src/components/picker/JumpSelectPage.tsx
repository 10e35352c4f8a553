import React from 'react';
import { AddSearchBar } from '../base/AddSearchBar';
import { Select } from './Select';

/** A page of choices with a button in its search bar, by which the user can add a missing record and then choose it. */
export class JumpSelectPage extends Select {
  static defaultProps = { showSearchBar: false };

  protected override renderSearchBar(): React.ReactNode {
    const { autoFocus, onAdd } = this.props;
    return <AddSearchBar autoFocus={autoFocus} onSearch={this.search} onAdd={onAdd && (() => void this.change(onAdd()))} />;
  }

  protected override renderAdd(): React.ReactNode {
    return null;
  }
}
