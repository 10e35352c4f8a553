import React from 'react';
import { waitFor } from '@/components/overlay/waitFor';
import { scannerLayer } from '@/components/scanner/scannerLayer';
import type { ScanIcon } from './ScanPageDialog';

/** Codes are counted, or taken back. */
export type ScanMode = Exclude<ScanIcon, 'add'>;

/** Says that another dialog is open until this is answered: codes mean nothing to it. */
type WhileAsking = <Answer>(answered: Promise<Answer>) => Promise<Answer>;

interface OpenCamera {
  mode: ScanMode;
  close: () => void;
}

/**
 * Reads codes with the camera, and those that a terminal's own reader types. That one is faster than the server: each code waits for
 * the one before it.
 */
export function useCodes(read: (code: string, mode: ScanMode, whileAsking: WhileAsking) => Promise<unknown>) {
  const latest = React.useRef(read);
  React.useEffect(() => void (latest.current = read));
  const last = React.useRef<Promise<unknown>>(Promise.resolve());
  const camera = React.useRef<OpenCamera>(undefined);
  const asking = React.useRef(false);
  const [isAsking, drawAsking] = React.useState(false);
  const codes = React.useMemo(() => {
    const take = (code: string, mode: ScanMode): void => {
      const step = () => asking.current || waitFor('正在加载中...', () => latest.current(code.trim(), mode, whileAsking));
      last.current = last.current.then(step);
    };
    const setAsking = (isOpen: boolean): void => {
      asking.current = isOpen;
      drawAsking(isOpen);
    };
    const whileAsking: WhileAsking = (answered) => {
      setAsking(true);
      return answered.finally(() => setAsking(false));
    };
    return {
      /** A code that was typed means what the camera was opened for, if it is open. */
      take: (code: string): void => {
        const { mode = 'scan', close } = camera.current ?? {};
        close?.();
        take(code, mode);
      },
      /** Opens the camera for what an icon of the header says. */
      openCamera: (mode: ScanIcon): void => {
        if (mode === 'add') return;
        const forget = (): void => void (camera.current = undefined);
        const readCode = ({ barcodeNum }: { barcodeNum: string }): void => {
          forget();
          take(barcodeNum, mode);
        };
        const { close } = scannerLayer.showScanner(readCode, forget);
        camera.current = { mode, close };
      },
    };
  }, []);
  return { ...codes, isAsking };
}
