/*
 * Draws `KtProductList` from a copy of the lines in state, so edits show even if the parent does
 * not pass them back. Each edit is also reported through `onChange`.
 */
import React from 'react';
import type { ProductLine } from '@/components/card/KtProductItem';
import { KtProductList } from '@/components/card/KtProductList';
import { unit } from '@/core/unit';

type Props = React.ComponentProps<typeof KtProductList>;

/** Product lines that keep what is entered and ticked in them until they are given others. */
export class ProductList extends React.Component<Props, { list: ProductLine[] }> {
  override state = { list: this.props.list ?? [] };

  override componentDidUpdate({ list }: Props): void {
    // Compares contents, so a parent that renders again with an equal list does not wipe the
    // user's entries.
    if (!unit.isEqual(list, this.props.list)) this.setState({ list: this.props.list ?? [] });
  }

  private change = (list: ProductLine[]): void => {
    this.setState({ list });
    this.props.onChange?.(list);
  };

  override render(): React.ReactNode {
    return <KtProductList {...this.props} list={this.state.list} onChange={this.change} />;
  }
}
