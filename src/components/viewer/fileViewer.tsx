import React from 'react';
import { unit } from '@/core/unit';
import { config } from '@/core/config/config';
import { WebFrame } from '@/platform/WebFrame';
import { Layer, type LayerHandle } from '@/core/overlay/Layer';
import { type FileKind, getFileName, getFileType } from '@/core/fileKinds';
import { OfficeFilePage } from './OfficeFilePage';
import { PdfPage } from './PdfPage';
import { type VideoOptions, VideoPage } from './VideoViewer';
import { ViewerPage } from './ViewerPage';

export interface FileItem extends VideoOptions {
  url: string;
  /** The kind of an engineering drawing. Its address doesn't tell the kind. */
  type?: string;
  onClose?: () => void;
}

const drawingTypes = ['2d', '3d', 'pdf', 'eda'];

const DrawingPage = ({ url, type, onClose }: FileItem): React.ReactNode => (
  <ViewerPage title={getFileName(url)} onClose={onClose}>
    <WebFrame url={`${config.webUrl}redirect?page=drawing&type=${type}&url=${encodeURIComponent(url)}`} />
  </ViewerPage>
);

/** Opens a file above the current screen, in the viewer that fits it. */
export const fileViewer = {
  defaultFileType: 'unkown' as FileKind,
  fileType: 'unkown' as FileKind,
  fileSiblings: undefined as LayerHandle | undefined,
  getFileType,
  getFileName,

  /** False when the file cannot be shown; the user has been told. */
  show(item: FileItem): boolean {
    this.fileType = getFileType(item.url);
    const options = { ...item, onClose: () => this.close(item) };
    const isDrawing = this.fileType === 'unkown' && drawingTypes.includes(item.type ?? '');
    if (this.fileType === 'unkown' && !isDrawing) {
      unit.Toast.show('该格式文件暂不支持预览内容');
      return false;
    }
    this.fileSiblings?.close();
    this.fileSiblings = Layer.show(() => this.draw(options), { onBack: options.onClose });
    return true;
  },

  draw(item: FileItem): React.ReactNode {
    switch (this.fileType) {
      case 'pdf':
        return <PdfPage url={item.url} onClose={item.onClose} />;
      case 'video':
        return <VideoPage {...item} item={{ ...item.item, url: item.url }} />;
      case 'office':
        return <OfficeFilePage url={item.url} title={getFileName(item.url)} onClose={item.onClose} />;
      case 'unkown':
        return <DrawingPage {...item} />;
    }
  },

  close(item?: FileItem): void {
    item?.onClose?.();
    this.fileSiblings?.close();
    this.fileSiblings = undefined;
  },
};
