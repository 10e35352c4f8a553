import { get, group, json } from './endpoint';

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
  getToolingByProcess: get('mes/toolingProcessAttr/app/getToolingByProcess'),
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
