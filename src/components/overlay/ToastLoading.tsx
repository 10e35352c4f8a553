import React from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { LoadingView } from '../base/LoadingView';
import { Touch } from '../base/Touch';
import { Listeners } from '@/core/Listeners';
import { BackKey } from '@/core/overlay/BackKey';
import { mountOverlay, type OverlayHandle } from '@/core/overlay/OverlayHost';
import { role } from '../theme';

interface WaitOptions {
  /** Properties of the loading view, in place of the text. */
  textProps?: React.ComponentProps<typeof LoadingView>;
  loadingStyle?: StyleProp<ViewStyle>;
  LoadingComponent?: () => React.ReactNode;
  /** Called for presses that the toast keeps from the screen. */
  onPress?: () => void;
  /** Stops what is waited for, by a button of the toast or Android's back key. Without it, nothing does. */
  onStop?: () => void;
}

let shown: OverlayHandle | undefined;
const listeners = new Listeners();

function change(next?: OverlayHandle): void {
  shown = next;
  listeners.tell();
}

/** Whether the wait toast is shown. The button that sends shows a spinner meanwhile. */
export const useIsWaiting = (): boolean => React.useSyncExternalStore(listeners.add, () => shown !== undefined);

export const WaitView = ({
  text,
  textProps,
  loadingStyle,
  LoadingComponent,
  onPress,
  onStop,
}: WaitOptions & { text?: string }): React.ReactNode => (
  <View style={styles.screen} accessibilityViewIsModal onTouchStart={onPress}>
    <View style={[styles.box, loadingStyle]} accessibilityRole="progressbar">
      {LoadingComponent?.() ?? <LoadingView {...(textProps ?? { text: text || 'loading...', color: '#fff' })} />}
    </View>
    {onStop && (
      <Touch accessibilityRole="button" onPress={onStop} style={[styles.box, styles.stop]}>
        <Text style={styles.stopText}>取消</Text>
      </Touch>
    )}
  </View>
);

/**
 * The one wait toast of the application. It keeps every touch and Android's back key from the screen until it is hidden: many
 * screens have no other guard against a second submission, and a form that was left could not be sent again after a failure.
 */
export const ToastLoading = {
  show(text?: string, options: WaitOptions = {}): void {
    const element = (
      <>
        <BackKey onBack={options.onStop ?? (() => {})} />
        <WaitView text={text} {...options} />
      </>
    );
    if (shown) shown.update(element);
    else change(mountOverlay(element));
  },

  /** `callback` runs once no toast is shown, also if none was. */
  hide(callback?: () => void): void {
    const last = shown;
    change();
    if (last) last.destroy(callback);
    else callback?.();
  },

  /** Resolves once nothing is waited for. The dialog that was sent has closed by then. */
  async ended(): Promise<void> {
    if (!shown) return;
    await new Promise<void>((resolve) => {
      const stop = listeners.add(() => {
        stop();
        setTimeout(resolve, 100);
      });
    });
    await ToastLoading.ended();
  },
};

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  box: { backgroundColor: role.notice, borderRadius: 12, paddingHorizontal: 22, paddingVertical: 8, maxWidth: '80%' },
  stop: { marginTop: 12, backgroundColor: role.ink },
  stopText: { fontSize: 16, color: role.surface },
});
