import { trace, traceScans as scans } from '../../world/scanning/trace';
import { collection } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

const byId = collection(scans, 'traceScanId');

/** Where products come from. */
export const traceScans = {
  vodidiBarcode: {
    listScanTrace: (body) => page(scans, body),
    scanTraceSource: ({ barcodeNum }) => trace(barcodeNum),
    delScanTrace: byId.remove('traceScanId'),
  },
} satisfies Handlers;
