import { Camera, CameraView } from 'expo-camera';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { codeTypes, type CodeCameraProps } from '@/platform/codeCameraProps';
import { Touch } from '../base/Touch';
import { color, yavelColor } from '../theme';

/** Asks for the permission to use the camera. Rejects with a message for the user if it is refused. */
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
        // On Android, `data` is shortened for a card or a link, and "null" for a code that Android can't interpret. `raw` is complete.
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
