import React from 'react';
import { scannerLayer, type ScanResult } from '@/components/scanner/scannerLayer';
import { type Asked, dialog } from './ask';

/** The scanner is gone once it has read a code, whatever comes of it. */
function Scan({ onSubmit, close }: Asked<ScanResult>): React.ReactNode {
  React.useEffect(() => {
    const read = (result: ScanResult): void => {
      onSubmit(result);
      close();
    };
    const scanner = scannerLayer.showScanner(read, close);
    return scanner.close;
    // oxlint-disable-next-line react/exhaustive-deps -- one scanner for as long as the question stands.
  }, []);
  return null;
}

/** A question that a code answers. */
export const scan = dialog(Scan, {});
