import React from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BackKey } from '@/core/overlay/BackKey';
import { TextButton } from '../base/TextButton';
import { Touch } from '../base/Touch';
import { role } from '../theme';

interface Props extends React.PropsWithChildren {
  title?: string;
  onClose: () => void;
  /** If given, the sheet has a button to confirm at the right. */
  onConfirm?: () => void;
  /** Fills most of the screen, for long contents. */
  tall?: boolean;
}

/** How far below its place a sheet starts to slide up. */
const rise = 240;

/** A picker's sheet at the bottom of the screen. The back key or a press beside the sheet closes it without a choice. */
export function Sheet({ title, onClose, onConfirm, tall = false, children }: Props): React.ReactNode {
  const { bottom } = useSafeAreaInsets();
  const [offset] = React.useState(() => new Animated.Value(rise));
  const [isRising, setRising] = React.useState(true);
  React.useEffect(() => {
    const slide = Animated.timing(offset, { toValue: 0, duration: 180, useNativeDriver: true });
    slide.start(() => setRising(false));
    return () => slide.stop();
  }, [offset]);
  return (
    <View style={styles.shade} role="dialog" aria-label={title} accessibilityViewIsModal>
      <BackKey onBack={onClose} />
      <Touch accessibilityLabel="关闭" style={StyleSheet.absoluteFill} onPress={onClose} />
      <Animated.View style={[styles.sheet, tall && styles.tall, { paddingBottom: bottom, transform: [{ translateY: offset }] }]}>
        <View style={styles.head}>
          <View style={styles.side}>
            <TextButton title="取消" onPress={onClose} style={styles.cancel} />
          </View>
          <Text numberOfLines={1} accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
          <View style={styles.side}>{onConfirm && <TextButton title="确定" onPress={onConfirm} style={styles.confirm} />}</View>
        </View>
        {children}
      </Animated.View>
      {/*
       * A press would hit the row that is on its way past the finger, or the form below. The finger may lie there longer than the sheet rises:
       * so this view stays, and keeps browsers from pressing what is there by then.
       */}
      <View
        collapsable={false}
        pointerEvents={isRising ? 'auto' : 'none'}
        onTouchEnd={(event) => event.preventDefault()}
        style={StyleSheet.absoluteFill}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  shade: { flex: 1, justifyContent: 'flex-end', backgroundColor: role.shade, overflow: 'hidden' },
  sheet: {
    width: '100%',
    maxWidth: 560,
    maxHeight: '86%',
    alignSelf: 'center',
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: role.surface,
    overflow: 'hidden',
  },
  tall: { height: '86%' },
  head: { flexDirection: 'row', alignItems: 'center', borderBottomWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  title: { flex: 1, fontSize: 16, fontWeight: '600', textAlign: 'center', color: role.ink },
  side: { width: 64, height: 48, justifyContent: 'center' },
  cancel: { color: role.quiet },
  confirm: { fontWeight: '600' },
});
