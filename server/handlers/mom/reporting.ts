/*
 * Takes in reports of lines, packages, pieces, working hours and assemblies, and answers the
 * questions that come before them, such as what a scanned code stands for. Most requests are only
 * unpacked here and handed to the world modules, which hold the data. The handler's own work is to
 * convert packages into pieces, to split working hours into decided and undecided, and to filter
 * and page the lists. Functions assigned directly receive the whole body, so their parameters must
 * match what the client sends.
 */
import type { HourApproval } from '@/api/records/mom/hourApprovals';
import { type Amount, math } from '@/core/unit/money';
import { findGoods } from '../../world/goods';
import {
  assemble,
  componentsOf,
  offer,
  offerBack,
  outputsOf,
  printAgain,
  submitAssembly,
  takeBack,
  worked,
} from '../../world/mom/assembly';
import { loadingScan } from '../../world/mom/procedureLoading';
import { findPackage, findPiece, itemsOf, reportPackages, reportPieces } from '../../world/mom/packages';
import { decideHours, isDecided, plannedHours, reportedHours, type StoredHours } from '../../world/mom/approvals';
import { gradeAttributes, headTailResults, procedures, report, type StoredProcedure } from '../../world/mom/production';
import {
  numbersOf,
  recordsIn,
  reviewRecord,
  sendBack,
  storedFields,
  submitRecord,
  templateOf,
  workComponents,
} from '../../world/mom/workRecords';
import { type Body, type Handlers, refuse } from '../handler';
import { fits, shown } from './production';
import { page } from '../page';

/**
 * Looks up by the id of the row, not by procedureAttributeId as the scanning requests do.
 */
const findRow = (id: unknown): StoredProcedure => procedures.find((each) => each.id === id) ?? refuse('工序不存在，请刷新列表');

/** Converts a quantity of packages into pieces. */
const inPieces = (quantity: Amount, productId: unknown, packageName?: string): number => {
  // The package is found by its name among the packings of the goods. Three packages of 12 give 36
  // pieces. With an unknown product or package name the factor is 1, so 3 stays 3, and a missing
  // quantity counts as 0.
  const pack = findGoods(productId)?.packings.find(({ bigUnitName }) => bigUnitName === packageName);
  return math.multiply(quantity ?? 0, pack?.packageValue ?? 1);
};

/**
 * The filter reads the stored row, which is then removed together with the creator, so neither
 * reaches the client.
 */
const hoursIn = (hours: StoredHours[], areDecided: boolean, asked: Body): HourApproval[] =>
  hours
    .filter((each) => isDecided(each) === areDecided && fits(asked)(each.row))
    .map(({ row: _row, createUser: _user, ...shownHours }) => shownHours);

/** Reports of whole lines, packages and assemblies, and the approval of working hours. */
export const momReporting = {
  product: { getAvailableData: () => gradeAttributes },
  momCommon: {
    // Reads what addHeadTailInspection stored for this station. Before any result has been
    // submitted, judgeResult is undefined.
    checkIsHaveHeadTailInspection: ({ prodLineNodeId }) => ({ judgeResult: headTailResults.get(prodLineNodeId) }),
    getProcedureReportPackageName: ({ manufactureOrderId, packageUnitName = '', ...asked }) => {
      // The path leads from the order to its first procedure, from there to the product, and then
      // to the packings of the goods. If a step finds nothing, the list of names is empty.
      const productId = procedures.find((each) => each.lineManufactureOrderId === manufactureOrderId)?.productId;
      const names = (findGoods(productId)?.packings ?? []).map(({ bigUnitName }) => ({ packageUnitName: bigUnitName }));
      return page(
        names.filter((name) => name.packageUnitName.includes(packageUnitName)),
        asked,
      );
    },
    // A main scan is answered from the assembly data by its code and procedure. For every other
    // scan, loadingScan gets the whole request.
    scanClassifyCode: (asked) => (asked.mainScanState === 'YES' ? offer(asked.scanCode, asked.procedureAttributeId) : loadingScan(asked)),
  },
  momProduction: {
    // Both quantities are converted with the same package before report is called, so the report
    // is made in pieces. The package name is taken out of the body and is not passed on.
    subMitProdTipRecord: ({ id, qualifiedQuantity, defectiveQuantity, packageName, ...made }, userName) => {
      const row = findRow(id);
      const pieces = (quantity?: Amount): number => inPieces(quantity, row.productId, packageName);
      report(row, { ...made, qualifiedQuantity: pieces(qualifiedQuantity), defectiveQuantity: pieces(defectiveQuantity) }, userName);
    },
    scanPageCode: ({ scanCode, procedureAttributeId }) => findPackage(scanCode, procedureAttributeId),
    scanPageReport: reportPackages,
    scanCharacterPageCode: ({ scanCode, procedureAttributeId, firstCodeState }, userName) =>
      findPiece(scanCode, procedureAttributeId, firstCodeState, userName),
    scanCharacterPageReport: reportPieces,
    getCharacterPageReportItemByCharacter: ({ id }) => itemsOf(id),
    // Only Wait_Audit lists the undecided hours. Any other value, even a missing one, lists the
    // decided ones.
    queryListByProdProcessHourApproval: (asked) => page(hoursIn(reportedHours(), asked.approvelState !== 'Wait_Audit', asked), asked),
    // The default is the reverse of the one for reported hours: only APPROVED lists decided hours,
    // and a missing state gives the undecided ones.
    queryListProc: (asked) => page(hoursIn(plannedHours(), asked.approveState === 'APPROVED', asked), asked),
    approveProcessHours: decideHours,
    workRecordPage: ({ taskStatus, reportName, ...asked }) => page(recordsIn(taskStatus, reportName), asked),
    remember: ({ reportName }) => ({ fieldDtoList: templateOf(reportName) }),
    toView: ({ id }) => storedFields(id),
    submit: submitRecord,
    review: ({ id }, userName) => reviewRecord(id, userName),
    rejectRecord: ({ id }) => sendBack(id),
    getComponentNumber: () => workComponents,
    getComponentMaterialProduct: ({ materialProductId }) => numbersOf(materialProductId),
  },
  momScan: {
    // The procedures from worked are filtered and shaped like those of the production lists, so
    // they have the same fields, including the freshly computed sortNo.
    selectCodeAssemblyOutput: (asked) => page(worked().filter(fits(asked)).map(shown), asked),
    selectCodeAssemblyOutputItem: ({ procedureAttributeId, ...asked }) => page(outputsOf(procedureAttributeId), asked),
    reprintCode: ({ id }) => printAgain(id),
    // The unit name is removed from each component before the answer.
    getScanCodeAssemblyItem: ({ procedureAttributeId, ...asked }) =>
      page(
        componentsOf(procedureAttributeId).map(({ unitName: _unit, ...line }) => line),
        asked,
      ),
    scanCodeWaitRecoil: ({ scanCode, procedureAttributeId }) => offerBack(scanCode, procedureAttributeId),
    submitScanResult: assemble,
    // Takes the same code and procedure as scanCodeWaitRecoil, and in addition the quantity to
    // take back.
    submitCodeAssemblyRecoil: ({ scanCode, procedureAttributeId, productAssemblyQuantity }) =>
      takeBack(scanCode, procedureAttributeId, productAssemblyQuantity),
    // Needs no quantities from the client: the procedure and the user are all that is handed over.
    scanCodeAssemblyOutput: ({ procedureAttributeId }, userName) => submitAssembly(procedureAttributeId, userName),
  },
} satisfies Handlers;
