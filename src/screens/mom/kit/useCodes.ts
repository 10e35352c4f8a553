import React from 'react';
import { waitToOpen } from '@/components/overlay/waitFor';
import { scannerLayer } from '@/components/scanner/scannerLayer';
import { isRefused, tellUncounted } from '@/components/scanner/tellUncounted';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import { documentsChanged } from '@/documents/changes';
import { tell } from '@/documents/sendOnce';
import type { ScanIcon } from './ScanPageDialog';

/** Codes are counted, or taken back. */
export type ScanMode = Exclude<ScanIcon, 'add'>;

/** What a code does. Throws why it isn't counted. */
type Reading = (code: string, mode: ScanMode, codes: Codes) => Promise<unknown>;

interface OpenCamera {
  mode: ScanMode;
  close: () => void;
}

/** A terminal often reads a label twice. Nobody packs and scans another piece within this time, in milliseconds. */
const sameReading = 300;

/**
 * The codes of one page, from the camera or from a terminal's own reader. The reader is faster than the server and than the user, who looks
 * at the goods: each code waits for the code before it, for the dialog about that code or the message that it wasn't counted, and for a
 * running submission.
 */
export class Codes {
  private last: Promise<unknown> = Promise.resolve();
  private waiting = 0;
  private latest?: { code: string; at: number };
  private code = '';
  private camera?: OpenCamera;
  /** The code about which a dialog is open. */
  private asked?: { code: string; answered: Promise<unknown> };
  private read?: Reading;

  constructor(private readonly onChange: () => void) {}

  /** The page tells at each drawing how it handles a code. Undefined once the page is closed. */
  readBy(read?: Reading): void {
    this.read = read;
  }

  get isAsking(): boolean {
    return Boolean(this.asked);
  }

  /** Whether scanned codes still wait to be handled. */
  get hasMore(): boolean {
    return this.waiting > 0;
  }

  private put(code: string, mode: ScanMode): void {
    if (isRefused(code)) return;
    const { latest } = this;
    const at = Date.now();
    this.latest = { code, at };
    if (latest?.code === code && at - latest.at < sameReading) return;
    this.waiting++;
    this.last = this.last.then(async () => {
      const { asked } = this;
      await asked?.answered;
      this.waiting--;
      // A code that was scanned again while its dialog was open is skipped.
      const { read } = this;
      if (!read || asked?.code === code) return;
      this.code = code;
      try {
        const open = await waitToOpen('正在加载中...', () => read(code, mode, this));
        if (typeof open === 'function') open();
      } catch (refusal) {
        if (this.read) await tellUncounted(code, refusal);
      }
    });
  }

  /** Tells that a dialog about the last code is open until `answered` settles. */
  whileAsking<Answer>(answered: Promise<Answer>): Promise<Answer> {
    const end = (): void => {
      this.asked = undefined;
      this.onChange();
    };
    this.asked = { code: this.code, answered: answered.then(end, end) };
    this.onChange();
    return answered;
  }

  /** Handles a typed code. If the camera is open, the code is handled in the camera's mode. */
  take = (code: string): void => {
    const { mode = 'scan', close } = this.camera ?? {};
    close?.();
    this.put(code, mode);
  };

  /** Opens the camera in the mode of an icon in the header. */
  openCamera = (mode: ScanIcon): void => {
    if (mode === 'add') return;
    // Whoever has pressed a button means to read the label once more.
    this.latest = undefined;
    const forget = (): void => void (this.camera = undefined);
    const readCode = ({ barcodeNum }: { barcodeNum: string }): void => {
      forget();
      this.put(barcodeNum, mode);
    };
    const { close } = scannerLayer.showScanner(readCode, forget);
    this.camera = { mode, close };
  };

  /**
   * Sends what was scanned so far. Codes that are scanned meanwhile belong to the next submission: as long as it `hasMore`, the page has
   * to stay open for them.
   */
  submit = (send: () => Promise<void>): void =>
    void unlessBusy(this, () => {
      const sent = this.last.then(send).catch(tell);
      this.last = sent;
      return sent;
    });

  /** After a submission, the page closes with `onSubmit`. Without `onSubmit`, or if codes were scanned meanwhile, it starts over. */
  goOn({ onSubmit, beginAnew }: { onSubmit?: () => void; beginAnew?: () => void }): void {
    if (onSubmit && !this.hasMore) return onSubmit();
    beginAnew?.();
    unit.Toast.show('操作成功');
    documentsChanged();
  }
}

export function useCodes(read: Reading): Codes {
  const [, draw] = React.useReducer((drawings: number) => drawings + 1, 0);
  const [codes] = React.useState(() => new Codes(draw));
  React.useEffect(() => codes.readBy(read));
  React.useEffect(() => () => codes.readBy(), [codes]);
  return codes;
}
