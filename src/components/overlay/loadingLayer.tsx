import React from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { Layer, type LayerHandle } from '@/core/overlay/Layer';
import { color } from '../theme';

let shown: LayerHandle | undefined;

/** A wait in the middle of the screen that takes all touches. */
export const loadingLayer = {
  show(text = '加载中……'): void {
    const element = (
      <View style={styles.cover} accessibilityViewIsModal>
        <View style={styles.box} accessibilityRole="progressbar">
          <ActivityIndicator size="large" color="#fff" />
          <Text style={styles.text}>{text}</Text>
        </View>
      </View>
    );
    // The back key must not lift a wait.
    shown = Layer.show(() => element, { single: true, onBack: () => {} });
  },

  close(): void {
    shown?.close();
    shown = undefined;
  },
};

const styles = StyleSheet.create({
  cover: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: color.cover },
  box: {
    width: 140,
    height: 140,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 14,
    backgroundColor: color.coverBox,
  },
  text: { fontSize: 16, color: color.white },
});
