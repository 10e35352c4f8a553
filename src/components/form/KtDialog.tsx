import React from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { KeyboardScrollView } from '@/platform/KeyboardScrollView';
import { Button } from '../base/Button';
import { Header } from '../base/Header';
import { BackKey } from '@/core/overlay/BackKey';
import { AboveBar, SafeBottom } from '../base/SafeBottom';
import { Touch } from '../base/Touch';
import { enterTyped } from '../base/typed';
import { About, AboutLine, type Subject } from '../overlay/About';
import { AroundDialog, type Loses, manyChoices, unlessRefused } from '../overlay/aroundDialog';
import { askToGiveUp, guardWork } from '../overlay/openWork';
import { OverlayPortal } from '../overlay/OverlayPortal';
import { useIsWaiting } from '../overlay/ToastLoading';
import { role } from '../theme';
import { DialogFormList } from './DialogFormList';
import type { FormValues, GivenValues } from './formField';
import type { FormChange, FormRows } from './KtDialogPageList';

/** A function is asked when the user goes back. */
type Holds = boolean | (() => boolean);

/**
 * A dialog with children has to say in `holds` whether going back would lose something: lines, ticks, answers of other dialogs. Texts in
 * forms and `QuantityLines` need no mention.
 */
type Content = { children?: undefined; holds?: Holds } | { children: React.ReactNode; holds: Holds };

export type KtDialogProps<Values = FormValues> = OwnProps<Values> & Content;

interface OwnProps<Values> {
  title?: string;
  /** Rows of the dialog's own form, drawn above the children, and what they begin with. */
  list?: FormRows<Values>;
  values?: GivenValues<Values>;
  /** Draws what stands below the rows. `held` are their entries. */
  below?: (held: Partial<Values>) => React.ReactNode;
  onChange?: (change: FormChange<Values>) => void;
  /** Called after rows that follow from a choice were filled in. */
  onFill?: (values: Values) => void;
  /** Gets the checked values. The caller closes the dialog once they are accepted. */
  onSubmit?: (values: Values) => unknown;
  /** False: no bottom bar. */
  showButton?: boolean;
  /** Takes the bottom bar's place. */
  BottomComponent?: React.ReactNode | (() => React.ReactNode);
  /** Called when the user goes back, or if the dialog cannot be drawn. */
  close: () => void;
  /** Replaces the usual question if going back would lose something. */
  back?: () => void;
  /** Icons at the header's right. */
  right?: React.ReactNode;
  /** "page" fills the screen, "modal" stands in its middle. */
  modalType?: 'page' | 'modal';
}

/** The dialog in which records are added, edited and operated on: its own form, the children of the screen, and a bottom bar. */
export class KtDialog<
  Values extends object = FormValues,
  Props extends KtDialogProps<Values> = KtDialogProps<Values>,
> extends React.Component<Props> {
  static override contextType = About;
  protected form: DialogFormList<Values> | null = null;
  private around = { unsaved: new Set<Loses>(), refused: new Set<() => boolean>(), goBack: (): void => this.goBack() };
  private endGuard?: () => void;

  override componentDidMount(): void {
    this.endGuard = guardWork(this.holdsWork);
  }

  override componentWillUnmount(): void {
    this.endGuard?.();
  }

  replace = (values?: GivenValues<Values>): void => this.form?.replace(values);

  set = (values: GivenValues<Values>): void => this.form?.set(values);

  propose = (values: GivenValues<Values>): void => this.form?.propose(values);

  clear = (names?: (keyof Values & string)[]): void => this.form?.clear(names);

  private holdsWork = (): boolean => {
    const { holds = false } = this.props;
    if (typeof holds === 'function' ? holds() : holds) return true;
    const lost = [...this.around.unsaved].map((within) => within());
    return lost.includes(true) || lost.reduce<number>((sum, choices) => sum + Number(choices), 0) >= manyChoices;
  };

  /** The phone's back key is no press, so a typed text may not have reached the screen yet: it is handed over and drawn first. */
  goBack = (): void => {
    if (enterTyped()) setTimeout(this.leave);
    else this.leave();
  };

  private leave = (): void => {
    const { back, close } = this.props;
    if (!this.holdsWork()) close();
    else if (back) back();
    else askToGiveUp(close);
  };

  protected submit = (): void =>
    unlessRefused(this.around, () => {
      if (this.form) this.form.onSubmit((values) => this.props.onSubmit?.(values));
      else this.props.onSubmit?.({} as Values);
    });

  protected renderHeader(): React.ReactNode {
    const { title, right, modalType } = this.props;
    return <Header isWhole title={title} onBack={this.goBack} right={right} showStatusBar={modalType !== 'modal'} />;
  }

  protected renderBody(): React.ReactNode {
    const { list, values, below, onChange, onFill, children, showButton = true, BottomComponent } = this.props;
    return (
      <KeyboardScrollView style={styles.scroll} contentContainerStyle={styles.body}>
        {list && (
          <DialogFormList<Values>
            ref={(form) => void (this.form = form)}
            list={list}
            itemValue={values}
            below={below}
            onChange={onChange}
            onFill={onFill}
          />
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
    const subject = this.context as Subject;
    const content = (
      <AroundDialog value={this.around}>
        <BackKey onBack={this.goBack} />
        {this.renderHeader()}
        <AboutLine subject={subject} />
        {/* What opens above the screens is drawn elsewhere: the dialogs of this one are told anew. They are for one of the goods. */}
        <About value={{ document: subject.document }}>{this.renderBody()}</About>
        {this.renderBottom()}
      </AroundDialog>
    );
    return (
      <OverlayPortal onFault={this.props.close}>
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
