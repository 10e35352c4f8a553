import { call } from '@/api/endpoint';
import { momCommon } from '@/api/momCommon';
import { momQuality } from '@/api/momQuality';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { waitFor } from '@/components/overlay/waitFor';
import { extensionOf } from '@/core/fileKinds';
import { Layer } from '@/core/overlay/Layer';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import type { Page } from '@/documents/operation';
import { PreviewOrDownloadFile } from '@/screens/vodidi/ordering/kit/attachments';
import { DrawingViewer } from './DrawingViewer';

/** The two files of a procedure. Each gives its stored path, or throws that there is none. */
export const procedureFiles = {
  工序图纸: async (row: LineProcedureRow, page: Page): Promise<string> => {
    const { prodLineId, lineNodeId, procedureName, productId, procedureNo } = row;
    const asked = { prodLineId, lineNodeId, procedureName: procedureName ?? '', productId, procedureNo };
    const { produceDrawingUrl } = (await page.read(call(momQuality.getProduceDrawing, asked))) ?? {};
    if (!produceDrawingUrl) throw '暂无工序图纸数据';
    return produceDrawingUrl;
  },
  工艺卡: async (row: LineProcedureRow, page: Page): Promise<string> => {
    const { prodLineId, procedureName, productId, procedureNo } = row;
    const asked = { prodLineId, procedureName: unit.trim(procedureName), productId, procedureNo };
    const { operationInstructionUrl } = (await page.read(call(momCommon.getOperationInstruction, asked))) ?? {};
    if (!operationInstructionUrl) throw '暂无工序工艺卡数据';
    return operationInstructionUrl;
  },
};

export type ProcedureFile = keyof typeof procedureFiles;

/** Opens one of them, in the viewer beside which pieces are reported if it is a drawing or a film. */
export const showDrawing = (file: ProcedureFile, row: LineProcedureRow, page: Page, isOpen: boolean): Promise<unknown> =>
  unlessBusy(page, () =>
    waitFor('正在加载中...', async () => {
      const url = unit.getUploadUrl(await procedureFiles[file](row, page));
      const extension = extensionOf(url);
      const isVideo = extension === 'mp4' || extension === 'mov';
      if (!isVideo && extension !== 'pdf') return PreviewOrDownloadFile(url);
      page.gestureEnabled(false);
      const viewer = Layer.show(
        () => <DrawingViewer url={url} isVideo={isVideo} row={row} page={page} isOpen={isOpen} onClose={() => viewer.close()} />,
        { onClose: () => page.gestureEnabled(true) },
      );
      return undefined;
    }),
  );
