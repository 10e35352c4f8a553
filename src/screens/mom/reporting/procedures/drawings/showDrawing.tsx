import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { waitFor } from '@/components/overlay/waitFor';
import { extensionOf } from '@/core/fileKinds';
import { Layer } from '@/core/overlay/Layer';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import type { Page } from '@/documents/operation';
import { PreviewOrDownloadFile } from '@/components/viewer/attachments';
import { type ProcedureFile, procedureFiles } from '@/screens/mom/kit/procedureFiles';
import { DrawingViewer } from './DrawingViewer';

const missing: Record<ProcedureFile, string> = { 工序图纸: '暂无工序图纸数据', 工艺卡: '暂无工序工艺卡数据' };

/** Opens a file of a procedure. Drawings and films open in the viewer in which pieces can be reported. */
export const showDrawing = (file: ProcedureFile, row: LineProcedureRow, page: Page, isOpen: boolean): Promise<unknown> =>
  unlessBusy(page, () =>
    waitFor('正在加载中...', async () => {
      const path = await procedureFiles[file](row, page);
      if (!path) throw missing[file];
      const url = unit.getUploadUrl(path);
      const extension = extensionOf(url);
      const isVideo = extension === 'mp4' || extension === 'mov';
      if (!isVideo && extension !== 'pdf') return () => PreviewOrDownloadFile(url);
      return () => {
        page.gestureEnabled(false);
        const viewer = Layer.show(
          () => <DrawingViewer url={url} isVideo={isVideo} row={row} page={page} isOpen={isOpen} onClose={() => viewer.close()} />,
          { onClose: () => page.gestureEnabled(true) },
        );
      };
    }),
  );
