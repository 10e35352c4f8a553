import { call } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import type { DefectState, LineDefect, ProcedureDefect } from '@/api/records/mom/rework';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { dialog } from '@/documents/ask';
import { type Drawing, type Fact, type Kind, noDetail, tab } from '@/documents/kind';
import { type Operation, operation, type Page } from '@/documents/operation';
import { LeftDialog, type OfLeft } from '@/documents/LeftDialog';
import { companyOwner } from '@/documents/owners';
import { free } from '@/documents/usual';
import { withUnitName } from '@/vocabulary/quantities';
import { orderCaption, prepareCaption } from '../../kit/caption';
import type { Inspected } from '../../kit/inspection/TestModal';
import { shiftOf } from '../../kit/rows';
import { lineSearch, timeNames } from '../../kit/search';
import { dispatchFields, type DispatchForm, dispatchOf, qualities, reworkFields, type ReworkForm, reworkOf } from './reworkForms';
import { reworkCall, reworkTest } from './reworkTest';

const reworked = ({ rejectsEnum, defectiveReworkQuantity, unitName, reworkDate }: ProcedureDefect): Fact[] => [
  ['已返工量', withUnitName(defectiveReworkQuantity ?? 0, unitName)],
  ['产品质量', rejectsEnum && qualities[rejectsEnum]],
  ['返工时间', unit.formatDate(reworkDate, 'YYYY.MM.DD HH:mm')],
];

const drawing = (more: (row: ProcedureDefect) => Fact[]): Drawing<ProcedureDefect> => ({
  owner: ({ defectiveProductName }) => companyOwner(defectiveProductName, undefined),
  facts: (row) => [[orderCaption(), row.manufactureSn], ['生产线名称', row.productionLineName], ...more(row)],
});

const procedureFacts = ({ procedureName, sortNo }: ProcedureDefect): Fact[] => [
  ['工序名称', procedureName],
  ...(sortNo ? [['序列号', sortNo] as Fact] : []),
];

const dispatched = (row: ProcedureDefect): Fact[] => [
  ['班组', row.groupName],
  ['作业人员', row.staffName],
  ['作业时间', shiftOf(row, 'MM-DD HH:mm')],
];

const dispatch = operation({
  ...free,
  title: '派工',
  ask: (row: ProcedureDefect, page) =>
    dialog(LeftDialog<DispatchForm, ProcedureDefect>, {
      title: '派工',
      left: row,
      readAgain: page.reader?.(row),
      fields: (left) => dispatchFields(left, page),
      proposed: ({ defectivePlanQuantity }) => ({ defectiveReworkQuantity: defectivePlanQuantity }),
    }),
  send: (_row, { left, ...values }) => call(momProduction.procedureDefectiveDispatch, dispatchOf(left, values)),
});

/** Asks how much was reworked. */
const askResult = (row: ProcedureDefect, page: Page) =>
  dialog(LeftDialog<ReworkForm, ProcedureDefect>, { title: '返工', left: row, readAgain: page.reader?.(row), fields: reworkFields });

const inspectedTypes = ['DISPERSED_INSPECTION', 'MUTUAL_INSPECTION', 'DELIVERY_INSPECTION'];

/** Reworked goods of an inspected procedure are inspected before they count again. */
const rework = operation({
  ...free,
  title: '返工',
  ask: async (row: ProcedureDefect, page) => {
    const { id, schedulingId, manufactureProductId, procedureAttributeId, prodLineNodeId, procedureName, sortNo } = row;
    const query = { id, procedureAttributeId, prodLineNodeId, procedureName, sortNo };
    const found = call(momProduction.defectiveDealSelect, { ...query, lineSchedulingId: schedulingId, productId: manufactureProductId });
    const items = (await page.read(found)) ?? [];
    const isInspected = inspectedTypes.includes(row.inspectionTypeEnum ?? '') && row.loadingReportType !== 'NULL';
    return isInspected && items.length ? reworkTest(row, items, page) : askResult(row, page);
  },
  wait: (answer: Inspected | OfLeft<ReworkForm, ProcedureDefect>) =>
    'isUnfinished' in answer && answer.isUnfinished ? '正在保存中...' : '正在提交中...',
  send: (row, answer: Inspected | OfLeft<ReworkForm, ProcedureDefect>) =>
    'readings' in answer
      ? reworkCall(row, answer)
      : call(momProduction.defectiveDeal, { ...reworkOf(answer.left, answer), reportType: row.reportType }),
});

const teamSearch = (status: DefectState) => (page: Page) => [
  choiceField(
    '班组名称',
    'groupName',
    'groupName',
    choices(momProduction.defectiveSelectByGroupName, 'groupName', 'groupId', () => withRel({ status }, page.permissions.perAddRel)),
    { placeholder: '请选择班组名称' },
  ),
  periodField,
];

const inState = (title: string, status: DefectState, more: (row: ProcedureDefect) => Fact[], operations: Operation<ProcedureDefect>[]) =>
  tab<ProcedureDefect>({
    title,
    value: status,
    list: call(momProduction.selectProcedureDefective, { status }),
    detail: noDetail,
    search: teamSearch(status),
    searchNames: { groupName: 'groupId', ...timeNames },
    ...drawing((row) => [...procedureFacts(row), ...more(row)]),
    operations,
  });

/** Defective goods of single procedures: they are dispatched, then reworked. */
export const procedureRework: Kind<ProcedureDefect> = {
  title: '工序次品返工',
  prepare: prepareCaption,
  tabs: [
    inState('待派工', 'WAIT_HANDLE', (row) => [['次品计划数量', withUnitName(row.defectivePlanQuantity ?? 0, row.unitName)]], [dispatch]),
    inState('待返工', 'WAIT_REWORKED', (row) => [...dispatched(row), ['待返工量', withUnitName(row.dispatchQuantity ?? 0, row.unitName)]], [
      rework,
    ]),
    inState('已返工', 'ALREADY_REWORKED', (row) => [...dispatched(row), ...reworked(row)], []),
  ],
};

const reworkLine = operation({
  ...free,
  title: '返工',
  ask: (row: LineDefect, page) => askResult(row, page),
  send: (_row, answer) => call(momProduction.lineDefectiveDeal, reworkOf(answer.left, answer)),
});

const ofLine = (
  title: string,
  status: NonNullable<LineDefect['status']>,
  more: (row: LineDefect) => Fact[],
  operations: Operation<LineDefect>[],
) =>
  tab<LineDefect>({
    title,
    value: status,
    detail: noDetail,
    operations,
    list: call(momProduction.selectLineDefective, { status }),
    search: lineSearch,
    ...drawing((row) => [...dispatched(row), ...more(row)]),
  });

/** Defective goods of whole lines. They are dispatched elsewhere. */
export const lineRework: Kind<LineDefect> = {
  title: '产线次品返工',
  prepare: prepareCaption,
  tabs: [
    ofLine('待返工', 'ALREADY_DISPATCHED', (row) => [['待返工量', withUnitName(row.dispatchQuantity ?? 0, row.unitName)]], [reworkLine]),
    ofLine('已返工', 'ALREADY_REWORKED', reworked, []),
  ],
};
