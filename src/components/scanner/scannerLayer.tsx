import React from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { unit } from '@/core/unit';
import type { Reading } from '@/platform/codeCameraProps';
import { HeaderIcon } from '../base/Header';
import { Touch } from '../base/Touch';
import { lazyComponent } from '../lazyComponent';
import { CodeField } from './CodeField';
import { Layer } from '@/core/overlay/Layer';
import { catchSecondTap } from '@/core/overlay/OverlayHost';
import { role } from '../theme';

const Scanner = lazyComponent(async () => (await import('./Scanner')).Scanner);

export interface ScanResult {
  /** The code's symbology, "QRCode" for QR codes. */
  type: string;
  barcodeNum: string;
}

/** What the cameras call a QR code. */
const qrTypes = ['qr', 'QR_CODE', 'org.iso.QRCode'];

const CloseButton = ({ onPress }: { onPress: () => void }): React.ReactNode => (
  <View style={[styles.close, { top: useSafeAreaInsets().top + 8 }]}>
    <HeaderIcon name="close" label="关闭扫码" onPress={onPress} />
  </View>
);

/** The camera over the whole screen, until it has read a code or is left by a press. */
export const scannerLayer = {
  onRead: ({ type, data }: Reading): ScanResult => ({ type: qrTypes.includes(type) ? 'QRCode' : type, barcodeNum: data }),

  /** `callback` runs once the scanner is gone, since it may open the next layer; `onLeave` when nothing was read. */
  showScanner(callback?: (result: ScanResult) => void, onLeave?: () => void): { close: () => void } {
    const leave = (): void => {
      layer.close();
      onLeave?.();
    };
    let isRead = false;
    const read = (reading: Reading): void => {
      // The camera may still be at another code.
      if (isRead) return;
      isRead = true;
      layer.close();
      callback?.(scannerLayer.onRead(reading));
    };
    const refuse = (message?: string): void => {
      if (!message) return;
      unit.Toast.show(message);
      leave();
    };
    const layer = Layer.show(
      () => (
        <Touch accessible={false} style={styles.screen} onPress={leave}>
          <Scanner scanBarAnimateTime={3000} onRead={read} onPermissionCheck={refuse} />
          <CloseButton onPress={leave} />
          {/* A terminal's own reader is quicker than the camera. */}
          <View style={styles.typed}>
            <CodeField isActive isSole onRead={(data) => read({ type: '', data })} />
          </View>
        </Touch>
      ),
      { onBack: leave },
    );
    // Two quick presses mean one: the second would close the scanner again.
    catchSecondTap(Date.now());
    return { close: leave };
  },
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: role.dark },
  close: { position: 'absolute', left: 8 },
  // Unseen, but not without a size: Android gives no focus to such a field.
  typed: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', opacity: 0 },
});
