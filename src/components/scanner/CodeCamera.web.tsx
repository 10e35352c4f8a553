import '@/platform/scan-setup';
import { Camera, CameraView } from 'expo-camera';
import React from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/base/Button';
import { Input } from '@/components/base/Input';
import { codeTypes, type CodeCameraProps } from '@/platform/codeCameraProps';
import { Touch } from '../base/Touch';
import { role } from '../theme';

/** A browser needs no camera: codes can be typed. */
export const askForCamera = async (): Promise<void> => {};

/** The camera, if the computer has one, above a field for the code's text. */
export class CodeCamera extends React.Component<CodeCameraProps, { hasCamera: boolean; text: string }> {
  override state = { hasCamera: false, text: '' };

  override componentDidMount(): void {
    Camera.requestCameraPermissionsAsync().then(
      ({ granted }) => this.setState({ hasCamera: granted }),
      () => undefined,
    );
  }

  private enter = (): void => {
    const data = this.state.text.trim();
    if (data) this.props.onRead({ data, type: 'qr' });
  };

  override render(): React.ReactNode {
    const { hasCamera, text } = this.state;
    return (
      <View style={StyleSheet.absoluteFill}>
        {hasCamera && (
          <CameraView
            style={StyleSheet.absoluteFill}
            barcodeScannerSettings={{ barcodeTypes: [...codeTypes] }}
            onBarcodeScanned={({ data, type }) => this.props.onRead({ data, type })}
          />
        )}
        {/* A press beside this area closes the scanner. A press in it must not. */}
        <Touch accessible={false} onPress={() => {}} style={styles.entry}>
          <Input
            accessibilityLabel="条码内容"
            placeholder="没有摄像头时请输入条码"
            value={text}
            onChangeText={(typed) => this.setState({ text: typed })}
            onSubmitEditing={this.enter}
            style={styles.input}
          />
          <Button title="确定" font={15} onPress={this.enter} />
        </Touch>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  entry: { position: 'absolute', left: 16, right: 16, bottom: 64, maxWidth: 480, flexDirection: 'row', gap: 10, marginHorizontal: 'auto' },
  input: { flex: 1, height: 44, borderRadius: 22, paddingHorizontal: 16, backgroundColor: role.surface },
});
