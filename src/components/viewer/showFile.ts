import { unit } from '@/core/unit';
import { isPicture } from './attachments';
import { fileViewer } from './fileViewer';
import { ImageZoomViewer } from './ImageZoomViewer';

/** Shows a file by its stored path: a picture, or another file in the viewer for its kind. `name` says whether it is a picture. */
export function showFile(path?: string, name = path): void {
  const url = unit.getUploadUrl(path);
  if (isPicture(name)) ImageZoomViewer.show([{ url }]);
  else fileViewer.show({ url });
}
