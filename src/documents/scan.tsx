import React from 'react';
import { waitToOpen } from '@/components/overlay/waitFor';
import { scannerLayer, type ScanResult } from '@/components/scanner/scannerLayer';
import { unit } from '@/core/unit';
import { type Asked, Leading, type Question } from './ask';

/** The scanner over the screen until it has read a code, or is left. */
function Scan({ onSubmit, close }: Asked<ScanResult>): React.ReactNode {
  React.useEffect(() => {
    let isRead = false;
    const read = (result: ScanResult): void => {
      isRead = true;
      onSubmit(result);
    };
    const scanner = scannerLayer.showScanner(read, close);
    return () => {
      if (!isRead) scanner.close();
    };
    // oxlint-disable-next-line react/exhaustive-deps -- one scanner for as long as the question stands.
  }, []);
  return null;
}

/** A question that is answered by scanning a code. The scanner closes then, even if the code is refused. */
export const scan: Question<ScanResult> = ({ onSubmit, close }) => {
  const submit = (result: ScanResult): void => {
    onSubmit(result);
    close();
  };
  return <Scan onSubmit={submit} close={close} />;
};

/** Scans a code, looks up what it stands for, and asks about that. If the look-up fails, nothing is asked. */
export const onceScanned =
  <Found, Answer>(
    lookUp: (code: string) => Promise<Found>,
    question: (found: Found) => Question<Answer>,
    wait = '数据加载中...',
  ): Question<Answer> =>
  (asked) => {
    const find = async (code: string, goOn: (next: Question<Answer>) => void): Promise<void> => {
      try {
        goOn(question(await waitToOpen(wait, () => lookUp(code))));
      } catch (reason) {
        unit.Toast.show(reason);
        asked.close();
      }
    };
    return <Leading {...asked} first={(goOn) => <Scan onSubmit={({ barcodeNum }) => void find(barcodeNum, goOn)} close={asked.close} />} />;
  };
