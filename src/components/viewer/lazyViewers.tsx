import { lazyComponent } from '../lazyComponent';

/** Viewers bring large libraries: each loads when the first file of its kind is opened. */
export const PdfView = lazyComponent(async () => (await import('@/platform/PdfView')).PdfView);
export const VideoPlayer = lazyComponent(async () => (await import('@/platform/VideoPlayer')).VideoPlayer);
