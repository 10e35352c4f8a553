/*
 * Looks up the file of a procedure while a waiting message is shown, and then opens it. A PDF
 * appears in a layer with a button that starts the inspection of the same row, any other kind goes
 * to the preview or download helper. The awaited work returns the opening step as a function
 * instead of opening the file itself, and unlessBusy guards the whole run by the page.
 */
import React from 'react';
import type { InspectionWork } from '@/api/records/mom/processInspections';
import { waitFor } from '@/components/overlay/waitFor';
import { PdfPage } from '@/components/viewer/PdfPage';
import { extensionOf } from '@/core/fileKinds';
import { Layer } from '@/core/overlay/Layer';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import type { Operation, Page } from '@/documents/operation';
import { run } from '@/documents/run';
import { PreviewOrDownloadFile } from '@/components/viewer/attachments';
import { type ProcedureFile, procedureFiles } from '../../kit/procedureFiles';

const missing: Record<ProcedureFile, string> = { 工序图纸: '暂无工序图纸数据', 工艺卡: '暂无工艺工序卡数据' };

/** Opens the drawing or the card of a procedure. The row can be inspected from there. */
export const showProcedureFile = <Row extends InspectionWork>(
  file: ProcedureFile,
  row: Row,
  page: Page,
  inspect: Operation<Row>,
): Promise<unknown> =>
  unlessBusy(page, () =>
    waitFor('正在加载中...', async () => {
      // The lookup expects lineNodeId, whereas the row holds that value as prodLineNodeId.
      const path = await procedureFiles[file]({ ...row, lineNodeId: row.prodLineNodeId }, page);
      if (!path) throw missing[file];
      const url = unit.getUploadUrl(path);
      if (extensionOf(url) !== 'pdf') return () => PreviewOrDownloadFile(url);
      return () => {
        // Switched off while the viewer lies over the page. The onClose of the layer switches it
        // on again, so each way of closing has to go through the layer.
        page.gestureEnabled(false);
        const begin = async (): Promise<void> => {
          // The viewer closes only if run reports a truthy result. Otherwise it stays open and the
          // inspection can be started again.
          if (await run(inspect, row, page)) viewer.close();
        };
        const buttons = [{ name: '检验', onPress: () => void begin() }];
        const viewer = Layer.show(() => <PdfPage url={url} fitPolicy={0} list={buttons} onClose={() => viewer.close()} />, {
          onClose: () => page.gestureEnabled(true),
        });
      };
    }),
  );
