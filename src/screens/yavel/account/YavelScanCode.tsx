import React from 'react';
import { View } from 'react-native';
import { scannerLayer } from '@/components/scanner/scannerLayer';
import type { PageProps } from '@/components/page/pageProps';
import { readQrcodeUser } from '@/core/qrCodes';
import { yavelColor } from '@/components/theme';

/** Scans a person's card and opens it. Other codes are shown as text. */
export default class YavelScanCode extends React.Component<PageProps> {
  private scanner?: { close: () => void };
  private isLeaving = false;

  override componentDidMount(): void {
    this.scanner = scannerLayer.showScanner(this.read, () => !this.isLeaving && this.props.navigation.goBack());
  }

  /** Closes the scanner. It lies above all screens, and would stay there if something else opened another screen. */
  override componentWillUnmount(): void {
    this.isLeaving = true;
    this.scanner?.close();
  }

  private read = ({ barcodeNum }: { barcodeNum: string }): void => {
    this.isLeaving = true;
    const uid = readQrcodeUser(barcodeNum);
    if (uid) this.props.navigation.replace('YavelContactUserInfo', { uid, source: 1 });
    else this.props.navigation.replace('YavelScanResult', { content: barcodeNum });
  };

  override render(): React.ReactNode {
    return <View style={{ flex: 1, backgroundColor: yavelColor.black }} />;
  }
}
