import React from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { BackKey } from '@/core/overlay/BackKey';
import { unit } from '@/core/unit';
import { KeyboardScrollView } from '@/platform/KeyboardScrollView';
import { Button } from '../base/Button';
import { SafeBottom } from '../base/SafeBottom';
import { Touch } from '../base/Touch';
import { OverlayPortal } from '../overlay/OverlayPortal';
import { pictures } from '../pictures';
import { role } from '../theme';
import type { FormField, FormValues } from './formField';
import { type FormChange, KtDialogPageList } from './KtDialogPageList';

interface Props {
  list: FormField[];
  /** The conditions by which the list was searched before the sheet was there. */
  first?: FormValues;
  /** Gets the search values when the user confirms. */
  ok?: (values: FormValues) => void;
  close?: () => void;
  onChange?: (change: FormChange) => void;
}

/** No search condition is required, and every choice can be removed. */
const asCondition = (field: FormField): FormField => ({ ...field, required: false, attr: { showAll: true, ...field.attr } });

/** The sheet of search conditions of a list. It opens with the conditions that were confirmed last, until `clearSearch`. */
export class KtSearchDialog extends React.Component<Props, { isShown: boolean }> {
  override state = { isShown: false };
  private isOpen = false;
  private form: KtDialogPageList | null = null;
  /** The conditions that were confirmed last. */
  values: FormValues = this.props.first ?? {};

  show = (): void => {
    this.isOpen = true;
    this.setState({ isShown: true });
  };

  close = (): void => {
    if (!this.isOpen) return;
    this.isOpen = false;
    // The sheet may have been opened again by then.
    this.setState({ isShown: false }, () => this.isOpen || this.props.close?.());
  };

  /** Sets entries and leaves the others; an empty record clears one. */
  set = (values: FormValues): void => {
    if (this.form) this.form.set(values);
    else this.values = { ...this.values, ...values };
  };

  /** Forgets these conditions. In an open sheet, what was entered since then stays. */
  clearSearch = (): void => {
    const { form, values } = this;
    this.values = {};
    form?.clear(Object.keys(values).filter((name) => unit.isEqual(form.values[name], values[name])));
  };

  private confirm = (): void =>
    this.form?.onSubmit((values) => {
      this.values = values;
      this.close();
      this.props.ok?.(values);
    });

  override render(): React.ReactNode {
    if (!this.state.isShown) return null;
    return (
      <OverlayPortal onFault={this.close}>
        <BackKey onBack={this.close} />
        <Touch accessibilityLabel="关闭搜索" style={styles.shade} onPress={this.close} />
        <View style={styles.sheet}>
          <KeyboardScrollView style={styles.list}>
            <View style={styles.header}>
              <Image source={pictures.searchTips} style={styles.picture} />
              <Text style={styles.title}>请添加搜索条件</Text>
            </View>
            <KtDialogPageList
              isSearch
              ref={(form) => void (this.form = form)}
              list={this.props.list.map(asCondition)}
              itemValue={this.values}
              onChange={this.props.onChange}
            />
          </KeyboardScrollView>
          <View style={styles.bar}>
            <Button title="取消" type="white" style={styles.button} onPress={this.close} />
            <Button title="确定" style={styles.button} onPress={this.confirm} />
          </View>
          <SafeBottom />
        </View>
      </OverlayPortal>
    );
  }
}

const styles = StyleSheet.create({
  shade: { flex: 1, backgroundColor: role.shade },
  sheet: { backgroundColor: role.surface, borderTopLeftRadius: 16, borderTopRightRadius: 16, marginTop: -16, maxHeight: '75%' },
  header: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16, paddingVertical: 14, gap: 8 },
  picture: { width: 24, height: 24 },
  title: { fontSize: 16, fontWeight: '600', color: role.ink },
  list: { flexGrow: 0 },
  bar: { flexDirection: 'row', gap: 12, paddingHorizontal: 16, paddingVertical: 10 },
  button: { flex: 1 },
});
