import { unit } from '@/core/unit';
import { fileTypeIcons } from '../fileTypeIcons';
import { fileViewer } from './fileViewer';
import { ImageZoomViewer } from './ImageZoomViewer';

/** Shows a file by its stored path: a picture by itself, anything else in the viewer for its kind. Another name may tell that kind. */
export function showFile(path?: string, name = path): void {
  const url = unit.getUploadUrl(path);
  const isPicture = fileTypeIcons.getFileType(fileTypeIcons.getFileSuffix(name)) === '1';
  if (isPicture) ImageZoomViewer.show([{ url }]);
  else fileViewer.show({ url });
}
