import type { CheckItem, FiledProcedure, Printer, ProcedureReportBody } from '@/api/records/mom/procedureReports';
import type { ProcedureTooling } from '@/api/records/mom/inspections';
import { nextPackageOf } from '../../world/mom/circulation';
import { loadingsOf } from '../../world/mom/loadings';
import { packRest } from '../../world/mom/materialPacks';
import {
  findProcedure,
  isOneByOne,
  procedureKinds,
  procedures,
  report,
  reports,
  type StoredProcedure,
  unreportedPieces,
} from '../../world/mom/production';
import { pieces } from '../../world/equipment/toolingPieces';
import { readSortNo } from '@/vocabulary/manufacturing';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

const printer = (id: number): Printer => ({ id: `19${id}`, printerName: '标签打印机', printerNo: `DY-0${id}` });

/** The printers at a station: none, one or several. */
const printersAt = ({ procedureNo }: StoredProcedure): Printer[] =>
  ({ 'GX-1': [printer(1)], 'GX-2': [printer(1), printer(2), printer(3)] })[procedureNo ?? ''] ?? [];

/** The checks before each procedure begins. They are removed once all are normal. */
const checks = new Map<string, CheckItem[]>();

const checkItems = (): CheckItem[] => [
  { id: '1', inspectProject: '设备防护罩是否完好', inspectType: 'NorMal', stepId: '1', stepName: '开机准备' },
  { id: '2', inspectProject: '首件外观', inspectType: 'quality', stepId: '2', stepName: '首件确认' },
  { id: '3', inspectProject: '油温（℃）', inspectType: 'value', stepId: '1', stepName: undefined },
];

procedures
  .filter(({ techType, loadingReportType }) => techType === 'DISPERSED' || loadingReportType === 'SCAN_CODE_LOADING_PAGE')
  .forEach(({ procedureAttributeId }) => checks.set(procedureAttributeId, checkItems()));

const findFile = ({ prodLineId, productId, procedureNo }: FiledProcedure): StoredProcedure | undefined =>
  procedures.find((each) => each.prodLineId === prodLineId && each.productId === productId && each.procedureNo === procedureNo);

const waitingPieces = (procedure: StoredProcedure): string[] =>
  (unreportedPieces(procedure) ?? []).map((text) => readSortNo(text).serialNo);

/** Makes a method that reports only procedures of one kind. */
function reportBy(is: (procedure: StoredProcedure) => boolean) {
  return (asked: ProcedureReportBody, userName: string): void => {
    const procedure = findProcedure(asked.procedureAttributeId);
    if (!is(procedure)) refuse('该工序不支持此报产方式');
    Object.assign(report(procedure, asked, userName), { reportWorkTime: asked.reportWorkTime });
  };
}

const isByHours = ({ dischargeCategory }: StoredProcedure): boolean => dischargeCategory === procedureKinds.hours.dischargeCategory;

/** The hours of the first reports were entered in two parts. */
reports.forEach((each) => {
  if (each.reportWorkTime) each.reportWorkTime = Number(each.reportWorkTime) / 2;
});

const accumulate = reportBy(isOneByOne);

/** The types of tools. Some have several numbers, one has a single number, and one has none. */
const toolingTypes = (): ProcedureTooling[] => {
  const numbers = (id: string): string[] =>
    pieces.filter(({ frockProductId }) => frockProductId === id).map((piece) => piece.frockProductNo);
  return [
    { toolingId: '9101', toolingName: '压砖模具 600×600', toolingType: '模具', toolingNoList: numbers('9101') },
    { toolingId: '9105', toolingName: '吊装工具', toolingType: '吊装工具', toolingNoList: numbers('9105') },
    { toolingId: '9104', toolingName: '模具脱模油', toolingType: '辅料', toolingNoList: undefined },
  ];
};

/** Operations on procedures and their reports. */
export const momProcedureReports = {
  momCommon: {
    getPrintDeviceList: ({ techProcedureAttributeId }) => printersAt(findProcedure(techProcedureAttributeId)),
    getOperationInstruction: (asked) => ({ operationInstructionUrl: findFile(asked)?.processCard }),
    beforeProcessInspectList: ({ attrId }) => ({ beforeProcessInfos: checks.get(attrId) ?? [] }),
    beforeProcessInspectBtn: ({ attrId, submit, beforeProcessInfos }) => {
      // While the user is still checking, each answer is only saved.
      if (!submit) return void checks.set(attrId, beforeProcessInfos);
      if (beforeProcessInfos.some(({ inspectState }: CheckItem) => inspectState !== 'NORMAL')) refuse('检查项目未全部正常');
      checks.delete(attrId);
    },
    printNonStandardBarcodeNew: ({ barcodeNum, techProcedureAttributeId }) => {
      const materials = findProcedure(techProcedureAttributeId).prodScanCodeMaterialDtoList ?? [];
      if (!materials.some(({ newLoadingBarcodeNum }) => newLoadingBarcodeNum === barcodeNum)) refuse('条码不存在');
    },
    procedureReportBarcodePrint: ({ barcodeNum, procedureAttributeId, quantity }) => {
      const materials = findProcedure(procedureAttributeId).prodScanCodeMaterialDtoList ?? [];
      const material =
        materials.find((each) => each.loadingBarcodeNum === barcodeNum && !each.newLoadingBarcodeNum) ?? refuse('条码不存在');
      // The remaining material gets a new code.
      const newLoadingBarcodeNum = `${barcodeNum}-N`;
      Object.assign(material, { remainingQuantity: Number(quantity), newLoadingBarcodeNum });
      packRest(newLoadingBarcodeNum, material, Number(quantity));
    },
  },
  momProduction: {
    selectBatchNo: ({ productId, batchNo = '', ...asked }: Body) => {
      const texts = procedures.filter((each) => each.productId === productId).flatMap(({ sortNo }) => sortNo ?? []);
      const known = [...new Set(texts.map((text) => readSortNo(text).batchNo))].filter((each) => each.includes(batchNo));
      return page(
        known.map((each) => ({ batchNo: each })),
        asked,
      );
    },
    getCirculateSortNo: ({ procedureAttributeId }) => ({
      sortNoList: waitingPieces(findProcedure(procedureAttributeId)),
      circulateSn: nextPackageOf(procedureAttributeId),
    }),
    getImportMachiningSort: ({ prodLineId, productId, circulateSn, ...asked }) => {
      const procedure = procedures.find((each) => each.prodLineId === prodLineId && each.productId === productId && each.sortNo?.length);
      const numbers = procedure ? waitingPieces(procedure) : [];
      if (circulateSn && !circulateSn.startsWith('LZ')) refuse('流转单不存在');
      const records = numbers.map((sortNo, index) => ({ id: String(index), sortNo: circulateSn ? `${circulateSn}-${index + 1}` : sortNo }));
      return { ...page(records, asked), circulateSn };
    },
    reportProcedure: reportBy((procedure) => !isByHours(procedure)),
    reportWorkHour: reportBy((procedure) => isByHours(procedure) && !isOneByOne(procedure)),
    scanCodeAccumulate: (asked, userName) => {
      const waiting = waitingPieces(findProcedure(asked.procedureAttributeId));
      if (!asked.sortNoList.length) refuse('请选择序列号');
      if (asked.sortNoList.some((number: string) => !waiting.includes(number))) refuse('该序列号已报产');
      accumulate(asked, userName);
    },
    selectProcedureReportTooling: toolingTypes,
    selectProdImportMaterial: ({ productSortNo }) => [
      {
        materialProductName: '进口轴承',
        materialProductNo: 'ZC-6204',
        edition: 'B',
        quantity: 2,
        qualifiedNoList: [`HG-${productSortNo}`, 'HG-0002'],
        materialSortNo: ['ZC-1', 'ZC-2'],
      },
      {
        materialProductName: undefined,
        materialProductNo: 'MF-12',
        edition: undefined,
        quantity: 1,
        qualifiedNoList: undefined,
        materialSortNo: [],
      },
    ],
    selectAlreadyReportItem: ({ procedureAttributeId }) => loadingsOf(findProcedure(procedureAttributeId)),
    selectWorkHourAlreadyReportItem: ({ procedureAttributeId }) => {
      const procedure = findProcedure(procedureAttributeId);
      const { workingHours, planReportWorkTime, reportWorkTime, timeUnit } = procedure;
      const reportList = reports.filter((each) => each.procedure === procedure && each.reportWorkTime);
      return { workingHours, planReportWorkTime, reportWorkTime, timeUnit, reportList };
    },
  },
  momQuality: { getProduceDrawing: (asked) => ({ produceDrawingUrl: findFile(asked)?.drawing }) },
} satisfies Handlers;
