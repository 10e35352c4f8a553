import React from 'react';
import { View } from 'react-native';
import { scannerLayer } from '@/components/scanner/scannerLayer';
import type { PageProps } from '@/components/page/pageProps';
import { readQrcodeUser } from '@/frame/core/qrCodes';

/** Scans somebody's card, or shows what else a code says. */
export default class YavelScanCode extends React.Component<PageProps> {
  private isRead = false;

  override componentDidMount(): void {
    scannerLayer.showScanner(this.read, () => !this.isRead && this.props.navigation.goBack());
  }

  private read = ({ barcodeNum }: { barcodeNum: string }): void => {
    this.isRead = true;
    const uid = readQrcodeUser(barcodeNum);
    if (uid) this.props.navigation.replace('YavelContactUserInfo', { uid, source: 1 });
    else this.props.navigation.replace('YavelScanResult', { content: barcodeNum });
  };

  override render(): React.ReactNode {
    return <View style={{ flex: 1, backgroundColor: '#000' }} />;
  }
}
