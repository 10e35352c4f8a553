import { trace, traceScans as scans } from '../../world/scanning/trace';
import { collection } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

const byId = collection(scans, 'traceScanId');

/** The origin of products. */
export const traceScans = {
  vodidiBarcode: {
    listScanTrace: (body) => page(scans, body),
    scanTraceSource: ({ barcodeNum }) => trace(barcodeNum),
    delScanTrace: byId.remove('traceScanId'),
  },
} satisfies Handlers;
