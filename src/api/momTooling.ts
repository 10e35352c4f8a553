import { get, group, json, type Page } from './endpoint';
import type { ProcedureTooling } from './records/mom/inspections';

const toolings = 'mes/prodToolingManager/app/';

const toolingReplacement = group('momTooling', {
  toolingReplaceList: get(toolings + 'toolingReplace/pageList'),
  prodLinePull: get(toolings + 'toolingReplace/prodLinePull'),
  toolingTypePull: get(toolings + 'toolingAttribute/toolingTypePull'),
  /** The server's path has the word twice. */
  addToolingPull: get(toolings + 'toolingReplaceReplace/addToolingPull'),
  replace: json(toolings + 'toolingReplace/replace'),
  toolingReplaceScanBarcode: get(toolings + 'toolingReplace/scanBarcode'),
  toolingReplaceBarcodeScan: get(toolings + 'toolingReplaceBarcodeScan'),
  getToolingByProcess: get<
    { prodLineId?: string; productId?: string; processId?: string; type: 'PROCESS' },
    Page<ProcedureTooling> | ProcedureTooling[] | undefined
  >('mes/toolingProcessAttr/app/getToolingByProcess'),
});

const cuttingToolReplacement = group(
  'momTooling',
  {
    waitReplacePageList: json(),
    waitReplaceCuttingToolPull: json(),
    replacedLogPageList: json(),
    replacedLogCuttingToolPull: json(),
    cuttingToolReplace: json(),
  },
  'mes/app/prod/cuttingToolReplace/',
);

export const momTooling = { ...toolingReplacement, ...cuttingToolReplacement };
