import React from 'react';
import { StyleSheet, View } from 'react-native';
import { Header } from '@/components/base/Header';
import { SearchBar } from '@/components/base/SearchBar';
import { AboveBar } from '@/components/base/SafeBottom';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import type { FormValues } from '@/components/form/formField';
import { KtDialog, type KtDialogProps } from '@/components/form/KtDialog';

export type KtPageDialogFlatListProps = KtDialogProps & {
  /** A search field takes the title's place. */
  showSearchBar?: boolean;
  onSearch?: (text: string) => void;
};

/** A dialog that fills the screen with a list of its own. Only the list scrolls. Subclasses confirm in `onSubmit`. */
export class KtPageDialogFlatList<Props extends KtPageDialogFlatListProps = KtPageDialogFlatListProps> extends KtDialog<FormValues, Props> {
  onSubmit(): void {
    this.props.onSubmit?.({});
  }

  protected override renderHeader(): React.ReactNode {
    const { title, right, showSearchBar, onSearch } = this.props;
    const search = showSearchBar && <SearchBar onSearch={onSearch} style={styles.search} />;
    return <Header title={title} center={search || undefined} onBack={this.goBack} right={right} />;
  }

  protected override renderBody(): React.ReactNode {
    const { children, showButton, BottomComponent } = this.props;
    return <View style={styles.body}>{showButton || BottomComponent ? <AboveBar>{children}</AboveBar> : children}</View>;
  }

  protected override renderBottom(): React.ReactNode {
    const { BottomComponent, showButton = false } = this.props;
    if (typeof BottomComponent === 'function') return BottomComponent();
    if (!showButton) return null;
    return (
      <KtDetailButton
        list={[
          { title: '返回', type: 'white', goesBack: true },
          { title: '确认', onPress: () => this.onSubmit() },
        ]}
      />
    );
  }
}

const styles = StyleSheet.create({ body: { flex: 1 }, search: { alignSelf: 'stretch', paddingHorizontal: 0 } });
