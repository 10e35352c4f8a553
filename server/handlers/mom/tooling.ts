import { dueTools, replaceTool, toolReplacements } from '../../world/mom/cuttingTools';
import { changeTooling, findToolingTask, readyTooling, scanTooling, toolingTasks } from '../../world/mom/tooling';
import { toolingTypes } from '../../world/equipment/toolingPieces';
import { search, unique } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

const toolsOf =
  (rows: { toolingName?: string }[]) =>
  ({ toolingName, ...asked }: Body) =>
    page(
      unique(
        search(rows, { toolingName }).filter((row) => row.toolingName),
        'toolingName',
      ).map((row) => ({ toolingName: row.toolingName })),
      asked,
    );

/** Tooling that is changed at stations, and worn cutting tools. */
export const momToolingChanges = {
  momTooling: {
    toolingReplaceList: ({ operation, status, prodLineId, toolingType, ...asked }) =>
      page(
        search(toolingTasks, { operation, status, prodLineId, toolingType }).map(
          ({ operation: _operation, status: _status, ...task }) => task,
        ),
        asked,
      ),
    prodLinePull: ({ productionLineName, ...asked }) =>
      page(
        search(unique(toolingTasks, 'prodLineId'), { productionLineName }).map((task) => ({
          prodLineId: task.prodLineId,
          productionLineName: task.productionLineName,
        })),
        asked,
      ),
    toolingTypePull: ({ toolingType = '', ...asked }) =>
      page(
        toolingTypes.flatMap(({ frockAttributeTypeName: name }) => (name.includes(toolingType) ? { toolingType: name } : [])),
        asked,
      ),
    addToolingPull: ({ toolingReplaceId, toolingType, toolingName, ...asked }) => {
      const task = findToolingTask(toolingReplaceId);
      const types = toolingType ? [toolingType] : toolingTypes.map(({ frockAttributeTypeName: name }) => name);
      return page(
        search(
          types.flatMap((type) => readyTooling(task, type)),
          { toolingName },
        ),
        asked,
      );
    },
    toolingReplaceBarcodeScan: ({ barcodeNum, toolingReplaceId }) => scanTooling(toolingReplaceId, barcodeNum),
    toolingReplaceScanBarcode: ({ toolingBarcode, toolingReplaceId }) => scanTooling(toolingReplaceId, toolingBarcode),
    replace: (change) => changeTooling(change),

    waitReplacePageList: ({ toolingName, ...asked }) => page(search(dueTools, { toolingName }), asked),
    waitReplaceCuttingToolPull: toolsOf(dueTools),
    replacedLogPageList: ({ toolingName, startTime, endTime, ...asked }) =>
      page(
        search(toolReplacements, { toolingName }).filter(
          ({ replaceTime }) => (!startTime || (replaceTime ?? '') >= startTime) && (!endTime || (replaceTime ?? '') <= endTime),
        ),
        asked,
      ),
    replacedLogCuttingToolPull: toolsOf(toolReplacements),
    cuttingToolReplace: ({ prodCuttingToolReplaceId }, userName) => replaceTool(prodCuttingToolReplaceId, userName),
  },
} satisfies Handlers;
