import { Camera, CameraView } from 'expo-camera';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { codeTypes, type CodeCameraProps } from '@/platform/codeCameraProps';
import { Touch } from '../base/Touch';
import { color, yavelColor } from '../theme';

/** Asks for the camera. Rejects with what the user should know when it may not be used. */
export async function askForCamera(): Promise<void> {
  const { granted } = await Camera.requestCameraPermissionsAsync();
  if (!granted) throw '没有相机权限，请在系统设置中开启';
}

/** The camera that reads codes, and its light for dark halls. */
export function CodeCamera({ onRead }: CodeCameraProps): React.ReactNode {
  const [isLit, setLit] = React.useState(false);
  return (
    <View style={StyleSheet.absoluteFill}>
      <CameraView
        style={StyleSheet.absoluteFill}
        enableTorch={isLit}
        barcodeScannerSettings={{ barcodeTypes: [...codeTypes] }}
        // Android shortens in `data` what it understands, such as a card or a link, and writes "null" for what it can't read.
        onBarcodeScanned={({ data, raw = data, type }) => onRead({ data: raw, type })}
      />
      <Touch accessibilityRole="switch" aria-checked={isLit} onPress={() => setLit(!isLit)} style={styles.light}>
        <Icon name="flash" style={[styles.icon, isLit && styles.lit]} />
        <Text style={styles.text}>{isLit ? '关闭手电筒' : '打开手电筒'}</Text>
      </Touch>
    </View>
  );
}

const styles = StyleSheet.create({
  light: { position: 'absolute', bottom: 56, alignSelf: 'center', minWidth: 120, minHeight: 64, alignItems: 'center', gap: 10 },
  icon: { fontSize: 28, color: color.white },
  lit: { color: yavelColor.yellow2 },
  text: { fontSize: 14, color: color.white },
});
