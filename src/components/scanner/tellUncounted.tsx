import React from 'react';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { isUnanswered } from '@/core/requests/requestClient';
import { failureText } from '@/core/unit/texts';
import { warn } from '@/core/unit/warn';
import { Alert } from '../overlay/alert';

let refused: string | undefined;

/** Whether the refusal of this code is still shown. Whoever doesn't watch the screen scans it again and again. */
export const isRefused = (code: string): boolean => code === refused;

/** A label may hold a whole description of its goods, which would leave no room for the reason and the button. */
const shortened = (code: string): string => (code.length > 80 ? `${code.slice(0, 40)}…${code.slice(-40)}` : code);

/**
 * Tells what has kept a scanned code from being counted, and resolves once that is confirmed: the next codes have to wait for it. Whoever
 * scans box after box doesn't watch the screen, and would miss a message that goes by itself.
 */
export async function tellUncounted(code: string, reason: unknown): Promise<void> {
  if (reason instanceof Error) warn(reason);
  const text = failureText(reason);
  if (!text) return;
  // The last message would cover this one.
  Toast.hide();
  // One that the network has lost counts once it is read again.
  if (!isUnanswered(reason)) refused = code;
  await new Promise<void>((resolve) => {
    const options = [{ text: '确认', confirms: true }];
    const layer = Layer.show(
      () => <Alert title={`条码${shortened(code)}没有扫上`} content={text} options={options} cancel={() => layer.close()} />,
      { onClose: resolve },
    );
  });
  refused = undefined;
}
