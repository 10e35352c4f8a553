import { bindTrace, contentsOf, scanTrace, traces } from '../../world/mom/trace';
import { search } from '../collection';
import { entryOf, type Handlers } from '../handler';
import { page } from '../page';

export const momTraces = {
  momCommon: {
    traceabilitySelectPage: (asked) =>
      page(
        search(traces, asked).map(
          ({ productTraceabilityBomItemDtoList: _materials, techProductProcedurePicDtoList: _pictures, ...row }) => row,
        ),
        asked,
      ),
    traceabilityScanCodeTraceability: ({ scanCode, ...chosen }) => scanTrace(scanCode, chosen),
    traceabilitySaveProductTraceability: (sent) => {
      const { barcodeNum, ...trace } = entryOf(sent);
      bindTrace(barcodeNum, trace);
    },
    selectTraceabilityItem: ({ id, parentId }) => contentsOf(id, parentId),
  },
} satisfies Handlers;
