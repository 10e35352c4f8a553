import React from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { askForCamera, CodeCamera } from '@/components/scanner/CodeCamera';
import type { Reading } from '@/platform/codeCameraProps';
import { color, role } from '../theme';
import { failureText } from '@/core/unit/texts';

interface Props {
  /** Milliseconds of one sweep of the bar. */
  scanBarAnimateTime?: number;
  onRead: (reading: Reading) => void;
  /** Called after the permission was checked, with a message when it is missing. */
  onPermissionCheck?: (message?: string) => void;
}

const frame = 250;

/** The camera, which looks for a code in the middle of the screen. It reads only one code. */
export class Scanner extends React.Component<Props, { isAllowed: boolean }> {
  override state = { isAllowed: false };
  private bar = new Animated.Value(0);
  private sweep = Animated.loop(
    Animated.timing(this.bar, { toValue: frame, duration: this.props.scanBarAnimateTime ?? 3000, useNativeDriver: true }),
  );
  private isRead = false;

  override componentDidMount(): void {
    this.sweep.start();
    askForCamera().then(
      () => {
        this.setState({ isAllowed: true });
        this.props.onPermissionCheck?.();
      },
      (failure: unknown) => this.props.onPermissionCheck?.(failureText(failure)),
    );
  }

  override componentWillUnmount(): void {
    this.sweep.stop();
  }

  private read = (reading: Reading): void => {
    if (this.isRead) return;
    this.isRead = true;
    this.props.onRead({ ...reading, data: reading.data.trim() });
  };

  override render(): React.ReactNode {
    return (
      <View style={styles.screen}>
        {this.state.isAllowed && <CodeCamera onRead={this.read} />}
        <View style={styles.frame} pointerEvents="none">
          <Animated.View style={[styles.bar, { transform: [{ translateY: this.bar }] }]} />
        </View>
        <Text style={styles.text}>将条码放入框内，即可自动扫描</Text>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: role.dark },
  frame: { width: frame, height: frame, borderWidth: 2, borderRadius: 12, borderColor: role.action, overflow: 'hidden' },
  bar: { height: 2, backgroundColor: role.action },
  text: { marginTop: 24, fontSize: 14, color: color.white },
});
