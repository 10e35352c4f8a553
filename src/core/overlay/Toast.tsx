import React from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { failureText } from '@/core/unit/texts';
import { warn } from '@/core/unit/warn';
import { mountOverlay, type OverlayHandle } from './OverlayHost';

const durations = { LONG: 3500, SHORT: 2000 };
const positions = { TOP: 'flex-start', CENTER: 'center', BOTTOM: 'flex-end' } as const;

export interface ToastOptions {
  duration?: number;
  position?: (typeof positions)[keyof typeof positions];
  containerStyle?: StyleProp<ViewStyle>;
  /** Replaces only a message that has this setting, too. */
  givesWay?: boolean;
}

let shown: OverlayHandle | undefined;
let isLesser = false;
let timer: ReturnType<typeof setTimeout> | undefined;

/** One short message at a time, the newest. An empty text shows nothing. */
function show(
  message: unknown,
  { duration = durations.SHORT, position = positions.CENTER, containerStyle, givesWay = false }: ToastOptions = {},
): void {
  // The text of a fault in the code doesn't say where it is, so the log gets the whole error.
  if (message instanceof Error) warn(message);
  const text = failureText(message).trim();
  if (!text || (shown && givesWay && !isLesser)) return;
  const element = (
    <View pointerEvents="none" style={[styles.screen, { justifyContent: position }]}>
      <View style={[styles.box, containerStyle]} accessibilityRole="alert" accessibilityLiveRegion="polite">
        <Text style={styles.text}>{text}</Text>
      </View>
    </View>
  );
  hide();
  shown = mountOverlay(element, { isMessage: true });
  isLesser = givesWay;
  timer = setTimeout(hide, duration);
}

function hide(): void {
  clearTimeout(timer);
  shown?.destroy();
  shown = undefined;
}

export const Toast = { show, hide, durations, positions };

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', paddingVertical: 96, paddingHorizontal: 32 },
  box: { backgroundColor: 'rgba(24, 28, 36, 0.9)', borderRadius: 10, paddingHorizontal: 18, paddingVertical: 12, maxWidth: 420 },
  text: { color: '#fff', fontSize: 16, lineHeight: 22, textAlign: 'center' },
});
