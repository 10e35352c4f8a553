import React from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View, type LayoutRectangle, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Touch } from './Touch';
import { type Box, placeBubble, type Placement, screenMargin, tallestBubble } from './placeBubble';

interface Props extends React.PropsWithChildren {
  /** The place of the pressed element on the screen. */
  anchor: Box;
  placement: Placement;
  offset?: number;
  /** Default: as wide as the content. */
  width?: number;
  color: string;
  onClose: () => void;
}

/** A bubble beside what was pressed. It scrolls, and a press next to it closes it. */
export function TipBubble({ anchor, placement, offset, width, color, onClose, children }: Props): React.ReactNode {
  const { width: screenWidth, height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const screen = { width: screenWidth, top: insets.top, bottom: height - insets.bottom };
  const [size, setSize] = React.useState<LayoutRectangle>();
  const widest = screen.width - 2 * screenMargin;
  const look: ViewStyle = {
    backgroundColor: color,
    maxWidth: widest,
    width: width && Math.min(width, widest),
    maxHeight: tallestBubble(anchor, screen),
    // Its place depends on its size, which is known once it was laid out.
    ...(size ? placeBubble(anchor, size, screen, placement, offset) : { opacity: 0 }),
  };
  return (
    <View style={StyleSheet.absoluteFill}>
      <Touch accessibilityLabel="关闭提示" style={StyleSheet.absoluteFill} onPress={onClose} />
      <View role="tooltip" style={[styles.bubble, look]} onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
          {children}
        </ScrollView>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bubble: { position: 'absolute', borderRadius: 10, boxShadow: '0 4px 18px rgba(0, 0, 0, 0.18)', overflow: 'hidden' },
  content: { padding: 12 },
});
