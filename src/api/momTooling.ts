import { byIndex, change, get, group, type PageOf, paged } from './endpoint';
import type { DueTool, ToolReplacement } from './records/mom/cuttingTools';
import type { ProcedureTooling } from './records/mom/inspections';
import type { ScannedTooling, TaskTooling, ToolingChange, ToolingTask } from './records/mom/toolingTasks';

/** The names of tools by which a list can be filtered. */
type ToolChoices = PageOf<{ toolingName?: string }> | undefined;

const toolings = 'mes/prodToolingManager/app/';

const toolingReplacement = group('momTooling', {
  toolingReplaceList: paged(
    get<
      { operation: 'REPAIR' | 'INSTALL'; type: 'PRODUCT_CHANGE_TOOLING_CHANGE'; status: string; prodLineId?: string; toolingType?: string },
      PageOf<ToolingTask> | undefined
    >(toolings + 'toolingReplace/pageList'),
    'pageIndex',
    'pageSize',
  ),
  prodLinePull: paged(
    get<{ productionLineName?: string }, PageOf<{ prodLineId?: string; productionLineName?: string }> | undefined>(
      toolings + 'toolingReplace/prodLinePull',
    ),
    'pageIndex',
    'pageSize',
  ),
  toolingTypePull: paged(
    get<{ toolingType?: string }, PageOf<{ toolingType?: string }> | undefined>(toolings + 'toolingAttribute/toolingTypePull'),
    'pageIndex',
    'pageSize',
  ),
  /** The server's path really has "Replace" twice. */
  addToolingPull: paged(
    get<{ toolingReplaceId?: string; toolingType?: string; toolingName?: string }, PageOf<TaskTooling> | undefined>(
      toolings + 'toolingReplaceReplace/addToolingPull',
    ),
    'pageIndex',
    'pageSize',
  ),
  replace: change<ToolingChange>(toolings + 'toolingReplace/replace'),
  toolingReplaceScanBarcode: get<{ toolingBarcode: string; toolingReplaceId?: string; installFlag: false }, ScannedTooling | undefined>(
    toolings + 'toolingReplace/scanBarcode',
  ),
  toolingReplaceBarcodeScan: get<{ barcodeNum: string; toolingReplaceId?: string }, ScannedTooling | undefined>(
    toolings + 'toolingReplaceBarcodeScan',
  ),
  getToolingByProcess: get<
    { prodLineId?: string; productId?: string; processId?: string; type: 'PROCESS' },
    PageOf<ProcedureTooling> | ProcedureTooling[] | undefined
  >('mes/toolingProcessAttr/app/getToolingByProcess'),
});

const cuttingToolReplacement = group(
  'momTooling',
  {
    waitReplacePageList: byIndex<{ toolingName?: string; equipmentNo?: string }, PageOf<DueTool> | undefined>(),
    waitReplaceCuttingToolPull: byIndex<{ toolingName?: string }, ToolChoices>(),
    replacedLogPageList: byIndex<{ toolingName?: string; startTime?: string; endTime?: string }, PageOf<ToolReplacement> | undefined>(),
    replacedLogCuttingToolPull: byIndex<{ toolingName?: string }, ToolChoices>(),
    cuttingToolReplace: change<{ prodCuttingToolReplaceId: string }>(),
  },
  'mes/app/prod/cuttingToolReplace/',
);

export const momTooling = { ...toolingReplacement, ...cuttingToolReplacement };
