import { isYes } from '@/core/flags';
import React from 'react';
import { call } from '@/api/endpoint';
import { momCommon } from '@/api/momCommon';
import { momProduction } from '@/api/momProduction';
import type { UsedTooling } from '@/api/records/mom/inspections';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import type { InspectedPiece, SavedSelfInspection, SelfInspectionBody } from '@/api/records/mom/selfInspections';
import { textChoice, textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { filePaths } from '@/components/form/uploads';
import { behindWait } from '@/components/overlay/waitFor';
import { Select } from '@/components/picker/Select';
import { unit } from '@/core/unit';
import { type Asked, Leading, type Question } from '@/documents/ask';
import { readSortNo } from '@/vocabulary/manufacturing';
import { inspectionRules } from '@/screens/mom/kit/inspection/inspectionRules';
import { InspectionSheet } from '@/screens/mom/kit/inspection/InspectionSheet';
import { numberedItems, numberedReading } from '@/screens/mom/kit/inspection/numbered';
import { type Inspected, TestModal } from '@/screens/mom/kit/inspection/TestModal';
import { consequenceOf, qualityRouteOf } from '@/screens/mom/kit/inspection/qualityRoutes';
import { toolingField } from '@/screens/mom/kit/inspection/ToolingInfoItem';
import { piecesOf } from '@/screens/mom/kit/inspection/toolings';
import { isByHours, isOneByOne } from '@/screens/mom/kit/rows';
import { named, onePiece, type ProcedureReport } from '../ProcedureReport';
import type { Request } from '../report';
import { componentsField, hasComponents } from './components';
import { pictureField } from './fields';

/** Whether the maker inspects each piece. Not if only hours are reported, or if nothing is loaded for the pieces. */
export const isInspected = (row: LineProcedureRow): boolean =>
  isYes(row.selfInspectionFlag) && !isByHours(row) && !(row.techType === 'DISPERSED' && row.loadingReportType === 'NULL');

interface Entered {
  sortNo?: Choice;
  modelName?: Choice;
  toolings?: UsedTooling[];
  components?: undefined;
  image?: string[];
}

const pieceOf = (row: LineProcedureRow, sortNo: string): InspectedPiece => {
  const { lineSchedulingId = '', procedureAttributeId = '', ...order } = named(row);
  return { ...order, lineSchedulingId, procedureAttributeId, productId: row.productId ?? '', sortNo };
};

/** The report of a piece, with the findings of its inspection. */
export function inspectionOf(
  row: LineProcedureRow,
  sortNo: string,
  sheet: InspectionSheet,
  { result, values }: Pick<Inspected<Entered>, 'result' | 'values'>,
): SelfInspectionBody {
  const quality = result === '不合格' ? '不合格品' : '合格品';
  const own = row.sortNo?.filter((text) => readSortNo(text).serialNo === sortNo);
  return {
    ...onePiece({ ...row, sortNo: own }, quality),
    sortNoList: sortNo ? [sortNo] : [],
    sortNo: sortNo ? [sortNo] : [],
    modelName: textOf(values.modelName),
    prodSelfInspectionDataDtoList: numberedItems(sheet),
    procedureReportToolingDtoList: values.toolings ?? [],
    picList: filePaths(values.image),
    inspectionResult: quality === '合格品' ? 'QUALIFIED' : 'UN_QUALIFIED',
  };
}

/** The saved inspection of a piece. Pieces that go one by one always start a new inspection. */
async function savedOf({ row, page }: ProcedureReport, sortNo: string): Promise<SavedSelfInspection | undefined> {
  const piece = pieceOf(row, sortNo);
  if (isOneByOne(row) || !(await page.read(call(momCommon.checkSelfInspectionList, piece)))) return undefined;
  return page.read(call(momProduction.selectSelfInspectionList, piece));
}

async function inspection(report: ProcedureReport, sortNo: string): Promise<Question<Request>> {
  const { row, page } = report;
  const [{ getProcedureSelfInspectionDto: saved, picList } = {}, route] = await Promise.all([
    savedOf(report, sortNo),
    qualityRouteOf(report.row, 'SELF_INSPECTION', report.page),
  ]);
  const isNamed = Boolean(saved) || isOneByOne(row);
  const [items, model, toolings] = await Promise.all([
    saved?.prodSelfInspectionDataDtoList ??
      page.read(call(momCommon.getProcedureSelfInspectionList, { procedureAttributeId: row.procedureAttributeId })),
    isNamed ? page.read(call(momProduction.selectImportModelName, { manufactureOrderId: row.lineManufactureOrderId ?? '' })) : undefined,
    saved?.procedureReportToolingDtoList?.length ? saved.procedureReportToolingDtoList : report.toolings().then(piecesOf),
  ]);
  const sheet = new InspectionSheet(inspectionRules.reporting, items ?? [], saved ? { given: numberedReading } : {});
  const above: FormField<Entered>[] = [
    { type: 'input', title: '型号', name: 'modelName' },
    ...(sortNo ? [{ type: 'text', title: '序列号', name: 'sortNo' } as const] : []),
  ];
  const below = [toolingField('toolings'), ...(hasComponents(report) ? [componentsField(report, () => sortNo)] : []), pictureField];
  const submitted = isOneByOne(row) ? momProduction.scanCodeAccumulate : momProduction.reportSelfInspectionProcedure;
  const answer =
    (found: Inspected<Entered>): Request =>
    () => {
      const body = { ...inspectionOf(row, sortNo, sheet, found), replaceStaffIds: report.staffIds };
      return call(found.isUnfinished ? momProduction.saveSelfInspectionProcedure : submitted, body);
    };
  return ({ onSubmit, close }) => (
    <TestModal<Entered>
      title="自检"
      sheet={sheet}
      canSave={!isOneByOne(row)}
      above={above}
      below={below}
      values={{ sortNo, modelName: model?.modelName || saved?.modelName, toolings, image: picList ?? [] }}
      consequence={consequenceOf(route)}
      onSubmit={(found) => onSubmit(answer(found))}
      close={close}
    />
  );
}

interface PieceProps extends Asked<never> {
  numbers: string[];
  find: (sortNo: string) => Promise<void>;
}

/** Asks which piece is inspected. If the inspection of a piece cannot be read, another piece can be chosen. */
function PieceChoice({ numbers, find, close }: PieceProps): React.ReactNode {
  const [isChosen, setChosen] = React.useState(false);
  const choose = ({ value }: Choice): void => {
    setChosen(true);
    behindWait('正在加载中...', () => find(value)).catch((reason: unknown) => {
      unit.Toast.show(reason);
      setChosen(false);
    });
  };
  return !isChosen && <Select title="序列号" list={numbers.map(textChoice)} showSearchBar onPress={choose} onClose={close} />;
}

/** Inspects and reports a piece in one step. */
export async function inspectPiece(report: ProcedureReport): Promise<Question<Request>> {
  // A piece must not be inspected if it can't be reported afterwards. More pieces may wait than when the list was read.
  if (!report.row.waitProductionQuantity) await report.readWaiting();
  onePiece(report.row, '合格品');
  const numbers = await report.serials();
  if (!numbers.length) return inspection(report, '');
  return (asked) => (
    <Leading
      {...asked}
      first={(goOn) => <PieceChoice {...asked} numbers={numbers} find={async (sortNo) => goOn(await inspection(report, sortNo))} />}
    />
  );
}
