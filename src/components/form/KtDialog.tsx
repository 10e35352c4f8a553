import React from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { KeyboardScrollView } from '@/platform/KeyboardScrollView';
import { Button } from '../base/Button';
import { Header } from '../base/Header';
import { BackKey } from '@/core/overlay/BackKey';
import { AboveBar, SafeBottom } from '../base/SafeBottom';
import { Touch } from '../base/Touch';
import { OverlayPortal } from '../overlay/OverlayPortal';
import { useIsWaiting } from '../overlay/ToastLoading';
import { role } from '../theme';
import { DialogFormList } from './DialogFormList';
import type { FormField, FormValues } from './formField';
import type { FormChange, GivenValues } from './KtDialogPageList';

export interface KtDialogProps<Values = FormValues> extends React.PropsWithChildren {
  /** Shown as soon as it is mounted, with these values. */
  opened?: boolean;
  values?: GivenValues<Values>;
  title?: string;
  /** Rows of the dialog's own form, drawn above the children. */
  list?: FormField<Values>[];
  onChange?: (change: FormChange<Values>) => void;
  /** Gets the checked values. The screen closes the dialog once the server has accepted them. */
  onSubmit?: (values: Values) => unknown;
  /** True: confirming closes the dialog, unless `onSubmit` answers false. */
  autoClose?: boolean;
  /** False: no bottom bar. */
  showButton?: boolean;
  /** Takes the bottom bar's place. */
  BottomComponent?: React.ReactNode | (() => React.ReactNode);
  /** Runs once for each opening, whoever closed the dialog. */
  close?: () => void;
  /** Takes the place of closing when the user goes back, so that a screen can ask first. */
  back?: () => void;
  headerBgColor?: string;
  /** Icons at the header's right. */
  right?: React.ReactNode;
  /** "page" fills the screen, "modal" stands in its middle. */
  modalType?: 'page' | 'modal';
}

interface State {
  isShown: boolean;
  /** Counts the openings: each has forms of its own, also when the dialog is closed and opened in one go. */
  opening: number;
}

/** The dialog in which records are added, edited and operated on: a form of its own, whatever the screen puts in, and a bottom bar. */
export class KtDialog<
  Values extends object = FormValues,
  Props extends KtDialogProps<Values> = KtDialogProps<Values>,
> extends React.Component<Props, State> {
  override state: State = { isShown: Boolean(this.props.opened), opening: 0 };
  protected form: DialogFormList<Values> | null = null;
  /** Beside the state, which a screen that opens and closes in one go would read too early. */
  private isOpen = Boolean(this.props.opened);
  private isClosing = false;
  /** Values that were set while the dialog was closed. */
  private startValues?: GivenValues<Values> = this.props.values;
  private onShown?: () => void;

  /** Opens the dialog; `callback` runs once its forms are there to be filled. */
  show = (callback?: () => void): void => {
    if (this.isOpen) {
      callback?.();
      return;
    }
    this.tellClosed();
    this.isOpen = true;
    this.onShown = callback;
    this.setState(({ opening }) => ({ isShown: true, opening: opening + 1 }));
  };

  close = (): void => {
    if (!this.isOpen) return;
    this.isOpen = false;
    this.startValues = undefined;
    this.form = null;
    this.isClosing = true;
    this.setState({ isShown: false }, this.tellClosed);
  };

  /** The screen hears of a closing once the dialog is gone, at the latest when it opens again. */
  private tellClosed = (): void => {
    if (!this.isClosing) return;
    this.isClosing = false;
    this.props.close?.();
  };

  setValues = (values: GivenValues<Values> = {}): void => {
    if (this.form) this.form.setValues(values);
    else this.startValues = values;
  };

  setRelationValues = (values: GivenValues<Values>): void => {
    if (this.form) this.form.setRelationValues(values);
    else this.startValues = { ...this.startValues, ...values };
  };

  clearValues = (names?: (keyof Values & string)[]): void => this.form?.clearValues(names);

  /** Checks the dialog's own form and shows the first fault; true when there is one. */
  requiredForm = (): boolean => this.form?.requiredForm() ?? false;

  protected goBack = (): void => (this.props.back ?? this.close)();

  protected submit = (): void => {
    const send = (values: Values): void => {
      const result = this.props.onSubmit?.(values);
      if (this.props.autoClose && result !== false) this.close();
    };
    if (this.form) this.form.onSubmit(send);
    else send({} as Values);
  };

  protected renderHeader(): React.ReactNode {
    const { title, headerBgColor, right, modalType } = this.props;
    const headerStyle = headerBgColor ? { backgroundColor: headerBgColor } : undefined;
    return <Header title={title} onBack={this.goBack} right={right} headerStyle={headerStyle} showStatusBar={modalType !== 'modal'} />;
  }

  protected renderBody(): React.ReactNode {
    const { list, onChange, children, showButton = true, BottomComponent } = this.props;
    return (
      <KeyboardScrollView style={styles.scroll} contentContainerStyle={styles.body} keyboardShouldPersistTaps="handled">
        {list && list.length > 0 && (
          <DialogFormList<Values> ref={(form) => void (this.form = form)} list={list} itemValue={this.startValues} onChange={onChange} />
        )}
        {children}
        {!showButton && !BottomComponent && <SafeBottom />}
      </KeyboardScrollView>
    );
  }

  protected renderBottom(): React.ReactNode {
    const { BottomComponent, showButton = true } = this.props;
    if (BottomComponent !== undefined) return typeof BottomComponent === 'function' ? BottomComponent() : BottomComponent;
    return showButton && <DialogBar onBack={this.goBack} onConfirm={this.submit} />;
  }

  override render(): React.ReactNode {
    if (!this.state.isShown) return null;
    const content = (
      <>
        <BackKey onBack={this.goBack} />
        {this.renderHeader()}
        {this.renderBody()}
        {this.renderBottom()}
      </>
    );
    return (
      <OverlayPortal key={this.state.opening} onMounted={this.onShown} onFault={this.close}>
        {this.props.modalType === 'modal' ? (
          <View style={styles.shade}>
            <Touch accessibilityLabel="关闭" style={StyleSheet.absoluteFill} onPress={this.goBack} />
            <View style={styles.box}>
              <AboveBar>{content}</AboveBar>
            </View>
          </View>
        ) : (
          <View style={styles.page}>{content}</View>
        )}
      </OverlayPortal>
    );
  }
}

/** The standard bar: back, and confirm. */
export function DialogBar({ onBack, onConfirm }: { onBack: () => void; onConfirm: () => void }): React.ReactNode {
  const insets = useSafeAreaInsets();
  const isWaiting = useIsWaiting();
  return (
    <View style={[styles.bar, { paddingBottom: 10 + insets.bottom }]}>
      <Button title="返回" type="white" onPress={onBack} style={styles.barButton} />
      <Button title="确定" isSending={isWaiting} onPress={onConfirm} style={styles.confirm} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  shade: { flex: 1, backgroundColor: role.shade, justifyContent: 'center', padding: 24 },
  box: {
    backgroundColor: role.page,
    borderRadius: 14,
    overflow: 'hidden',
    maxHeight: '85%',
    width: '100%',
    maxWidth: 480,
    alignSelf: 'center',
  },
  scroll: { flexShrink: 1, flexGrow: 1 },
  body: { paddingBottom: 24 },
  bar: {
    flexDirection: 'row',
    gap: 12,
    paddingTop: 10,
    paddingHorizontal: 12,
    backgroundColor: role.surface,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  barButton: { flex: 1 },
  confirm: { flex: 2 },
});
