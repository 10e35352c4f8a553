import { call } from '@/api/endpoint';
import type { LoanLine, LoanState, ToolingLoan } from '@/api/records/equipment/tooling';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { FormField } from '@/components/form/formField';
import { isSame } from '@/core/trees';
import { approvedKind } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import { type Fact, tab } from '@/documents/kind';
import { operation, type Page, readNow } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { denied } from '../../administration/kit/denied';
import { LoanDialog, loanEntry } from './LoanDialog';
import { courseBy, isSamePiece, type PieceChoice, pieceChoice, pieceCount, piecesFact } from './tooling';
import { ToolingInDialog } from './ToolingInDialog';
import { issueOf, openLines, returnOf, singly } from './toolingMoves';
import { ToolingOutDialog } from './ToolingOutDialog';
import { linesOf } from './toolingPlaces';

// Operations

const add = adding({
  denied,
  ask: ({ permissions }) => dialog(LoanDialog, { title: '借用', rel: permissions.perSearchRel }),
  send: (values, { pageId }) => call(vodidiStorage.addFrockBorrowManager, { ...loanEntry(values), moduleId: pageId }),
});

const edit = editing({
  needed: 'never',
  type: 'white',
  ask: (loan: ToolingLoan, { permissions }) => dialog(LoanDialog, { title: '修改', loan, rel: permissions.perSearchRel }),
  send: ({ id }, values, { pageId }) => call(vodidiStorage.updateFrockBorrowManager, { ...loanEntry(values), id, moduleId: pageId }),
});

/** The pieces in stock that have the type of the loan. */
async function piecesInStock({ frockAttributeTypeId: attributeTypeId }: ToolingLoan, page: Page): Promise<PieceChoice[]> {
  if (!attributeTypeId) return [];
  return ((await page.read(call(vodidiStorage.findFrockBorrowProductNoByAttributeTypeId, { attributeTypeId }))) ?? []).map(pieceChoice);
}

/** The pieces that can still be issued. A loan from production planning only names products, so that any of their pieces will do. */
async function piecesFor(loan: ToolingLoan, page: Page): Promise<PieceChoice[]> {
  const { dateSource, borrowNum } = loan;
  const lines = linesOf(loan).map(pieceChoice);
  if (!dateSource && !borrowNum) return lines;
  const pieces = await piecesInStock(loan, page);
  if (!dateSource) return lines.filter((line) => pieces.some((piece) => isSamePiece(piece, line)));
  return pieces.filter((piece) => openLines(loan).some(({ frockProductId }) => isSame(frockProductId, piece.frockProductId)));
}

const issue = (title: string, isScan: boolean) =>
  operation({
    point: '修改',
    needed: 'never',
    title,
    type: isScan ? undefined : 'white',
    wait: '正在出库中...',
    ask: async (loan: ToolingLoan, page) =>
      dialog(ToolingOutDialog, {
        loan,
        isScan,
        rel: page.permissions.perSearchRel,
        pieces: await piecesFor(loan, page),
        readPieces: async () => piecesFor(await readNow(loan, page), page),
      }),
    send: (loan, values) => call(vodidiStorage.storageOutFrockBorrowManager, issueOf(loan, values)),
  });

/** A line as a choice. It has its own id, since a planned line may name no piece: two lines of one product would be the same. */
const lineChoice = (line: LoanLine): PieceChoice => ({ ...pieceChoice(line), value: line.id });

/**
 * The pieces that can still come back. Only the stock tells which pieces are back already, or have never left because fewer were needed.
 * For a planned loan, other pieces may have left than it names.
 */
async function piecesOut(loan: ToolingLoan, page: Page): Promise<PieceChoice[]> {
  const lines = linesOf(loan).map(lineChoice);
  const isAllOut = !loan.returnNum && (loan.borrowNum ?? 0) >= lines.length;
  if (isAllOut || loan.dateSource) return lines;
  const pieces = await piecesInStock(loan, page);
  return lines.filter((line) => !pieces.some((piece) => isSamePiece(piece, line)));
}

const takeBack = (title: string, isScan: boolean, isAll = true) =>
  operation({
    point: '修改',
    needed: 'never',
    title,
    type: isScan ? undefined : 'white',
    wait: '正在入库中...',
    isFor: ({ borrowNum, returnNum }: ToolingLoan) => isAll || (borrowNum ?? 0) > (returnNum ?? 0),
    ask: async (loan: ToolingLoan, page) =>
      dialog(ToolingInDialog, {
        loan,
        isScan,
        rel: page.permissions.perSearchRel,
        pieces: isScan ? [] : await piecesOut(loan, page),
        readPieces: isScan ? undefined : async () => piecesOut(await readNow(loan, page), page),
      }),
    send: (loan, values) => {
      const returned = returnOf(loan, values);
      return isScan
        ? call(vodidiStorage.storageScanReturnFrockBorrowManager, singly(returned))
        : call(vodidiStorage.storageReturnFrockBorrowManager, returned);
    },
  });

// What is shown

/** The quantity that is shown in each state. Approved loans have another number. */
const figures: Partial<Record<LoanState | 'all', keyof ToolingLoan & ('pendingOutNum' | 'borrowNum' | 'returnNum')>> = {
  APPROVED: 'pendingOutNum',
  OUT_CLOSING: 'borrowNum',
  INPUT_CLOSING: 'returnNum',
};

const factsIn =
  (state: LoanState | 'all') =>
  (loan: ToolingLoan, page: Page): Fact[] => {
    const lines = linesOf(loan);
    const figure = figures[state];
    const number: Fact = figure ? ['借用单号', loan.sourceNo] : ['申请单号', loan.billNo];
    const quantity: Fact = ['数量', pieceCount(loan[figure ?? 'planNum'], lines)];
    // Otherwise a loan of which a part is back looks like one that is out altogether.
    const back: Fact[] = state === 'OUT_CLOSING' && loan.returnNum ? [['已归还数量', pieceCount(loan.returnNum, lines)]] : [];
    const tooling = piecesFact(lines, page);
    if (!page.isDetail) return [number, tooling, quantity, ...back];
    const isIssued = state === 'OUT_CLOSING' || state === 'INPUT_CLOSING';
    return [
      number,
      tooling,
      ['工装类型', loan.frockAttributeTypeName],
      ['借用部门名称', loan.departmentName],
      ...(isIssued ? [['仓库名称', loan.warehouseName] satisfies Fact] : []),
      quantity,
      ...back,
    ];
  };

/** All quantities of a loan, for details that were opened from the list of all loans. */
const courseOf = (loan: ToolingLoan): Fact[] => [
  ['计划借用数量', pieceCount(loan.planNum, linesOf(loan))],
  ['已借用数量', pieceCount(loan.borrowNumber, linesOf(loan))],
  ['已归还数量', pieceCount(loan.returnNumber, linesOf(loan))],
];

const search = (state: LoanState | 'all') => (): FormField[] => [
  figures[state] ? { type: 'input', title: '借用单号', name: 'sourceNo' } : { type: 'input', title: '申请单号', name: 'billNo' },
  { type: 'input', title: '借用部门', name: 'departmentName' },
];

const inState = (title: string, state: LoanState | 'all') =>
  tab<ToolingLoan>({
    title,
    value: state,
    list: call(vodidiStorage.findFrockBorrowManagerPage, state === 'all' ? {} : { status: state }),
    detail: ({ id, dispatchNo }) => call(vodidiStorage.getFrockBorrowManager, dispatchNo ? { billNo: dispatchNo } : { id }),
    approvals: ({ billNo }) => ({ billNo, approvalType: 'FrockBorrow' }),
    search: search(state),
    facts: factsIn(state),
    onDetail: {
      facts: (loan, page) =>
        page.routeParams.tabValue === 'all' ? [...factsIn('all')(loan, page).slice(0, -1), ...courseOf(loan)] : factsIn(state)(loan, page),
    },
  });

/** Loans of tooling from the warehouses to departments. */
export const loans = approvedKind({
  title: '工装借用',
  detailTitle: '详情',
  tabs: [
    inState('待提交', 'WAIT_SUBMIT'),
    inState('审批中', 'PENDING'),
    inState('待出库', 'APPROVED'),
    inState('已出库', 'OUT_CLOSING'),
    inState('已归还', 'INPUT_CLOSING'),
    inState('已失效', 'EXPIRED'),
    inState('全部', 'all'),
  ],
  stateName: 'status',
  ...courseBy({
    submit: vodidiStorage.submitFrockBorrowManager,
    cancel: vodidiStorage.cancelFrockBorrowManager,
    approve: vodidiStorage.approvalFrockBorrowManager,
    remove: vodidiStorage.deleteFrockBorrowManager,
  }),
  add,
  edit,
  operations: ({ cancel }) => ({
    APPROVED: [cancel, issue('出库', false), issue('扫码出库', true), takeBack('扫码归还', true, false)],
    OUT_CLOSING: [takeBack('归还入库', false), takeBack('扫码归还', true)],
  }),
});
