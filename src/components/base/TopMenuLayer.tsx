import React from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Layer } from '@/core/overlay/Layer';
import { color } from '../theme';
import { headerHeight, type MenuEntry, MenuRow } from './MenuRow';
import { Touch } from './Touch';

interface Options {
  /** Distance from the screen's upper edge. Default: just below the header. */
  top?: number;
  /** The place of the pressed control's right edge. Default: the screen's right edge. */
  right?: number;
  type?: 'white' | 'black';
  /** Has no effect: both systems share one icon set. */
  sysType?: 'vodidi' | 'yavel';
  width?: number;
  /** From the menu's right edge to its tip. */
  triangleOffset?: number;
}

interface MenuProps extends Options {
  list: MenuEntry[];
  onClose: () => void;
}

const margin = 8;
const tipHeight = 6;

function Menu({ list, top, right, type = 'white', width = 150, triangleOffset = 15, onClose }: MenuProps): React.ReactNode {
  const screen = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const start = (top ?? insets.top + headerHeight) + tipHeight;
  const wished = right === undefined ? margin : screen.width - right;
  const edge = Math.max(margin, Math.min(wished, screen.width - width - margin));
  const background = { backgroundColor: type === 'black' ? '#3b3f4a' : color.white };
  return (
    <View style={StyleSheet.absoluteFill}>
      <Touch accessibilityLabel="关闭菜单" style={StyleSheet.absoluteFill} onPress={onClose} />
      <View style={[styles.menu, background, { top: start, right: edge, width }]} accessibilityRole="menu">
        <View style={[styles.tip, background, { right: triangleOffset }]} />
        <ScrollView
          keyboardShouldPersistTaps="handled"
          style={[styles.list, { maxHeight: screen.height - start - insets.bottom - margin }]}
          bounces={false}
        >
          {list.map((entry, index) => (
            <MenuRow key={index} entry={entry} isLight={type === 'black'} onClose={onClose} />
          ))}
        </ScrollView>
      </View>
    </View>
  );
}

/** A menu that hangs under a control of the header. Choosing an entry closes it. */
export const TopMenuLayer = {
  show(list: MenuEntry[], options: Options = {}): void {
    const layer = Layer.show(() => <Menu list={list} {...options} onClose={() => layer.close()} />);
  },
};

const styles = StyleSheet.create({
  menu: { position: 'absolute', borderRadius: 10, boxShadow: '0 4px 18px rgba(0, 0, 0, 0.2)' },
  tip: { position: 'absolute', top: -5, width: 12, height: 12, transform: [{ rotate: '45deg' }] },
  list: { borderRadius: 10 },
});
